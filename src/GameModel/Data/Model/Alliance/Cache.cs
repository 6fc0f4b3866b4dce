/*
 * Models a reward cache that a player holds, with its quantity, giver and lifetime. Caches of one
 * stackable subtype can be merged into one, and Clone builds a second one from the mold. Expiry is
 * worked out from the creation time and duration against server time whenever it is asked for.
 */
namespace Solvane.GameModel.Data;

public partial class Cache : GameData, IRewardable, ICloneable
{
    [From("name")] public string Name { get; set; } = "";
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
    private int quantity;

    [From("quantity")]
    public int Quantity
    {
        get => quantity;
        set
        {
            // This only logs; the new value is stored either way.
            if (readOnly)
                LogUtils.LogError("This cache is marked readonly!");
            quantity = value;
        }
    }

    public string? GetName() => Name;

    public long GetQuantity() => Quantity;

    public void SetQuantity(long value) => Quantity = (int)value;

    public void SetReadOnly(bool value) => readOnly = value;

    /// <summary>Below 0 once it is over; means nothing for a cache that lasts.</summary>
    public long TimeRemaining() => CreatedTime + Duration - TimerManager.GetServerTimeSeconds();

    /// <summary>
    /// A duration of 0 never expires. Created at 1000 with a duration of 60, a cache is still valid
    /// at 1059 and expired at 1060.
    /// </summary>
    public bool IsExpired() => Duration != 0 && TimeRemaining() < 1;

    /// <summary>Takes in another cache of the same kind, if the kind is stacked.</summary>
    public void MergeCache(Cache cache)
    {
        if (!Stackable || cache.subtype != subtype)
            return;
        Quantity += cache.Quantity;
        // The merged cache may come from several givers, so the id is cleared; the name survives
        // only if both agree.
        SourcePlayer = 0;
        if (cache.SourcePlayerName != SourcePlayerName)
            SourcePlayerName = "";
        // The later time wins, so the merged cache lasts as long as the newer of the two.
        CreatedTime = Math.Max(CreatedTime, cache.CreatedTime);
        // With no time on either cache, one that has a duration would count from 0 and be over at
        // once.
        if (CreatedTime == 0)
            CreatedTime = TimerManager.GetServerTimeSeconds();
    }

    public object Clone()
    {
        // Name, rewards and duration come from the mold; only the giver, time and quantity are
        // copied, and readOnly is not. The result is null when the mold is missing.
        var copy = (Cache?)MoldManager.Get()?.GetMold<CacheMold>(subtype);
        if (copy != null)
        {
            (copy.SourcePlayer, copy.SourcePlayerName, copy.sourcePlayerIcon) = (SourcePlayer, SourcePlayerName, sourcePlayerIcon);
            (copy.CreatedTime, copy.Quantity) = (CreatedTime, Quantity);
        }
        return copy!;
    }
}
