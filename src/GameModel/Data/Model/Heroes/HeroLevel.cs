/*
 * Describes one level of a hero: the experience it takes and the power, skill points, attributes
 * and stats it gives.
 */
namespace Solvane.GameModel.Data;

public partial class HeroLevel : GameData, ILevel, IAttributed
{
    /// <summary>
    /// A total counted from the start, not from the level before, since it is compared with the
    /// hero's whole Xp.
    /// </summary>
    [From("xp_required")] public long XpRequired { get; set; }
    [From("skill_points")] public int SkillPoints { get; set; }
    [From("monster_skill_points")] public int MonsterSkillPoints { get; set; }
    [From("tier")] public int Tier { get; set; }
    [From("power")] public long Power { get; set; }
    [From("reward")] public Reward? Reward { get; set; }
    [From("revive_seconds")] public int ReviveTimeSeconds { get; set; }
    [From("attributes")] public readonly List<Attribute> attributes = [];
    [From("stats")] public readonly List<Stat> stats = [];

    IReadOnlyList<Attribute> IAttributed.Attributes => attributes;

    /// <summary>
    /// The level's whole Power; the rise between two levels has to be worked out by subtraction.
    /// </summary>
    public long GetPowerGain() => Power;

    public Reward? GetLevelReward() => Reward;

    public IReadOnlyList<Stat>? GetStats() => stats;

    public Stat? GetStat(string? statSubtype) => stats.Get(statSubtype);

    public void QueryStats(IStatQuery query) => query.HandleStats(stats);
}
