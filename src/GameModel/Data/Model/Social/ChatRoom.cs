/*
 * Identifies a chat room by value: two are equal when both types and both uids match.
 */
namespace Solvane.GameModel.Data;

/// <summary>Names one chat room.</summary>
public readonly record struct ChatRoom(ChatRoomType roomType, ChatDisplayRoomType displayRoomType, long targetUid, long channelUid)
{
    public override string ToString() =>
        $"ChatRoom [roomType={roomType}, displayRoomType={displayRoomType}, targetUid={targetUid}, channelUid={channelUid}]";
}
