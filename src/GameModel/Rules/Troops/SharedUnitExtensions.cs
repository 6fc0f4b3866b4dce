namespace Solvane.GameModel.Rules;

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
            long perUnit = GameMath.Ceiling((1 - saved) * cost.Quantity);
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

    /// <summary>A quality of the troops as they stand there; bonuses help the signed-in player's own troops alone.</summary>
    /// <param name="unit">The troops.</param>
    /// <param name="parent">The march or city that they are in, which may help them too.</param>
    /// <param name="attributeSubtype">Which quality.</param>
    /// <param name="multiplyQuantity">Whether all of them together are asked for.</param>
    public static double CalculateAttribute(this Unit unit, GameData? parent, string attributeSubtype, bool multiplyQuantity)
    {
        double modifier = 1;
        if (Player.GetCurrentPlayer() is { } player && player.UniqueId == unit.Owner)
        {
            modifier += player.GetStatValue($"{unit.UnitType?.subtype}_{attributeSubtype}_modifier");
            if (unit.Race != null)
                modifier += player.GetStatValue($"{unit.Race.subtype}_{attributeSubtype}_modifier");
            modifier += GetPlaceModifier(unit, parent, attributeSubtype);
        }
        return GameMath.Round(modifier * unit.GetAttributeValue(attributeSubtype) * (multiplyQuantity ? unit.Quantity : 1));
    }

    public static T? GetByOwner<T>(this IReadOnlyList<T> list, long ownerUniqueId)
        where T : class, IOwnedUnit
    {
        for (int i = 0; i < list.Count; i++)
        {
            if (list[i]?.GetOwnerUid() == ownerUniqueId)
                return list[i];
        }
        return null;
    }

    private static double GetPlaceModifier(Unit unit, GameData? parent, string attributeSubtype)
    {
        bool isForCombat = attributeSubtype is not ("speed" or "load");
        return parent switch
        {
            March march => (isForCombat ? march.GetCombatStatModifier() : 0)
                + march.GetUnitStatModifier(attributeSubtype)
                + (unit.Race != null ? march.GetUnitRaceCarrierStatModifier(unit.Race.subtype, attributeSubtype) : 0),
            City city => (isForCombat ? city.GetCombatStatModifier() : 0) + city.GetUnitStatModifier(attributeSubtype),
            _ => 0,
        };
    }
}
