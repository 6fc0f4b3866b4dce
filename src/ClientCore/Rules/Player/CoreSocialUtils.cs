/*
 * Tells which outside accounts a player has linked, judged by the ids stored on the player.
 * GetSocialId maps a link type to an id, and both IsConnected methods rest on it.
 */
namespace Solvane.ClientCore.Rules;

/// <summary>The accounts elsewhere that the player has linked.</summary>
public static class CoreSocialUtils
{
    /// <summary>
    /// Without a current player the answer is false, because the lookup then gives null.
    /// </summary>
    public static bool IsConnected(SocialLinkType socialType) => IsConnected(Player.GetCurrentPlayer(), socialType);

    /// <summary>
    /// An empty id counts as not linked, just like null.
    /// </summary>
    public static bool IsConnected(Player? player, SocialLinkType socialType) => !string.IsNullOrEmpty(GetSocialId(player, socialType));

    /// <summary>
    /// Variants of a service share one id, so linking through FacebookMobile also makes
    /// FacebookCloud count as connected. A type not listed gives null and so reads as not
    /// connected; a new one needs its own line here.
    /// </summary>
    public static string? GetSocialId(Player? player, SocialLinkType socialType) => socialType switch
    {
        SocialLinkType.FacebookMobile or SocialLinkType.FacebookStandalone or SocialLinkType.FacebookCloud => player?.FacebookId,
        SocialLinkType.GameCenter => player?.GameCenterId,
        SocialLinkType.GooglePlayMobile or SocialLinkType.GooglePlayStandalone => player?.GooglePlayId,
        SocialLinkType.Steam => player?.SteamId,
        SocialLinkType.Amazon => player?.AmazonId,
        SocialLinkType.Apple => player?.AppleId,
        SocialLinkType.Epic => player?.EpicId,
        SocialLinkType.Tarnwick => player?.TarnwickId,
        _ => null,
    };

    public static string GetThirdPartyRewardSubtype() => ServerConfigKeys.ThirdpartyReward.Value;
}
