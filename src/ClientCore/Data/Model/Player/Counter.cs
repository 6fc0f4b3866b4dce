namespace Solvane.ClientCore.Data;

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
    public static Counter? CreateCounter(string subtype) => throw new NotImplementedException();

    public void Add(long quantity) => throw new NotImplementedException();

    public void Reset() => throw new NotImplementedException();

    public string? GetName() => Name;
}
