namespace Solvane.GameModel.Tutorials;

/// <summary>An action has ended.</summary>
/// <param name="tutorial">To which it belongs.</param>
/// <param name="step">What it was about.</param>
/// <param name="action">Itself.</param>
/// <param name="skip">The whole tutorial is given up.</param>
/// <param name="userSkipped">The player did not want this substep.</param>
public delegate void TutorialActionDelegate(
    ClientTutorial tutorial, ClientTutorialSubstep step, TutorialAction action, bool skip, bool userSkipped);

/// <summary>Runs one substep.</summary>
public interface ITutorialAction
{
    event TutorialActionDelegate? CompleteEvent;

    /// <summary>Begins.</summary>
    void Set();

    /// <summary>Takes back whatever it shows.</summary>
    void Unset();

    ClientTutorial GetTutorial();
}

/// <inheritdoc cref="ITutorialAction"/>
public abstract class TutorialAction(ClientTutorial tutorial, ClientTutorialSubstep step) : ITutorialAction
{
    private bool completed;
    private bool skipped;

    public event TutorialActionDelegate? CompleteEvent;

    public ClientTutorial GetTutorial() => tutorial;

    public abstract void Set();

    public abstract void Unset();

    /// <summary>Gives the tutorial up until the player comes back.</summary>
    public void Skip()
    {
        if (completed || skipped)
        {
            string problem =
                $"Tutorial action already {(completed ? "completed" : "skipped")} for: {tutorial.tutorialSubtype} step: {tutorial.GetActiveStep()}";
            LogUtils.LogWarning(problem);
            KelmLogger.Log(problem, LogLevel.Warning, KelmCategory.Tutorial);
            return;
        }

        skipped = true;
        Unset();
        CompleteEvent?.Invoke(tutorial, step, this, skip: true, userSkipped: false);
    }

    /// <summary>Gives the tutorial up, because its step cannot be shown.</summary>
    public void ForceSkip() => Skip();

    /// <summary>The player has done it.</summary>
    protected void Complete()
    {
        if (completed || skipped)
            return;
        completed = true;
        CompleteEvent?.Invoke(tutorial, step, this, skip: false, userSkipped: false);
    }
}
