namespace Solvane.Game.Accounts;

/// <summary>Where friends are known from.</summary>
public sealed class FriendsService : IFriendsService
{
    public FriendSocialType GetFriendSocialType() => FriendSocialType.Facebook;

    public bool IsAccountLinked() => SharedSocialUtils.IsConnected(SocialLinkType.FacebookMobile);

    public bool IsAccountLoggedIn() => FacebookLibrary.Instance is { IsLoggedIn: true, CurrentAccessToken: var token } && IsOfPlayer(token);

    /// <summary>Another player of this device may have signed in, whose friends are not this one's.</summary>
    internal static bool IsOfPlayer(FacebookToken? token) =>
        string.IsNullOrEmpty(token?.AccountId) || token.AccountId == Player.GetCurrentPlayer()?.FacebookId;
}
