/*
 * Builds heroes, their skill categories and skills, and the carriers from the design tables. Level
 * tables are arrays in which the index is the level: for heroes and skills entry 0 is empty, while
 * for carriers it is a usable level. Values come from named curves evaluated at the level. Hero
 * levels and skills are tied together, because the points a hero level grants are capped by the
 * room in the hero_skill table.
 */
namespace Solvane.DesignData.Building;

/// <summary>The commander with skills, and the dropships that carry marches.</summary>
internal static class HeroBuilder
{
    private const int Speed = 14;
    /// <summary>
    /// The highest level of a carrier that gives stats; with level 0 its table has seven entries.
    /// </summary>
    private const int CarrierLevels = 6;
    private const string Airstrip = "airstrip";

    public static void Build(Design design)
    {
        foreach (DesignRow row in design.Tables["hero"])
            AddHero(design, row);
        foreach (DesignRow row in design.Tables["hero_skill_category"])
            design.Add<HeroSkillCategoryMold>(row.Name);
        foreach (DesignRow row in design.Tables["hero_skill"])
            AddSkill(design, row);
        foreach (DesignRow row in design.Tables["carrier"])
            AddCarrier(design, row);
    }

    private static void AddHero(Design design, DesignRow row) => design.Add<HeroMold>(row.Name, hero =>
    {
        // The list in the row names slots, and each name becomes a slot with room for one piece.
        hero.slots = [.. row.List("slots").Select(slot => design.Part<SlotMold>(slot, one => one.quantity = 1))];
        // The table begins with an entry that no hero stands at.
        hero.levels = [design.Part<HeroLevelMold>(), .. Enumerable.Range(1, row.Int("levels")).Select(level => Level(design, level))];
    });

    private static HeroLevelMold Level(Design design, int level)
    {
        // Curves are evaluated at the hero's level and passed through Neat before the cast.
        int At(string curve) => (int)Design.Neat(design.At(curve, level));
        HeroLevelMold made = design.Part<HeroLevelMold>();
        made.xp_required = At("hero_xp");
        made.power = At("hero_power");
        // The curve value is capped at the summed levels of the skills in the same tree. With
        // three skills of 10 levels, a curve value of 50 becomes 30. Both trees read the same
        // curve, so they differ only through this cap.
        made.skill_points = Points(HeroSkillCategoryType.General);
        made.monster_skill_points = Points(HeroSkillCategoryType.Vanquish);
        made.revive_seconds = At("hero_revive_seconds");
        // The four fighting attributes share one curve value, while speed stays at 14 on every
        // level.
        made.attributes = [.. new[] { "attack", "defense", "health", "monster_attack" }
            .Select(one => design.Part<AttributeMold>(one, attribute => attribute.value = At("hero_strength"))),
            design.Part<AttributeMold>("speed", one => one.value = Speed)];
        return made;

        // Points that no skill has room for would wait to be spent for ever.
        int Points(HeroSkillCategoryType tree) => Math.Min(At("hero_points"), design.Tables["hero_skill"]
            .Where(row => row["category"] == HeroSkillCategoryTypeConverter.Get(tree)).Sum(row => row.Int("levels")));
    }

    // The requirements of the first level count for all points that follow.
    private static void AddSkill(Design design, DesignRow row) => design.Add<HeroSkillMold>(row.Name, skill =>
    {
        skill.category = design.Part<HeroSkillCategoryMold>(row["category"]);
        // The empty entry in front keeps index and level equal; without it, level 1 would be read
        // as the second level.
        skill.levels = [design.Part<HeroSkillLevelMold>(), .. Enumerable.Range(1, row.Int("levels")).Select(level =>
            design.Part<HeroSkillLevelMold>(null, made =>
            {
                // Needs is asked without the level, so the levels of a skill carry equal
                // requirements. The stats below do depend on the level.
                made.requirements = design.Needs(row, "after");
                made.stats = design.Stats(row, "gives", level);
            }))];
    });

    // A generic dropship has its one level; the classes begin above it.
    private static void AddCarrier(Design design, DesignRow row) => design.Add<CarrierMold>(row.Name, carrier =>
        carrier.levels = [.. Enumerable.Range(0, row.Has("gives") ? CarrierLevels + 1 : 1).Select(level =>
            CarrierLevel(design, row, level))]);

    private static CarrierLevelMold CarrierLevel(Design design, DesignRow row, int level)
    {
        CarrierLevelMold made = design.Part<CarrierLevelMold>();
        made.power = (int)Design.Neat(design.At("carrier_power", level));
        // Its own hold makes even the first troops worth sending to a field.
        made.attributes = [design.Part<AttributeMold>("load", one => one.value = (int)Design.Neat(design.At("carrier_load", level)))];
        // Level 0 has power and load alone. Returning here leaves stats, requirements and costs
        // unset, and spares a row without gives from being read for them.
        if (level == 0)
            return made;
        made.stats = design.Stats(row, "gives", level);
        // The cast drops the fraction, so a curve value of 3.9 asks for an airstrip of level 3.
        made.requirements = [design.Need("structure", Airstrip, (int)design.At("carrier_airstrip", level))];
        long cost = Design.Neat(design.At("carrier_cost", level));
        // The cost is charged in full in both currencies, not split between them: 500 means 500
        // oil and 500 alloy.
        made.costs = [.. new[] { "oil", "alloy" }.Select(word => design.Cost(row, design.Currency(word), cost))];
        return made;
    }
}
