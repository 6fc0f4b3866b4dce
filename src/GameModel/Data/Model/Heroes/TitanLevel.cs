/*
 * Holds what a titan has at one level. Titan.CalculateLevel compares XpRequired with the titan's
 * Xp to choose the level, and stat queries are answered from stats alone, without a look at
 * attributes.
 */
namespace Solvane.GameModel.Data;

public partial class TitanLevel : GameData, ILevel
{
    [From("xp_required")] public long XpRequired { get; set; }
    [From("power")] public int Power { get; set; }
    [From("abilities")] public readonly List<TitanAbility> abilities = [];
    [From("attributes")] public readonly List<Attribute> attributes = [];
    [From("stats")] public readonly List<Stat> stats = [];

    public long GetPowerGain() => Power;

    /// <summary>Titans are not paid for their levels.</summary>
    public Reward? GetLevelReward() => null;

    public IReadOnlyList<Stat>? GetStats() => stats;

    public Stat? GetStat(string? statSubtype) => stats.Get(statSubtype);

    public void QueryStats(IStatQuery query) => query.HandleStats(stats);
}
