namespace Solvane.LocalServer.World;

/// <summary>Tells who of the fallen can be saved.</summary>
internal static class Wounded
{
    /// <summary>The player's own troops for whom there is a bed, and of the player's defences the part that can be repaired.</summary>
    public static List<Unit> Of(Player player, ArmyResult army)
    {
        var (troops, defences) = (new List<Unit>(), new List<Unit>());
        foreach (Unit fallen in army.ListFallen().Where(unit => unit.Owner == player.UniqueId))
        {
            if (!fallen.IsDefenseUnit())
            {
                troops.Add(fallen);
                continue;
            }

            fallen.Quantity = GameMath.Floor(fallen.Quantity * player.GetStatValue($"static_tier{fallen.Tier}_unit_save_modifier"));
            if (fallen.Quantity > 0)
                defences.Add(fallen);
        }

        return [.. player.GetHome()?.FindBeds(troops) ?? [], .. defences];
    }

    /// <summary>The troops of a march surprised at its work that can be carried home, and find a bed there.</summary>
    public static List<Unit> AtWork(Player player, MarchIntent intent, ArmyResult army)
    {
        if (!SharedMarchValidationUtils.SendUnitsToHospital(intent) || player.GetHome() is not { } home)
            return [];
        return home.FindBeds(home.FindSaved(army.ListFallen().Where(unit => unit.Owner == player.UniqueId), intent));
    }

    /// <summary>How many of those who have fallen beside a player find a bed at their own homes.</summary>
    public static long CountAllies(Player player, IEnumerable<Player> fighters, ArmyResult army) =>
        fighters.Where(one => one != player).Sum(one => Of(one, army).GetTotalCount());

    /// <summary>Brings them to the hospital of a player who is visited, and whose troops have fought for somebody else.</summary>
    public static void Save(Journey journey, Player player, IReadOnlyCollection<Unit> saved)
    {
        if (saved.Count > 0)
            PlayerNews.Tell(journey.Store, player, WireWords.PlayerAddSavedUnits, PlayerNews.Describe(saved));
    }
}
