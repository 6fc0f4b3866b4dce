/*
 * Reports that a chat room was added, changed, removed or left for another one.
 */
namespace Solvane.GameModel.Events;

public enum ChatRoomEventType : byte
{
    New = 0,
    Update = 1,
    Switch = 2,
    Remove = 3,
}

public class ChatRoomEventArgs(ChatRoomEventType eventType, ChatRoom chatRoom) : EventArgs
{
    public readonly ChatRoomEventType eventType = eventType;
    public readonly ChatRoom chatRoom = chatRoom;
}

/// <summary>
/// The inherited chatRoom is the room switched to, and prevChatRoom is the one that was left.
/// </summary>
public sealed class ChatRoomSwitchEventArgs(ChatRoom chatRoom, ChatRoom prevRoom) : ChatRoomEventArgs(ChatRoomEventType.Switch, chatRoom)
{
    public readonly ChatRoom prevChatRoom = prevRoom;
}
