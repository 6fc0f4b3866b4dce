namespace Solvane.GameModel.Data;

/// <summary>A level that is reached by paying and waiting.</summary>
public abstract class UpgradeLevel(string type, string subtype) : GameData(type, subtype), IUpgradeLevel
{
    [From("requirements")] public readonly List<Requirement> requirements = [];
    [From("costs")] public readonly List<Cost> costs = [];
    [From("stats")] public readonly List<Stat> stats = [];

    /// <summary>The seconds it takes at speed 1.</summary>
    [From("upgrade_cost")] public int UpgradeCost { get; set; }

    /// <summary>What the level is worth in total, all levels below it included.</summary>
    [From("power")] public long PowerGain { get; set; }

    [From("reward")] public Reward? Reward { get; set; }

    public IReadOnlyList<Cost> GetUpgradeCosts() => costs;

    public IReadOnlyList<Requirement> GetUpgradeRequirements() => requirements;

    public int GetUpgradeTimeCost() => UpgradeCost;

    public abstract UpgradeType GetUpgradeType();

    public long GetPowerGain() => PowerGain;

    public Reward? GetLevelReward() => Reward;

    public IReadOnlyList<Stat>? GetStats() => stats;

    public Stat? GetStat(string? statSubtype) => stats.Get(statSubtype);

    public void QueryStats(IStatQuery query) => query.HandleStats(stats);
}
