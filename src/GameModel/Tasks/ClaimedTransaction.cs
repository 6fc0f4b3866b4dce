/*
 * Keeps a trial's claimed flag from the moment of construction, so that a revert can restore it
 * and raise a progress event.
 */
namespace Solvane.GameModel.Tasks;

/// <summary>Whether a trial's reward has been claimed.</summary>
public sealed class ClaimedTransaction : Transaction
{
    private readonly Trial trial;
    private readonly bool initialClaimedStatus;

    /// <summary>
    /// Construct this before changing Claimed: the flag is read here, so a later snapshot would
    /// make the revert restore the changed value.
    /// </summary>
    public ClaimedTransaction(Trial trial)
    {
        (this.trial, initialClaimedStatus) = (trial, trial.Claimed);
        SetCommitted();
    }

    protected override void OnStoreChanges(Player player)
    {
    }

    protected override bool OnRevert(Player player)
    {
        trial.Claimed = initialClaimedStatus;
        SharedPlayerUtils.Raise(hub => hub.InvokeTrialEvent(new TrialEventArgs(TrialEventType.Progress, trial)));
        return true;
    }
}
