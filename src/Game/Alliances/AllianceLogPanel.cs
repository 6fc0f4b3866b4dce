namespace Solvane.Game.Alliances;

/// <summary>What has happened in the player's alliance, the latest first.</summary>
public sealed class AllianceLogPanel : WindowPanel
{
    [Wired] private AlliancePanel alliancePanel = null!;
    [Wired] private NotificationList entries = null!;

    public AllianceLogPanel()
    {
        this.Listen(hub => hub.NotificationEvent, (_, args) =>
        {
            if (args is SingleNotificationEventArgs { eventType: NotificationEventType.Added, notification: { } added } && entries.Add(added))
                MarkAsRead();
        });
        this.CloseWithoutAlliance();
    }

    public override bool BlockInput => true;

    protected override void HandleEnabled()
    {
        if (Player.GetCurrentPlayer()?.NetworkAlliance is { } alliance)
            entries.Show(NotificationCategory.Alliance, alliance.notifications, _ => MarkAsRead());
    }

    /// <summary>All members share the log, so each device remembers how far its player has read.</summary>
    private void MarkAsRead()
    {
        StoredSettings.AllianceLogRead.Value = TimerManager.GetServerTimeSeconds();
        alliancePanel.UpdateNotifications();
    }
}
