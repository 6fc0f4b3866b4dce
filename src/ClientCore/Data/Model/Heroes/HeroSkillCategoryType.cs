/*
 * Separates two skill sources; General, being 0, is HeroSkill.Source's default.
 */
namespace Solvane.ClientCore.Data;

public enum HeroSkillCategoryType
{
    General = 0,
    Vanquish = 1,
}
