/*
 * Holds a carrier's current state, such as level, rank and xp, together with its level and rank
 * tables. As an IRewardable it counts as a single item; as an ILevelableItem its level can be read
 * and replaced.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("carrier", Runtime = typeof(Carrier))]
public partial class CarrierMold : JsonGameMold, IRewardable, ILevelableItem
{
    [Key] public string? name;
    [Key(Lenient)] public long id;
    [Key] public int level;
    [Key(Lenient | Quiet)] public long return_ts;
    [Key(Lenient | Quiet)] public int rarity;
    [Key(Lenient | Quiet)] public int march_count;
    [Key] public CarrierLevelMold[]? levels;
    [Key] public RaceMold? race;
    [Key] public UnitTypeMold? unit_type;
    [Key(Lenient)] public long xp;
    [Key] public int rank;
    [Key] public CarrierRankMold[]? ranks;
    [Key] public CarrierTagMold[]? tags;

    public long GetQuantity() => 1;

    /// <summary>
    /// Ignores the value: after SetQuantity(5), GetQuantity still returns 1.
    /// </summary>
    public void SetQuantity(long value)
    {
    }

    /// <summary>The entry of a level; null outside the table.</summary>
    public CarrierLevelMold? GetLevelAt(int level) => levels.At(level);

    public string? GetName() => name;

    public int GetLevel() => level;

    /// <summary>
    /// Stores the level as given, without consulting the levels table.
    /// </summary>
    public void SetLevel(int value) => level = value;
}
