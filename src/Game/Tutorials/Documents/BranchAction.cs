/*
 * Plays the substeps of one branch inside a single substep of the tutorial. Show hands the guide
 * over to the next substep's own action, and that action's CompleteEvent brings control back to
 * OnSubstepComplete, which calls Set so that Show can take the following one. Once the queue is
 * empty the whole substep completes.
 */
using Solvane.ClientCore.Tutorials;
using Solvane.GameModel.Tutorials;

namespace Solvane.Game.Tutorials;

/// <summary>Goes the first way that is open to this player, substep by substep. If none is, the tutorial goes on at once.</summary>
public sealed class BranchAction(ClientTutorial tutorial, ClientTutorialMoldSubstep step) : GuidedAction(tutorial, step)
{
    private readonly TutorialBranchClient[] branches = ((BranchingStepClient)step.clientData).branches ?? [];
    private Queue<TutorialSubstepClient>? left;
    private ITutorialAction? current;

    public override void Unset()
    {
        Leave();
        base.Unset();
    }

    protected override bool Show()
    {
        // Chosen at the first look and kept, so a branch whose prerequisites change midway still
        // goes on.
        left ??= new(branches.FirstOrDefault(IsOpen)?.substeps?.OfType<TutorialSubstepClient>() ?? []);
        if (!left.TryDequeue(out TutorialSubstepClient? next))
        {
            Complete();
        }
        else if (new ClientTutorialMoldSubstep(next).CreateTutorialAction(GetTutorial()) is { } action)
        {
            current = action;
            action.CompleteEvent += OnSubstepComplete;
            action.Set();
        }

        return true;
    }

    private static bool IsOpen(TutorialBranchClient? branch) =>
        branch != null && (branch.prerequisites ?? []).All(one => ClientTutorialController.CreatePrerequisite(one).CheckPrerequisiteMet());

    private void OnSubstepComplete(
        ClientTutorial tutorial, ClientTutorialSubstep substep, TutorialAction action, bool skip, bool userSkipped)
    {
        Leave();
        if (skip)
            Skip();
        else
            Set();
    }

    private void Leave()
    {
        if (current is not { } action)
            return;
        // Forgotten and unsubscribed before Unset, so that nothing Unset sets off can come back
        // here.
        current = null;
        action.CompleteEvent -= OnSubstepComplete;
        action.Unset();
    }
}
