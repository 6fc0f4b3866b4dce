/*
 * Represents a cache a player can hold, with its source, quantity and lazily built rewards. Clone
 * starts from the template of the same subtype, then restores what belongs to this cache.
 */
namespace Solvane.ClientCore.Data;

public partial class Cache : GameData, IRewardable, ICloneable
{
    [From("name")] public string Name { get; set; } = "";
    [From("quantity")] public int Quantity { get; set; }
    [From("stackable")] public bool Stackable { get; set; }
    [From("source")] public int Source { get; set; }
    [From("duration")] public int Duration { get; set; }
    [From("source_player")] public long SourcePlayer { get; set; }
    [From("created_ts")] public long CreatedTime { get; set; }
    [From("rewards")] public readonly List<LazyInstance<RandomReward, RandomRewardMold>> rewards = [];
    [From("_source_player_name")] public string SourcePlayerName { get; set; } = "";
    [From("_source_player_icon")] public int sourcePlayerIcon;
    [From("stack")] public bool Stack { get; set; }
    public bool readOnly;

    public string? GetName() => Name;

    public long GetQuantity() => Quantity;

    /// <summary>
    /// Stored as an int, so the value must lie within int range.
    /// </summary>
    public void SetQuantity(long value) => Quantity = (int)value;

    /// <summary>
    /// Copies only the source player, creation time and quantity; the rest comes from the template,
    /// so changes to Name or readOnly are not carried over. The result is null without a mold
    /// manager or a template.
    /// </summary>
    public object Clone()
    {
        var copy = (Cache?)MoldManager.Get()?.GetMold<CacheMold>(subtype);
        if (copy != null)
        {
            (copy.SourcePlayer, copy.SourcePlayerName, copy.sourcePlayerIcon) = (SourcePlayer, SourcePlayerName, sourcePlayerIcon);
            (copy.CreatedTime, copy.Quantity) = (CreatedTime, Quantity);
        }
        return copy!;
    }
}
