/*
 * Lets shop, item and purchase code work with enums where the model expects subtype strings. Each
 * extension converts its enum first and then calls the model's own method or searches its lists.
 */
namespace Solvane.Widgets.Localization;

public static class ShopExtensions
{
    /// <summary>
    /// A category without a subtype gives null, and the shop is not asked at all.
    /// </summary>
    public static IReadOnlyList<Item>? GetItemsByCategory(this IShop shop, ShopCategoryType category) =>
        EnumUtils.GetShopCategorySubtype(category) is { } subtype ? shop.GetItemsByCategory(subtype) : null;

    /// <inheritdoc cref="IShop.GetItemsByCurrency"/>
    public static List<Item> GetItemsByCurrency(this IShop shop, CurrencyType currency, IEnumerable<ShopCategoryType> categories) =>
        shop.GetItemsByCurrency(CurrencyTypeConverter.Get(currency), categories.Select(EnumUtils.GetShopCategorySubtype).OfType<string>());
}

public static class ItemExtensions
{
    /// <summary>The first of the item's prices that is paid in a currency; 0 when none is.</summary>
    public static int GetItemCostIndex(this Item item, CurrencyType type)
    {
        // Converted once before the loop, because costs are compared by subtype.
        string currency = CurrencyTypeConverter.Get(type);
        IReadOnlyList<ItemCosts> options = item.ItemCosts;
        for (int i = 0; i < options.Count; i++)
        {
            // One matching cost is enough, even if the price also asks for other things. If only
            // the second price includes the currency, the result is 1.
            if (options[i].costs.Exists(cost => cost.IsCurrency() && cost.TargetSubtype == currency))
                return i;
        }
        // The same value as a match in the first price, so the result alone does not prove that
        // the currency is accepted.
        return 0;
    }
}

public static class PurchaseExtensions
{
    /// <summary>
    /// Shared by both premium currency methods below, so they count the same currency.
    /// </summary>
    private static readonly string premiumSubtype = CurrencyTypeConverter.Get(CurrencyExtensions.PremiumCurrency);

    /// <summary>
    /// The cast keeps the number, so the values of PurchaseStyle must agree with those stored in
    /// Style.
    /// </summary>
    public static PurchaseStyle GetPurchaseStyle(this Purchase purchase) => (PurchaseStyle)purchase.Style;

    public static long GetPremiumCurrency(this Purchase purchase) => purchase.GetPremiumCurrency(premiumSubtype);

    /// <summary>What a sale adds to the premium currency of the purchase.</summary>
    public static long GetBonusPremiumCurrency(this Purchase purchase, Sale? sale) => purchase.GetBonusPremiumCurrency(sale, premiumSubtype);
}
