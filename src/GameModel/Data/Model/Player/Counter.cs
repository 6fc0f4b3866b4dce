namespace Solvane.GameModel.Data;

/// <summary>A named tally that the server keeps for a player or an alliance.</summary>
public partial class Counter : GameData, INameable
{
    public const string Dailies = "dailies";
    public const string ConsecutiveVIPPoints = "consecutive_vip_points";
    public const string RegularPeriodRewards = "regular_period_rewards";
    public const string EpicPeriodAwards = "epic_period_rewards";
    public const string AlliancesJoined = "alliances_joined";

    /// <summary>Told after each change.</summary>
    public EventHandler? OnCounterAdjustEvent;

    [From("name")] public string Name { get; set; } = "";

    [From("quantity")] public long Quantity { get; set; }

    [From("alliance")] public bool Alliance { get; set; }

    /// <summary>A counter of the subtype's template; null for an unknown subtype.</summary>
    public static Counter? CreateCounter(string subtype) => (Counter?)MoldManager.Get()?.GetMold<CounterMold>(subtype);

    /// <summary>The counter of a list, made at 0 when it is missing; null, and logged, for an unknown subtype.</summary>
    public static Counter? GetOrAdd(List<Counter> counters, string subtype)
    {
        if (counters.Get(subtype) is { } known)
            return known;
        if (CreateCounter(subtype) is not { } counter)
        {
            LogUtils.LogError("Unable to create counter for: " + subtype);
            return null;
        }
        counter.Quantity = 0;
        counters.Add(counter);
        return counter;
    }

    /// <summary>Counts up this very counter.</summary>
    public static Counter operator ++(Counter counter)
    {
        counter.Add(1);
        return counter;
    }

    public static void FireCounterEvent(CounterEventArgs args) => SharedPlayerUtils.Raise(hub => hub.InvokeCounterEvent(args));

    public void Add(long quantity) => Change(Quantity + quantity);

    public void Reset() => Change(0);

    public string? GetName() => Name;

    private void Change(long quantity)
    {
        long before = Quantity;
        Quantity = quantity;
        MessageQueue.Invoke(OnCounterAdjustEvent, this);
        FireCounterEvent(new CounterEventArgs(CounterEventType.Updated, this, before));
    }
}
