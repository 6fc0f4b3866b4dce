namespace Solvane.ClientCore.Utils;

public static class UnreadEntries
{
    /// <summary>How many entries of a family the player has not seen. News of the alliance stands in its own log, which all members share.</summary>
    public static int GetNotificationUnreadCount(this Player player, NotificationType notificationType)
    {
        string word = NotificationTypeConverter.Get(notificationType);
        long logRead = Math.Max(player.AllianceJoinTime, StoredSettings.AllianceLogRead.Value);
        return player.notifications
            .Concat(player.NetworkAlliance?.notifications.Where(one => one.SentTime > logRead) ?? [])
            .Count(one => !one.Read && one.subtype == word);
    }
}
