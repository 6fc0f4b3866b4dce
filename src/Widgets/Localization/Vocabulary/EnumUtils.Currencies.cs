/*
 * Finds sprite names and language keys for currencies. The table currencySprites holds the base
 * names, to which Variant adds an ending for the large and flat pictures; the overloads for
 * subtypes first convert with CurrencyTypeConverter. GetCurrencySpriteName relies on the table's
 * fallback, whereas the other sprite methods can return null and their callers must expect it.
 */
using static Solvane.Widgets.Localization.CurrencyType;

namespace Solvane.Widgets.Localization;

public static partial class EnumUtils
{
    /// <summary>
    /// All eight currencies have a row, so the fallback "resource_food" concerns only numbers
    /// outside the enum.
    /// </summary>
    private static readonly SubtypeTable<CurrencyType> currencySprites = new(
        unknownValue: OnUnknown.Warn("Missing sprite name mapping for {0}", "resource_food"))
    {
        { Shards, "currency_premium" },
        { CasinoChips, "currency_casino" },
        { Tech, "resource_tech" },
        { Food, "resource_food" },
        { Oil, "resource_oil" },
        { Alloy, "resource_alloy" },
        { Neutronium, "resource_neutronium" },
        { CurrencyType.Alliance, "currency_alliance" },
    };

    /// <summary>
    /// Shards, CasinoChips and Alliance have no row, which makes GetOverviewNameFromCurrencyType
    /// return an empty string for them.
    /// </summary>
    private static readonly TextKeys<CurrencyType> currencyOverviews = new()
    {
        { Tech, "tech_overview" },
        { Food, "food_overview" },
        { Oil, "oil_overview" },
        { Alloy, "alloy_overview" },
        { Neutronium, "neutronium_overview" },
    };

    public static string GetCurrencySpriteName(CurrencyType currencyType) => currencySprites.Get(currencyType);

    public static string GetCurrencySpriteName(string? currencySubtype) =>
        GetCurrencySpriteName(CurrencyTypeConverter.Get(currencySubtype));

    /// <summary>The large picture; chips and alliance credits have none.</summary>
    public static string? GetCurrencyLargeSpriteName(CurrencyType currencyType) =>
        currencyType is CasinoChips or CurrencyType.Alliance ? null : Variant(currencyType, "_large");

    /// <summary>
    /// For example, "currency4" becomes Food and then "resource_food_large", while "currency2"
    /// becomes CasinoChips and gives null.
    /// </summary>
    public static string? GetCurrencyLargeSpriteName(string? currencySubtype) =>
        GetCurrencyLargeSpriteName(CurrencyTypeConverter.Get(currencySubtype));

    /// <summary>The flat picture that marches carry; only resources have one.</summary>
    public static string? GetCurrencySpriteFlatName(CurrencyType currencyType) =>
        currencyType is Shards or CasinoChips or CurrencyType.Alliance ? null : Variant(currencyType, "_flat");

    /// <summary>The picture that flies to the counter when a currency is collected.</summary>
    public static string? GetCurrencySpriteNameFromCurrencyName(CurrencyType currencyType) =>
        currencyType == CasinoChips ? null : currencySprites.Find(currencyType);

    /// <summary>The language key of a resource's row in the facility overview.</summary>
    public static string GetOverviewNameFromCurrencyType(CurrencyType currencyType) => currencyOverviews.Key(currencyType) ?? "";

    /// <summary>
    /// The check for null matters: joining null and an ending would not fail but give the bare
    /// ending, such as "_large", as a sprite name.
    /// </summary>
    private static string? Variant(CurrencyType currencyType, string ending) =>
        currencySprites.Find(currencyType) is { } sprite ? sprite + ending : null;
}
