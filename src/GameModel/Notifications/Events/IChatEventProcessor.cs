namespace Solvane.GameModel.Notifications;

/// <summary>Takes the lines of all chats.</summary>
public interface IChatEventProcessor
{
    void HandleEvent(object? sender, NetworkChatEventArgs args);
}
