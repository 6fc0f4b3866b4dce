/*
 * Adds mission categories, mission rarities, missions and daily trials to the design from their
 * tables. A mission row is crossed with the rarities and the core level brackets, and AddMission
 * scales its reward by both. AddTrial turns one row into one trial, whose progress and doubling
 * rules follow from a single flag.
 */
namespace Solvane.DesignData.Building;

/// <summary>Missions and daily trials.</summary>
internal static class GoalBuilder
{
    public static void Build(Design design)
    {
        foreach (DesignRow row in design.Tables["mission_category"])
            design.Add<MissionCategoryMold>(row.Name, category =>
                (category.require_alliance, category.quantity) = (row.Is("alliance"), row.Int("offered")));
        foreach (DesignRow row in design.Tables["mission_rarity"])
            design.Add<MissionRarityMold>(row.Name, rarity => rarity.weight = row.Int("weight"));
        foreach (DesignRow row in design.Tables["mission"])
        {
            // Two mission rows, three rarities and four brackets would give 24 molds.
            foreach (DesignRow rarity in design.Tables["mission_rarity"])
            {
                foreach (DesignRow bracket in design.Tables["mission_bracket"])
                    AddMission(design, row, rarity, bracket);
            }
        }
        foreach (DesignRow row in design.Tables["trial"])
            AddTrial(design, row);
    }

    private static void AddMission(Design design, DesignRow row, DesignRow rarity, DesignRow bracket)
    {
        (int least, int most) = bracket.Range();
        // The name tells the combinations apart. A bracket that begins at 0 adds nothing and one
        // that begins at 5 adds "_from_5", so brackets need different lower ends.
        design.Add<MissionMold>($"{row.Name}_{rarity.Name}" + (least > 0 ? $"_from_{least}" : ""), mission =>
        {
            (mission.min_core_level, mission.max_core_level) = (least, most);
            // The key uses the row's name alone, so the variants of a mission share one text.
            mission.name = LanguageUtils.DocumentNameKey("mission", row.Name);
            mission.category = design.Part<MissionCategoryMold>(row["category"]);
            mission.rarity = design.Part<MissionRarityMold>(rarity.Name);
            mission.duration = row.Is("video") ? 0 : rarity.Int("seconds");
            double worth = rarity.Real("worth");
            // Goods grow with rarity and bracket, gives with rarity alone. With a worth of 2 and a
            // bracket factor of 3, an amount of 10 becomes 60 as goods and 20 as gives.
            mission.reward = design.Reward(row,
            [
                .. design.Amounts(row, "goods").Select(one => (one.Name, one.Amount * worth * bracket.Real("goods"))),
                .. design.Amounts(row, "gives").Select(one => (one.Name, one.Amount * worth)),
            ]);
        });
    }

    private static void AddTrial(Design design, DesignRow row) => design.Add<TrialMold>(row.Name, trial =>
    {
        trial.source = (int)row.Word<TrialSource>("source");
        trial.max_progress = row.Int("goal");
        trial.contribute_to_claimed = row.Is("counts");
        // What somebody who is away at midnight has done still pays in the morning.
        trial.reset_progress = !trial.contribute_to_claimed;
        // A trial that counts on after being claimed can't be doubled.
        trial.allow_double = !trial.contribute_to_claimed;
        trial.reward = design.Reward(row, "gives");
    });
}
