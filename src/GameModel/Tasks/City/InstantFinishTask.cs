/*
 * Completes the running timer of a structure or a research without taking a price. OnExecute ends
 * the timer and raises the boost event, while the VIP event waits for OnRequestReceived. Both
 * CreateNetCommand and OnRequestReceived choose by the concrete type, so a new kind of upgradeable
 * needs a case in each.
 */
namespace Solvane.GameModel.Tasks;

/// <summary>Finishes the last seconds of an upgrade for free.</summary>
/// <param name="upgradeable">A structure or a research.</param>
public sealed class InstantFinishTask(IBoost? upgradeable) : BaseTask
{
    /// <summary>
    /// A missing object or timer gives null, which fails the comparison just as 0 does; with 40
    /// seconds left, the player's CheckInstantFinish decides on 40.
    /// </summary>
    public override bool Validate() =>
        upgradeable?.GetTimer()?.GetTimeRemaining() is > 0 and var seconds
        && Player.GetCurrentPlayer()?.CheckInstantFinish(seconds) == true;

    protected override bool OnExecute()
    {
        // The timer may have run out since Validate, and then there is nothing left to complete.
        if (upgradeable!.GetTimer() is not { } timer || timer.IsCompleted())
            return false;
        timer.Complete();
        SharedPlayerUtils.Raise(hub => hub.InvokeBoostEvent(
            new BoostEventArgs(BoostEventType.FreeComplete, upgradeable.GetBoostType(), upgradeable.Subtype, itemSubtype: null)));
        return true;
    }

    protected override NetCommand? CreateNetCommand()
    {
        switch (upgradeable)
        {
            case Structure structure:
                return TaskCommand.Structure(WireWords.VipComplete).Uid(WireWords.StructureUid, structure.uniqueId).Recoverable().Build();
            case Research research:
                return TaskCommand.Research(WireWords.VipComplete).Add(WireWords.ResearchSubtype, research.subtype).Recoverable().Build();
            default:
                LogUtils.LogError("Unknown upgrade type: " + upgradeable!.GetBoostType());
                return null;
        }
    }

    protected override void OnRequestReceived(NetCommandRequest request)
    {
        VipEventArgs? args = upgradeable switch
        {
            Structure structure => new VipCompleteStructureEventArgs(structure),
            Research research => new VipCompleteResearchEventArgs(research),
            _ => null,
        };
        if (args != null)
            SharedPlayerUtils.Raise(hub => hub.InvokeVipEvent(args));
    }
}
