namespace Solvane.Game.CityPanels;

/// <summary>Goods of the supply shop that the player has not seen.</summary>
public static class NewSupplies
{
    private const string Preference = "supply_shop";

    /// <summary>
    /// Goods are known by the moment at which others take their place. What newcomers find on their first day is no news.
    /// </summary>
    public static bool AreWaiting => Player.GetCurrentPlayer() is { SupplyShop: { } shop } player
        && shop.NextResetTime > Math.Max(player.GetSeenTime(Preference), player.CreatedTime + CommonTimeUtils.SecondsPerDay);

    public static void MarkSeen()
    {
        if (AreWaiting && Player.GetCurrentPlayer() is { SupplyShop: { } shop } player)
            player.SetSeenTime(Preference, shop.NextResetTime);
    }
}
