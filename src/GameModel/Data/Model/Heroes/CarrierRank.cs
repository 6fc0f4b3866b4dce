/*
 * Describes one rank of a carrier, with its costs, requirements, stats and power. Carrier picks
 * the row by its Rank and adds it to what its level gives.
 */
namespace Solvane.GameModel.Data;

public partial class CarrierRank : GameData, IUpgradeLevel
{
    [From("power")] public int Power { get; set; }
    [From("reward")] public Reward? Reward { get; set; }
    [From("requirements")] public readonly List<Requirement> requirements = [];
    [From("costs")] public readonly List<Cost> costs = [];
    [From("stats")] public readonly List<Stat> stats = [];

    public IReadOnlyList<Cost> GetUpgradeCosts() => costs;

    public IReadOnlyList<Requirement> GetUpgradeRequirements() => requirements;

    public int GetUpgradeTimeCost() => 0;

    /// <summary>
    /// Shares the upgrade type with CarrierLevel, so the type alone does not tell a rank from a
    /// level.
    /// </summary>
    public UpgradeType GetUpgradeType() => UpgradeType.Carrier;

    public long GetPowerGain() => Power;

    public Reward? GetLevelReward() => Reward;

    public IReadOnlyList<Stat>? GetStats() => stats;

    public Stat? GetStat(string? statSubtype) => stats.Get(statSubtype);

    public void QueryStats(IStatQuery query) => query.HandleStats(stats);
}
