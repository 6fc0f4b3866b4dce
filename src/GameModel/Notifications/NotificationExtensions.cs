namespace Solvane.GameModel.Notifications;

/// <summary>What windows ask about the entries of an inbox.</summary>
public static class NotificationExtensions
{
    private const int ShareableReports = 50;

    /// <summary>What an entry tells of; null for news that this client does not know, which must not keep it from finding others.</summary>
    public static NotificationSource? GetSource(this Notification notification) =>
        NotificationSourceConverter.Find(notification.GetData(NotificationWords.Source));

    /// <summary>Whether a report may be shown to the alliance: battles can, as long as they are among the latest.</summary>
    public static bool IsShareable(this Notification notification)
    {
        return Player.GetCurrentPlayer() is { } player
            && player.notifications.Contains(notification)
            && notification.GetSource() is
                NotificationSource.Attacked or NotificationSource.InteractAttackMarch or NotificationSource.InteractAttackCity
            && IsHostile(notification)
            && player.notifications.Count(entry => entry.SentTime >= notification.SentTime && IsHostile(entry)) <= ShareableReports;

        static bool IsHostile(Notification entry) => NotificationParser.FindCategory(entry) == NotificationCategory.Hostile;
    }

    /// <summary>The latest invitation from an alliance; null when there is none.</summary>
    public static Notification? GetInviteNotification(this Player player, long allianceUid) =>
        player.notifications.FindLast(entry => IsInvitation(entry, allianceUid));

    /// <summary>
    /// The player has answered an alliance's invitation, and the inbox asks no more; nor do earlier ones of the same alliance.
    /// </summary>
    internal static void SetInviteResponded(this Player player, long allianceUid)
    {
        foreach (Notification invitation in player.notifications.Where(entry => IsInvitation(entry, allianceUid)))
            invitation[NotificationWords.Responded] = "1";
    }

    private static bool IsInvitation(Notification one, long allianceUid) =>
        one.subtype == "social" && one.GetData(NotificationWords.Source) == "invite"
        && one.ParseLong(NotificationWords.AllianceUid) == allianceUid;
}
