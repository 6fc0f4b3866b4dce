/*
 * Writes the cities and marches on the world map as lines of text and checks such lines against
 * the server's documents. Describe joins them into one string, which FindUntrue splits again and
 * groups by the owner's id at the start of each line. Both sides use DescribeCity and
 * DescribeMarch, so equal facts give equal lines and plain set differences find the faults. A
 * change to that wording must keep the id first and the separator out of the text.
 */
using Solvane.LocalServer;

namespace Solvane.Tests.EndToEnd;

/// <summary>What a game's world map shows of players and their marches, in lines that can be held against the server's.</summary>
internal static class MapSight
{
    private const char Separator = '|';

    /// <summary>Empty while another view is shown.</summary>
    public static string Describe()
    {
        if (WorldMapController.Get() is not { IsActive: true } map)
            return "";
        // The pools also hold other things, so just the active objects that are cities are taken.
        IEnumerable<City> cities = map.GetWorldMapObjectPools().SelectMany(pool => pool.ActiveObjects)
            .OfType<CityCanvas>().Select(one => one.GetCity()!);
        // Marches without an object in the world are left out, since the player cannot see them.
        return string.Join(Separator, cities.Select(one => DescribeCity(one.Owner!.UniqueId, one.X, one.Y, one.ShieldExpireTime)).Concat(
            map.MarchController.GetMarches().Where(one => one.HasWorldObject()).Select(one =>
                DescribeMarch(one.player.UniqueId, one.March.Id, (int)one.March.Stage, one.March.DestinationX, one.March.DestinationY))));
    }

    /// <summary>What a map shows and the server does not have, and the marches that it does not show beside their owner's city.</summary>
    public static IEnumerable<string> FindUntrue(GameServer server, string seen) =>
        seen.Split(Separator, StringSplitOptions.RemoveEmptyEntries).GroupBy(one => long.Parse(one.Split(' ')[0])).SelectMany(one =>
        {
            // The key is the owner's id parsed from the lines, so a player of whom nothing is
            // shown is not looked up at all.
            JsonData player = server.Change(store => store.Documents.Read(WireWords.Player, one.Key))!;
            string[] cities = [.. player["cities"]!.Items.Select(
                city => DescribeCity(one.Key, Read(city, "x"), Read(city, "y"), Read(city, "shield_until_ts")))];
            // Marches still being staged and those marked hidden are not expected on the map. If
            // one is shown all the same, it is reported as untrue.
            string[] marches = [.. (player["marches"]?.Items ?? []).Where(
                march => Read(march, "stage") != (long)MarchStage.Staging && march!["hidden"]?.ToJson() != "true")
                .Select(march => DescribeMarch(one.Key, Read(march, "id"), Read(march, "stage"),
                    Read(march, "destination_x"), Read(march, "destination_y")))];
            // Missing marches are reported when the line of the owner's first city was seen too.
            // Otherwise the owner may live beyond the part of the map shown, and silence about the
            // marches is no fault.
            return one.Except(cities).Except(marches).Select(line => "shows: " + line)
                .Concat(one.Contains(cities[0]) ? marches.Except(one).Select(line => "does not show: " + line) : []);
        });

    /// <summary>
    /// The shield is told as present or absent, not by its end, so an expired one reads the same as
    /// none.
    /// </summary>
    private static string DescribeCity(long owner, long x, long y, long shieldEnd) =>
        $"{owner} has a city at {x}, {y}{(shieldEnd > TimerManager.GetServerTimeSeconds() ? " with a shield" : "")}";

    private static string DescribeMarch(long owner, long id, long stage, long x, long y) =>
        $"{owner} leads march {id} to {x}, {y}, which is {(MarchStage)stage}";

    /// <summary>
    /// A missing entry or key reads as 0.
    /// </summary>
    private static long Read(JsonData? one, string key) => one?[key].GetLong(warn: false) ?? 0;
}
