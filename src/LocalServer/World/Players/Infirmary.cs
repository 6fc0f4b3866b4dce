namespace Solvane.LocalServer.World;

/// <summary>
/// Sends healed troops home, and heroes who have recovered. The client leaves this to the server, and hears by an event how many went into
/// the shelter.
/// </summary>
internal static class Infirmary
{
    /// <summary>When the player's fallen hero will have recovered.</summary>
    public static IEnumerable<long> FindEnds(Player player) =>
        player.GetHome()?.GetHospitalContainingHero()?.GetHero() is { } hero ? [hero.ReturnTime] : [];

    /// <summary>
    /// Releases those whose treatment has ended. An order that comes late may have begun and ended it in the same visit.
    /// </summary>
    /// <param name="player">Whose they are.</param>
    /// <param name="tell">Takes an event for the player's client: its type and its data.</param>
    public static void Release(Player player, TellClient tell)
    {
        ReviveHero(player, tell);
        if (player.GetHome()?.GetProductionQueue(ProductionQueue.HospitalSubtype) is not { } queue)
            return;
        Structure? shelter = player.GetHome()!.structures.Find(structure => structure.IsShelter());
        foreach (Unit unit in queue.ListHealed())
        {
            long before = shelter?.units.GetCount(unit.subtype) ?? 0;
            queue.Release(player, unit);
            queue.HandleProducedUnit(player, unit);
            player.AddPower(unit.GetCurrentPower(), contributeToChallenge: false, PowerChangeSource.Hospital);
            long sheltered = (shelter?.units.GetCount(unit.subtype) ?? 0) - before;
            var data = new JsonData { ["production_queue_subtype"] = queue.subtype, [WireWords.CityUid] = player.GetHome()!.GetUniqueId() };
            if (sheltered > 0)
                data["shelter_unit"] = Describe(unit, sheltered);
            if (sheltered < unit.Quantity)
                data["city_unit"] = Describe(unit, unit.Quantity - sheltered);
            tell(WireWords.PlayerProduction, data);
        }
    }

    private static void ReviveHero(Player player, TellClient tell)
    {
        if (player.GetHome()?.GetHospitalContainingHero()?.GetHero() is not { } hero || hero.IsAway())
            return;
        // A level is never lost, so only what has been learned since counts.
        long forgotten = GameMath.Floor(player.GetStatValue("hero_xp_loss_modifier") * (hero.Xp - hero.GetXpCurrent()));
        Report report = new Report().AddHero("", hero).Add(NotificationWords.XpLost, forgotten);
        Inbox.Tell(player, NotificationType.Misc, NotificationSource.HeroRevived, report, tell);
    }

    private static JsonData Describe(Unit unit, long quantity) =>
        new() { ["subtype"] = unit.subtype, ["owner"] = unit.Owner, [WireWords.Quantity] = quantity };
}
