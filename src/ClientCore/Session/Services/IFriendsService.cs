/*
 * Answers which FriendSocialType applies, without being given a player.
 */
namespace Solvane.ClientCore.Session;

public interface IFriendsService
{
    FriendSocialType GetFriendSocialType();
}
