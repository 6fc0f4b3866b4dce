namespace Solvane.Game.CityPanels;

/// <summary>What a research gains level by level.</summary>
public static class ResearchLevelGrids
{
    private const string ScoutLevel = "scout_level";

    /// <summary>Whether a table has anything to tell: some researches have one level, or unlock something and raise no value.</summary>
    public static bool Exists(string subtype) => SharedResearchUtils.NumberOfLevelsInSkill(subtype) > 1 && ResearchStats.Of(subtype).Any();

    public static LevelGrid Of(string subtype)
    {
        ResearchType type = EnumUtils.GetResearchType(subtype);
        return LevelColumn<ResearchLevel>.ToGrid(
            LanguageContextHelper.GetResearchNameFromMold(subtype) ?? "",
            [.. ResearchStats.Of(subtype)
                .Select(stat => new LevelColumn<ResearchLevel>(stat.Name, level => Describe(level.GetStat(stat.Subtype))))],
            GetLevels(subtype),
            ResearchUtils.GetLevel(subtype)) with { Description = GameScene.GetResearchDescription(type),
                SpriteName = SpriteUtils.GetResearchSpriteName(type) };
    }

    /// <summary>Of the scouts' level, what it adds to their reports.</summary>
    private static string Describe(Stat? stat) =>
        stat?.subtype == ScoutLevel ? ResearchLevelDescriptionsScouting.GetLevelDescription((int)stat.Value) : StatTexts.OfPart(stat);

    private static IEnumerable<(int Number, ResearchLevel Level)> GetLevels(string subtype)
    {
        for (int number = 1; SharedUpgradeUtils.GetResearchLevel(subtype, number) is { } level; number++)
            yield return (number, level);
    }
}
