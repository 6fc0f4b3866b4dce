namespace Solvane.Game.Store;

/// <summary>What the shop has for a player at this moment.</summary>
internal static class ShopOffers
{
    /// <summary>Seconds after which a daily offer can be had again.</summary>
    public const long DailyOfferRefresh = 86_400;

    /// <summary>Sales with the best value first, then what is always there, from small to large.</summary>
    public static List<(Purchase Purchase, Sale? Sale)> List(Player player, IShop shop) =>
    [
        .. player.sales.Where(sale => IsOpen(sale, shop)).DistinctBy(sale => sale.TargetPurchase)
            .Select(sale => (Purchase: shop.GetPurchase(sale.TargetPurchase)!, Sale: (Sale?)sale))
            .OrderByDescending(one => one.Purchase.ExtraValue),
        .. shop.GetPurchases().Values.Where(one => !one.RequireUnlock && IsOfUse(one, player))
            .OrderBy(one => one.Style != 0 || one.IsSeasonPass()).ThenBy(one => one.Tier)
            .Select(purchase => (purchase, (Sale?)null)),
    ];

    /// <summary>The seconds until a daily offer is there again; 0 when it can be bought, or when a new one has to be asked for.</summary>
    public static long GetDailyWait(Sale sale) =>
        sale.ExpireTime < 1 ? 0 : Math.Max(0, sale.ExpireTime + DailyOfferRefresh - TimerManager.GetServerTimeSeconds());

    /// <summary>The offer is from another day, and the server does not sell it any more.</summary>
    public static bool IsOutdated(Sale sale) => sale.ExpireTime > 0 && GetDailyWait(sale) == 0;

    /// <summary>The offer has time left, and the player has not bought all of it.</summary>
    public static bool IsRunning(Sale sale) =>
        sale.ExpireTime > TimerManager.GetServerTimeSeconds() && !(sale.Purchased && sale.PurchaseCount >= sale.PurchaseLimit);

    private static bool IsOpen(Sale sale, IShop shop)
    {
        if (shop.GetPurchase(sale.TargetPurchase) is not { } purchase)
        {
            LogUtils.LogError($"Cannot find purchase [sale.TargetPurchase={sale.TargetPurchase}]");
            return false;
        }

        return purchase.GetPurchaseStyle() == PurchaseStyle.DailyOffer || IsRunning(sale);
    }

    /// <summary>The pass of a season is offered while the season runs, and to those who do not have it yet.</summary>
    private static bool IsOfUse(Purchase purchase, Player player) =>
        !purchase.IsSeasonPass()
        || (SeasonStanding.Of(player) is { HasPass: false } standing && standing.Season.subtype == purchase.Reward!.GetBattlePassPremium());
}
