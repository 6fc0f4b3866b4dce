/*
 * Turns daily trial progress into one change per subtype, and takes it back by adding the negated
 * change.
 */
namespace Solvane.GameModel.Tasks;

/// <summary>Progress of daily trials; each step is noted while it is made.</summary>
public sealed class TrialTransaction : QuantityTransaction
{
    protected override void OnStoreChanges(Player player)
    {
        foreach (SubtypeTransactionState state in states.Values)
        {
            // With an initial quantity of 3 and progress now at 5, the change is 2.
            if (Find(player, state.subtype) is { } trial)
                state.Set(trial.Progress - state.initialQuantity);
        }
    }

    protected override bool OnRevert(Player player)
    {
        // A change of 2 is added as -2. A missing trial is logged and passed over, and the revert
        // still succeeds.
        foreach (SubtypeTransactionState state in states.Values)
            Find(player, state.subtype)?.AddProgress((int)-state.change);
        return true;
    }

    private static Trial? Find(Player player, string subtype)
    {
        Trial? trial = player.dailyTrials.Get(subtype);
        if (trial == null)
            LogUtils.LogError("Missing Trial: " + subtype);
        return trial;
    }
}
