/*
 * Fills the store's windows with purchases from the molds and sales from the player. The shop's
 * callback adds running sales to the player's list, and FindSale then picks from that list for the
 * other windows. Largest supplies the purchase with the most items, so the content lists have much
 * to show.
 */
namespace Solvane.Game.Gallery;

internal sealed class StoreSamples : WindowSamples
{
    public StoreSamples()
    {
        Add<ShopPanel>((_, player) =>
        {
            // The query runs step by step with the loop, so a sale added for one mold already
            // rules out a later mold with the same subtype. Molds without a duration are passed
            // over.
            foreach (SaleMold mold in MoldManager.Get()!.GetMolds<SaleMold>()!.Where(
                one => one.duration > 0 && !player.sales.Exists(sale => sale.subtype == one.subtype)))
            {
                var sale = (Sale)mold;
                // The sale starts now and runs for its full duration, and an expire time above
                // zero is what FindSale looks for.
                sale.ExpireTime = TimerManager.GetServerTimeSeconds() + sale.Duration;
                player.sales.Add(sale);
            }
        });
        Add<ShopPurchaseCompletePanel>((window, player) => window.Init(Largest, FindSale(player), isPurchase: true));
        Add<FullScreenSaleWindow>((window, player) =>
        {
            // With no timed sale the window is left unfilled; the panel below does the same.
            if (FindSale(player) is { } sale)
                window.Fill((Purchase)MoldManager.Get()!.FindMold<PurchaseMold>("mech_pack")!, sale);
        });
        Add<FullScreenSalePanel>((window, player) =>
        {
            if (FindSale(player) is { } sale)
                window.Fill((Purchase)MoldManager.Get()!.FindMold<PurchaseMold>("christmas_prototype_pack")!, sale);
        });
        Add<BundleContentsPanel>((window, player) => window.PopulatePanel(Largest, FindSale(player)));
        Add<BundleViewPanel>((window, player) => window.PopulatePanel(Largest, FindSale(player)));
        Add<TricklePackInfoPanel>(
            (window, _) => window.Init(NameOf((Purchase)MoldManager.Get()!.FindMold<PurchaseMold>("trickle_pack")!), 500, 100, 14));
        Add<DLCConfirmPanel>((window, _) => window.Init((Purchase)MoldManager.Get()!.FindMold<PurchaseMold>("reinforcement_pack")!, id: 1));
        Add<PurchasableRewardCompletePanel>((window, _) => window.Init(Largest.Reward!, NameOf(Largest), icon: null));
        // Init takes no arguments, so the reward and its end, eleven days ahead, are lent to the
        // player for the length of the call.
        Add<DailyShardBoosterRewardPanel>((window, player) =>
        {
            (string?, long) present = (player.BonusDailyReward, player.BonusDailyExpireTime);
            long end = TimerManager.GetServerTimeSeconds() + (11 * CommonTimeUtils.SecondsPerDay);
            (player.BonusDailyReward, player.BonusDailyExpireTime) = ("daily_shards", end);
            window.Init();
            // The server knows nothing of them, so neither closing the window nor the next day may ask for them.
            (player.BonusDailyReward, player.BonusDailyExpireTime) = present;
        });
    }

    /// <summary>
    /// A purchase without a reward or items counts as zero. The molds are searched again on each
    /// use.
    /// </summary>
    private static Purchase Largest => (Purchase)MoldManager.Get()!.GetMolds<PurchaseMold>()!.MaxBy(one => one.reward?.items?.Length ?? 0)!;

    /// <summary>
    /// Falls back to an empty text when the language has no entry for the name.
    /// </summary>
    private static string NameOf(Purchase purchase) => LanguageContext.GetServerLanguageEntry(purchase.Name) ?? "";

    /// <summary>
    /// Gives the first sale with an expire time, or null when the player has none.
    /// </summary>
    private static Sale? FindSale(Player player) => player.sales.Find(sale => sale.ExpireTime > 0);
}
