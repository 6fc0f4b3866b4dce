namespace Solvane.LocalServer.World;

/// <summary>Tells who of the fallen can be saved.</summary>
internal static class Wounded
{
    /// <summary>All of the player's own troops, and of the player's defences the part that can be repaired.</summary>
    public static List<Unit> Of(Player player, ArmyResult army)
    {
        var saved = new List<Unit>();
        foreach (Casualties one in army.Troops.Where(one => one.Fighters.Owner == player.UniqueId && one.Dead > 0))
        {
            if (Unit.Create(one.Fighters.Subtype, player.UniqueId, one.Dead) is not { } fallen)
                continue;
            if (fallen.IsDefenseUnit())
                fallen.Quantity = GameMath.Floor(fallen.Quantity * player.GetStatValue($"static_tier{fallen.Tier}_unit_save_modifier"));
            if (fallen.Quantity > 0)
                saved.Add(fallen);
        }

        return saved;
    }
}
