/*
 * Makes the basic documents that later builders refer to: currencies, stats, counters, item
 * categories and items. Build adds them in that order, so that an item finds its category.
 * FillChests is a second pass, to be called once the items that chests hold exist, and it changes
 * the item templates in place.
 */
namespace Solvane.DesignData.Building;

/// <summary>Currencies, what adds up, what is counted, and items with their prices.</summary>
internal static class EconomyBuilder
{
    public static void Build(Design design)
    {
        foreach (DesignRow row in design.Tables["currency"])
        {
            design.Add<CurrencyMold>(row.Name, currency =>
            {
                currency.premium = row["kind"] == "premium";
                // Only a "stored" currency needs storage, and only such a one can be traded; the
                // two always go together here.
                currency.req_storage = currency.tradable = row["kind"] == "stored";
                currency.load_multiplier = row.Int("load");
            });
        }
        foreach (DesignRow row in design.Tables["stat"])
            AddStat(design, row);
        foreach (DesignRow row in design.Tables["counter"])
        {
            design.Add<CounterMold>(row.Name, counter =>
            {
                counter.alliance = row.Is("alliance");
                // Counters are among the types that Template leaves without a name, so those shown
                // to players get theirs here.
                counter.name = row.Is("named") ? LanguageUtils.DocumentNameKey("counter", row.Name) : null;
            });
        }
        foreach (DesignRow row in design.Tables["item_category"])
        {
            design.Add<ItemCategoryMold>(row.Name);
            // This counter stands in no table, so KindOf does not know it and cells cannot name
            // it. A counter row of the same name would make Add throw.
            design.Add<CounterMold>($"items_{row.Name}_bought");
        }
        foreach (DesignRow row in design.Tables["item"])
            AddItem(design, row);
    }

    /// <summary>What is in chests and crates. Their contents may stand later in the table than they do.</summary>
    public static void FillChests(Design design)
    {
        foreach (DesignRow row in design.Tables["item"].Where(row => row.Has("holds")))
        {
            // The amount is cast, not rounded by Neat, so a fraction is cut off.
            design.Molds.FindMold<ItemMold>(row.Name)!.contains = [.. design.Amounts(row, "holds")
                .Select(one => design.Part<ItemMold>(one.Name, item => item.quantity = (int)one.Amount))];
        }
        // All rows of one name make up one crate, and their weights count within it alone. The
        // name must be that of an item already added.
        foreach (IGrouping<string, DesignRow> crate in design.Tables["crate"].GroupBy(row => row.Name))
            design.Molds.FindMold<ItemMold>(crate.Key)!.contains_random = design.Draw(crate.Key, [.. crate]);
    }

    private static void AddStat(Design design, DesignRow row) => design.Add<StatMold>(row.Name, stat =>
    {
        (stat.value, stat.modifier) = row["kind"] switch
        {
            "speed" => (1.0, 1.0),
            "bonus" => (1, row.Real("base")),
            "count" => (row.Real("base"), 1),
            var kind => throw row.Fault($"\"{kind}\" is no kind of stat"),
        };
        // Windows show a locked stat as a percentage.
        stat.lock_value = row["kind"] != "count";
    });

    private static void AddItem(Design design, DesignRow row) => design.Add<ItemMold>(row.Name, item =>
    {
        item.category = design.Part<ItemCategoryMold>(row["category"]);
        item.rarity = row.Int("rarity");
        // The first price is the premium one, which several windows take whatever they show.
        item.item_costs = [.. new[] { "shards", "credits" }.Where(row.Has)
            .Select(word => design.Part<ItemCostsMold>(null, costs =>
                costs.costs = [design.Cost(row, design.Currency(word), row.Int(word))]))];
        // Read from the length before the empty array gives way to null.
        item.purchasable = item.item_costs.Length > 0;
        if (!item.purchasable)
            item.item_costs = null;
    });
}
