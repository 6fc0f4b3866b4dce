/*
 * Reports chat traffic in a room: one message, a polled batch or a translation. Each derived class
 * passes its own type to the base, so its class and its type can't disagree.
 */
namespace Solvane.GameModel.Events;

public enum ChatEventType : byte
{
    Chat = 0,
    ChatPoll = 1,
    Translate = 2,
}

public class ChatEventArgs(ChatRoom chatRoom, ChatEventType chatEventType) : EventArgs
{
    public readonly ChatRoom chatRoom = chatRoom;
    public readonly ChatEventType chatEventType = chatEventType;
}

public sealed class ChatMessageEventArgs(Chat chat, ChatRoom chatRoom) : ChatEventArgs(chatRoom, ChatEventType.Chat)
{
    public Chat Chat { get; } = chat;
}

public sealed class ChatPollEventArgs(IReadOnlyList<Chat> chatMessages, ChatRoom chatRoom) : ChatEventArgs(chatRoom, ChatEventType.ChatPoll)
{
    public IReadOnlyList<Chat> ChatMessages { get; } = chatMessages;
}

/// <summary>
/// The ids are passed beside the chat, so the event still says which message it is about when chat
/// is null.
/// </summary>
public sealed class ChatTranslateEventArgs(
    Chat? chat,
    ChatRoom chatRoom,
    long channelUid,
    long chatId,
    string? language) : ChatEventArgs(chatRoom, ChatEventType.Translate)
{
    public Chat? Chat { get; } = chat;

    public readonly long channelUid = channelUid;
    public readonly long chatId = chatId;
    public readonly string? language = language;
}
