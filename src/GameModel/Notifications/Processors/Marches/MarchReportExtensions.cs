namespace Solvane.GameModel.Notifications;

/// <summary>What the reports of marches have in common: how a march ends, and what it takes over from a report.</summary>
internal static class MarchReportExtensions
{
    /// <summary>Troops for the model to change; those of a report stay what it tells.</summary>
    public static List<Unit> Copies(this IEnumerable<Unit> told) => [.. told.Select(unit => unit.Clone()).OfType<Unit>()];

    /// <inheritdoc cref="Copies(IEnumerable{Unit})"/>
    public static List<Currency> Copies(this IEnumerable<Currency> told) => [.. told.Select(Currency.Create).OfType<Currency>()];

    /// <summary>
    /// The player's hero in captivity, made up from what the report tells if the model does not know where it is. Null
    /// when it is free: nobody has two.
    /// </summary>
    public static Hero? FindCaptive(this Player player, MarchHero? told) =>
        player.GetHeroCapturedByEnemy() ?? (player.GetHero() == null ? told?.CreateHero(warn: true) : null);

    /// <summary>The player's city that was attacked. A home may have moved since.</summary>
    public static City? GetAttackedCity(this Player player, CombatMarchNotification battle) =>
        player.GetCity(battle.destinationX, battle.destinationY) ?? (battle.citySubtype == City.HomeSubtype ? player.GetHome() : null);

    /// <summary>A march that the server has sent home from where the player's troops were.</summary>
    public static March CreateReturning(this Player player, MarchNotification report, MarchIntent intent, string? fromName, int fromIcon)
    {
        March march = March.Create(player, report.startX, report.startY, report.destinationX, report.destinationY, intent);
        march.AddUnits(report.units.Copies());
        march.Stage = MarchStage.Returning;
        // In the player's realm others live on those tiles.
        march.Hidden = report.destinationRealm != null;
        (march.DestinationName, march.DestinationPlayerIcon) = (fromName, fromIcon);
        return march;
    }

    /// <summary>The march carries home what the report tells, and nothing else.</summary>
    public static void Carry(this March march, IEnumerable<Currency> told)
    {
        march.currencies.Clear();
        march.currencies.AddRange(told.Copies());
    }

    /// <summary>The march has done what it came for, and turns home.</summary>
    public static void EndInteraction(this March march)
    {
        march.Interact();
        march.Return();
    }

    /// <summary>The march is over where it is: others have taken its troops and hero.</summary>
    public static void HandOver(this March march)
    {
        march.units.Clear();
        march.Hero = null;
        march.CompleteThere();
    }

    /// <summary>The march is over where it is. What it still has is at home at once.</summary>
    public static void CompleteThere(this March march, bool playSound = true) => march.Complete(playSound, skipOwnedCheck: false);

    /// <summary>Names what the rally that gathered in the room marches against.</summary>
    public static void SetRallyTarget(this March march, Structure room)
    {
        if (room.RallyPlace is { } place)
            march.DestinationSubtype = place;
        else
            (march.DestinationName, march.DestinationPlayerIcon) = (room.RallyTargetName, room.RallyTargetPlayerIcon);
    }
}
