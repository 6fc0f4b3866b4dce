/*
 * Groups the questions about prices: what something is worth in premium currency, whether a player
 * can pay, how much is there and how much to take. A price comes as a Cost, as a CostMold, or as
 * subtype, target subtype and quantity. The subtype names the kind of thing and is what IsCurrency
 * and IsItem test; the target subtype plays no part in those two.
 */
namespace Solvane.ClientCore.Rules;

/// <summary>What things cost in premium currency, and whether a player can pay.</summary>
public static partial class SharedCostUtils
{
    /// <summary>The premium price of finishing now what takes so many seconds.</summary>
    public static long GetTimeCost(long seconds, bool unit) => throw new NotImplementedException();

    public static long GetReviveCost(long seconds) => throw new NotImplementedException();

    /// <summary>
    /// The unit flag has no default here or in the overload by subtypes, so each caller must decide
    /// it.
    /// </summary>
    public static long GetCostInPremium(CostMold cost, bool unit) => throw new NotImplementedException();

    public static long GetCostInPremium(string subtype, string targetSubtype, long quantity, bool unit) => throw new NotImplementedException();

    /// <summary>
    /// No player is passed here or in the next overload, unlike in those that follow. The
    /// multiplier is 1 unless given, which stands for the cost taken once.
    /// </summary>
    public static bool CanAffordCost(Cost cost, long multiplier = 1) => throw new NotImplementedException();

    public static bool CanAffordCost(string subtype, string targetSubtype, long quantity, long multiplier = 1) => throw new NotImplementedException();

    public static bool CanAffordCost(Player? player, Cost cost, long multiplier = 1) => throw new NotImplementedException();

    public static bool CanAffordCost(Player? player, CostMold cost, long multiplier = 1) => throw new NotImplementedException();

    /// <summary>
    /// Quantity and multiplier are both long and adjacent, so their order matters and the compiler
    /// will not notice a swap.
    /// </summary>
    public static bool CanAffordCost(Player? player, string subtype, string targetSubtype, long quantity, long multiplier = 1) =>
        throw new NotImplementedException();

    public static bool CanAffordCosts(IReadOnlyList<Cost> costs, long multiplier = 1) => throw new NotImplementedException();

    public static long GetAmountAvailable(Cost cost, Player? player) => throw new NotImplementedException();

    /// <summary>Takes as much of the cost as the player has.</summary>
    public static long TakeUntilEmpty(
        Cost cost, Player player, ActionType action, ActionLocation location, object? usingObject = null, long multiplier = 1) =>
        throw new NotImplementedException();

    /// <inheritdoc cref="TakeUntilEmpty(Cost, Player, ActionType, ActionLocation, object, long)"/>
    public static long TakeUntilEmpty(
        CostMold cost, Player player, ActionType action, ActionLocation location, object? usingObject = null, long multiplier = 1) =>
        throw new NotImplementedException();

    public static bool IsCurrency(Cost cost) => IsCurrency(cost.subtype);

    /// <summary>
    /// The comparison is exact and minds case, and null gives false. It tests for the kind, not for
    /// one currency: "currency" is true, while "currency1", a value that PremiumCurrencySubtype can
    /// have, is false.
    /// </summary>
    public static bool IsCurrency(string? subtype) => subtype == "currency";

    public static bool IsItem(Cost cost) => IsItem(cost.subtype);

    /// <summary>
    /// The same exact test as for currencies, so no subtype can be both, and a subtype that is
    /// neither fails the two of them.
    /// </summary>
    public static bool IsItem(string? subtype) => subtype == "item";

    /// <summary>
    /// The caller brings the default, as with the three multipliers that follow, so no fallback
    /// number is fixed here.
    /// </summary>
    public static double GetUnitTimeMultiplier(double defaultValue) => throw new NotImplementedException();

    public static double GetUnitCurrencyMultiplier(double defaultValue) => throw new NotImplementedException();

    public static double GetHospitalCostMultiplier(double defaultValue) => throw new NotImplementedException();

    public static double GetHospitalTimeMultiplier(double defaultValue) => throw new NotImplementedException();
}
