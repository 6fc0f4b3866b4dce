namespace Solvane.Game.Inbox;

/// <summary>The button of the inbox, with the number of entries that are still to be read.</summary>
public sealed class NotificationsHUDPanel : Component
{
    private static readonly Colour alarmColour = new(1, 0, 0, 1);

    [Wired] private CountBadge badge = null!;

    public NotificationsHUDPanel()
    {
        this.Follow(hub => hub.NotificationEvent, UpdateUnreadCounter);
        this.Follow(() => GameClient.Session?.PlayerInitEvent, UpdateUnreadCounter);
    }

    public void UpdateUnreadCounter() => badge.SetValue(Player.GetCurrentPlayer()?.GetNotificationUnreadCount() ?? 0);

    /// <summary>Turns the button red while enemies are on their way.</summary>
    public void SetAlarm(bool isOn)
    {
        Button button = Object.GetInChildren<Button>(inactive: true)!;
        button.Looks.Normal = isOn ? alarmColour : Colour.White;
        // Makes the button take on its new look at once.
        button.Interactable = button.Interactable;
    }

    protected override void HandleEnabled() => UpdateUnreadCounter();
}
