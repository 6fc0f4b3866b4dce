/*
 * Once the card is closed, the mission panel is toggled with its daily missions.
 */
namespace Solvane.Game.Tutorials;

/// <summary>Leads to the daily missions.</summary>
public sealed class TutorialMissionsPanel : TutorialLeadingPanel
{
    protected override void Lead() => MissionPanel.ToggleMissionsPanel(MissionPanel.PanelType.DailyMissions, playSound: true);
}
