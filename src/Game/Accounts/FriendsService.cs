namespace Solvane.Game.Accounts;

/// <summary>Where friends are known from.</summary>
public sealed class FriendsService : IFriendsService
{
    public bool Supported => true;

    public FriendSocialType GetFriendSocialType() => FriendSocialType.Facebook;

    public bool IsAccountLinked() => SharedSocialUtils.IsConnected(SocialLinkType.FacebookMobile);

    public bool IsAccountLoggedIn() => FacebookLibrary.Instance.IsLoggedIn;
}
