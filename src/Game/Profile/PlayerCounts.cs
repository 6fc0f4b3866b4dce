namespace Solvane.Game.Profile;

/// <summary>Sums over a player's troops, counters and medals.</summary>
public static class PlayerCounts
{
    private static readonly string[] medals = ["entry", "bronze", "silver", "gold", "platinum"];

    public static long GetUnitsAtHome(Player player) => CountAtHome(player, areDefenses: false);

    public static long GetDefensesAtHome(Player player) => CountAtHome(player, areDefenses: true);

    public static long GetUnitsProduced(Player player) => CountProduced(player, areDefenses: false);

    public static long GetDefensesProduced(Player player) => CountProduced(player, areDefenses: true);

    /// <summary>What the player has earned in challenges, from the lowest tier up.</summary>
    public static IEnumerable<long> GetMedals(Player player) =>
        medals.Select(medal => player.GetCounterQuantity($"challenge_earn_{medal}_tier"));

    private static long CountAtHome(Player player, bool areDefenses) => (player.GetHome()?.units ?? [])
        .Where(unit => EnumUtils.FindUnitClass(unit.subtype) is { } kind && IsDefense(kind) == areDefenses)
        .Sum(unit => unit.Quantity);

    /// <summary>Each kind of troops has a counter for each of its tiers.</summary>
    private static long CountProduced(Player player, bool areDefenses) => player.counters.Where(counter =>
    {
        SharedObjectiveUtils.GetUnitTierFromCounter(counter.subtype, out _, out string? kind);
        return kind != null && UnitTypeGroup.Defenses.IsUnitTypeInGroup(kind) == areDefenses;
    }).Sum(counter => counter.Quantity);

    private static bool IsDefense(UnitTypes kind) =>
        kind is UnitTypes.BasicDefense or UnitTypes.AdvancedDefense or UnitTypes.ExperimentalDefense or UnitTypes.AirDefense;
}
