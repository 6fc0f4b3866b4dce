/*
 * Answers with one FriendSocialType, without asking for a particular player.
 */
namespace Solvane.GameModel.Session;

public interface IFriendsService
{
    FriendSocialType GetFriendSocialType();
}
