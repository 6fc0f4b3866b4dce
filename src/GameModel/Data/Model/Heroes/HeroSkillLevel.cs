/*
 * Describes one level of a hero skill, with its requirements and stats. Skill levels add no power
 * and grant no reward; they work through stats alone.
 */
namespace Solvane.GameModel.Data;

public partial class HeroSkillLevel : GameData, ILevel
{
    [From("requirements")] public readonly List<Requirement> requirements = [];
    [From("stats")] public readonly List<Stat> stats = [];

    public long GetPowerGain() => 0;

    public Reward? GetLevelReward() => null;

    public IReadOnlyList<Stat>? GetStats() => stats;

    public Stat? GetStat(string? statSubtype) => stats.Get(statSubtype);

    public void QueryStats(IStatQuery query) => query.HandleStats(stats);
}
