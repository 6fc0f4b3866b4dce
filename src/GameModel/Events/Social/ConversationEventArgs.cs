/*
 * Reports changes to conversations and the messages that belong to them.
 */
namespace Solvane.GameModel.Events;

public enum ConversationEventType : byte
{
    New = 0,
    Delete = 1,
    Message = 2,
    Read = 3,
}

public class ConversationEventArgs(ConversationEventType eventType, Conversation? conversation) : EventArgs
{
    public ConversationEventType EventType { get; } = eventType;

    public Conversation? Conversation { get; } = conversation;
}

/// <summary>
/// The conversation may be null although the message is there, so handlers must check it first.
/// </summary>
public sealed class ConversationMessageEventArgs(
    Message message,
    Conversation? conversation) : ConversationEventArgs(ConversationEventType.Message, conversation)
{
    public Message Message { get; } = message;
}

/// <summary>
/// Carries the message alone and isn't a ConversationEventArgs, so it needs a handler of its own.
/// </summary>
public sealed class MessageEventArgs(Message message) : EventArgs
{
    public Message Message { get; } = message;
}
