using static Solvane.GameModel.Net.NotificationWords;

namespace Solvane.LocalServer.World;

/// <summary>The troops that defend an ally's city.</summary>
internal static class Garrison
{
    public static List<Unit> ListUnits(City city) =>
        [.. city.structures.Where(structure => structure.IsUnitStation()).SelectMany(structure => structure.units)];

    /// <summary>The players whose troops are in the city beside the owner's.</summary>
    public static IEnumerable<long> FindOwners(City city) => ListUnits(city).Select(unit => unit.Owner).Distinct();

    /// <summary>The same for the city at a march's destination.</summary>
    public static long[] FindOwners(Journey journey) => journey.Destination.FindOtherCity() is { } place
        ? journey.Visit(place.Owner, host => host.GetCity(place.X, place.Y) is { } city ? FindOwners(city).ToArray() : [])
        : [];

    /// <summary>Notes how many troops allies may leave in the city, and have left there.</summary>
    public static void Count(City city)
    {
        city._station_capacity = city.structures.Where(structure => structure.IsUnitStation())
            .Sum(structure => structure.GetUnitCapacity(city.Owner));
        city._station_unit_count = ListUnits(city).GetTotalCount();
    }

    /// <summary>Notes who is with the host, before time passes there.</summary>
    public static Guest Remember(RealmMap map, Guest troops) =>
        troops.Hero == 0 && map.ReadPlayer(troops.Host)?.GetCity(troops.X, troops.Y) is { } city
            ? troops with { Last = ListUnits(city).FindAll(unit => unit.Owner == troops.Owner) }
            : troops;

    /// <summary>Lets the troops march home. Perhaps one of the players knows of them no more, or neither.</summary>
    public static void SendHome(Happening happening, Guest troops)
    {
        (List<Unit> known, Report report) = happening.Visit(troops.Owner, player =>
        {
            StationedUnits? own = player.stationedUnits.Find(one => (one.PlayerUid, one.X, one.Y) == (troops.Host, troops.X, troops.Y));
            long origin = own?.CityOriginUid ?? troops.Origin;
            City home = player.cities.Find(city => city.GetUniqueId() == origin) ?? player.GetHome()!;
            // Whoever has moved to another realm gets them as fast as all others who were outside.
            bool isElsewhere = troops.Realm > 0 && troops.Realm != player.GetRealmUid();
            (int x, int y) = isElsewhere ? troops.Home : (home.X, home.Y);
            March way = March.Create(player, x, y, troops.X, troops.Y, MarchIntent.Assist);
            return (own?.units ?? [.. troops.Last], Report.From(player, way).AddRealmLeft(player, troops.Realm));
        });
        Report? told = null;
        // Nobody loses troops because their host's record fails.
        if (!happening.Store.TryAlone(() => told = Dismiss(happening, troops, known, report))
            && known.Count > 0 && happening.Map.ReadPlayer(troops.Host) is { } host)
            told = report.AddUnits(UnitPrefix, known).AddTarget(host);
        if (told != null)
            happening.Visit(troops.Owner, player => happening.Tell(player, NotificationSource.StationReturning, told));
    }

    /// <summary>
    /// Lets the troops leave their host. They may be gone already, as the city has moved or fallen, or its player has left the alliance.
    /// Still the player should know.
    /// </summary>
    /// <returns>What their owner is told; null when nobody comes home.</returns>
    private static Report? Dismiss(
        Happening happening, Guest troops, List<Unit> known, Report way) => happening.Visit(troops.Host, player =>
    {
        City? city = player.GetCity(troops.X, troops.Y);
        List<Unit> here = city == null ? [] : ListUnits(city).FindAll(unit => unit.Owner == troops.Owner);
        List<Unit> leaving = here.Count > 0 ? here : known;
        if (leaving.Count == 0)
            return null;
        Report report = way.Copy().AddUnits(UnitPrefix, leaving).AddTarget(player);
        happening.Tell(player, NotificationSource.AssistDeparted, report);
        return report;
    });

    /// <summary>
    /// Takes those out of the player's cities whose owners have called them home while nobody could tell the player: they are there by now.
    /// </summary>
    public static void ForgetReturned(StoreChange store, Player player)
    {
        foreach (long owner in player.cities.SelectMany(FindOwners).Distinct().Where(one => !store.People.IsSetAside(one)).ToArray())
        {
            JsonData? stationed = store.Documents.Read(WireWords.Player, owner)?["stationed_units"];
            if (stationed?.Items.Any(one => one.Get(WireWords.Player).GetLong(warn: false) == player.UniqueId) == true)
                continue;
            foreach (Structure station in player.cities.SelectMany(city => city.structures).Where(one => one.IsUnitStation()))
                station.units.RemoveAll(unit => unit.Owner == owner);
        }
    }

    /// <summary>Tells allies how their troops have fared in the city's defence.</summary>
    public static void TellGuests(Journey journey, Player host, Place city, ArmyResult army)
    {
        foreach (IGrouping<long, Casualties> troops in army.Troops.GroupBy(one => one.Fighters.Owner))
        {
            if (troops.Key == host.UniqueId)
                continue;
            Report report = Report.By(host).Add(X, city.X).Add(Y, city.Y);
            foreach (Casualties one in troops.Where(one => one.Dead > 0))
                report.Add(DeadStationedUnitPrefix + one.Fighters.Subtype, one.Dead);
            journey.Visit(troops.Key, player =>
            {
                List<Unit> saved = Wounded.Of(player, army);
                report.AddSaved(SavedStationedUnitPrefix, player, saved);
                journey.Tell(player, NotificationType.Misc, NotificationSource.StationedUnitsDead, report);
                Wounded.Save(journey, player, saved);
            });
        }
    }

    /// <summary>
    /// As in a rally, those who have defended an ally's city have a part of what the killed count in events, and
    /// count all of them in their profile.
    /// </summary>
    public static void Credit(Journey journey, Player host, BattleResult battle)
    {
        long[] allies = [.. battle.Defender.Troops.Select(one => one.Fighters.Owner).Where(owner => owner != host.UniqueId).Distinct()];
        List<Unit> killed = [.. battle.Attacker.ListFallen()];
        long share = killed.GetCurrentPower() / (allies.Length + 1);
        foreach (long ally in killed.Count > 0 ? allies : [])
        {
            journey.Visit(ally, player =>
            {
                ChallengeBoard.Score(journey.Store, player, player.GetKillPoint(), share);
                PlayerNews.Tell(journey.Store, player, WireWords.PlayerKilledUnits, PlayerNews.Describe(killed));
            });
        }
    }
}
