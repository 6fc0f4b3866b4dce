/*
 * Holds the state of a city: its structures, units, shields, life and teleport. Members with a
 * From attribute name the document key they belong to, while those without one are runtime state
 * that other code must set. The list fields are readonly, so their contents change but the list
 * objects stay. The structure queries in the other part of this class search the structures list.
 */
namespace Solvane.ClientCore.Data;

public partial class City : GameData
{
    [From("equipped")] public readonly List<Item> equipped = [];
    [From("uid")] public UniqueIdObject UniqueIdObject { get; } = new();
    /// <summary>
    /// Has no document key, as with lastTeleportTime below.
    /// </summary>
    public long lastItemEquipTime;
    public long lastTeleportTime;
    public Structure? primaryHeroStructure;
    [From("production_queues")] public readonly List<ProductionQueue> productionQueues = [];
    [From("resource_rewards")] public readonly List<ResourceReward> resourceRewards = [];
    [From("slots")] public readonly List<Slot> slots = [];
    /// <summary>
    /// Has no document key, unlike structures, so whoever changes that list has to keep this one in
    /// step.
    /// </summary>
    public readonly List<Structure> storageStructures = [];
    [From("structure_allowances")] public readonly List<StructureAllowance> structureAllowances = [];
    /// <summary>
    /// Order matters: an outpost's core structure, and so its level, comes from index 0, and of
    /// equal highest levels the earliest entry wins.
    /// </summary>
    [From("structures")] public readonly List<Structure> structures = [];
    [From("vanity_structures")] public readonly List<VanityStructure> vanityStructures = [];
    public TeleportType teleportState;
    [From("units")] public readonly List<Unit> units = [];
    [From("abdicate_ts")] public long AbdicateTime { get; set; }
    [From("activates")] public int Activates { get; set; }
    [From("antiscout_until_ts")] public long AntiScoutExpireTime { get; set; }
    [From("capturable")] public string? Capturable { get; set; }
    [From("capturable_ts")] public long CapturableTime { get; set; }
    [From("carrier_id")] public long CarrierId { get; set; }
    [From("demolition_ts")] public long DemolitionCompleteTime { get; set; }
    [From("demolition_time")] public int DemolitionDuration { get; set; }
    [From("fake_army_until_ts")] public long FakeArmyExpireTime { get; set; }
    /// <summary>
    /// The key is life, not health; max_life likewise fills MaxHealth.
    /// </summary>
    [From("life")] public int Health { get; set; }
    [From("next_shield_ts")] public long HostileShieldTimeStamp { get; set; }
    [From("last_active_ts")] public long LastActiveTimeStamp { get; set; }
    [From("last_damaged_ts")] public long LastDamagedTime { get; set; }
    [From("max_life")] public int MaxHealth { get; set; }
    /// <summary>
    /// A direct reference without a document key; null until it is assigned.
    /// </summary>
    public Player? Owner { get; set; }
    [From("primary_cooldown_ts")] public long PrimaryCooldownTime { get; set; }
    [From("shield_until_ts")] public long ShieldExpireTime { get; set; }
    [From("tag")] public int Tag { get; set; }
    [From("teleport_capturable")] public string? TeleportCapturable { get; set; }
    [From("teleport_flee")] public bool TeleportFlee { get; set; }
    [From("teleporting")] public bool Teleporting { get; set; }
    /// <summary>
    /// Note the key: teleport_temporary, not a name with invading in it.
    /// </summary>
    [From("teleport_temporary")] public bool TeleportInvading { get; set; }
    public bool TeleportingRallyCancel { get; set; }
    [From("teleport_protected")] public bool TeleportProtected { get; set; }
    [From("teleport_realm")] public long TeleportRealm { get; set; }
    [From("teleport_x")] public int TeleportX { get; set; }
    [From("teleport_y")] public int TeleportY { get; set; }
    [From("x")] public int X { get; set; }
    [From("y")] public int Y { get; set; }
    [From("_carrier_level")] public int carrierLevel;
    [From("_carrier_subtype")] public string? carrierSubtype;
    [From("_station_capacity")] public long stationCapacity;
    [From("_station_unit_count")] public long stationUnitCount;
    [From("width")] public int Width { get; set; }
    [From("height")] public int Height { get; set; }
}
