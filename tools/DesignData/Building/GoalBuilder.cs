namespace Solvane.DesignData.Building;

/// <summary>Missions, daily trials and the drone's flights.</summary>
internal static class GoalBuilder
{
    private const int SecondsPerHour = 3600;
    private static readonly int[] FlightHours = [8, 16, 24, 48, 72];

    public static void Build(Design design)
    {
        foreach (DesignRow row in design.Tables["mission_category"])
            design.Add<MissionCategoryMold>(row.Name, category =>
                (category.require_alliance, category.quantity) = (row.Is("alliance"), row.Int("offered")));
        foreach (DesignRow row in design.Tables["mission_rarity"])
            design.Add<MissionRarityMold>(row.Name, rarity => rarity.weight = row.Int("weight"));
        foreach (DesignRow row in design.Tables["mission"])
        {
            foreach (DesignRow rarity in design.Tables["mission_rarity"])
                AddMission(design, row, rarity);
        }
        foreach (DesignRow row in design.Tables["trial"])
            AddTrial(design, row);
        foreach (DesignRow row in design.Tables["drone_mission_category"])
        {
            design.Add<DroneMissionCategoryMold>(row.Name);
            foreach (int hours in FlightHours)
                AddFlight(design, row.Name, hours);
        }
    }

    private static void AddMission(Design design, DesignRow row, DesignRow rarity) =>
        design.Add<MissionMold>($"{row.Name}_{rarity.Name}", mission =>
    {
        mission.name = LanguageUtils.DocumentNameKey("mission", row.Name);
        mission.category = design.Part<MissionCategoryMold>(row["category"]);
        mission.rarity = design.Part<MissionRarityMold>(rarity.Name);
        mission.duration = rarity.Int("seconds");
        mission.reward = design.Reward(row, "gives", rarity.Real("worth"));
    });

    private static void AddTrial(Design design, DesignRow row) => design.Add<TrialMold>(row.Name, trial =>
    {
        trial.source = row.Int("source");
        trial.max_progress = row.Int("goal");
        trial.reset_progress = true;
        trial.contribute_to_claimed = row.Is("counts");
        trial.allow_double = !trial.contribute_to_claimed;
        trial.reward = design.Reward(row, "gives");
    });

    private static void AddFlight(Design design, string category, int hours) =>
        design.Add<DroneMissionMold>($"{category}_{hours}h", flight =>
    {
        flight.category = design.Part<DroneMissionCategoryMold>(category);
        flight.seconds = hours * SecondsPerHour;
        DesignRow[] finds = [.. design.Tables["drone_find"].Where(row => row.Name == category)];
        RandomRewardMold[] Finds(int tier) => design.Draw($"drone_{category}_{hours}h_{tier}", finds, hours * tier);
        flight.tier1_rewards = Finds(1);
        flight.tier2_rewards = Finds(2);
        flight.tier3_rewards = Finds(3);
        flight.tier4_rewards = Finds(4);
        flight.tier5_rewards = Finds(5);
        flight.tier6_rewards = Finds(6);
        flight.tier7_rewards = Finds(7);
        flight.tier8_rewards = Finds(8);
        flight.tier9_rewards = Finds(9);
        flight.tier10_rewards = Finds(10);
    });
}
