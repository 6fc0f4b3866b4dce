namespace Solvane.Game.Tutorials;

/// <summary>Sends the player to the missions, which tell what to do from here on.</summary>
public sealed class TutorialRecommendedPanel : TutorialBaseUIPanel
{
    public override void OnCloseOrBackClick()
    {
        ActivityManager.Close(false);
        MissionPanel.ToggleMissionsPanel(MissionPanel.PanelType.Objective, playSound: true);
    }
}
