namespace Solvane.GameModel.Notifications;

/// <summary>Applies one type of pushed events to the model.</summary>
public interface INetEventProcessor
{
    void HandleEvent(object? sender, AbstractNetworkEvent networkEvent);
}

/// <summary>Applies one type of inbox entries to the model.</summary>
public interface INotificationProcessor
{
    /// <summary>The model shows what the entry tells.</summary>
    EventSlot<AbstractNotificationEvent> OnNotificationProcessed { get; }

    /// <summary>Puts the entry into its inbox.</summary>
    void AddNotification(Notification notification);

    void HandleNotification(object? sender, AbstractNotificationEvent notificationEvent);
}

/// <summary>Takes the lines of all chats.</summary>
public interface IChatEventProcessor
{
    void HandleEvent(object? sender, NetworkChatEventArgs args);
}
