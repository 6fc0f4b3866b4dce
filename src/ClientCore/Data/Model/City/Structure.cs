/*
 * Holds one structure of a city: its place and size, level and upgrade state, units and heroes,
 * stored currencies, and the rally gathered at it. Rally details lie flat in the rally members
 * instead of an object of their own. Most collections are created with the structure and keep
 * their instance, so holders of a reference see later changes.
 */
namespace Solvane.ClientCore.Data;

public partial class Structure : GameData, INameable
{
    /// <summary>
    /// Unlike the other lists this one starts as null and can be replaced, so check for null and do
    /// not cache the reference.
    /// </summary>
    [From("rally_assigned_carriers")] public List<AssignedCarrier>? rallyAssignedCarriers;
    [From("ally_upgrade")] public bool AllowAllyUpgrade { get; set; }
    /// <summary>
    /// Carries no data key, so code has to assign the owning city; null until then.
    /// </summary>
    public City? City { get; set; }
    [From("demolish_minimum")] public int DemolishMinimum { get; set; }
    [From("drone")] public Drone? Drone { get; set; }
    [From("help_request_allowed")] public bool HelpRequestAllowed { get; set; }
    [From("help_request_id")] public long HelpRequestId { get; set; }
    [From("level")] public int Level { get; set; }
    [From("name")] public string Name { get; set; } = "";
    [From("position")] public int Position { get; set; }
    [From("rally_capacity")] public int RallyCapacity { get; set; }
    [From("rally_duration")] public int RallyDuration { get; set; }
    [From("rally_start_ts")] public long RallyStartTime { get; set; }
    [From("rally_target_name")] public string? RallyTargetName { get; set; }
    [From("rally_target_player_icon")] public int RallyTargetPlayerIcon { get; set; }
    [From("rally_target_type")] public string? RallyTargetType { get; set; }
    [From("rally_target_x")] public int RallyTargetX { get; set; }
    [From("rally_target_y")] public int RallyTargetY { get; set; }
    [From("dynamicProduction")] public bool DynamicProduction { get; set; }
    [From("slot")] public Slot? Slot { get; set; }
    [From("unit_type")] public int UnitType { get; set; }
    [From("upgrading_for")] public long UpgradeDuration { get; set; }
    /// <summary>
    /// Has no setter, so handlers attached to its CurrencyChanged slot stay on the same set for the
    /// life of the structure.
    /// </summary>
    [From("currencies")] public CurrencySet CurrencySet { get; } = new();
    [From("uid")] public readonly UniqueIdObject uniqueId = new();
    [From("upgrade_ts")] public long UpgradeTime { get; set; }
    [From("heroes")] public readonly List<Hero> heroes = [];
    [From("levels")] public readonly List<LazyInstance<StructureLevel, StructureLevelMold>> levels = [];
    [From] public StructureMold? mold;
    /// <summary>
    /// Holds a string and not a ProductionQueue object; inside this class the simple name means
    /// this property.
    /// </summary>
    [From("target_production_queue")] public string? ProductionQueue { get; set; }
    [From("unit_groups")] public readonly List<UnitGroup> unitGroups = [];
    [From("units")] public readonly List<Unit> units = [];
    public UpgradeTimer? upgradeTimer;
    public bool initialised;
    [From("x")] public int X { get; set; }
    [From("y")] public int Y { get; set; }
    [From("width")] public int Width { get; set; }
    [From("height")] public int Height { get; set; }
    [From("unmovable")] public bool Unmovable { get; set; }
    [From("demolish_requirements")] public readonly List<Requirement> demolishRequirements = [];

    public string? GetName() => Name;
}
