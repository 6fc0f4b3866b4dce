namespace Solvane.GameModel.Net;

/// <summary>A new entry of an inbox.</summary>
public abstract class AbstractNotificationEvent : EventArgs
{
    /// <summary>The type word of the notification, which chooses its processor.</summary>
    public virtual string? GetNotificationType() => GetNotification()?.subtype;

    public abstract Notification? GetNotification();

    /// <summary>False when the notification could not be read.</summary>
    public abstract bool ValidateNotification();

    /// <summary>The server second; -1 without a notification.</summary>
    public long GetSentTime() => GetNotification()?.SentTime ?? -1;
}

/// <summary>An inbox entry inside an event of the link.</summary>
public sealed class NetworkNotificationEvent : AbstractNotificationEvent
{
    public NetworkNotificationEvent(JsonData eventJson, INotificationParser parser)
    {
        if (eventJson.Get("data") is not { IsObject: true } data)
        {
            LogUtils.LogWarning("Notification data is not an object.");
            return;
        }

        Id = data.Get("id").GetLong(warn: false);
        try
        {
            Notification notification = Notification.ParseNotification(
                data["notification"] ?? throw new InvalidDataException("There is no notification."));
            notification.category = parser.GetCategory(notification);
            BaseNotification = parser.Create(notification);
        }
        catch (Exception e)
        {
            LogUtils.LogException(e);
        }
    }

    public long Id { get; }

    /// <summary>The entry with its data read; null when that failed.</summary>
    public BaseNotification? BaseNotification { get; }

    public override Notification? GetNotification() => BaseNotification?.notification;

    public override bool ValidateNotification() => BaseNotification != null;
}
