namespace Solvane.Game.Profile;

/// <summary>Sums over a player's troops, counters and medals.</summary>
public static class PlayerCounts
{
    /// <summary>Each kind of troops, with the tiers that count.</summary>
    private static readonly (string Kind, int First, int Last)[] units =
        [("light_infantry", 1, 4), ("heavy_infantry", 1, 4), ("vehicle", 1, 4), ("air", 1, 4)];

    private static readonly (string Kind, int First, int Last)[] defenses =
        [("basic_defense", 0, 4), ("advanced_defense", 1, 4), ("experimental_defense", 1, 4), ("air_defense", 1, 4)];

    private static readonly string[] unitSubtypes = [.. Tiers("light_infantry", "heavy_infantry", "ground_vehicle", "air_vehicle")];

    private static readonly string[] defenseSubtypes =
        ["tier_0_defense", .. Tiers("basic_defense", "advanced_defense", "experimental_defense", "air_defense")];

    private static readonly string[] medals = ["entry", "bronze", "silver", "gold", "platinum"];

    public static long GetUnitsAtHome(Player player) => CountAtHome(player, unitSubtypes);

    public static long GetDefensesAtHome(Player player) => CountAtHome(player, defenseSubtypes);

    public static long GetUnitsProduced(Player player) => CountProduced(player, units);

    public static long GetDefensesProduced(Player player) => CountProduced(player, defenses);

    /// <summary>What the player has earned in challenges, from the lowest tier up.</summary>
    public static IEnumerable<long> GetMedals(Player player) => medals.Select(medal => player.GetCounterQuantity($"challenge_earn_{medal}_tier"));

    private static long CountAtHome(Player player, string[] subtypes) =>
        player.GetHome() is { } home ? subtypes.Sum(home.GetUnitCountByUnit) : 0;

    private static long CountProduced(Player player, (string Kind, int First, int Last)[] kinds) => kinds.Sum(kind =>
        Enumerable.Range(kind.First, kind.Last - kind.First + 1).Sum(tier => player.GetCounterQuantity($"{kind.Kind}_t{tier}_produced")));

    private static IEnumerable<string> Tiers(params string[] kinds) =>
        kinds.SelectMany(kind => Enumerable.Range(1, 6).Select(tier => $"tier_{tier}_{kind}"));
}
