namespace Solvane.GameModel.Data;

/// <content>What the city stores, protects and produces.</content>
public partial class City
{
    public readonly List<ProductionQueue> productionQueues = [];
    public readonly List<ResourceReward> resourceRewards = [];

    /// <summary>How much of the currency the city stores before anything raises it.</summary>
    public long GetCurrencyLimit(string currencySubtype) => GetStorageLimit(currencySubtype, 1);

    public long GetStorageLimit(string currencySubtype, double modifier)
    {
        long limit = 0;
        foreach (Structure structure in storageStructures)
            limit += structure.GetCurrentLevel()?.CalculateStorage(currencySubtype, modifier) ?? 0;
        return limit;
    }

    /// <summary>How much of the currency no enemy can take.</summary>
    public long GetProtectionLimit(string currencySubtype, double modifier)
    {
        long limit = 0;
        foreach (Structure structure in storageStructures)
            limit += structure.GetCurrentLevel()?.CalculateProtected(currencySubtype, modifier) ?? 0;
        return limit;
    }

    /// <summary>How many units the queue can hold at once.</summary>
    public int CalculateProductionCapacity(ProductionQueue queue) =>
        structures.Sum(structure => structure.GetProductionCapacity(queue.subtype)) + GetBonus(queue.subtype + "_productionqueue_capacity");

    public int CalculateDefencesCapacity() =>
        structures.Sum(structure => structure.CalculateDefencesCapacity()) + GetBonus("bonus_static_unit_capacity");

    public ProductionQueue? GetProductionQueue(string? queueSubtype) =>
        IsNamed(queueSubtype) ? productionQueues.Get(queueSubtype) : null;

    /// <summary>The first of the queues that share a name and differ in their number.</summary>
    public ProductionQueue? GetDynamicProductionQueue(string? queueSubtype) =>
        IsNamed(queueSubtype) ? productionQueues.Find(queue => queue.subtype.StartsWith(queueSubtype!, StringComparison.Ordinal)) : null;

    /// <summary>The queue in which the unit is made.</summary>
    public ProductionQueue? GetProductionQueue(Unit unit)
    {
        if (UnitCache.GetStructureSubtypeFromUnitSubtype(unit.subtype) is not { } producer
            || MoldManager.Get()?.FindMold<StructureMold>(producer) is not { target_production_queue: { } queue } mold)
            return null;
        return mold.dynamicProduction ? GetDynamicProductionQueue(queue) : GetProductionQueue(queue);
    }

    private int GetBonus(string stat) => (int)(Owner?.GetStatValue(stat) ?? 0);

    private static bool IsNamed(string? queueSubtype)
    {
        if (queueSubtype == null)
            LogUtils.LogWarning("Subtype is null in GetProductionQueue()!");
        return queueSubtype != null;
    }
}
