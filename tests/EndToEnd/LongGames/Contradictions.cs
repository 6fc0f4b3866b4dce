/*
 * Looks for states that no player can be in, such as negative counts, work long past its end or a
 * hero in two places, and returns a line of text for each. Find first checks the client's current
 * player alone, then enters the server's world through the game and compares troop counts with
 * other players' documents. RestlessGame looks twice, a minute apart, and keeps the texts that
 * come both times, so a text has to stay the same while its cause lasts.
 */
using Solvane.LocalServer.World;

namespace Solvane.Tests.EndToEnd;

/// <summary>What cannot be true of a player, even if client and server agree on it.</summary>
internal static class Contradictions
{
    /// <summary>So many seconds something may be over before both sides have ended it.</summary>
    private const long Patience = 120;

    private static Player Player => Player.GetCurrentPlayer()!;

    public static string[] Find(LinklessGame game)
    {
        // At server time 1000 this is 880: an end at 879 is reported, one at 880 not yet.
        long due = TimerManager.GetServerTimeSeconds() - Patience;
        List<string> found = [.. FindCounts(), .. FindOverdue(due), .. FindDoubles()];
        Player player = Player;
        // Do has to finish this work before it returns, as found is copied right after.
        game.Do((store, world) => found.AddRange(CompareWithHosts(player, world.OpenMap(store))));
        return [.. found];
    }

    private static IEnumerable<string> FindCounts() =>
    [
        .. Player.CurrencySet.GetCurrencies().Where(one => one.Quantity < 0).Select(one => $"{one.Quantity} of {one.subtype}"),
        .. Player.Inventory.GetItems().Where(one => one.Quantity < 0).Select(one => $"{one.Quantity} of {one.subtype}"),
        .. ListTroops().Where(one => one.Quantity < 0).Select(one => $"{one.Quantity} of {one.subtype}"),
    ];

    private static IEnumerable<Unit> ListTroops() =>
    [
        .. Player.cities.SelectMany(one => one.units), .. Player.cities.SelectMany(one => one.structures).SelectMany(one => one.units),
        .. Player.marches.SelectMany(one => one.units), .. Player.stationedUnits.SelectMany(one => one.units),
    ];

    private static IEnumerable<string> FindOverdue(long due)
    {
        IEnumerable<IBoost> works = Player.cities.SelectMany(one => one.structures).Where(one => one.IsUpgrading()).Cast<IBoost>()
            .Concat(Player.research.Where(one => one.IsUpgrading()))
            .Concat(Player.cities.SelectMany(one => one.productionQueues).Where(one => !one.IsEmpty()));
        // A missing timer and a time of 0 both fail the test for > 0 and count as no end. The
        // texts name the end and not the delay, which would differ at the second look.
        return
        [
            .. works.Where(one => one.GetTimer()?.GetCompletionTime() is > 0 and var end && end < due)
                .Select(one => $"{one.Subtype} was to be ready at {one.GetTimer()!.GetCompletionTime()}"),
            .. Player.marches.Where(one => one.StageCompleteTime > 0 && one.StageCompleteTime < due)
                .Select(one => $"{one} was to be over at {one.StageCompleteTime}"),
            .. Player.cities.SelectMany(one => one.structures).Where(one => one.RallyStartTime > 0 && one.RallyStartTime < due)
                .Select(one => $"a rally was to leave at {one.RallyStartTime}"),
        ];
    }

    private static IEnumerable<string> FindDoubles()
    {
        foreach (var one in Player.marches.SelectMany(one => one.carriers).GroupBy(one => one.id).Where(one => one.Count() > 1))
            yield return $"dropship {one.Key} is on {one.Count()} marches";
        // Each entry is a place that holds a hero, and exactly one is right: a hero in a structure
        // and another on a march give two, and none at all is reported as well.
        string[] heroes =
        [
            .. Player.cities.SelectMany(one => one.structures).Where(one => !one.IsPrison() && one.heroes.Count > 0)
                .SelectMany(one => one.heroes.Select(_ => one.subtype)),
            .. Player.marches.Where(one => one.Hero != null).Select(one => $"{one.Intent}"),
            .. (Player.NetworkCapturedHeroes ?? []).SelectMany(one => one.heroes.Select(_ => $"the prison of {one.PlayerUid}")),
        ];
        if (heroes.Length != 1)
            yield return $"heroes: {string.Join(", ", heroes)}";
    }

    /// <summary>Troops that defend an ally, and allies' troops here, have to be known to both.</summary>
    private static List<string> CompareWithHosts(Player player, RealmMap map)
    {
        List<string> found = [];
        foreach (StationedUnits away in player.stationedUnits)
        {
            // Without such a player or city the other list is empty, and troops that the client
            // still counts there become a difference.
            City? city = map.ReadPlayer(away.PlayerUid)?.GetCity(away.X, away.Y);
            Compare($"with {away.PlayerUid}", away.units,
                city == null ? [] : Garrison.ListUnits(city).FindAll(one => one.Owner == player.UniqueId));
        }

        foreach (City city in player.cities)
        {
            foreach (var guests in Garrison.ListUnits(city).GroupBy(one => one.Owner))
            {
                // The owner's record has to name this player and this city's coordinates; if there
                // is none, the guests are compared with an empty list.
                Compare($"from {guests.Key}", [.. guests], map.ReadPlayer(guests.Key)?.stationedUnits
                    .Find(one => (one.PlayerUid, one.X, one.Y) == (player.UniqueId, city.X, city.Y))?.units ?? []);
            }
        }

        return found;

        void Compare(string where, List<Unit> known, List<Unit> others)
        {
            // Totals alone are compared, so 5 of one kind against 5 of another pass.
            if (known.GetTotalCount() != others.GetTotalCount())
                found.Add($"{known.GetTotalCount()} troops {where}, who knows of {others.GetTotalCount()}");
        }
    }
}
