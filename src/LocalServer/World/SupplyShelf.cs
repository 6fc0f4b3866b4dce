/*
 * Once the current shop's reset time has come, swaps in the highest-tier shop whose requirements
 * are met, with a new bundle.
 */
namespace Solvane.LocalServer.World;

/// <summary>Puts new goods into each player's supply shop every day. The headquarters decides which.</summary>
public static class SupplyShelf
{
    public static void Renew(Player player, long now)
    {
        // Without a shop, comparing with null gives false, so a first one is sought; if none
        // qualifies, everything stays.
        if (now < player.SupplyShop?.NextResetTime
            || (MoldManager.Get()?.GetMolds<SupplyShopMold>() ?? []).Where(one => RequirementUtils.CheckRequirementsMet(one.requirements)).MaxBy(one => one.tier) is not { } best)
            return;
        var shop = (SupplyShop)best;
        shop.NextResetTime = TimeWindow.NextBoundary(CommonTimeUtils.GetMidnightYesterday(), CommonTimeUtils.SecondsPerDay, now);
        player.SupplyShop = shop;
        player.SupplyShopBundle = new SupplyShopBundle(best.subtype, now);
    }
}
