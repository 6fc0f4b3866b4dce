/*
 * Describes a cache of random rewards, with its quantity, source and source player.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("cache", Runtime = typeof(Cache))]
public partial class CacheMold : JsonGameMold, IRewardable
{
    [Key] public string? name;
    [Key] public int quantity;
    /// <summary>
    /// Filled from the document's "stack" key, despite the field named stack below, which has no
    /// key.
    /// </summary>
    [Key("stack", Lenient | Quiet)] public bool stackable;
    [Key] public int source;
    [Key] public int duration;
    [Key(Lenient | Quiet)] public long source_player;
    [Key(Lenient | Quiet)] public long created_ts;
    [Key] public LazyMold<RandomRewardMold>[]? rewards;
    [Key] public string? _source_player_name;
    [Key(Lenient | Quiet)] public int _source_player_icon;
    public bool stack;

    public string? GetName() => name;

    public long GetQuantity() => quantity;

    /// <summary>
    /// The value has to fit an int.
    /// </summary>
    public void SetQuantity(long value) => quantity = (int)value;
}
