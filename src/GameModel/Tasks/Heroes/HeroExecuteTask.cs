namespace Solvane.GameModel.Tasks;

/// <summary>Executes a captured enemy hero for a reward that the server draws.</summary>
public sealed class HeroExecuteTask(Hero? hero) : BaseTask
{
    /// <summary>Lesser heroes are not worth it.</summary>
    public const int ExecuteLevel = 30;

    private readonly ChallengeTransaction points = new();

    /// <summary>Null before the answer, and when the player has had enough of them for the day.</summary>
    public HeroExecuteReward? Reward { get; private set; }

    public override bool Validate() => Player.GetCurrentPlayer() != null && hero?.Level >= ExecuteLevel;

    protected override bool OnExecute()
    {
        Player player = Player.GetCurrentPlayer()!;
        SharedHeroUtils.LeavePrison(player, hero!);
        player.AddChallengePoints(ChallengePoint.HeroExecute, hero!.Level, transaction: points);
        points.SetCommitted();
        return true;
    }

    protected override NetCommand CreateNetCommand() =>
        TaskCommand.Hero(WireWords.Execute).Uid(WireWords.HeroUid, hero!.UniqueIdObject).Build();

    /// <summary>Whose time has ended in the same moment has left all the same.</summary>
    protected override void OnRequestFailed(NetCommandRequest request) => points.Revert();

    protected override void OnRequestReceived(NetCommandRequest request)
    {
        string? subtype = request.Answer.Get(WireWords.RandomRewardSubtype).GetString();
        Reward? reward = subtype == null ? null : RandomReward.Create(subtype)?.Reward;
        if (reward?.items.At(0) is { } item)
            Reward = new HeroExecuteReward(item.Quantity, item.subtype);
        else if (subtype != null)
            LogUtils.LogError("Random reward not found: " + subtype);
        else
            points.Revert(); // Friends could go on for ever in an event, too.
        SharedPlayerUtils.Raise(hub => hub.InvokeHeroEvent(new HeroExecuteEventArgs(HeroEventType.ExecutedEnemyHero, hero!, Reward)));
        if (Reward != null)
            Player.GetCurrentPlayer()?.Controller?.GrantReward(reward!, RewardSource.HeroExecute);
    }
}
