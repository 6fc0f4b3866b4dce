/*
 * Names a category that a HeroSkillMold can refer to.
 */
namespace Solvane.GameModel.Data;

[Document("hero_skill_category", Runtime = typeof(HeroSkillCategory))]
public partial class HeroSkillCategoryMold : JsonGameMold, INameable
{
    [Key] public string? name;

    public string? GetName() => name;
}
