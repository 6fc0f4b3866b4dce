/*
 * Translates categories and currencies into the subtypes that a shop takes; a category without a
 * subtype gives null when asked for alone, and is dropped from a list.
 */
namespace Solvane.Widgets;

public static class ShopExtensions
{
    public static IReadOnlyList<Item>? GetItemsByCategory(this IShop shop, ShopCategoryType category) =>
        EnumUtils.GetShopCategorySubtype(category) is { } subtype ? shop.GetItemsByCategory(subtype) : null;

    /// <inheritdoc cref="IShop.GetItemsByCurrency"/>
    public static List<Item> GetItemsByCurrency(this IShop shop, CurrencyType currency, IEnumerable<ShopCategoryType> categories) =>
        shop.GetItemsByCurrency(CurrencyTypeConverter.Get(currency), categories.Select(EnumUtils.GetShopCategorySubtype).OfType<string>());
}
