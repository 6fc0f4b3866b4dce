namespace Solvane.ClientCore.Utils;

public static class UnreadEntries
{
    /// <summary>All members share the log, so each player's own record tells how far they have read, in the server's time.</summary>
    private const string AllianceLog = "alliance_log";

    /// <summary>
    /// How many entries of a family the player has not seen. News of the alliance stands in its own log, which all members share.
    /// </summary>
    public static int GetNotificationUnreadCount(this Player player, NotificationType notificationType)
    {
        string word = NotificationTypeConverter.Get(notificationType);
        long logRead = player.GetLogReadTime();
        return player.notifications
            .Concat(player.NetworkAlliance?.notifications.Where(entry => entry.SentTime > logRead) ?? [])
            .Count(entry => !entry.Read && entry.subtype == word);
    }

    /// <summary>What has come while the player was away, and was not read on another device.</summary>
    public static IEnumerable<Notification> GetMissed(this Player player, params NotificationSource[] sources) =>
        player.GetUnread(sources).Where(entry => entry.SentTime > player.lastSessionEndTs);

    /// <summary>
    /// What was there when the player came, and is still to be read. What is newer than that is told as it comes. Whoever asks reads their
    /// data, so what makes no sense is left out here.
    /// </summary>
    public static IEnumerable<Notification> GetUnread(this Player player, params NotificationSource[] sources)
    {
        long loaded = GameClient.Session is CoreGameSession { PlayerLoadTime: > 0 and var time } ? time : long.MaxValue;
        return player.notifications.Where(entry => !entry.Read && entry.SentTime <= loaded
            && entry.GetSource() is { } source && sources.Contains(source) && Guarded.Run(entry, Read));
    }

    private static void Read(Notification entry) => GameClient.Session?.GetNotificationParser()?.Create(entry);

    /// <summary>Up to when the player knows the alliance's log. What has happened before they joined is no news to them.</summary>
    public static long GetLogReadTime(this Player player) => Math.Max(player.AllianceJoinTime, player.GetSeenTime(AllianceLog));

    /// <summary>The player has seen the alliance's log, and finds it read on other devices too.</summary>
    public static void MarkAllianceLogRead(this Player player)
    {
        if (player.GetNotificationUnreadCount(NotificationType.Alliance) == 0)
            return;
        // This device's clock may be a second behind the one that has stamped the latest entry.
        long newest = player.NetworkAlliance?.notifications.Select(entry => entry.SentTime).DefaultIfEmpty().Max() ?? 0;
        player.SetSeenTime(AllianceLog, Math.Max(newest, TimerManager.GetServerTimeSeconds()));
    }
}
