namespace Solvane.ClientCore.Data;

public partial class HeroSkill : GameData
{
    [From("category")] public HeroSkillCategory? Category { get; set; }
    [From("source")] public HeroSkillCategoryType Source { get; set; }
    [From("name")] public string Name { get; set; } = "";
    [From("level")] public int Level { get; set; }
    [From("levels")] public readonly List<HeroSkillLevel> levels = [];
}
