namespace Solvane.GameModel.Tutorials;

/// <summary>One tutorial as the runner runs it.</summary>
public class ClientTutorial(string tutorialSubtype)
{
    /// <summary>The name of its documents, and of its record on the server.</summary>
    public readonly string tutorialSubtype = tutorialSubtype;
    public readonly List<ClientTutorialStep> steps = [];

    /// <summary>The tutorial waits until all of them are met.</summary>
    public readonly List<IClientTutorialPrerequisite> prerequisites = [];

    /// <summary>Whether the tutorial belongs to the first experience.</summary>
    public bool isFTUE;

    /// <summary>The player is kept to it while it runs.</summary>
    public bool blockUI;

    /// <summary>Whether it starts only when somebody asks for it.</summary>
    public bool manualTriggerOnly;

    private int activeStep;

    public int GetActiveStep() => activeStep;

    public void SetActiveStep(int step) => activeStep = step;

    public int MaxSteps() => steps.Count;

    public ClientTutorialStep? GetStepByIndex(int stepIndex) => steps.ElementAtOrDefault(stepIndex);

    public ClientTutorialStep? GetActiveTutorialStep() => GetStepByIndex(activeStep);

    public bool IsComplete() => activeStep >= steps.Count;

    public bool IsCompleteOnServer() =>
        MoldManager.Get()?.HasMold<TutorialMold>(tutorialSubtype) == true
        && Player.GetCurrentPlayer()?.tutorials.Get(tutorialSubtype)?.IsComplete() == true;

    public bool CheckPrerequisites() => prerequisites.TrueForAll(one => one.CheckPrerequisiteMet());

    public bool IsTriggerManualOnly() => manualTriggerOnly;

    public bool IsUIBlocked() => blockUI;
}
