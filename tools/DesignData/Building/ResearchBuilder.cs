namespace Solvane.DesignData.Building;

/// <summary>What the laboratory finds out.</summary>
internal static class ResearchBuilder
{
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
                research.levels = [design.Part<ResearchLevelMold>(), .. Enumerable.Range(1, row.Int("levels")).Select(level => Level(design, row, level))];
            });
        }
    }

    private static ResearchLevelMold Level(Design design, DesignRow row, int level)
    {
        double At(string curve) => design.Formulas.Evaluate(curve, ("level", level), ("rank", row.Real("rank")));
        ResearchLevelMold made = design.Part<ResearchLevelMold>();
        made.upgrade_cost = (int)Design.Neat(At("research_seconds"));
        made.power = Design.Neat(At("research_power"));
        made.costs = [design.Cost(row, design.Currency("food"), Design.Neat(At("research_cost"))), design.Cost(row, design.Currency("tech"), Design.Neat(0.2 * At("research_cost")))];
        made.requirements = design.Needs(row, "needs");
        StatMold[] stats = [.. design.Amounts(row, "gives").Select(one => CityBuilder.Stat(design, one.Name, one.Amount >= 1 ? one.Amount * level : 0, one.Amount < 1 ? Math.Round(one.Amount * level, 4) : 0))];
        made.stats = stats.Length == 0 ? null : stats;
        return made;
    }
}
