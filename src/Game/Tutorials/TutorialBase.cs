namespace Solvane.Game.Tutorials;

/// <summary>Something that the player is taught. Its progress is kept by the server, in the player's record of the same subtype.</summary>
/// <param name="stageName">How its stages are reported.</param>
/// <param name="serverString">The subtype of its record.</param>
public abstract class TutorialBase(string stageName, string serverString)
{
    protected readonly TutorialController? tutorialController = UIController.Part<TutorialController>();
    protected int currentStep;
    private bool isComplete;

    protected string ServerString => serverString;

    /// <summary>Begins, or goes on where the record stands.</summary>
    public abstract void Activate();

    /// <summary>Points at what the player can do now.</summary>
    public virtual void ShowStep() => tutorialController?.CleanupTutorialUI();

    /// <summary>The player has done something.</summary>
    /// <param name="args">What; null for an event of another kind.</param>
    public virtual void Progress(TutorialEventArgs? args)
    {
    }

    public virtual void SetStep(int step) => currentStep = step;

    public virtual void OnCompleted()
    {
        isComplete = true;
        RaiseStage("End");
    }

    public virtual bool IsComplete() => isComplete;

    /// <summary>Another tutorial takes its place.</summary>
    public virtual void SetInactive()
    {
    }

    public override string ToString() => $"{stageName}, step {currentStep}, record {GetRecordStep()}";

    /// <summary>The step that the record stands at; 0 without one.</summary>
    protected int GetRecordStep() => Player.GetCurrentPlayer()?.tutorials.Get(serverString)?.Step ?? 0;

    protected bool HasRecord() => Player.GetCurrentPlayer()?.tutorials.Get(serverString) != null;

    /// <summary>Tells the server how far the player is; every step on the way pays once.</summary>
    protected void Report(int step)
    {
        while (GetRecordStep() < step && new TutorialTaskSLV(serverString).Execute())
        {
        }
    }

    protected void RaiseStage(params IEnumerable<string> stages) =>
        CorePlayerEvents.FireTutorialEvent(new TutorialStageEventArgs([stageName, .. stages]));
}
