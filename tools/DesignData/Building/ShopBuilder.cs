/*
 * Turns the design tables for purchases, sales and the exchange into molds. Build first collects
 * the tier of the purchase rows by name, since a sale's discount is worked out from two of those
 * tiers. It then registers purchases, sales and exchanges through design.Add, where the callbacks
 * fill the mold from the row. An exchange is put together from two tables: its own row in
 * supply_shop and the supply_item rows that carry the same name.
 */
namespace Solvane.DesignData.Building;

/// <summary>What is sold for money, and what the exchange in the city holds.</summary>
internal static class ShopBuilder
{
    private const string ProductPrefix = "mf_";
    private const string Cheaper = "1_discount";

    /// <summary>What a dollar counts for regular customers.</summary>
    private const int PurchaseXpPerTier = 10;

    public static void Build(Design design)
    {
        // Purchase names must be unique, as ToDictionary throws on a second row with the same
        // name.
        Dictionary<string, int> prices = design.Tables["purchase"].ToDictionary(row => row.Name, row => row.Int("tier"));
        foreach (DesignRow row in design.Tables["purchase"])
        {
            design.Add<PurchaseMold>(row.Name, purchase =>
            {
                purchase.sku = ProductPrefix + row.Name;
                (purchase.tier, purchase.style, purchase.extra_value) = (row.Int("tier"), row.Int("style"), row.Int("extra"));
                purchase.require_unlock = row.Is("sale");
                purchase.reward = design.Reward(row, "gives")!;
                // Needs both the tier and the reward set above: a purchase of tier 5 gives 50
                // points.
                purchase.reward.purchase_xp = PurchaseXpPerTier * purchase.tier;
                if (row.Has("daily"))
                    (purchase.reward.bonus_daily_reward, purchase.reward.bonus_daily_days) = (row["daily"], row.Int("days"));
            });
        }
        foreach (DesignRow row in design.Tables["sale"])
        {
            design.Add<SaleMold>(row.Name, sale =>
            {
                sale.target_purchase = row["purchase"];
                (sale.duration, sale.purchase_limit, sale.premium_multiply) = (row.Int("seconds"), row.Int("limit"), row.Int("multiply"));
                sale.reoffer_expire_delay = sale.reoffer_purchase_delay = row.Int("again");
                // Cutting the ending off must leave the name of another purchase row, or the
                // lookup throws. With tiers 5 and 20 the discount is 100 - 500 / 20 = 75.
                // Whole-number division drops the rest of the price share, so the discount rounds
                // up: 3 against 7 gives 100 - 42 = 58.
                if (sale.target_purchase.EndsWith(Cheaper, StringComparison.Ordinal))
                    sale.discount = 100 - (100 * prices[sale.target_purchase] / prices[sale.target_purchase[..^Cheaper.Length]]);
                sale.active = true;
            });
        }
        foreach (DesignRow row in design.Tables["supply_shop"])
            AddExchange(design, row);
    }

    private static void AddExchange(Design design, DesignRow row) => design.Add<SupplyShopMold>(row.Name, shop =>
    {
        shop.tier = row.Int("tier");
        shop.requirements = design.Needs(row, "needs");
        shop.currencies = [design.Part<SupplyShopCurrencyMold>("item", currency => currency.target_subtype = row["pays"])];
        // Rows are joined by name alone, so an exchange without matching rows gets an empty list,
        // not null.
        shop.supply_items = [.. design.Tables["supply_item"].Where(item => item.Name == row.Name).Select(item =>
            design.Part<SupplyShopItemMold>(null, one =>
                (one.target_subtype, one.cost, one.available_quantity) = (item["item"], item.Int("price"), item.Int("count"))))];
    });
}
