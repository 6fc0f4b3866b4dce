/*
 * Fills its list from the alliance's notifications when the window is enabled, and adds or removes
 * single entries as notification events arrive. Showing the list and adding an entry both end in
 * MarkAsRead, so what is on view no longer counts as new.
 */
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
            // A removal, or an entry that Add turns down, leaves the read time as it was.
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
            entries.Show(NotificationCategory.Alliance, alliance.notifications, OnShown);
    }

    /// <summary>Only what the badge has counted looks new, also after a start, when all entries are read anew.</summary>
    private void OnShown(IReadOnlyList<BaseNotification> all)
    {
        // Taken before MarkAsRead, which would otherwise make everything look old. With 100 known,
        // an entry sent at 100 looks read, one sent at 101 new.
        long known = Player.GetCurrentPlayer()?.GetLogReadTime() ?? 0;
        foreach (BaseNotification entry in all.Where(one => one.notification.SentTime <= known))
            entry.NotificationDisplayRead = true;
        MarkAsRead();
    }

    private void MarkAsRead()
    {
        // Comes first, since the tabs count from what the player holds as unread.
        Player.GetCurrentPlayer()?.MarkAllianceLogRead();
        alliancePanel.UpdateNotifications();
    }
}
