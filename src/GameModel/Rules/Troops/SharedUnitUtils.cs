namespace Solvane.GameModel.Rules;

/// <summary>How long troops take, what they cost in premium currency, and whether they may be ordered.</summary>
public static partial class SharedUnitUtils
{
    public static long CalculateProductionTimeSeconds(
        UnitType? unitType, int buildCost, bool includeReductions, long quantity, bool hospital) =>
        CalculateProductionTimeSeconds(unitType?.subtype, buildCost, includeReductions, quantity, hospital);

    /// <summary>At least a second.</summary>
    public static long CalculateProductionTimeSeconds(
        string? unitTypeSubtype, int buildCost, bool includeReductions, long quantity, bool hospital)
    {
        string stat = $"{unitTypeSubtype}_{(hospital ? "hospital" : "produce")}_speed_modifier";
        double speed = includeReductions ? SharedUpgradeUtils.GetStatValue(stat) : 1;
        double perUnit = SharedUpgradeUtils.AtSpeed(buildCost, speed);
        if (hospital)
            perUnit *= SharedCostUtils.GetHospitalTimeMultiplier(0);
        return Math.Max(1, GameMath.Ceiling(perUnit * quantity));
    }

    /// <summary>What it costs to heal them all, one entry for each currency.</summary>
    public static List<Cost> GetHealingCosts(IEnumerable<Unit> wounded) =>
    [
        .. wounded.SelectMany(unit => unit.GetProductionCosts(hospital: true) ?? [])
            .Where(cost => cost.IsCurrency())
            .GroupBy(cost => cost.TargetSubtype)
            .OrderBy(group => group.Key, StringComparer.Ordinal)
            .Select(group => new Cost("currency", group.Key, group.Sum(cost => cost.Quantity))),
    ];

    /// <summary>The price of what is missing for the costs, and of the time if asked for.</summary>
    public static long GetPremiumCosts(
        IReadOnlyList<Cost> costs, UnitType? unitType, int buildCost, long unitQuantity, bool hospital, bool includeTime) =>
        unitQuantity < 1
            ? 0
            : SharedUpgradeUtils.GetPremiumCurrencyCosts(costs, unit: true)
                + GetTimePrice(unitType, buildCost, unitQuantity, hospital, includeTime);

    /// <summary>The same against a ledger, which takes note of what is spent.</summary>
    public static long GetPremiumCosts(
        CurrencyTransaction currencyTransaction,
        IReadOnlyList<Cost> costs,
        UnitType? unitType,
        int buildCost,
        long unitQuantity,
        bool hospital,
        bool includeTime) =>
        unitQuantity < 1
            ? 0
            : SharedUpgradeUtils.GetPremiumCurrencyCosts(currencyTransaction, costs, unit: true)
                + GetTimePrice(unitType, buildCost, unitQuantity, hospital, includeTime);

    /// <param name="structure">Where they are to be made or healed.</param>
    /// <param name="unit">What is ordered.</param>
    /// <param name="quantity">How many are ordered with this batch.</param>
    /// <param name="totalQuantity">How many need room, other batches of the same order included.</param>
    /// <param name="instant">Whether premium currency is to finish them at once.</param>
    /// <param name="playSounds">Whether a cost that cannot be paid is announced.</param>
    /// <param name="timeSkip">Whether premium currency pays for what is missing, while the time runs.</param>
    /// <param name="currencyTransaction">A ledger to spend from in place of what the player has.</param>
    public static UnitValidationResult ValidateProduction(
        Structure structure,
        Unit unit,
        long quantity,
        long totalQuantity,
        bool instant = false,
        bool playSounds = false,
        bool timeSkip = false,
        CurrencyTransaction? currencyTransaction = null)
    {
        if (quantity <= 0 || totalQuantity <= 0 || structure.ProductionQueue == null || structure.City is not { } city)
            return UnitValidationResult.UnableToProduce;
        if (city.GetProductionQueue(structure.ProductionQueue) is not { } queue)
            return UnitValidationResult.UnableToProduce;
        if (ValidateRoom(city, queue, unit, totalQuantity, isQueued: timeSkip || !instant) is var room and not UnitValidationResult.Success)
            return room;
        if (ValidateOrigin(structure, city, unit) is var origin and not UnitValidationResult.Success)
            return origin;
        Player? player = city.Owner;
        bool hospital = structure.IsHospital();
        if (!timeSkip && !instant)
        {
            return SharedUpgradeUtils.ValidateCosts(player, unit.GetProductionCosts(hospital, quantity), playSounds)
                ? UnitValidationResult.Success
                : UnitValidationResult.NotEnoughCurrency;
        }
        long premium = currencyTransaction == null
            ? unit.GetPremiumCosts(hospital, quantity, !timeSkip)
            : unit.GetPremiumCosts(currencyTransaction, hospital, quantity, !timeSkip);
        return SharedUpgradeUtils.ValidatePremiumCosts(player, premium, playSounds)
            ? UnitValidationResult.Success
            : UnitValidationResult.NotEnoughPremiumCurrency;
    }

    public static bool ValidateRequirements(Player? player, City? city, IReadOnlyList<Requirement>? requirements) =>
        (requirements ?? []).All(requirement => RequirementUtils.CheckRequirementMet(player, city, requirement));

    private static UnitValidationResult ValidateRoom(City city, ProductionQueue queue, Unit unit, long totalQuantity, bool isQueued)
    {
        if (queue.Collection && queue.ContainsCollectionUnits())
            return UnitValidationResult.CollectionRequired;
        long wanted = totalQuantity + queue.CalculateUnitCount();
        if (isQueued && city.CalculateProductionCapacity(queue) < wanted)
            return UnitValidationResult.ProductionCapacityReached;
        if (isQueued && queue.IsFull())
            return UnitValidationResult.ProductionQueueIsFull;
        return unit.IsDefenseUnit() && city.CalculateDefencesCapacity() < wanted
            ? UnitValidationResult.DefenceCapacityReached
            : UnitValidationResult.Success;
    }

    private static UnitValidationResult ValidateOrigin(Structure structure, City city, Unit unit)
    {
        if (structure.IsHospital())
            return structure.units.Get(unit.subtype) != null ? UnitValidationResult.Success : UnitValidationResult.UnableToProduce;
        Structure producer = SharedStructureUtils.GetHighestLevelStructure(city, structure.subtype) ?? structure;
        if (!producer.CanProduce(unit.subtype))
            return UnitValidationResult.UnableToProduce;
        return ValidateRequirements(city.Owner, city, unit.requirements)
            ? UnitValidationResult.Success
            : UnitValidationResult.RequirementsNotMet;
    }

    private static long GetTimePrice(UnitType? unitType, int buildCost, long unitQuantity, bool hospital, bool includeTime)
    {
        if (!includeTime)
            return 0;
        bool includeReductions = hospital || SharedCostDefines.OptimalInstantProduce;
        long seconds = CalculateProductionTimeSeconds(unitType, buildCost, includeReductions, unitQuantity, hospital);
        return SharedCostUtils.GetTimeCost(seconds, true);
    }
}
