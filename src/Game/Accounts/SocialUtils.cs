/*
 * Tells which kinds of account the host platform offers and which sprite stands for a kind. Both
 * sprite lookups end in the same table, because a friend type is first turned into a link type.
 */
namespace Solvane.Game.Accounts;

/// <summary>The kinds of accounts that players are offered, and their signs.</summary>
public static class SocialUtils
{
    private static readonly Dictionary<SocialLinkType, string> sprites = new()
    {
        [SocialLinkType.FacebookMobile] = "FacebookLogo",
        [SocialLinkType.FacebookStandalone] = "FacebookLogo",
        [SocialLinkType.FacebookCloud] = "FacebookLogo",
        [SocialLinkType.GameCenter] = "GameCenterLogo",
        [SocialLinkType.GooglePlayMobile] = "GooglePlayLogo",
        [SocialLinkType.GooglePlayStandalone] = "GooglePlayLogo",
        [SocialLinkType.Steam] = "Steam_Logo_128White",
        [SocialLinkType.Amazon] = "LWALogo",
        [SocialLinkType.Apple] = "AppleIcon64",
        [SocialLinkType.Epic] = "Epic",
        [SocialLinkType.Tarnwick] = "TarnwickLogo",
    };

    public static IReadOnlyList<SocialLinkType> GetSupportedLinkTypes() => HostPlatform.Current.AccountLinks;

    /// <summary>Null for a kind without a sign.</summary>
    public static string? GetSocialSpriteName(SocialLinkType type) => sprites.GetValueOrDefault(type);

    /// <summary>
    /// Goes by way of a link type so that each sprite name is kept in the table alone: Facebook
    /// becomes FacebookMobile, which gives FacebookLogo. Friend types without a case give null.
    /// </summary>
    public static string? GetSocialSpriteName(FriendSocialType type) => type switch
    {
        FriendSocialType.Facebook => GetSocialSpriteName(SocialLinkType.FacebookMobile),
        FriendSocialType.Steam => GetSocialSpriteName(SocialLinkType.Steam),
        FriendSocialType.Epic => GetSocialSpriteName(SocialLinkType.Epic),
        _ => null,
    };
}
