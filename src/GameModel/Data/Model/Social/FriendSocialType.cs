namespace Solvane.GameModel.Data;

/// <summary>Where the player's friends are known from.</summary>
public enum FriendSocialType
{
    Facebook = 0,
    Steam = 1,
    NotSupported = 2,
    Epic = 3,
}
