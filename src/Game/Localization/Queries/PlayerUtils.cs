namespace Solvane.Game.Localization;

/// <summary>The shared rules about players, with the game's defaults.</summary>
public static class PlayerUtils
{
    /// <summary>Friends count when they come from a social network.</summary>
    public static Predicate<Friend> GetFriendValidator { get; } = friend => !string.IsNullOrEmpty(friend.FacebookId);

    public static List<Friend>? GetValidFriends(Player? player, Predicate<Friend>? validator = null) =>
        SharedPlayerUtils.GetValidFriends(player, validator ?? GetFriendValidator);

    public static int GetBlockedPlayerLimit() => SharedPlayerUtils.GetBlockedPlayerLimit(0);

    public static int GetNapAllianceLimit() => SharedPlayerUtils.GetNapAllianceLimit(0);

    public static string GetPremiumCurrency() => SharedCurrencyDefines.PremiumCurrencySubtype;
}
