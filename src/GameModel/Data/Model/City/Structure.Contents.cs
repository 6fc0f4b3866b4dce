namespace Solvane.GameModel.Data;

/// <content>Heroes and troops in the structure, and what it makes.</content>
public partial class Structure
{
    public readonly List<Hero> heroes = [];
    [From("units")] public readonly List<Unit> units = [];

    /// <summary>Whether each structure of the kind has a production queue of its own.</summary>
    [From("dynamicProduction")] public bool DynamicProduction { get; set; }

    /// <summary>The production queue that the structure feeds.</summary>
    [From("target_production_queue")] public string? ProductionQueue { get; set; }

    public void SetTargetProductionQueue(string? queueSubtype) => ProductionQueue = queueSubtype;

    public void AddHero(Hero hero)
    {
        hero.StructureUid = GetUniqueId();
        heroes.Add(hero);
    }

    public void RemoveHero(Hero hero)
    {
        hero.StructureUid = 0;
        heroes.Remove(hero);
    }

    public void RemoveHeroByUid(long heroUid)
    {
        if (heroes.Find(one => one.UniqueIdObject.GetUniqueId() == heroUid) is { } hero)
            RemoveHero(hero);
    }

    public Hero? GetHero() => heroes.At(0);

    public bool HasHero() => heroes.Count > 0;

    /// <summary>Troops of one kind and owner are held as one stack.</summary>
    public void AddUnit(Unit unit) => units.AddStack(one => IsSameStack(one, unit), unit.Quantity, () => unit);

    public void RemoveUnit(Unit unit)
    {
        long rest = unit.Quantity - units.TakeStack(one => IsSameStack(one, unit), unit.Quantity);
        if (rest > 0 && units.Count > 0)
        {
            LogUtils.LogWarning(
                $"Could not remove all units from: {subtype} unit subtype: {unit.subtype} quantity: {unit.Quantity} remaining: {rest}");
        }
    }

    public void RemoveUnits(IReadOnlyList<Unit> list)
    {
        foreach (Unit unit in list)
            RemoveUnit(unit);
    }

    public long GetTotalUnitCount() => units.GetTotalCount();

    public long GetTotalUnitPower() => units.GetTotalPower();

    /// <summary>How many units fit in; a player's stats make room for more in some structures.</summary>
    public int GetUnitCapacity(Player? owner)
    {
        int capacity = GetCurrentLevel()?.UnitCapacity ?? 0;
        string? bonus = owner == null ? null
            : IsUnitStation() ? "bonus_station_unit_capacity"
            : IsHospital() ? "bonus_hospital_unit_capacity"
            : IsShelter() ? "bonus_shelter_unit_capacity"
            : null;
        return bonus == null ? capacity : (int)(capacity + owner!.GetStatValue(bonus));
    }

    /// <summary>The room that is left for one more stack.</summary>
    public long GetFreeUnitCapacity(Player? owner) => GetUnitCapacity(owner) - GetTotalUnitCount();

    public int CalculateDefencesCapacity() => GetCurrentLevel()?.StaticUnitCapacity ?? 0;

    /// <summary>How many more defenses fit into the city; null for a structure that holds none.</summary>
    public long? GetFreeDefencesCapacity() =>
        CalculateDefencesCapacity() > 0 && City != null && ProductionQueue != null
            ? City.CalculateDefencesCapacity() - City.GetUnitCountByQueue(ProductionQueue, ignoreRenownUnits: true)
            : null;

    public int GetProductionCapacity(string? queueSubtype) =>
        ProductionQueue != null && ProductionQueue == queueSubtype ? GetCurrentLevel()?.ProductionUnitCapacity ?? 0 : 0;

    public bool CanProduce(string unitSubtype) => GetCurrentLevel()?.CanProduce(unitSubtype) == true;

    /// <summary>The currency that the structure makes in the first place.</summary>
    public Currency? GetResourceProduction() => GetCurrentLevel()?.GeneratedResources.At(0);

    private static bool IsSameStack(Unit held, Unit unit) => held.subtype == unit.subtype && held.Owner == unit.Owner;
}
