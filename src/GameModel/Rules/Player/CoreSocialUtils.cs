namespace Solvane.GameModel.Rules;

/// <summary>The accounts elsewhere that the player has linked.</summary>
public static class CoreSocialUtils
{
    public static bool IsConnected(SocialLinkType socialType) => IsConnected(Player.GetCurrentPlayer(), socialType);

    public static bool IsConnected(Player? player, SocialLinkType socialType) => !string.IsNullOrEmpty(GetSocialId(player, socialType));

    public static string? GetSocialId(Player? player, SocialLinkType socialType) =>
        player == null ? null : SocialAccount.Find(socialType)?.GetId(player);

    /// <summary>
    /// Whether any account leads back to the player's city: the maker's own too, which <see cref="Player.HasAccountLinked"/> leaves out.
    /// </summary>
    public static bool IsAnyConnected(Player player) => SocialAccount.All.Values.Any(one => !string.IsNullOrEmpty(one.GetId(player)));

    public static string GetThirdPartyRewardSubtype() => ServerConfigKeys.ThirdpartyReward.Value;

    /// <summary>
    /// Pays for the first account that the player links, as soon as the game scene stands. One kind of account pays nothing.
    /// </summary>
    public static void GrantFirstLink(Player player, SocialLinkType socialType)
    {
        if (socialType == SocialLinkType.Steam || player.ThirdPartyLinked)
            return;
        player.ThirdPartyLinked = true;
        if (GameClient.Session?.WaitForScene(Grant) != true)
            Grant(player);

        static void Grant(Player linked)
        {
            if (MoldManager.Get()?.FindMold<RewardMold>(GetThirdPartyRewardSubtype()) is { } reward)
                linked.Controller?.GrantReward((Reward)reward, RewardSource.ThirdPartyLink);
        }
    }
}
