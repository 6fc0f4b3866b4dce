/*
 * Keeps the badge at the number of the current player's marches, or at 0 without a player. Each
 * event, like enabling the panel, causes a full recount, so a missed event does not leave a
 * lasting error.
 */
namespace Solvane.Game.Hud;

/// <summary>The button of the player's marches, with their number.</summary>
public sealed class DeploymentHUDPanel : Component
{
    [Wired] private CountBadge badge = null!;

    public DeploymentHUDPanel()
    {
        this.Follow(hub => hub.MarchEvent, UpdateNotificationPanel);
        this.Follow(hub => hub.NotificationEvent, UpdateNotificationPanel);
        this.Follow(() => GameClient.Session?.PlayerInitEvent, UpdateNotificationPanel);
    }

    protected override void HandleEnabled() => UpdateNotificationPanel();

    private void UpdateNotificationPanel() =>
        badge.SetValue(Player.GetCurrentPlayer() is { } player ? SharedMarchUtils.GetAllMarches(player) : 0);
}
