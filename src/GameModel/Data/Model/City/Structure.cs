namespace Solvane.GameModel.Data;

/// <summary>A building of a city.</summary>
public partial class Structure : Upgradeable<StructureLevel>, IPositionalStructure, IUniqueId
{
    internal const string HarvestOutpost = "outpost_harvest";
    internal const string StrategicOutpost = "outpost_strategic";

    [From("uid")] public readonly UniqueIdObject uniqueId = new();
    [From] public StructureMold? mold;
    [From("demolish_requirements", IsFixed = true)] public readonly List<Requirement> demolishRequirements = [];

    public Structure(StructureMold mold)
        : this(mold.type, mold.subtype)
    {
        CopyFrom(mold);
        levels = SharedPlayerUtils.GetInstanceManager()?.GetStructureLevels(subtype) ?? LevelTable<StructureLevel>.From(mold.levels);
        CopyArrayToMethod<HeroMold, Hero>(mold.heroes, AddHero);
        // A player's document tells where the drone is; what it can fly stands in the template alone.
        if (Drone is { missions.Count: 0 } drone)
            CopyArrayToList(MoldManager.Get()?.FindMold<StructureMold>(subtype)?.drone?.missions, drone.missions);
    }

    public City? City { get; set; }

    [From("demolish_minimum")] public int DemolishMinimum { get; set; }

    [From("drone")] public Drone? Drone { get; set; }

    /// <summary>Which of the plots of its kind the structure stands on.</summary>
    [From("position")] public int Position { get; set; }

    /// <summary>The kind of plot the structure stands on; null for one that stands on the city's grid.</summary>
    [From("slot")] public Slot? Slot { get; set; }

    [From("unit_type")] public int UnitType { get; set; }

    /// <summary>What the structure has produced and still holds.</summary>
    [From("currencies")] public CurrencySet CurrencySet { get; } = new();

    [From("x")] public int X { get; set; }

    [From("y")] public int Y { get; set; }

    [From("width")] public int Width { get; set; }

    [From("height")] public int Height { get; set; }

    [From("unmovable")] public bool Unmovable { get; set; }

    /// <summary>The server has been asked to take it down, and knows it no more when it hears of anything else.</summary>
    public bool IsLeaving { get; set; }

    public int GetX() => X;

    public int GetY() => Y;

    public void SetPosition(int x, int y) => (X, Y) = (x, y);

    public string? GetSubtype() => subtype;

    public long GetUniqueId() => uniqueId.GetUniqueId();

    public StructureMold? GetMold() => mold;

    public bool IsPrison() => Service?.IsPrison(this) == true;

    public bool IsHospital() => Service?.IsHospital(this) == true;

    public bool IsShelter() => Service?.IsShelter(this) == true;

    public bool IsUnitStation() => Service?.IsUnitStation(this) == true;

    public bool IsOutpost() => Service?.IsOutpost(this) == true;

    public bool IsRallyStructure() => Service?.IsRallyStructure(this) == true;

    public bool IsPrimaryHeroStructure() => Service?.IsPrimaryHeroStructure(this) == true;

    public bool IsHarvestOutpost() => subtype == HarvestOutpost;

    public bool IsStrategicOutpost() => subtype == StrategicOutpost;

    /// <summary>The structure itself, and the troops and heroes in it that are not counted elsewhere.</summary>
    public override long GetCurrentPower()
    {
        long power = base.GetCurrentPower();
        if (HasHero() && !IsPrison())
            power += heroes.GetCurrentPower();
        if (IsShelter())
            power += units.GetCurrentPower();
        if (IsRallyStructure() && City?.Owner is { } owner)
            power += GetUnitGroup(owner.UniqueId)?.GetCurrentPower() ?? 0;
        return power;
    }

    public override bool Equals(object? other) =>
        ReferenceEquals(this, other) || (other is Structure structure && structure.subtype == subtype && uniqueId == structure.uniqueId);

    public override int GetHashCode()
    {
        int hash = 31 + (type?.GetHashCode() ?? 0);
        hash = (hash * 31) + (subtype?.GetHashCode() ?? 0);
        return (hash * 31) + (uniqueId.HasUniqueId() ? uniqueId.GetUniqueId().GetHashCode() : -1);
    }

    partial void Complete(StructureMold document) => document.heroes = ToDocuments<HeroMold>(heroes);

    private static IStructureService? Service => SharedPlayerUtils.GetServiceNoErrors<IStructureService>();
}
