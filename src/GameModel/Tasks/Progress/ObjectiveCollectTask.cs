namespace Solvane.GameModel.Tasks;

/// <summary>Collects what the next level of an objective pays.</summary>
/// <param name="objectiveSubtype">Which objective.</param>
/// <param name="targetLevel">The level that it reaches with this.</param>
public abstract class ObjectiveCollectTask(string objectiveSubtype, int targetLevel) : BaseTask
{
    protected readonly string objectiveSubtype = objectiveSubtype;

    public override bool Validate() =>
        Player.GetCurrentPlayer() is { } player
        && MoldManager.Get()?.FindMold<ObjectiveMold>(objectiveSubtype) != null
        && !(player.GetObjective(objectiveSubtype)?.Level >= targetLevel);

    /// <summary>The player's objective, begun or not.</summary>
    protected abstract Objective? GetObjective(Player player);

    protected override bool OnExecute()
    {
        if (Player.GetCurrentPlayer() is not { } player || GetObjective(player) is not { } objective)
            return false;
        player.AdjustCounter("objectives_collected", 1);
        objective.Level++;
        Reward? reward = objective.CalculateReward();
        if (reward != null)
            player.Controller?.GrantReward(reward, RewardSource.Objective);
        player.AddPower(ObjectiveLevels.GetPowerGain(objective), contributeToChallenge: true, PowerChangeSource.Objective);
        SharedPlayerUtils.Raise(hub => hub.InvokeObjectiveEvent(new ObjectiveEventArgs(objective, reward, ObjectiveEventType.Collect)));
        return true;
    }

    protected override NetCommand CreateNetCommand() =>
        TaskCommand.Player(WireWords.LevelUpObjective).Add(WireWords.ObjectiveSubtype, objectiveSubtype).Build();
}

/// <summary>Finds the objective where this game keeps it: some last for a while only.</summary>
public sealed class ObjectiveCollectTaskSLV(string objectiveSubtype, int targetLevel) : ObjectiveCollectTask(objectiveSubtype, targetLevel)
{
    protected override Objective? GetObjective(Player player) => ObjectiveLevels.GetOrAdd(player, objectiveSubtype);
}
