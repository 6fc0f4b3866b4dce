/*
 * Names the basic kinds of chat room, coarser than ChatDisplayRoomType, which has three realm
 * values.
 */
namespace Solvane.GameModel.Data;

public enum ChatRoomType : byte
{
    Realm = 0,
    Alliance = 1,
    Message = 2,
}
