namespace Solvane.Game.Tutorials;

/// <summary>Sends the player to the missions, which tell what to do from here on.</summary>
public sealed class TutorialRecommendedPanel : TutorialLeadingPanel
{
    protected override void Lead()
    {
        StoredSettings.LastWordsFor.Clear();
        MissionPanel.ToggleMissionsPanel(MissionPanel.PanelType.Objective, playSound: true);
    }
}
