/*
 * Models a carrier whose fixed traits come from a mold and whose progress is kept in Level, Rank
 * and Xp. Setting Mold refreshes the traits and the level table. Power and stats are then read
 * from the current level and the current rank together, so both indexes matter to each result.
 */
namespace Solvane.GameModel.Data;

public partial class Carrier : GameData, IRewardable, ICloneable, IPowerContributor, IStatContainer
{
    private CarrierMold? mold;

    public Carrier(CarrierMold mold)
        : this(mold.type, mold.subtype)
    {
        // Mold goes first to set the traits and level table; CopyFrom then lays the document's own
        // fields over them.
        Mold = mold;
        CopyFrom(mold);
    }

    /// <summary>The document the carrier was made from; another one makes it another kind of carrier.</summary>
    public CarrierMold? Mold
    {
        get => mold;
        set
        {
            mold = value;
            // Null only clears the reference; the traits and levels taken from the previous mold
            // stay.
            if (value == null)
                return;
            (subtype, Name, Rarity, MarchCount) = (value.subtype, value.name ?? "", (CarrierRarity)value.rarity, value.march_count);
            // Needs the new subtype assigned above. The mold's own levels serve only when the
            // instance manager is absent or returns null.
            levels = SharedPlayerUtils.GetInstanceManager()?.GetCarrierLevels(subtype) ?? LevelTable<CarrierLevel>.From(value.levels);
        }
    }

    [From("name")] public string Name { get; set; } = "";
    [From("id")] public long Id { get; set; }
    [From("level")] public int Level { get; set; }
    [From("return_ts")] public long ReturnTimeStamp { get; set; }
    [From("rarity")] public CarrierRarity Rarity { get; set; }
    [From("march_count")] public int MarchCount { get; set; }
    [From("race")] public Race? race;
    [From("unit_type")] public UnitType? UnitType { get; set; }
    [From("xp")] public long Xp { get; set; }
    [From("rank")] public int Rank { get; set; }
    [From("ranks")] public readonly List<CarrierRank> ranks = [];
    [From("tags")] public readonly List<CarrierTag> tags = [];

    public string? GetName() => Name;

    public long GetQuantity() => 1;

    /// <summary>Each carrier is one of its own.</summary>
    public void SetQuantity(long value)
    {
    }

    /// <summary>
    /// A missing level or rank counts as 0, so a level worth 500 without a rank gives 500.
    /// </summary>
    public long GetCurrentPower() => (GetCurrentLevel()?.Power ?? 0) + (GetCurrentRank()?.Power ?? 0);

    /// <summary>Whether the carrier was destroyed and is still being repaired.</summary>
    public bool IsDead() => ReturnTimeStamp > 0 && TimerManager.GetServerTimeSeconds() < ReturnTimeStamp;

    public void AddMarchCount() => MarchCount++;

    public CarrierRank? GetRankAt(int index) => ranks.At(index);

    public CarrierRank? GetCurrentRank() => GetRankAt(Rank);

    public void QueryStats(IStatQuery query)
    {
        GetCurrentLevel()?.QueryStats(query);
        GetCurrentRank()?.QueryStats(query);
    }

    public override string ToString() => $"Carrier [Name:{Name}, Id:{Id}, Level:{Level}, Subtype:{subtype}]";

    public object Clone()
    {
        // Builds a new carrier from the template of this subtype instead of copying fields one by
        // one; null without a manager or template.
        var copy = (Carrier?)MoldManager.Get()?.GetMold<CarrierMold>(subtype);
        if (copy != null)
            (copy.Id, copy.ReturnTimeStamp, copy.MarchCount, copy.Level) = (Id, ReturnTimeStamp, MarchCount, Level);
        return copy!;
    }
}
