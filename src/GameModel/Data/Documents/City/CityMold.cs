/*
 * Holds a city's state as a document: map position, life, shields, production queues, structures,
 * units, slots and a teleport. It has no logic of its own; parsing, cloning and writing are
 * generated from the keys, and the document converts to City. Arrays stay null until their key is
 * read.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("city", Runtime = typeof(City))]
public partial class CityMold : JsonGameMold
{
    [Key(Lenient)] public long uid;
    [Key] public int tag;
    /// <summary>
    /// Starts at -1 because 0 is a usable number for a coordinate; a value of another kind also
    /// reads as -1, so both cases look the same.
    /// </summary>
    [Key(Lenient | Quiet)] public int x = -1;
    [Key(Lenient | Quiet)] public int y = -1;
    [Key] public int demolition_time;
    [Key(Lenient | Quiet)] public long demolition_ts;
    [Key(Lenient | Quiet)] public long fake_army_until_ts;
    [Key(Lenient | Quiet)] public long antiscout_until_ts;
    [Key(Lenient | Quiet)] public long shield_until_ts;
    [Key(Lenient | Quiet)] public long carrier_id;
    [Key] public int life;
    [Key] public int max_life;
    [Key(Lenient | Quiet)] public long last_damaged_ts;
    [Key(Lenient | Quiet)] public string? capturable;
    [Key(Lenient | Quiet)] public long capturable_ts;
    [Key(Lenient | Quiet)] public long next_shield_ts;
    [Key] public ProductionQueueMold[]? production_queues;
    [Key] public StructureAllowanceMold[]? structure_allowances;
    [Key] public StructureMold[]? structures;
    [Key] public UnitMold[]? units;
    [Key] public SlotMold[]? slots;
    [Key] public ResourceRewardMold[]? resource_rewards;
    [Key(Lenient)] public long _station_unit_count;
    [Key(Lenient)] public long _station_capacity;
    [Key(Lenient | Quiet)] public string? _carrier_subtype;
    [Key(Lenient)] public int _carrier_level;
    [Key(Lenient | Quiet)] public long abdicate_ts;
    [Key] public ItemMold[]? equipped;
    [Key] public bool teleporting;
    /// <summary>
    /// The teleport's destination uses the same -1 as x and y, so a city that was sent no
    /// destination does not seem to point at 0, 0.
    /// </summary>
    [Key(Lenient | Quiet)] public int teleport_x = -1;
    [Key(Lenient | Quiet)] public int teleport_y = -1;
    [Key(Lenient | Quiet)] public long teleport_realm = -1;
    [Key] public bool teleport_respawn_location;
    [Key] public bool teleport_temporary;
    [Key(Lenient | Quiet)] public string? teleport_capturable;
    [Key(Lenient | Quiet)] public long teleport_wait_on;
    [Key] public bool teleport_protected;
    [Key] public bool teleport_flee;
    [Key(Lenient | Quiet)] public long primary_cooldown_ts;
    [Key] public int width;
    [Key] public int height;
    [Key] public VanityStructureMold[]? vanity_structures;
    /// <summary>
    /// No key fills this field or the next, so parsing leaves both at 0 until other code sets them.
    /// </summary>
    public long last_active_ts;
    public int activates;
}
