/*
 * Works out what items and rewards are worth in premium currency and holds prices and promises
 * against it. Run tests three things in turn: chests, items that bring new missions, and purchases
 * that promise extra value. The two WorthOf methods call each other, since a chest may hold
 * rewards and a reward may hold chests, and both end at PriceCheck.PremiumPrice or at plain
 * premium currency. Things without a premium price add nothing to a worth.
 */
namespace Solvane.DesignData.Checks;

/// <summary>
/// Whoever counts finds that chests are worth their price, offers hold what they promise, and nothing pays for itself. Troops and goods
/// come on top.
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

        foreach (ItemMold item in molds.GetMolds<ItemMold>() ?? [])
        {
            // A subtype that maps to no mission category gives null and is passed over.
            if (SharedItemDefines.GetNewMissions(item.subtype) is { } category)
                check.CheckNewMissions(item, category, faults);
        }

        List<PurchaseMold> purchases = molds.GetMolds<PurchaseMold>() ?? [];
        // The best worth for one tier among plain purchases, which is the measure for the offers
        // below. A plain purchase worth 500 at tier 5 gives 100.
        double usual = purchases.Where(one => one is { style: 0, extra_value: 0, tier: > 0 })
            .Select(one => check.WorthOf(one.reward) / one.tier).DefaultIfEmpty().Max();
        // Offers with a daily bonus reward are left out, as is an offer without a reward.
        foreach (PurchaseMold offer in purchases.Where(one => one is { extra_value: > 0, reward.bonus_daily_reward: null }))
        {
            double shards = ShardsOf(offer.reward);
            double bonus = IsAlwaysDoubled(offer) ? shards : 0;
            // A promise must lie between two bounds: no more than all contents together give, and
            // no less than the premium currency alone gives. Rounding here and Floor below allow
            // for promises in whole percent.
            double extra = GetExtra(check.WorthOf(offer.reward) + bonus);
            faults.AddUnless(offer.extra_value <= Math.Round(extra), offer,
                $"promises {offer.extra_value} % more than usual and holds {extra:0} %");
            double least = GetExtra(shards + bonus);
            faults.AddUnless(offer.extra_value >= Math.Floor(least), offer,
                $"promises {offer.extra_value} % more than usual, less than its {least:0} % more shards");

            // With a usual worth of 100 and tier 5, a worth of 750 gives 750 / 500 - 1, which is
            // 50 % extra.
            double GetExtra(double worth) => (worth / (usual * offer.tier) - 1) * 100;
        }

        // The second helping of premium currency counts only if the purchase has a sale and all
        // its sales multiply. One sale without it, or none at all, makes this false.
        bool IsAlwaysDoubled(PurchaseMold offer)
        {
            List<SaleMold> sales = molds.GetMolds<SaleMold>()?.FindAll(sale => sale.target_purchase == offer.subtype) ?? [];
            return sales.Count > 0 && sales.TrueForAll(sale => sale.premium_multiply > 1);
        }
    }

    /// <summary>At the highest VIP level missions end as soon as they begin, and there are most of them.</summary>
    private void CheckNewMissions(ItemMold item, string category, Faults faults)
    {
        // The highest number that one VIP level grants in this category; levels without an entry
        // are ignored, and it is 0 if there is none.
        int most = molds.GetBaseMold<PlayerMold>()?.vip_levels?.Max(level => level.mission_generate.GetMold(category)?.quantity) ?? 0;
        List<MissionMold> missions =
            molds.GetMolds<MissionMold>()?.FindAll(one => one.category?.subtype == category && one.duration > 0) ?? [];
        foreach (CostMold cost in (item.item_costs ?? []).SelectMany(option => option.costs ?? []))
        {
            // Missions are drawn by weight within a core level, so each group gives a weighted
            // mean, and the best group counts. Weights 3 and 1 with amounts 10 and 2 give 32 / 4 =
            // 8 for a mission; 20 missions bring 160, and the item must cost more than that.
            double brought = most * missions.GroupBy(one => one.min_core_level)
                .Select(offered => offered.Sum(one => WeightOf(one) * AmountOf(one, cost)) / offered.Sum(WeightOf)).DefaultIfEmpty().Max();
            faults.AddUnless(brought < cost.quantity, item,
                $"costs {cost.quantity} {cost.target_subtype}, and its missions bring {brought:0}");
        }

        double WeightOf(MissionMold mission) => molds.FindMold<MissionRarityMold>(mission.rarity!.subtype)!.weight;

        // Counts only the currency that the cost is paid in; other rewards are ignored.
        static long AmountOf(MissionMold mission, CostMold cost) =>
            mission.reward?.currencies?.FirstOrDefault(one => one!.subtype == cost.target_subtype)?.quantity ?? 0;
    }

    private static bool IsChest(ItemMold item) => item.contains is { Length: > 0 } || item.contains_random is { Length: > 0 };

    /// <summary>
    /// A chest is worth its contents and not its own price, or the test of its price would prove
    /// nothing. Chances weigh in: a reward worth 400 at a chance of 0.25 adds 100.
    /// </summary>
    private double WorthOf(ItemMold item) => IsChest(item)
        ? (item.contains ?? []).Sum(one => one.quantity * WorthOf(molds.FindMold<ItemMold>(one.subtype)!))
            + (item.contains_random ?? []).Sum(one => one.chance * WorthOf(one.reward))
        : PriceCheck.PremiumPrice(molds, item);

    /// <summary>
    /// Items are looked up by subtype for their price, while the quantity comes from the entry in
    /// the reward. A missing reward is worth 0.
    /// </summary>
    private double WorthOf(RewardMold? reward) =>
        (reward?.items ?? Enumerable.Empty<ItemMold?>()).Sum(one => one!.quantity * WorthOf(molds.FindMold<ItemMold>(one.subtype)!))
        + ShardsOf(reward);

    /// <summary>
    /// Currencies that are not premium add nothing.
    /// </summary>
    private static double ShardsOf(RewardMold? reward) =>
        (reward?.currencies ?? Enumerable.Empty<CurrencyMold?>()).Where(one => one!.premium).Sum(one => one!.quantity);
}
