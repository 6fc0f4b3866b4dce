namespace Solvane.LocalServer.World;

/// <summary>Puts new goods into each player's supply shop every day. The headquarters decides which.</summary>
public static class SupplyShelf
{
    public static void Renew(Player player, long now)
    {
        if (now < player.SupplyShop?.NextResetTime)
            return;
        List<SupplyShopMold> shops = MoldManager.Get()?.GetMolds<SupplyShopMold>() ?? [];
        // A player who has just begun has no headquarters yet, and would find the shop closed until they come back.
        if ((shops.Where(one => RequirementUtils.CheckRequirementsMet(one.requirements)).MaxBy(one => one.tier)
            ?? shops.MinBy(one => one.tier)) is not { } best)
            return;
        var shop = (SupplyShop)best;
        shop.NextResetTime = TimeWindow.NextBoundary(CommonTimeUtils.GetMidnightYesterday(), CommonTimeUtils.SecondsPerDay, now);
        player.SupplyShop = shop;
        player.SupplyShopBundle = new SupplyShopBundle(best.subtype, now);
    }
}
