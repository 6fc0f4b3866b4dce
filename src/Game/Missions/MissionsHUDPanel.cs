namespace Solvane.Game.Missions;

/// <summary>
/// The button of the missions. One number counts finished objectives, the other missions and daily tasks whose reward waits.
/// </summary>
public sealed class MissionsHUDPanel : Component
{
    [Wired] private CountBadge objectiveBadge = null!;
    [Wired] private CountBadge missionBadge = null!;

    public MissionsHUDPanel()
    {
        this.Follow(hub => hub.MissionEvent, UpdateNotificationCount);
        this.Follow(hub => hub.ObjectiveEvent, UpdateNotificationCount);
        this.Follow(hub => hub.ObjectiveMultipleClaimEvent, UpdateNotificationCount);
        this.Follow(hub => hub.TrialEvent, UpdateNotificationCount);
        // VIP players finish some missions at once.
        this.WhenBonusesChange(UpdateNotificationCount);
        this.Follow(hub => hub.AllianceEvent, UpdateNotificationCount);
        this.Follow(() => GameClient.Session?.PlayerInitEvent, UpdateNotificationCount);
    }

    public void UpdateNotificationCount()
    {
        objectiveBadge.SetValue(MissionUtils.Objectives?.GetCompletedObjectiveCount() ?? 0);
        missionBadge.SetValue(Player.GetCurrentPlayer() is { } player
            ? MissionUtils.CountClaimableMissions(player) + MissionUtils.CountClaimableTrials(player)
            : 0);
    }

    protected override void HandleEnabled() => UpdateNotificationCount();

    private void OnMissionButtonClick() => MissionPanel.ToggleMissionsPanel(MissionPanel.PanelType.Objective, playSound: false);
}
