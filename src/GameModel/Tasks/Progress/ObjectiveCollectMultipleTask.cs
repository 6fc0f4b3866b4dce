/*
 * Levels up objectives in batches, with nextObjectiveIndex marking where the current batch starts.
 * OnExecute and CreateNetCommand both read CurrentBatch, and the index moves only when the answer
 * arrives, so the command names the objectives that were just levelled.
 */
namespace Solvane.GameModel.Tasks;

/// <summary>Collects the next level of many objectives at once.</summary>
/// <param name="objectiveSubtypes">Which objectives.</param>
/// <param name="maxObjectivesPerClaim">How many at once; below 1 all of them.</param>
public sealed class ObjectiveCollectMultipleTask(IReadOnlyList<string>? objectiveSubtypes, int maxObjectivesPerClaim) : BaseTask
{
    private int nextObjectiveIndex;

    private List<string> CurrentBatch
    {
        get
        {
            // Seven subtypes at three per claim give batches starting at 0, 3 and 6, the last
            // holding one.
            IEnumerable<string> rest = (objectiveSubtypes ?? []).Skip(nextObjectiveIndex);
            return [.. maxObjectivesPerClaim < 1 ? rest : rest.Take(maxObjectivesPerClaim)];
        }
    }

    /// <summary>
    /// Looks at the whole list, not just the batch. An objective not begun yet passes; a null list
    /// fails.
    /// </summary>
    public override bool Validate() =>
        Player.GetCurrentPlayer() is { } player
        && objectiveSubtypes?.All(subtype => !(player.GetObjective(subtype) is { } known && known.Level >= known.GetMaxLevel())) == true;

    protected override bool OnExecute()
    {
        Player player = Player.GetCurrentPlayer()!;
        List<string> batch = CurrentBatch;
        player.AdjustCounter("objectives_collected", batch.Count);
        // Begins objectives that the player lacks; OfType drops the null that an unknown subtype
        // gives.
        List<Objective> objectives = [.. batch.Select(subtype => ObjectiveLevels.GetOrAdd(player, subtype)).OfType<Objective>()];
        var rewards = new List<Reward>();
        long power = 0;
        foreach (Objective objective in objectives)
        {
            // Must come before GetPowerGain, which compares the level now reached with the one
            // below: going from 2 to 3, worth 50 and 80, adds 30.
            objective.Level++;
            if (objective.CalculateReward() is { } one)
                rewards.Add(one);
            power += ObjectiveLevels.GetPowerGain(objective);
        }

        Reward reward = SharedRewardUtils.Sum(rewards);
        player.Controller?.GrantReward(reward, RewardSource.Objective);
        player.AddPower(power, contributeToChallenge: true, PowerChangeSource.Objective);
        SharedPlayerUtils.Raise(hub => hub.InvokeMultipleObjectiveClaimEvent(new MultipleObjectiveClaimEventArgs(objectives, reward)));
        return true;
    }

    protected override NetCommand CreateNetCommand() =>
        TaskCommand.Player(WireWords.LevelUpObjectives).AddEach(WireWords.ObjectiveSubtypes, CurrentBatch).Build();

    protected override void OnRequestReceived(NetCommandRequest request) => nextObjectiveIndex += maxObjectivesPerClaim;
}
