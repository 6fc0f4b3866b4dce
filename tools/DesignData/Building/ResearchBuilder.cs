/*
 * Adds research categories and researches to the design. In a research's level list the index is
 * the level, and entry 0 is empty. Level works out time, power, costs, requirements and stats from
 * curves over level and rank. A research that also has a row in the operation table gets a
 * cooldown and timed buffs, made by Buffs.
 */
namespace Solvane.DesignData.Building;

/// <summary>What the laboratory finds out.</summary>
internal static class ResearchBuilder
{
    private const string Laboratory = "researchlab";
    /// <summary>
    /// Tech costs a quarter of what food and oil cost each: with a research_cost of 400, the tech
    /// share is 100 before Neat.
    /// </summary>
    private const double TechShare = 0.25;

    public static void Build(Design design)
    {
        foreach (DesignRow row in design.Tables["research_category"])
            design.Add<ResearchCategoryMold>(row.Name);
        foreach (DesignRow row in design.Tables["research"])
        {
            design.Add<ResearchMold>(row.Name, research =>
            {
                research.category = design.Part<ResearchCategoryMold>(row["category"]);
                research.help_request_allowed = true;
                // The first entry is what nobody has looked into yet.
                research.levels = [design.Part<ResearchLevelMold>(),
                    .. Enumerable.Range(1, row.Int("levels")).Select(level => Level(design, row, level))];
            });
        }
    }

    private static ResearchLevelMold Level(Design design, DesignRow row, int level)
    {
        long At(string curve) => Design.Neat(design.Formulas.Evaluate(curve, ("level", level), ("rank", row.Real("rank"))));
        ResearchLevelMold made = design.Part<ResearchLevelMold>();
        made.upgrade_cost = (int)At("research_seconds");
        made.power = At("research_power");
        made.costs =
        [
            design.Cost(row, design.Currency("food"), At("research_cost")),
            design.Cost(row, design.Currency("oil"), At("research_cost")),
            design.Cost(row, design.Currency("tech"), Design.Neat(TechShare * At("research_cost"))),
        ];
        // The laboratory rises by one with every second level: starting at 3, levels 1 to 5 ask
        // for 3, 3, 4, 4 and 5. The cap keeps the need within the levels that the laboratory has.
        int laboratory = Math.Min(row.Int("lab") + (level - 1) / 2, design.HighestLevel(Laboratory));
        // Needs can return null for a row without any, so the laboratory is then the sole
        // requirement.
        made.requirements = [.. design.Needs(row, "after") ?? [], design.Need("structure", Laboratory, laboratory)];
        made.stats = design.Stats(row, "gives", level);
        // The two tables are matched by name. Without a match, cooldown and buffs stay unset.
        if (design.Tables["operation"].FirstOrDefault(one => one.Name == row.Name) is { } operation)
            (made.cooldown, made.buffs) = (operation.Int("again"), Buffs(design, operation, level));
        return made;
    }

    /// <summary>
    /// Each stat the operation gives at this level becomes one buff with the same subtype and
    /// modifier. The cast to a whole number drops any fraction of the value.
    /// </summary>
    private static BuffMold[] Buffs(Design design, DesignRow operation, int level) =>
        [.. (design.Stats(operation, "gives", level) ?? []).Select(stat => design.Part<BuffMold>(stat.subtype, buff =>
        {
            (buff.value, buff.modifier) = ((long)stat.value, stat.modifier);
            (buff.source, buff.duration) = ((int)BuffSourceType.Research, operation.Int("seconds"));
        }))];
}
