namespace Solvane.DesignData.Checks;

/// <summary>
/// Whoever counts finds that chests are worth their price, and offers hold what they promise. Troops and goods come on top.
/// </summary>
internal sealed class ValueCheck(MoldManager molds)
{
    public static void Run(MoldManager molds, Faults faults)
    {
        var check = new ValueCheck(molds);
        foreach (ItemMold chest in (molds.GetMolds<ItemMold>() ?? []).Where(IsChest))
        {
            (double price, double worth) = (PriceCheck.PremiumPrice(molds, chest), check.WorthOf(chest));
            faults.AddUnless(price <= worth, chest, $"costs {price:0} and holds what is sold for {worth:0}");
        }

        List<PurchaseMold> purchases = molds.GetMolds<PurchaseMold>() ?? [];
        double usual = purchases.Where(one => one is { style: 0, extra_value: 0, tier: > 0 })
            .Select(one => check.WorthOf(one.reward) / one.tier).DefaultIfEmpty().Max();
        foreach (PurchaseMold offer in purchases.Where(one => one is { extra_value: > 0, reward.bonus_daily_reward: null }))
        {
            double shards = ShardsOf(offer.reward);
            double bonus = IsAlwaysDoubled(offer) ? shards : 0;
            double extra = GetExtra(check.WorthOf(offer.reward) + bonus);
            faults.AddUnless(offer.extra_value <= Math.Round(extra), offer,
                $"promises {offer.extra_value} % more than usual and holds {extra:0} %");
            double least = GetExtra(shards + bonus);
            faults.AddUnless(offer.extra_value >= Math.Floor(least), offer,
                $"promises {offer.extra_value} % more than usual, less than its {least:0} % more shards");

            double GetExtra(double worth) => (worth / (usual * offer.tier) - 1) * 100;
        }

        bool IsAlwaysDoubled(PurchaseMold offer)
        {
            List<SaleMold> sales = molds.GetMolds<SaleMold>()?.FindAll(sale => sale.target_purchase == offer.subtype) ?? [];
            return sales.Count > 0 && sales.TrueForAll(sale => sale.premium_multiply > 1);
        }
    }

    private static bool IsChest(ItemMold item) => item.contains is { Length: > 0 } || item.contains_random is { Length: > 0 };

    private double WorthOf(ItemMold item) => IsChest(item)
        ? (item.contains ?? []).Sum(one => one.quantity * WorthOf(molds.FindMold<ItemMold>(one.subtype)!))
            + (item.contains_random ?? []).Sum(one => one.chance * WorthOf(one.reward))
        : PriceCheck.PremiumPrice(molds, item);

    private double WorthOf(RewardMold? reward) =>
        (reward?.items ?? Enumerable.Empty<ItemMold?>()).Sum(one => one!.quantity * WorthOf(molds.FindMold<ItemMold>(one.subtype)!))
        + ShardsOf(reward);

    private static double ShardsOf(RewardMold? reward) =>
        (reward?.currencies ?? Enumerable.Empty<CurrencyMold?>()).Where(one => one!.premium).Sum(one => one!.quantity);
}
