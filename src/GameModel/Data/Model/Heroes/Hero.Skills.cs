/*
 * Works out how many skill points a hero has left in each of its two trees. The current HeroLevel
 * gives the total, and the levels of the skills in the tree add up to the points spent. Nothing is
 * stored, so a change of level or skill shows at the next call.
 */
namespace Solvane.GameModel.Data;

/// <content>The points that levels give for skills. They are totals, so those spent on skills are taken off.</content>
public partial class Hero
{
    public List<HeroSkill> GetSkillsInCategory(HeroSkillCategoryType category)
    {
        string subtype = HeroSkillCategoryTypeConverter.Get(category);
        // Categories are compared by subtype, so a skill without a category is in neither tree.
        return skills.FindAll(skill => skill.Category?.subtype == subtype);
    }

    public int GetTotalGeneralSkillPoints() => GetCurrentLevel()?.SkillPoints ?? 0;

    public int GetTotalMonsterSkillPoints() => GetCurrentLevel()?.MonsterSkillPoints ?? 0;

    public int CalculateGeneralSkillPointsSpent() => GetSkillsInCategory(HeroSkillCategoryType.General).Sum(skill => skill.Level);

    /// <summary>
    /// The Vanquish category is the tree that monster skill points pay for.
    /// </summary>
    public int CalculateMonsterSkillPointsSpent() => GetSkillsInCategory(HeroSkillCategoryType.Vanquish).Sum(skill => skill.Level);

    public int GetAvailableGeneralSkillPoints() =>
        GetLeft(GetTotalGeneralSkillPoints() - CalculateGeneralSkillPointsSpent(), "Spent more skill points than there are.");

    public int GetAvailableMonsterSkillPoints() =>
        GetLeft(GetTotalMonsterSkillPoints() - CalculateMonsterSkillPointsSpent(), "Spent more monster skill points than there are.");

    /// <summary>The points left in a tree; -1 for one that does not exist.</summary>
    public int GetAvailableSkillPoints(HeroSkillCategoryType category) => category switch
    {
        HeroSkillCategoryType.General => GetAvailableGeneralSkillPoints(),
        HeroSkillCategoryType.Vanquish => GetAvailableMonsterSkillPoints(),
        _ => -1,
    };

    /// <summary>
    /// Answers -1 for an unknown category before the converter is reached, which would throw for
    /// it.
    /// </summary>
    public int CalculateSkillPointsSpent(HeroSkillCategoryType category) => category switch
    {
        HeroSkillCategoryType.General => CalculateGeneralSkillPointsSpent(),
        HeroSkillCategoryType.Vanquish => CalculateMonsterSkillPointsSpent(),
        _ => -1,
    };

    private static int GetLeft(int points, string whenOverspent)
    {
        if (points < 0)
            LogUtils.LogWarning(whenOverspent);
        // Overspending is logged and shown as none left: 10 points with 12 spent give 0, not -2.
        return Math.Max(0, points);
    }
}
