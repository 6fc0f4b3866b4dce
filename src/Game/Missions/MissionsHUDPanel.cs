namespace Solvane.Game.Missions;

/// <summary>The button of the missions. One number counts finished objectives, the other missions and daily tasks whose reward waits.</summary>
public sealed class MissionsHUDPanel : Component
{
    [Wired] private CountBadge objectiveBadge = null!;
    [Wired] private CountBadge missionBadge = null!;

    public MissionsHUDPanel()
    {
        this.Listen(hub => hub.MissionEvent, (_, _) => UpdateNotificationCount());
        this.Listen(hub => hub.ObjectiveEvent, (_, _) => UpdateNotificationCount());
        this.Listen(hub => hub.ObjectiveMultipleClaimEvent, (_, _) => UpdateNotificationCount());
        this.Listen(hub => hub.TrialEvent, (_, _) => UpdateNotificationCount());
        // VIP players finish some missions at once.
        this.Listen(hub => hub.VipEvent, (_, _) => UpdateNotificationCount());
        this.Listen(hub => hub.AllianceEvent, (_, _) => UpdateNotificationCount());
        this.Listen(() => GameClient.Session?.PlayerInitEvent, (_, _) => UpdateNotificationCount());
    }

    public void UpdateNotificationCount()
    {
        objectiveBadge.SetValue(MissionUtils.Objectives?.GetCompletedObjectiveCount() ?? 0);
        missionBadge.SetValue(Player.GetCurrentPlayer() is { } player ? MissionUtils.CountClaimableMissions(player) + MissionUtils.CountClaimableTrials(player) : 0);
    }

    protected override void HandleEnabled() => UpdateNotificationCount();

    private void OnMissionButtonClick() => MissionPanel.ToggleMissionsPanel(MissionPanel.PanelType.Objective, playSound: false);
}
