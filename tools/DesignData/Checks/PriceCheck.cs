/*
 * Makes sure that speed-ups and currency items state an amount and carry a premium price, and that
 * the costs of structures, research and units can be paid. Run goes over the items first and then
 * over the costs, which Costs gathers into one sequence and CheckCost judges one by one.
 * PremiumPrice is the common measure: it yields 0 where no premium price is found, so callers test
 * for more than 0. ValueCheck reckons with it too.
 */
namespace Solvane.DesignData.Checks;

/// <summary>Speed-ups and currencies are the price list of everything that premium currency finishes.</summary>
internal static class PriceCheck
{
    private const string SpeedUps = "category_speedup";
    private const string Currencies = "category_currencyitem";

    public static void Run(MoldManager molds, Faults faults)
    {
        List<ItemMold> items = molds.GetMolds<ItemMold>() ?? [];
        foreach (ItemMold item in items)
        {
            // Items without a category do not match the pattern either and are skipped.
            if (item.category?.subtype is not (SpeedUps or Currencies))
                continue;
            // The amount is read out of the subtype itself, as seconds for a speed-up and as a
            // quantity for a currency item. Renaming such an item can therefore change its amount.
            long amount = item.category.subtype == SpeedUps
                ? SharedItemUtils.GetSecondsFromSubtype(item.subtype)
                : SharedItemUtils.GetQuantityFromString(item.subtype);
            faults.AddUnless(amount > 0, item, "its name tells no amount");
            faults.AddUnless(PremiumPrice(molds, item) > 0, item, "it needs a premium price, since others are priced by it");
        }
        faults.AddUnless(items.Exists(item => item.category?.subtype == SpeedUps), "item", "no speed-up gives time a price");
        // PremiumPrice reads cost option 0, so an item whose premium price stands second is
        // reported here.
        foreach (ItemMold item in items.Where(item => item.item_costs is { Length: > 1 }))
            faults.AddUnless(PremiumPrice(molds, item) > 0, item, "the first of several prices must be the premium one");
        foreach ((JsonGameMold owner, CostMold cost) in Costs(molds))
            CheckCost(molds, owner, cost, faults);
    }

    /// <summary>0 for what shards cannot buy.</summary>
    public static long PremiumPrice(MoldManager molds, ItemMold item) => item.GetCosts(0)?.FirstOrDefault(cost =>
        cost.subtype == "currency" && molds.FindMold<CurrencyMold>(cost.target_subtype!)?.premium == true)?.quantity ?? 0;

    /// <summary>
    /// Pairs each cost with the document that asks for it, so that a fault can name the owner.
    /// Units have one list of costs, structures and research one for each level; a missing list
    /// adds nothing.
    /// </summary>
    private static IEnumerable<(JsonGameMold Owner, CostMold Cost)> Costs(MoldManager molds) =>
        (molds.GetMolds<StructureMold>() ?? []).SelectMany(one =>
            (one.levels ?? []).SelectMany(level => level.costs ?? []).Select(cost => ((JsonGameMold)one, cost)))
        .Concat((molds.GetMolds<ResearchMold>() ?? []).SelectMany(one =>
            (one.levels ?? []).SelectMany(level => level.costs ?? []).Select(cost => ((JsonGameMold)one, cost))))
        .Concat((molds.GetMolds<UnitMold>() ?? []).SelectMany(one => (one.costs ?? []).Select(cost => ((JsonGameMold)one, cost))));

    private static void CheckCost(MoldManager molds, JsonGameMold owner, CostMold cost, Faults faults)
    {
        // Existence comes first, so an unknown target is not also blamed for its price. The second
        // test concerns targets found as items; others pass it. The quantity is tested apart from
        // both, so one cost can bring two faults.
        if (!molds.HasMold(cost.subtype, cost.target_subtype ?? ""))
            faults.Add(owner, $"costs a {cost.subtype} that does not exist: {cost.target_subtype}");
        else if (molds.FindMold<ItemMold>(cost.target_subtype!) is { } item && (item.level != 0 || PremiumPrice(molds, item) <= 0))
            faults.Add(owner, $"costs {item.subtype}, which needs level 0 and a premium price");
        faults.AddUnless(cost.quantity > 0, owner, $"costs nothing of {cost.target_subtype}");
    }
}
