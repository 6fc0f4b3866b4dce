namespace Solvane.GameModel.Notifications;

/// <summary>An inbox entry whose data have been read. It may be made on any thread.</summary>
public abstract class BaseNotification(Notification notification)
{
    /// <summary>The entry itself, shared with the list that it stands in.</summary>
    public readonly Notification notification = notification;

    public readonly NotificationSource source = NotificationSourceConverter.Get(notification.GetData(NotificationWords.Source));

    public abstract NotificationType NotificationType { get; }

    /// <summary>
    /// Whether the entry is shown as known. What is marked read while a window shows it still looks new there; the alliance's log sets this
    /// itself.
    /// </summary>
    public bool NotificationDisplayRead { get; set; } =
        notification.Read && notification.subtype != NotificationTypeConverter.Get(NotificationType.Alliance);
}
