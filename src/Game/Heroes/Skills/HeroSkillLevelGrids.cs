/*
 * Turns the levels of a hero skill into text: Of builds a whole table, DescribeGain one short line
 * on the present and the next level. Both find the skill by its subtype through MoldManager and
 * take the hero's own level from HeroSkills, with 0 for a skill not begun. For the table,
 * GetColumns decides between one column for a group of stats and a column for each stat.
 */
using static Solvane.Widgets.Localization.HeroSkillType;
using static Solvane.Widgets.Localization.PlayerDisplayStatsType;

namespace Solvane.Game.Heroes;

/// <summary>What a hero's skill gives level by level. Skills that raise a whole group of stats by the same share name the group.</summary>
public static class HeroSkillLevelGrids
{
    /// <summary>
    /// A skill belongs here only if its stats share one value at each level, since its single
    /// column shows the first stat alone. The names of combat_veteran are written in full because
    /// both enums have such a member, and the short name would be ambiguous.
    /// </summary>
    private static readonly Dictionary<HeroSkillType, PlayerDisplayStatsType> groups = new()
    {
        [troop_production_1] = troop_production_speed,
        [troop_production_2] = troop_production_speed,
        [factory_production_1] = factory_production_speed,
        [factory_production_2] = factory_production_speed,
        [infantry_defense_1] = infantry_defense,
        [infantry_defense_2] = infantry_defense,
        [vehicle_defense_1] = vehicle_defense,
        [vehicle_defense_2] = vehicle_defense,
        [defense_production_1] = defense_production_speed,
        [defense_production_2] = defense_production_speed,
        [defense_effectiveness_1] = defense_effectivness,
        [defense_effectiveness_2] = defense_effectivness,
        [HeroSkillType.combat_veteran] = PlayerDisplayStatsType.combat_veteran,
        [determination] = hero_determination,
        [speed_1] = hero_speed,
        [speed_2] = hero_speed,
    };

    public static LevelGrid Of(HeroSkillType type)
    {
        string subtype = EnumUtils.GetHeroSkillSubtype(type) ?? "";
        var skill = (HeroSkill?)MoldManager.Get()?.FindMold<HeroSkillMold>(subtype);
        // The place in the list is the level's number, so the numbers are given before entry 0 is
        // skipped: four entries leave levels 1, 2 and 3. A skill that is not found leaves an empty
        // list.
        List<(int Number, HeroSkillLevel Level)> levels = [.. (skill?.levels ?? []).Select((level, number) => (number, level)).Skip(1)];
        return LevelColumn<HeroSkillLevel>.ToGrid(
            LanguageContextHelper.GetSkillNameFromMold(type) ?? "",
            [.. GetColumns(type, levels)], levels, HeroSkills.Get(subtype)?.Level ?? 0) with
        {
            Description = GameScene.GetHeroDescription(type),
            SpriteName = SpriteUtils.GetHeroSkillSpriteName(type),
        };
    }

    /// <summary>What the hero has from a skill and would have from its next level, such as "+ 2% → + 4%".</summary>
    public static string DescribeGain(string subtype)
    {
        var skill = (HeroSkill?)MoldManager.Get()?.FindMold<HeroSkillMold>(subtype);
        int level = HeroSkills.Get(subtype)?.Level ?? 0;
        // At level 2 this looks at levels 2 and 3 and joins their gains with the arrow. At level 0
        // the filter drops the 0, and the gain of level 1 stands alone without an arrow. Where no
        // level or stat is found, OfType drops the null. Only the first stat of a level is
        // described.
        return string.Join(" → ", new[] { level, level + 1 }
            .Where(number => number > 0)
            .Select(number => skill?.GetLevelAt(number)?.stats.At(0))
            .OfType<Stat>()
            .Select(stat => StatTexts.OfGain(stat)));
    }

    /// <summary>
    /// Outside the groups, subtypes are gathered over all levels, so a stat that first appears at
    /// level 3 still gets its column. In a group without levels, FirstOrDefault gives a tuple whose
    /// Level is null, which is why it is read with "?.".
    /// </summary>
    private static IEnumerable<LevelColumn<HeroSkillLevel>> GetColumns(
        HeroSkillType type, List<(int Number, HeroSkillLevel Level)> levels) =>
        groups.TryGetValue(type, out PlayerDisplayStatsType group)
            ? [new(GameScene.GetDisplayDescription(group) ?? NameTogether(levels.FirstOrDefault().Level?.stats),
                level => StatTexts.OfPart(level.stats.At(0)))]
            : levels.SelectMany(one => one.Level.stats).DistinctBy(stat => stat.subtype)
                .Select(stat => new LevelColumn<HeroSkillLevel>(BuffUtils.GetStatName(stat),
                    level => StatTexts.OfPart(level.stats.Get(stat.subtype))));

    /// <summary>A group that has no name of its own is called as in lists of bonuses.</summary>
    private static string NameTogether(IReadOnlyList<Stat>? stats) => BuffUtils.ConcatenateStats(stats) is [var first, ..]
        ? BuffUtils.GetStatName(first)
        : "";
}
