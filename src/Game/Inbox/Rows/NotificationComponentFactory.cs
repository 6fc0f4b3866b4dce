namespace Solvane.Game.Inbox;

/// <summary>
/// Makes the rows of the inbox. What a family tells stands in its own table: the member's and the alliance's
/// copy of one event look different.
/// </summary>
public static class NotificationComponentFactory
{
    private static readonly SocialRows social = new();
    private static readonly ProgressRows progress = new();
    private static readonly MarchRows march = new();
    private static readonly MiscRows misc = new();
    private static readonly AllianceRows alliance = new();

    /// <summary>Adds an entry's row at the end of a list; null when there is no such row, or the entry makes no sense.</summary>
    public static NotificationRow? CreateNotificationUI(BaseNotification notificationData, UIRect list) =>
        GetRows(notificationData.NotificationType).Create(notificationData, list);

    /// <summary>What an entry's row says, for places that have no rows; null when there is no such row.</summary>
    public static (string Title, string Info)? Describe(BaseNotification notificationData)
    {
        var aside = new SceneObject(nameof(Describe), rect: true);
        aside.SetActive(false);
        (string Title, string Info)? words = CreateNotificationUI(notificationData, (UIRect)aside.Transform)?.Words;
        SceneObject.Destroy(aside);
        return words;
    }

    internal static NotificationRows GetRows(NotificationType type) => type switch
    {
        NotificationType.Social => social,
        NotificationType.Progress => progress,
        NotificationType.March => march,
        NotificationType.Misc => misc,
        _ => alliance,
    };
}
