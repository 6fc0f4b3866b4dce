/*
 * Names the two skill trees, each with its own points.
 */
namespace Solvane.GameModel.Data;

public enum HeroSkillCategoryType
{
    General = 0,
    Vanquish = 1,
}
