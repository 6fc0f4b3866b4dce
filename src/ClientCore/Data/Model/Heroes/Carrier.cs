/*
 * Models a carrier whose level and rank are positions in its own levels and ranks lists. As a
 * reward it has quantity 1, and setting another quantity has no effect. Player finds it by Id and
 * uses its level and subtype to complete an AssignedCarrier.
 */
namespace Solvane.ClientCore.Data;

public partial class Carrier : GameData, IRewardable, ICloneable, IPowerContributor
{
    [From("name")] public string Name { get; set; } = "";
    [From("id")] public long Id { get; set; }
    [From("level")] public int Level { get; set; }
    [From("return_ts")] public long ReturnTimeStamp { get; set; }
    [From("rarity")] public CarrierRarity Rarity { get; set; }
    [From("march_count")] public int MarchCount { get; set; }
    [From("race")] public Race? race;
    [From] public CarrierMold? Mold { get; set; }
    [From("levels")] public readonly List<LazyInstance<CarrierLevel, CarrierLevelMold>> levels = [];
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
    /// Adds the two entries, a missing one counting as 0: level power 500 and rank power 120 give
    /// 620.
    /// </summary>
    public long GetCurrentPower() => (levels.At(Level)?.GetInstance()?.Power ?? 0) + (ranks.At(Rank)?.Power ?? 0);

    public object Clone()
    {
        // Starts from the subtype's mold, then carries over four values; without a mold the result
        // is null.
        var copy = (Carrier?)MoldManager.Get()?.GetMold<CarrierMold>(subtype);
        if (copy != null)
            (copy.Id, copy.ReturnTimeStamp, copy.MarchCount, copy.Level) = (Id, ReturnTimeStamp, MarchCount, Level);
        return copy!;
    }
}
