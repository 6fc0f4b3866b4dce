/*
 * Holds the state of one structure, from its place in the city and its current level to its units,
 * rally and help request, together with the table of what each level gives. The table is indexed
 * by level number, so GetLevelAt and GetStructureMaxLevel both depend on its order and on an entry
 * at index 0. The rest is plain data filled through the keys.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("structure", Runtime = typeof(Structure))]
public partial class StructureMold : JsonGameMold, IPreviewStructure
{
    [Key(Lenient, Sets = nameof(hasUid))] public long uid;
    /// <summary>
    /// Has no key of its own; the uid key names it in Sets, which ties the flag to that key.
    /// </summary>
    public bool hasUid;
    [Key(Lenient | Quiet)] public long upgrade_ts;
    [Key] public string? name;
    [Key] public bool ally_upgrade;
    [Key(Lenient | Quiet)] public int position;
    [Key] public int level;
    [Key] public int unit_type;
    [Key(Lenient | Quiet)] public int demolish_minimum;
    [Key(Lenient | Quiet)] public int rally_target_x;
    [Key(Lenient | Quiet)] public int rally_target_y;
    [Key(Lenient | Quiet)] public int rally_capacity;
    [Key(Lenient | Quiet)] public long rally_start_ts;
    [Key(Lenient | Quiet)] public int rally_duration;
    [Key(Lenient | Quiet)] public string? rally_target_name;
    [Key(Lenient | Quiet)] public string? rally_target_type;
    /// <summary>
    /// Starts at -1, so an icon that was never set differs from icon 0.
    /// </summary>
    [Key(Lenient | Quiet)] public int rally_target_player_icon = -1;
    [Key] public bool help_request_allowed;
    /// <summary>
    /// Starts at -1, so 0 doesn't stand for a request that was never set.
    /// </summary>
    [Key(Lenient | Quiet)] public long help_request_id = -1;
    [Key] public UnitGroupMold[]? unit_groups;
    [Key] public UnitMold[]? units;
    [Key(Lenient | Quiet)] public string? target_production_queue;
    [Key] public StructureLevelMold[]? levels;
    [Key] public CurrencyMold[]? currencies;
    [Key(Live | NullInTemplate)] public HeroMold[]? heroes;
    [Key(Live)] public DroneMold? drone;
    [Key] public SlotMold? slot;
    [Key("dynamic_production", Lenient | Quiet)] public bool dynamicProduction;
    [Key] public bool free_boosted;
    [Key(Lenient | Quiet)] public int upgrading_for;
    [Key] public AssignedCarrierMold[]? rally_assigned_carriers;
    [Key(Lenient | Quiet)] public int x;
    [Key(Lenient | Quiet)] public int y;
    [Key(Lenient | Quiet)] public int width;
    [Key(Lenient | Quiet)] public int height;
    [Key] public bool unmovable;
    [Key] public RequirementMold[]? demolish_requirements;

    /// <summary>The entry of a level; null outside the table.</summary>
    public StructureLevelMold? GetLevelAt(int level) => levels.At(level);

    /// <summary>
    /// The highest index of the table, not its length: 26 entries cover levels 0 to 25 and give 25.
    /// An empty table gives -1 as a missing one does, but without the warning.
    /// </summary>
    public int GetStructureMaxLevel()
    {
        if (levels != null)
            return levels.Length - 1;
        LogUtils.LogWarning("structure has no levels");
        return -1;
    }

    public string? GetName() => name;

    public string? GetSubtype() => subtype;
}
