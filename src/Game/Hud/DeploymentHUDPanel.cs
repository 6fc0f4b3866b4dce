namespace Solvane.Game.Hud;

/// <summary>The button of the player's marches, with their number.</summary>
public sealed class DeploymentHUDPanel : Component
{
    [Wired] private CountBadge badge = null!;

    public DeploymentHUDPanel()
    {
        this.Listen(hub => hub.MarchEvent, (_, _) => UpdateNotificationPanel());
        this.Listen(hub => hub.NotificationEvent, (_, _) => UpdateNotificationPanel());
        this.Listen(() => GameClient.Session?.PlayerInitEvent, (_, _) => UpdateNotificationPanel());
    }

    protected override void HandleEnabled() => UpdateNotificationPanel();

    private void UpdateNotificationPanel() =>
        badge.SetValue(Player.GetCurrentPlayer() is { } player ? SharedMarchUtils.GetAllMarches(player) : 0);
}
