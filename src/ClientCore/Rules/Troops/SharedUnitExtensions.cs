/*
 * Prices a batch of units for the current player and finds a unit by its owner. The shorter
 * overloads fill in the unit's own quantity, and both full premium overloads first get the
 * resource costs from GetProductionCosts, then leave the conversion to SharedUnitUtils. Without a
 * player who has a controller those costs are null, which the premium paths turn into an empty
 * list.
 */
namespace Solvane.ClientCore.Rules;

/// <summary>What troops cost the current player, and what they can do with all that helps them.</summary>
public static class SharedUnitExtensions
{
    /// <summary>The costs of making or healing the units; null without a signed-in player.</summary>
    public static List<Cost>? GetProductionCosts(this Unit unit, bool hospital) => unit.GetProductionCosts(hospital, unit.Quantity);

    /// <inheritdoc cref="GetProductionCosts(Unit, bool)"/>
    public static List<Cost>? GetProductionCosts(this Unit unit, bool hospital, long customQuantity)
    {
        if (Player.GetCurrentPlayer() is not { Controller: not null } player)
            return null;
        double saved = player.GetStatValue($"{unit.UnitType?.subtype}_t{unit.Tier}_cost_modifier");
        double healing = hospital ? SharedCostUtils.GetHospitalCostMultiplier(0.2) : 1;
        var costs = new List<Cost>();
        foreach (Cost cost in unit.costs)
        {
            // Rounded up per unit before multiplying, so the batch size scales the rounding: a
            // cost of 10 with 0.15 saved is 8.5, thus 9 each and 900 for 100.
            long perUnit = GameMath.Ceiling((1 - saved) * cost.Quantity);
            // Healing rounds up a second time, over the whole batch: at a multiplier of 0.25, 3
            // units of 9 come to 6.75, charged as 7.
            long amount = hospital ? GameMath.Ceiling(healing * customQuantity * perUnit) : customQuantity * perUnit;
            if (amount > 0)
                costs.Add(new Cost(cost.subtype, cost.TargetSubtype, amount));
        }
        return costs;
    }

    public static long GetPremiumCosts(this Unit unit, bool hospital) => unit.GetPremiumCosts(hospital, unit.Quantity, true);

    public static long GetPremiumCosts(this Unit unit, bool hospital, long quantity, bool includeTime) =>
        SharedUnitUtils.GetPremiumCosts(
            unit.GetProductionCosts(hospital, quantity) ?? [], unit.UnitType, unit.BuildCost, quantity, hospital, includeTime);

    public static long GetPremiumCosts(
        this Unit unit, CurrencyTransaction currencyTransaction, bool hospital, long quantity, bool includeTime) =>
        SharedUnitUtils.GetPremiumCosts(
            currencyTransaction,
            unit.GetProductionCosts(hospital, quantity) ?? [],
            unit.UnitType,
            unit.BuildCost,
            quantity,
            hospital,
            includeTime);

    public static T? GetByOwner<T>(this IReadOnlyList<T> list, long ownerUniqueId)
        where T : class, IOwnedUnit
    {
        // The first match wins; null entries are skipped, since their lifted comparison is false.
        for (int i = 0; i < list.Count; i++)
        {
            if (list[i]?.GetOwnerUid() == ownerUniqueId)
                return list[i];
        }
        return null;
    }
}
