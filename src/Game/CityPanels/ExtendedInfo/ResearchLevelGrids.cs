namespace Solvane.Game.CityPanels;

/// <summary>What a research gains level by level.</summary>
public static class ResearchLevelGrids
{
    public static LevelGrid Of(string subtype)
    {
        IEnumerable<LevelColumn<ResearchLevel>> columns = ResearchStats.Of(subtype)
            .Select(stat => new LevelColumn<ResearchLevel>(stat.Name, level => StatTexts.Of(level.GetStat(stat.Subtype))));
        return LevelColumn<ResearchLevel>.ToGrid(
            LanguageContextHelper.GetResearchNameFromMold(subtype) ?? "", [.. columns], GetLevels(subtype), ResearchUtils.GetLevel(subtype));
    }

    private static IEnumerable<(int Number, ResearchLevel Level)> GetLevels(string subtype)
    {
        for (int number = 1; SharedUpgradeUtils.GetResearchLevel(subtype, number) is { } level; number++)
            yield return (number, level);
    }
}
