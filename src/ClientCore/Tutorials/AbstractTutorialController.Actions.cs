/*
 * Drives the active tutorial through its steps and substeps, each substep waiting on one action.
 * SetActiveTutorial begins a tutorial, and ActivateTutorial creates the action for its current
 * substep. When that action completes, OnActionComplete leads to AdvanceTutorialSubstep, which
 * activates what follows or, at the end, clears the tutorial and lets GoOn find another. These
 * calls nest, so activeTutorial can change during any of them.
 */
using Solvane.GameModel.Tutorials;

namespace Solvane.ClientCore.Tutorials;

/// <content>Runs the active tutorial, action by action. Whoever hears of a change may already have caused the next one.</content>
public abstract partial class AbstractTutorialController
{
    /// <summary>
    /// AddTutorialAction removes an earlier action of the same subtype before it adds one, so a
    /// lookup by subtype needs only the first match.
    /// </summary>
    private readonly List<ITutorialAction> tutorialActions = [];

    /// <summary>Leaves the running tutorial for another one, or for none.</summary>
    public void SetActiveTutorial(ClientTutorial? tutorial)
    {
        ClientTutorial? old = activeTutorial;
        if (old != null)
            tutorialActions.RemoveAll(action => action.GetTutorial().tutorialSubtype == old.tutorialSubtype);
        // Set before the activation below, which may finish or drop the tutorial at once and so
        // set this field again from within.
        activeTutorial = tutorial;
        ToggleTutorialUIBlocking(tutorial?.IsUIBlocked() == true);
        // Started is told only when an action is now waiting. A tutorial that skipped its first
        // step or was dropped returns false, and one that was active already is not activated
        // again.
        if (tutorial != null && tutorial != old && ActivateTutorial(tutorial, tutorialChanged: true))
            Tell(TutorialChangeEventType.Started, tutorial);
    }

    /// <summary>What the running tutorial of this subtype waits for; null when it is not running.</summary>
    public ITutorialAction? GetTutorialAction(string tutorialSubtype) =>
        tutorialActions.Find(action => action.GetTutorial().tutorialSubtype == tutorialSubtype);

    /// <summary>Begins an action in place of the one that the tutorial had.</summary>
    public void AddTutorialAction(ITutorialAction action)
    {
        if (GetTutorialAction(action.GetTutorial().tutorialSubtype) is { } old)
        {
            LogUtils.LogWarning("Removing duplicate action!");
            RemoveTutorialAction(old);
        }

        if (GameClient.IsDevEnvironment())
            LogUtils.LogWarning("Executing: " + action.GetType().Name);
        tutorialActions.Add(action);
        // Listed and subscribed before Set, so that an action which completes within Set is still
        // heard and removed.
        action.CompleteEvent += OnActionComplete;
        action.Set();
    }

    public void RemoveTutorialAction(ITutorialAction action)
    {
        action.Unset();
        action.CompleteEvent -= OnActionComplete;
        tutorialActions.Remove(action);
    }

    private void ClearActions()
    {
        foreach (ITutorialAction action in tutorialActions.ToArray())
            action.Unset();
        tutorialActions.Clear();
    }

    private static void Tell(TutorialChangeEventType change, ClientTutorial tutorial) =>
        SharedPlayerUtils.GetPlayerEvents()?.InvokeTutorialDelegate(new TutorialChangeEventArgs(change, tutorial));

    /// <summary>
    /// True means that an action has been added; false means that the step was skipped or the
    /// tutorial dropped, and that the follow-up has already run.
    /// </summary>
    private bool ActivateTutorial(ClientTutorial tutorial, bool tutorialChanged)
    {
        if (tutorial.GetActiveTutorialStep() is not { } step)
            return Drop($"No active step: {tutorial.tutorialSubtype}, step: {tutorial.GetActiveStep()}");
        // A step can be skipped as a whole only before its first substep is done.
        if (step.GetActiveSubstep() == 0 && step.CheckSkipped())
        {
            if (tutorialChanged)
                Tell(TutorialChangeEventType.StartedImmediate, tutorial);
            // AdvanceTutorialSubstep adds one more: with 3 substeps the index goes to 3 and then
            // 4, which still meets its ">=" test and ends the step.
            step.SetActiveSubstep(step.GetSubstepCount());
            LogUtils.LogWarning($"Step complete advanced: {tutorial.tutorialSubtype}, step: {tutorial.GetActiveStep()}");
            AdvanceTutorialSubstep(tutorial, step, userSkipped: false);
            return false;
        }

        if (step.CreateTutorialAction(tutorial) is not { } action)
            return Drop("Action is missing, skipping tutorial: " + tutorial.tutorialSubtype);
        if (tutorialChanged)
            Tell(TutorialChangeEventType.StartedImmediate, tutorial);
        AddTutorialAction(action);
        return true;
    }

    /// <summary>What cannot run is left out until the player comes back.</summary>
    private bool Drop(string reason)
    {
        LogUtils.LogError(reason);
        // Cleared first, because StartQueuedTutorial refuses to replace an active tutorial that is
        // not complete.
        SetActiveTutorial(null);
        MakeTutorialsActive();
        return false;
    }

    private void OnActionComplete(
        ClientTutorial tutorial, ClientTutorialSubstep substep, TutorialAction action, bool skip, bool userSkipped)
    {
        // Read before OnComplete, so that the step advanced below is the one that the action
        // belonged to.
        ClientTutorialStep? step = tutorial.GetActiveTutorialStep();
        substep.OnComplete();
        if (!skip && step != null)
        {
            RemoveTutorialAction(action);
            AdvanceTutorialSubstep(tutorial, step, userSkipped);
            return;
        }

        LogUtils.LogWarning("Skipped tutorial: " + tutorial.tutorialSubtype);
        tutorials.Remove(tutorial);
        SetActiveTutorial(null);
        // The next tutorial gets its chance before Skipped is told, so listeners may find another
        // one active by then.
        GoOn();
        Tell(TutorialChangeEventType.Skipped, tutorial);
    }

    private void AdvanceTutorialSubstep(ClientTutorial tutorial, ClientTutorialStep step, bool userSkipped)
    {
        if (!userSkipped)
            Tell(TutorialChangeEventType.SubstepAdvanced, tutorial);
        step.SetActiveSubstep(step.GetActiveSubstep() + 1);
        bool isComplete = false;
        bool isFtueComplete = false;
        if (step.GetActiveSubstep() >= step.GetSubstepCount())
        {
            AdvanceStep(tutorial);
            isComplete = tutorial.IsComplete();
        }

        if (isComplete)
        {
            if (!tutorial.IsCompleteOnServer())
                MarkComplete(tutorial);
            // Asked while the tutorial is still active, since the check overlooks a finished
            // tutorial in the list only if it is the active one.
            isFtueComplete = tutorial.isFTUE && IsFTUETutorialComplete(validateActiveTutorial: false, validateFtuePlaylist: true);
            tutorials.Remove(tutorial);
            SetActiveTutorial(null);
            Tell(TutorialChangeEventType.CompletedImmediate, tutorial);
        }

        // Passing false keeps StartedImmediate from being told again for a tutorial under way.
        if (activeTutorial != null)
            ActivateTutorial(activeTutorial, tutorialChanged: false);
        else
            GoOn();
        if (isFtueComplete)
            CompleteFtue();
        // CompletedImmediate goes out before a successor is sought, Completed only afterwards.
        if (isComplete)
            Tell(TutorialChangeEventType.Completed, tutorial);
    }

    private void AdvanceStep(ClientTutorial tutorial)
    {
        Tell(TutorialChangeEventType.StepAdvanced, tutorial);
        tutorial.SetActiveStep(tutorial.GetActiveStep() + 1);
        // Compares with the step just raised. Going from 2 to 3, a record at 3 or beyond needs no
        // task, while a record at 2, or none at all, sends one.
        if (player?.tutorials.Get(tutorial.tutorialSubtype)?.Step >= tutorial.GetActiveStep())
            LogUtils.LogWarning(
                $"Skipping advancing step, because server is ahead: {tutorial.tutorialSubtype} step: {tutorial.GetActiveStep()}");
        else
            ExecuteTask(new TutorialTask(tutorial.tutorialSubtype));
    }

    private void GoOn()
    {
        // Tutorials already lined up go first; only an empty queue makes the controller look for
        // others that have become eligible.
        if (activeTutorialQueue.TryDequeue(out ClientTutorial? next))
            SetActiveTutorial(next);
        else
            MakeTutorialsActive();
    }
}
