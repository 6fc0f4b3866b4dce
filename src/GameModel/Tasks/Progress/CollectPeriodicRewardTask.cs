/*
 * Collects the periodic reward in two steps, because only the server's answer names it. OnExecute
 * remembers the kind of period and the list on offer; OnRequestReceived takes the answer's index
 * into that list, stores the next period and pays out. Counters, trial progress and events
 * therefore wait for the answer too.
 */
namespace Solvane.GameModel.Tasks;

/// <summary>Collects the reward that comes round every few hours. The server chooses it and says when the next one comes.</summary>
/// <param name="delayRewardGrant">Whether the caller grants the reward itself.</param>
public sealed class CollectPeriodicRewardTask(bool delayRewardGrant) : BaseTask
{
    private static readonly string collectCommand = CommandInterface.Player + WireWords.CollectPeriod;

    private PeriodRewardType claimedRewardType;
    private IReadOnlyList<Reward>? offered;

    /// <summary>The sender is the <see cref="PeriodRewardEventArgs"/>.</summary>
    public EventSlot<EventArgs?> PeriodRewardEvent { get; } = new();

    protected override bool CountsAtOnce => false;

    /// <summary>
    /// NextPeriodTime moves only with the answer, so a second collection is refused while a command
    /// with the same text is under way.
    /// </summary>
    public override bool Validate() =>
        Player.GetCurrentPlayer()?.CanCollectPeriodReward() == true
        && !Orders.IsUnderWay(collectCommand);

    public override void ClearEvents()
    {
        base.ClearEvents();
        PeriodRewardEvent.Clear();
    }

    protected override bool OnExecute()
    {
        Player player = Player.GetCurrentPlayer()!;
        claimedRewardType = (PeriodRewardType)player.NextPeriodType;
        // The headquarters may reach another level before the answer.
        offered = claimedRewardType == PeriodRewardType.Epic ? player.GetEpicPeriodRewards() : player.GetPeriodRewards();
        return true;
    }

    protected override NetCommand CreateNetCommand() => TaskCommand.Of(collectCommand).Build();

    protected override void OnRequestReceived(NetCommandRequest request)
    {
        if (Player.GetCurrentPlayer() is not { } player)
            return;
        JsonData? data = request.Answer;
        // Uses the remembered kind, as NextPeriodType is overwritten below with that of the
        // following period.
        bool isEpic = claimedRewardType == PeriodRewardType.Epic;
        Reward? reward = Choose(offered, data.Get(LinkWords.Result).GetInt());
        player.NextPeriodTime = data.Get(WireWords.NextPeriodTime).GetLong();
        player.NextPeriodType = data.Get(WireWords.NextPeriodType).GetInt();
        if (reward == null)
            return;

        // With a delayed grant the reconciler is told to expect the reward; counters and events
        // follow either way.
        if (delayRewardGrant)
            Reconciler.Current?.AwaitReward(RewardSource.PeriodicReward);
        else
            player.Controller?.GrantReward(reward, RewardSource.PeriodicReward);
        player.AdjustCounter(isEpic ? Counter.EpicPeriodAwards : Counter.RegularPeriodRewards, 1);
        player.AddTrialProgress(TrialSource.CollectPeriodReward, 1);
        var won = new PeriodRewardEventArgs(isEpic, reward);
        SharedPlayerUtils.Raise(hub => hub.InvokePlayerRewardEvent(won));
        SharedPlayerUtils.Raise(hub => hub.InvokePeriodicRewardEvent(
            new PeriodicRewardEventArgs(PeriodicRewardEventType.RewardClaimed, reward, isEpic)));
        PeriodRewardEvent.Post(won, null);
    }

    /// <summary>
    /// Null for a missing or empty list, otherwise an entry even for a bad index: with three
    /// rewards, 5 is logged and gives the last, -1 gives the first.
    /// </summary>
    private static Reward? Choose(IReadOnlyList<Reward>? rewards, int index)
    {
        if (rewards is not { Count: > 0 })
            return null;
        if (index >= rewards.Count)
            LogUtils.LogError("Reward index was out of bounds: " + index);
        return rewards[Math.Clamp(index, 0, rewards.Count - 1)];
    }
}
