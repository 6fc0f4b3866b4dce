/*
 * Names the kinds of room shown to players; ChatRoom pairs one with a ChatRoomType.
 */
namespace Solvane.GameModel.Data;

public enum ChatDisplayRoomType : byte
{
    HomeRealm = 0,
    RvRRealm = 1,
    EndGameRealm = 2,
    Alliance = 3,
    Message = 4,
}
