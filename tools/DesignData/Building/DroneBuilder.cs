/*
 * Makes the drone's flights: one for each mission category and flight length, with ten tiers of
 * random rewards drawn from the category's rows in drone_find. Build has to run before Drone,
 * which collects the flights that are in the design by then.
 */
namespace Solvane.DesignData.Building;

/// <summary>The drone's flights, and the drone itself.</summary>
internal static class DroneBuilder
{
    private const int SecondsPerHour = 3600;
    private static readonly int[] flightHours = [8, 16, 24, 48, 72];

    public static void Build(Design design)
    {
        foreach (DesignRow row in design.Tables["drone_mission_category"])
        {
            // The category goes in first, since each flight clones it by name.
            design.Add<DroneMissionCategoryMold>(row.Name);
            foreach (int hours in flightHours)
                AddFlight(design, row.Name, hours);
        }
    }

    /// <summary>A drone that knows all flights.</summary>
    public static DroneMold Drone(Design design) => design.Part<DroneMold>(null, drone => drone.missions =
        [.. (design.Molds.GetMolds<DroneMissionMold>() ?? []).Select(flight => design.Part<DroneMissionMold>(flight.subtype))]);

    private static void AddFlight(Design design, string category, int hours) =>
        design.Add<DroneMissionMold>($"{category}_{hours}h", flight =>
    {
        flight.category = design.Part<DroneMissionCategoryMold>(category);
        flight.seconds = hours * SecondsPerHour;
        DesignRow[] finds = [.. design.Tables["drone_find"].Where(row => row.Name == category)];
        // Rewards grow with hours times tier: a find of "5 food" gives 120 on an 8-hour flight at
        // tier 3, as 5 * 24. Category, hours and tier all stand in the name because Draw adds
        // templates that must not share one.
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
