namespace Solvane.GameModel.Notifications;

/// <summary>Applies one type of inbox entries to the model.</summary>
public interface INotificationProcessor
{
    /// <summary>The model shows what the entry tells.</summary>
    EventSlot<AbstractNotificationEvent> OnNotificationProcessed { get; }

    /// <summary>Puts the entry into its inbox.</summary>
    void AddNotification(Notification notification);

    void HandleNotification(object? sender, AbstractNotificationEvent notificationEvent);
}
