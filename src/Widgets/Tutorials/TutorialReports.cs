namespace Solvane.Widgets;

/// <summary>Lets windows tell tutorials what the player does.</summary>
public static class TutorialReports
{
    /// <summary>Tells whenever the window opens or closes. Declared once, in its constructor.</summary>
    public static void TellTutorials(this WindowPanel panel) => panel.WhileEnabled(
        () => CorePlayerEvents.FireTutorialEvent(new TutorialEventPanelArgs(panel, opened: true)),
        () => CorePlayerEvents.FireTutorialEvent(new TutorialEventPanelArgs(panel, opened: false)));
}
