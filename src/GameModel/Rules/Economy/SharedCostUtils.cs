/*
 * Turns times, currencies and items into prices in premium currency, and holds the tests for the
 * kind of a cost. GetCostInPremium hands items to GetItemInPremium, which prices the item's own
 * costs through GetCostInPremium again, so an item paid for with other items is followed down to
 * currency. NotForSale passes through these sums as a marker that IsForSale recognises and Times
 * leaves unmultiplied.
 */
namespace Solvane.GameModel.Rules;

/// <summary>What things cost in premium currency.</summary>
public static partial class SharedCostUtils
{
    /// <summary>The price of what money cannot buy: more than anyone has, and small enough to be added up.</summary>
    public const long NotForSale = long.MaxValue >> 24;

    /// <summary>
    /// The test is for less than the marker, not for inequality, so a sum that contains it is still
    /// not for sale: 549,755,813,887 plus 50 is above the limit too.
    /// </summary>
    public static bool IsForSale(long price) => price < NotForSale;

    /// <summary>The premium price of finishing now what takes so many seconds.</summary>
    public static long GetTimeCost(long seconds, bool unit) =>
        SharedCostBands.GetCostFromBands(seconds, true, SharedCostBands.GetTimeBands(unit));

    public static long GetReviveCost(long seconds) => Times(GetTimeCost(seconds, false), GetHeroReviveMultiplier());

    public static int GetHeroReviveMultiplier() => ServerConfigKeys.HeroReviveMultiplier.Value;

    public static long GetCostInPremium(CostMold cost, bool unit) =>
        GetCostInPremium(cost.subtype, cost.target_subtype, cost.quantity, unit);

    /// <summary>
    /// Premium currency is worth its own quantity, and other currency is priced by its bands. An
    /// unknown kind, or a currency without a name, costs 0 and so counts as for sale.
    /// </summary>
    public static long GetCostInPremium(string? subtype, string? targetSubtype, long quantity, bool unit)
    {
        if (IsItem(subtype))
            return GetItemInPremium(targetSubtype, quantity, unit);
        if (!IsCurrency(subtype) || targetSubtype == null)
            return 0;
        return MoldManager.Get()?.GetMold<CurrencyMold>(targetSubtype)?.premium == true
            ? quantity
            : SharedCostBands.GetCostFromBands(quantity, false, SharedCostBands.GetCurrencyBands(targetSubtype, unit));
    }

    public static int CompareCurrencyBySubtype(Cost a, Cost b) => string.CompareOrdinal(a.TargetSubtype, b.TargetSubtype);

    public static string LargeValueFormat(long quantity) => SharedFormatUtils.LargeValueFormat(quantity);

    public static bool IsCurrency(Cost cost) => IsCurrency(cost.subtype);

    public static bool IsCurrency(string? subtype) => subtype == "currency";

    public static bool IsItem(Cost cost) => IsItem(cost.subtype);

    public static bool IsItem(string? subtype) => subtype == "item";

    public static double GetUnitTimeMultiplier(double defaultValue) => ServerConfigKeys.UnitTimeMultiplier.Or(defaultValue);

    public static double GetUnitCurrencyMultiplier(double defaultValue) => ServerConfigKeys.UnitCurrencyMultiplier.Or(defaultValue);

    public static double GetHospitalCostMultiplier(double defaultValue) => ServerConfigKeys.HospitalCostMultiplier.Or(defaultValue);

    public static double GetHospitalTimeMultiplier(double defaultValue) => ServerConfigKeys.HospitalTimeMultiplier.Or(defaultValue);

    /// <summary>
    /// Costs of 100 and 20 premium make three items worth 300 + 60 = 360. An item without costs is
    /// NotForSale, whatever the quantity. The recursion needs item costs that lead down to currency
    /// in the end.
    /// </summary>
    private static long GetItemInPremium(string? itemSubtype, long quantity, bool unit)
    {
        if (MoldManager.Get()?.GetMold<ItemMold>(itemSubtype)?.GetCosts(0) is { Length: > 0 } costs)
            return costs.Sum(cost => Times(GetCostInPremium(cost, unit), quantity));
        LogUtils.LogWarning($"Cannot get premium cost for item {itemSubtype} as it cannot be purchased.");
        return NotForSale;
    }

    /// <summary>
    /// Multiplying the marker could overflow and come out as a low or negative price, so it is
    /// returned unchanged.
    /// </summary>
    private static long Times(long price, long factor) => IsForSale(price) ? price * factor : NotForSale;
}
