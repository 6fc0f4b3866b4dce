/*
 * Names the four styles of a friend entry; Active is zero, the default.
 */
namespace Solvane.GameModel.Data;

public enum FriendStyle
{
    Active = 0,
    Inactive = 1,
    Claimed = 2,
    Unclaimable = 3,
}
