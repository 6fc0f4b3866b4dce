/*
 * Describes one battle pass with its tiers, premium costs and purchases, and tells from the server
 * clock whether it runs.
 */
namespace Solvane.GameModel.Data;

public partial class BattlePass : GameData, INameable
{
    [From("uid")] public long UniqueId { get; set; }
    [From("name")] public string Name { get; set; } = "";
    [From("start_ts")] public long StartTime { get; set; }
    [From("end_ts")] public long EndTime { get; set; }
    [From("tiers")] public readonly List<BattlePassTier> tiers = [];
    [From("duration")] public int Duration { get; set; }
    [From("premium_costs")] public readonly List<Cost> premiumCosts = [];
    [From("purchases")] public readonly List<Purchase> purchases = [];

    public string? GetName() => Name;

    /// <summary>
    /// The start counts and the end does not: from 100 to 200 it is active at 100 and 199, and
    /// finished at 200. Before the start it is neither.
    /// </summary>
    public bool IsActive() => StartTime <= TimerManager.GetServerTimeSeconds() && !IsFinished();

    public bool IsFinished() => TimerManager.GetServerTimeSeconds() >= EndTime;
}
