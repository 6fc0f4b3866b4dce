namespace Solvane.Game.UI;

/// <summary>The button of the inbox, with the number of entries that are still to be read.</summary>
public sealed class NotificationsHUDPanel : Component
{
    [Wired] private CountBadge badge = null!;

    public NotificationsHUDPanel()
    {
        this.Listen(hub => hub.NotificationEvent, (_, args) =>
        {
            // Many come at once, and one count does for them all.
            if (args.eventType != NotificationEventType.Read && !IsScheduled(nameof(UpdateUnreadCounter)))
                Schedule(nameof(UpdateUnreadCounter), 0, UpdateUnreadCounter);
        });
        this.Listen(() => GameClient.Session?.PlayerInitEvent, (_, _) => UpdateUnreadCounter());
    }

    /// <summary>The inbox calls it when the player has read something.</summary>
    public void UpdateUnreadCounter() => badge.SetValue(Player.GetCurrentPlayer()?.GetNotificationUnreadCount() ?? 0);

    protected override void HandleEnabled() => UpdateUnreadCounter();
}
