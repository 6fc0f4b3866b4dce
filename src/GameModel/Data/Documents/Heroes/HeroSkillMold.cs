/*
 * Holds a hero skill with its category and current level, plus the table of levels with their
 * requirements and stats.
 */
namespace Solvane.GameModel.Data;

[Document("hero_skill", Runtime = typeof(HeroSkill))]
public partial class HeroSkillMold : JsonGameMold, INameable
{
    [Key] public HeroSkillCategoryMold? category;
    [Key] public string? name;
    [Key] public int level;
    [Key] public int source;
    [Key] public HeroSkillLevelMold[]? levels;

    public string? GetName() => name;
}
