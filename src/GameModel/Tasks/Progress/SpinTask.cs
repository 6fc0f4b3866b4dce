namespace Solvane.GameModel.Tasks;

/// <summary>Spins the casino's wheel. The server says what it stops at; whoever turns it grants that when it stands still.</summary>
/// <param name="highSpin">The wheel with the higher stakes. The day's free spin is not for it.</param>
public sealed class SpinTask(bool highSpin) : BaseTask
{
    private bool freeSpin;
    private int cost;
    private long time;

    /// <summary>The <see cref="CasinoSpinEventArgs"/> are sender and argument.</summary>
    public EventSlot<CasinoSpinEventArgs> SpinResultEvent { get; } = new();

    public override bool Validate() =>
        Player.GetCurrentPlayer() is { } player && CasinoUtils.CanSpin(player, highSpin) == SpinValidationResult.Valid;

    public override void ClearEvents()
    {
        base.ClearEvents();
        SpinResultEvent.Clear();
    }

    protected override bool OnExecute()
    {
        Player player = Player.GetCurrentPlayer()!;
        time = TimerManager.GetServerTimeSeconds();
        freeSpin = !highSpin && player.HasFreeSpin();
        if (!freeSpin)
            cost = CasinoUtils.TakeChips(player, highSpin);
        // A free spin counts for challenges as if it had been paid.
        player.AddChallengePoints(ChallengePoint.SpinCurrency, highSpin ? CasinoUtils.GetHighSpinCost() : CasinoUtils.GetSpinCost());
        return true;
    }

    protected override NetCommand CreateNetCommand() => TaskCommand.Player(highSpin ? WireWords.HighSpin : WireWords.Spin).Build();

    protected override void OnRequestReceived(NetCommandRequest request)
    {
        if (Player.GetCurrentPlayer() is not { } player)
            return;
        if (freeSpin)
            player.LastFreeSpinTime = time;
        JsonData? data = request.Answer;
        int quantity = data.Get(WireWords.Quantity).GetInt();
        RandomReward? won = (highSpin ? player.highSpinRewards : player.spinRewards).Get(data.Get(WireWords.Subtype).GetString());
        if (won?.Reward != null && quantity > 0)
            Reconciler.Current?.AwaitReward(RewardSource.Spin);
        var result = new CasinoSpinEventArgs(highSpin, won, quantity, cost);
        SharedPlayerUtils.Raise(hub => hub.InvokeMinigameEvent(result));
        SpinResultEvent.Post(result, result);
    }
}
