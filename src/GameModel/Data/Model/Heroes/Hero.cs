/*
 * Holds a hero's identity, owner, gear, skills and experience. Construction copies the mold and
 * then derives what is not read from it directly: Level from Xp and the level table, and item set
 * records from the worn items. These derived values have to be kept in step when their sources
 * change later.
 */
namespace Solvane.GameModel.Data;

public partial class Hero : GameData, INameable
{
    /// <summary>Every hero is made after the template of this one.</summary>
    public const string DefaultHeroSubtype = "general";

    public const int HeroCaptureLevel = 20;

    public Hero(HeroMold mold)
        : this(mold.type, mold.subtype)
    {
        CopyFrom(mold);
        // The order matters: CalculateLevel needs both the copied Xp and this table.
        levels = LevelTable<HeroLevel>.From(mold.levels);
        Level = CalculateLevel();
        // Needs the copied equipment, and runs once only, since it adds to the records without
        // clearing them.
        CacheItemSetRecords();
    }

    [From("uid")] public UniqueIdObject UniqueIdObject { get; } = new();
    [From("ownerUid")] public long OwnerUniqueId { get; set; }
    [From("name")] public string Name { get; set; } = "";
    [From("icon")] public int Icon { get; set; }
    [From("return_ts")] public long ReturnTime { get; set; }
    public long StructureUid { get; set; }
    [From("skills")] public readonly List<HeroSkill> skills = [];
    [From("stats")] public readonly List<Stat> stats = [];
    public readonly LevelTable<HeroLevel> levels = LevelTable<HeroLevel>.Empty;
    [From("equipped")] public readonly List<Item> equipped = [];
    [From("slots", IsFixed = true)] public readonly List<Slot> slots = [];
    /// <summary>
    /// Derived from equipped; change that list through the gear methods, or the counts no longer
    /// match.
    /// </summary>
    public readonly List<ItemSetRecord> itemSetRecords = [];
    [From("energy")] public int Energy { get; set; }
    [From("xp")] public long Xp { get; set; }
    public int Level { get; set; }
    [From("_owner_name")] public string? NetworkOwnerName { get; set; }
    [From("_owner_icon")] public int NetworkOwnerIcon { get; set; }
    [From("_alliance")] public long NetworkOwnerAllianceUID { get; set; }
    [From("_alliance_tag")] public string? NetworkOwnerAllianceTag { get; set; }
    [From("_alliance_faction")] public int NetworkOwnerAllianceFaction { get; set; }

    public string? GetName() => Name;

    /// <summary>Whether the hero has fallen or is imprisoned, and is not due back yet.</summary>
    public bool IsAway() => ReturnTime >= 1 && TimerManager.GetServerTimeSeconds() < ReturnTime;

    /// <summary>Heroes without an id equal only themselves.</summary>
    public override bool Equals(object? other) =>
        ReferenceEquals(this, other)
        || (other is Hero hero && hero.type == type && hero.subtype == subtype && UniqueIdObject == hero.UniqueIdObject);

    /// <summary>
    /// Leaves the id out. Equal heroes still hash alike, while different heroes of one type and
    /// subtype share a hash code.
    /// </summary>
    public override int GetHashCode() => HashCode.Combine(type, subtype);
}
