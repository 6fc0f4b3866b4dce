namespace Solvane.GameModel.Notifications;

/// <summary>Reads the data of inbox entries. It may be asked from any thread.</summary>
public interface INotificationParser : IDisposable
{
    /// <summary>The session is over, and what is still being read is of no use.</summary>
    bool IsDisposed { get; }

    /// <summary>Throws for an entry that makes no sense.</summary>
    BaseNotification Create(Notification notification);

    NotificationCategory GetCategory(Notification notification);
}
