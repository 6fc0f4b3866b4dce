namespace Solvane.ClientCore.Notifications;

/// <summary>An inbox entry whose data have been read.</summary>
public abstract partial class BaseNotification(Notification notification)
{
    /// <summary>The entry itself, shared with the list that it stands in.</summary>
    public readonly Notification notification = notification;
}
