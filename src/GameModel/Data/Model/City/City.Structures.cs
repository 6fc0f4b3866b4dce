namespace Solvane.GameModel.Data;

/// <content>The structures that stand in the city.</content>
public partial class City
{
    public Structure? primaryHeroStructure;
    public readonly List<Structure> structures = [];
    public readonly List<Structure> storageStructures = [];

    public void AddStructure(Structure structure)
    {
        structure.City = this;
        NumberProductionQueue(structure);
        structures.Add(structure);
    }

    public void RemoveStructure(Structure structure)
    {
        if (structures.Remove(structure))
            Owner?.SubtractPower(structure.GetLevelPower(), PowerChangeSource.CityDemolish);
        // What is gone stores nothing.
        storageStructures.Remove(structure);
        string counter = structure.subtype + "_demolished";
        if (MoldManager.Get()?.HasMold<CounterMold>(counter) == true)
            Owner?.AdjustCounter(counter, 1);
    }

    /// <summary>Lets the city have what a structure's new level brings.</summary>
    public void OnStructureLevelUp(Structure structure)
    {
        AddStorageStructure(structure);
        AddStructureAllowances(structure.GetCurrentLevel()?.structureAllowances);
    }

    public IReadOnlyList<Structure> GetStructures() => structures;

    public Structure? GetStructureBySlot(string slotSubtype, int slotPosition) =>
        structures.Find(structure => structure.Slot != null && structure.Position == slotPosition && structure.Slot.subtype == slotSubtype);

    public Structure? GetStructureByType(string subtype, int slotPosition)
    {
        ThrowIfNull(subtype);
        return structures.Find(structure => structure.subtype == subtype && structure.Position == slotPosition);
    }

    public Structure? GetStructureByType(string subtype, int x, int y)
    {
        ThrowIfNull(subtype);
        return structures.Find(structure => structure.subtype == subtype && structure.X == x && structure.Y == y);
    }

    public Structure? GetStructureByUid(long uid) => structures.Find(structure => structure.GetUniqueId() == uid);

    public Structure? GetStructureByBuildingSubtype(string? subtype) => structures.Get(subtype);

    /// <summary>The earliest one of those at the highest level.</summary>
    public Structure? GetHighestLevelStructureByBuildingType(string subtype) =>
        structures.Where(structure => structure.subtype == subtype).MaxBy(structure => structure.Level);

    /// <summary>How many structures of the kind stand at the level or above.</summary>
    public int GetStructureCount(string subtype, int level = int.MinValue) =>
        structures.Count(structure => structure.subtype == subtype && structure.Level >= level);

    public bool HasStructure(string subtype)
    {
        ThrowIfNull(subtype);
        return GetStructureByBuildingSubtype(subtype) != null;
    }

    /// <summary>Whether as many structures of the kind have reached the level, and are going to stay; at least one has to.</summary>
    public bool HasStructureCount(string subtype, int level, int quantity)
    {
        int missing = Math.Max(quantity, 1);
        // Without a call for each entry: hundreds of objectives ask at once.
        foreach (Structure one in structures)
        {
            if (one.subtype == subtype && one.Level >= level && !one.IsLeaving && --missing == 0)
                return true;
        }

        return false;
    }

    /// <summary>Whether there is exactly one structure of the kind, just built.</summary>
    public bool HasOneLevelOneStructure(string subtype)
    {
        ThrowIfNull(subtype);
        return structures.FindAll(structure => structure.subtype == subtype) is [{ Level: 1 }];
    }

    public List<Structure> GetGeneratingStructures() => structures.FindAll(one => one.GetCurrentLevel()?.GeneratesResources() == true);

    public List<Structure> GetStructureListByGeneratedCurrencySubtype(string currencySubtype) =>
        structures.FindAll(structure => structure.GetCurrentLevel()?.GeneratedResources.Get(currencySubtype) != null);

    public Structure? GetPrimaryHeroStructure() => primaryHeroStructure ??= structures.Find(one => one.IsPrimaryHeroStructure());

    /// <summary>The hero who can leave the city.</summary>
    public Hero? GetDeployableHero() => GetPrimaryHeroStructure()?.GetHero();

    /// <summary>The structure whose level is the city's.</summary>
    public Structure? GetCoreStructure() => IsOutpost() ? GetOutpostStructure() : Service?.GetHQStructure(this);

    public Structure? GetOutpostStructure()
    {
        if (!IsOutpost())
        {
            LogUtils.LogWarning("Attempted to get an outpost structure but the city is not an outpost!");
            return null;
        }
        if (structures.Count == 0)
            LogUtils.LogWarning("Attempted to get an outpost structure but the structure is not present!");
        return structures.At(0);
    }

    public int GetLevel() => GetCoreStructure()?.Level ?? 0;

    /// <summary>How many structures will still be built on in so many seconds.</summary>
    public int GetBusyBuilders(long offset)
    {
        long time = TimerManager.GetServerTimeSeconds() + offset;
        return structures.Count(structure => structure.upgradeTimer?.GetCompletionTime() > time);
    }

    public bool HasBuilderAvailable(long upgradeSeconds) => SharedStructureUtils.HasBuilderAvailable(Owner, upgradeSeconds);

    // Each of these structures has a queue of its own, named after the one in its template.
    private void NumberProductionQueue(Structure structure)
    {
        string? queue = GetTemplateQueue(structure);
        if (structure.DynamicProduction && queue != null && structure.ProductionQueue == queue)
            structure.SetTargetProductionQueue($"{queue}{structures.Count(one => GetTemplateQueue(one) == queue) + 1}");
    }

    private static string? GetTemplateQueue(Structure structure) =>
        MoldManager.Get()?.FindMold<StructureMold>(structure.subtype)?.target_production_queue;

    private void AddStorageStructure(Structure structure)
    {
        if (structure.GetCurrentLevel()?.HasStorage() == true && !storageStructures.Contains(structure))
            storageStructures.Add(structure);
    }

    private static void ThrowIfNull(string? subtype)
    {
        if (subtype == null)
            throw new NullReferenceException("Subtype cannot be null.");
    }
}
