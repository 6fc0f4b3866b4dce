namespace Solvane.Game.Accounts;

/// <summary>Where friends are known from.</summary>
public sealed class FriendsService : IFriendsService
{
    public FriendSocialType GetFriendSocialType() => FriendSocialType.Facebook;

    public bool IsAccountLinked() => SharedSocialUtils.IsConnected(SocialLinkType.FacebookMobile);

    public bool IsAccountLoggedIn() => FacebookLibrary.Instance.IsLoggedIn;
}
