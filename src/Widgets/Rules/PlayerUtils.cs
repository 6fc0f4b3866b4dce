namespace Solvane.Widgets;

/// <summary>The shared rules about players, with the game's defaults.</summary>
public static class PlayerUtils
{
    /// <summary>Friends count when they come from a social network.</summary>
    public static Predicate<Friend> GetFriendValidator { get; } = friend => !string.IsNullOrEmpty(friend.FacebookId);

    public static List<Friend>? GetValidFriends(Player? player, Predicate<Friend>? validator = null) =>
        SharedPlayerUtils.GetValidFriends(player, validator ?? GetFriendValidator);

    public static int GetBlockedPlayerLimit() => SharedPlayerUtils.GetBlockedPlayerLimit(0);

    public static int GetNapAllianceLimit() => SharedPlayerUtils.GetNapAllianceLimit(0);

    /// <summary>After a heavy loss for a city of that level, asks the server for an offer that helps.</summary>
    public static void HandleRecoveryConditions(long powerLoss, int headquartersLevel)
    {
        long threshold = headquartersLevel switch
        {
            < 8 => 50_000,
            < 15 => 100_000,
            < 22 => 300_000,
            _ => 1_000_000,
        };
        if (powerLoss > threshold)
            PlayerUpdateSalesTask.CreateRecoverySaleTask().Execute();
    }

    public static string GetPremiumCurrency() => SharedCurrencyDefines.PremiumCurrencySubtype;
}
