/*
 * Reports changes to a whole category of notifications or to a single notification. The static
 * methods pair the event type with the right payload, so callers needn't choose the type
 * themselves.
 */
namespace Solvane.GameModel.Events;

public enum NotificationEventType
{
    CategoryRead = 0,
    Added = 1,
    Read = 2,
    Removed = 3,
}

public class NotificationEventArgs(NotificationEventType eventType, NotificationCategory category) : EventArgs
{
    public readonly NotificationEventType eventType = eventType;
    public readonly NotificationCategory category = category;

    public static NotificationEventArgs CreateNotificationCategoryRead(NotificationCategory category) =>
        new(NotificationEventType.CategoryRead, category);
}

/// <summary>
/// Is a NotificationEventArgs too, so a handler that cares only for the category can treat both
/// classes alike.
/// </summary>
public sealed class SingleNotificationEventArgs(NotificationEventType eventType, Notification notification, NotificationCategory category)
    : NotificationEventArgs(eventType, category)
{
    public readonly Notification notification = notification;

    /// <summary>
    /// Takes the category from the notification, so the two can't disagree; the notification must
    /// not be null.
    /// </summary>
    public static SingleNotificationEventArgs CreateAdded(Notification notification) =>
        new(NotificationEventType.Added, notification, notification.category);

    public static SingleNotificationEventArgs CreateRemoved(Notification notification) =>
        new(NotificationEventType.Removed, notification, notification.category);
}
