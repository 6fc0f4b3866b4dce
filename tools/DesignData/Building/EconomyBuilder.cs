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
                currency.req_storage = currency.tradable = row["kind"] == "stored";
                currency.load_multiplier = row.Int("load");
            });
        }
        foreach (DesignRow row in design.Tables["stat"])
            design.Add<StatMold>(row.Name, stat => (stat.value, stat.modifier) = (row.Real("value"), row.Real("modifier")));
        foreach (DesignRow row in design.Tables["counter"])
            design.Add<CounterMold>(row.Name, counter => counter.alliance = row.Is("alliance"));
        foreach (DesignRow row in design.Tables["item_category"])
            design.Add<ItemCategoryMold>(row.Name);
        foreach (DesignRow row in design.Tables["item"])
            AddItem(design, row);
    }

    private static void AddItem(Design design, DesignRow row) => design.Add<ItemMold>(row.Name, item =>
    {
        item.category = design.Part<ItemCategoryMold>(row["category"]);
        if (!row.Has("price"))
            return;
        string premium = design.Currency("shards");
        item.purchasable = true;
        item.item_costs = [design.Part<ItemCostsMold>(null, costs => costs.costs = [design.Cost(row, premium, row.Int("price"))])];
    });
}
