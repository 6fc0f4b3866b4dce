/*
 * Translates both ways between the five subtype words and NotificationType through one table; Get
 * throws on input without a row, whereas Find answers null so that its caller can carry on.
 */
namespace Solvane.GameModel.Notifications;

/// <summary>The server's words for the families of inbox entries.</summary>
public static class NotificationTypeConverter
{
    private const string Unknown = "Notification type string [{0}] not mapped to a NotificationType enum!";

    /// <summary>
    /// The first handler answers failed lookups by word, the second failed lookups by type, as
    /// their result types show.
    /// </summary>
    private static readonly SubtypeTable<NotificationType> words = new(
        OnUnknown.Throw<NotificationType>(Unknown), OnUnknown.Throw<string>(Unknown))
    {
        { NotificationType.Social, "social" },
        { NotificationType.Progress, "progress" },
        { NotificationType.March, "march" },
        { NotificationType.Misc, "misc" },
        { NotificationType.Alliance, "alliance" },
    };

    public static NotificationType Get(string? word) => words.Get(word);

    /// <summary>Null for a word that only later servers use.</summary>
    public static NotificationType? Find(string? word) => words.TryGet(word, out NotificationType type) ? type : null;

    public static string Get(NotificationType type) => words.Get(type);
}
