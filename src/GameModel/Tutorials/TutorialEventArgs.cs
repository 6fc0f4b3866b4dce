namespace Solvane.GameModel.Tutorials;

public enum TutorialEventType
{
    TutorialChange = 0,
    TutorialUIDialog = 1,
    TutorialUIIndicator = 2,
    FTUECompleted = 3,
}

public enum TutorialChangeEventType
{
    StepAdvanced = 0,
    SubstepAdvanced = 1,
    SubstepSkipped = 2,
    Skipped = 3,
    Started = 4,
    Completed = 5,
    StartedImmediate = 6,
    CompletedImmediate = 7,
}

/// <summary>
/// A tutorial of the design has come further. What players do, and tutorials in code wait for, is told by the class of the same name in
/// Solvane.Widgets.
/// </summary>
public class TutorialEventArgs(TutorialEventType eventType) : EventArgs
{
    public readonly TutorialEventType eventType = eventType;
}

public sealed class TutorialChangeEventArgs(
    TutorialChangeEventType changeEventType,
    ClientTutorial? clientTutorial) : TutorialEventArgs(TutorialEventType.TutorialChange)
{
    public readonly TutorialChangeEventType changeEventType = changeEventType;
    public readonly ClientTutorial? clientTutorial = clientTutorial;
}
