namespace Solvane.ClientCore.Data;

/// <summary>A skill of a hero; its level is the number of points spent on it.</summary>
public partial class HeroSkill : GameData, IStatContainer
{
    [From("levels")] public readonly List<HeroSkillLevel> levels = [];

    [From("category")] public HeroSkillCategory? Category { get; set; }

    [From("source")] public HeroSkillCategoryType Source { get; set; }

    [From("name")] public string Name { get; set; } = "";

    [From("level")] public int Level { get; set; }

    public HeroSkillLevel? GetCurrentLevel() => levels.At(Level);

    public Stat? GetStat(string? statSubtype) => GetCurrentLevel()?.stats.Get(statSubtype);

    public void QueryStats(IStatQuery query)
    {
        if (GetCurrentLevel() is { } level)
            query.HandleStats(level.stats);
    }
}
