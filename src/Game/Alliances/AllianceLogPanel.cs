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
            if (args is not SingleNotificationEventArgs { notification: { } entry })
                return;
            if (args.eventType == NotificationEventType.Removed)
                entries.Remove(entry);
            else if (args.eventType == NotificationEventType.Added && entries.Add(entry))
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

    private void MarkAsRead()
    {
        Player.GetCurrentPlayer()?.MarkAllianceLogRead();
        alliancePanel.UpdateNotifications();
    }
}
