/*
 * Checks that one player's game shows what another player does, without any input on the map. The
 * second game is steered by text commands whose replies give its city, its player id and the field
 * it gathers from. The watching game moves its map to that city, waits for the march to appear and
 * compares its route and movement with those replies.
 */
namespace Solvane.Tests.EndToEnd;

/// <summary>Two players in their own games, one of them looking at the map.</summary>
public sealed class SharedMapTests : PlayedTests
{
    private static WorldMapController Map => WorldMapController.Get()!;

    public override async Task InitializeAsync()
    {
        game = await RunningGame.StartNewPlayerAsync();
        game.EnterCity();
        game.Do(new CityPlaceTask());
    }

    [Fact]
    public void Another_players_troops_are_seen_on_their_way_without_a_touch()
    {
        StartOther();
        (int x, int y) = Tile(other.Do("place"));
        long neighbour = long.Parse(other.Do("uid"));
        game.Until(() => game.IsShown("worldButton"));
        game.Click("worldButton");
        game.Until(() => WorldMapController.Get()?.IsActive == true);
        Map.SnapToTile(x, y);
        game.Until(() => Cities.Any(city => city.GetCity()!.Owner!.UniqueId == neighbour));

        (int X, int Y) field = Tile(other.Do("gather"));
        game.Until(() => Map.MarchController.GetMarch(neighbour, 1)?.HasWorldObject() == true);
        var march = (WorldMapMarch)Map.MarchController.GetMarch(neighbour, 1)!;
        Assert.Equal((x, y, field.X, field.Y),
            (march.March.StartX, march.March.StartY, march.March.DestinationX, march.March.DestinationY));
        Vector3 before = march.GetDropShip()!.Transform.Position;
        game.Run(1);
        // Uses the ship's own height, so that only the distance over the ground has to shrink.
        Vector3 goal = Map.GetPosition(field.X, field.Y, before.Y);
        Assert.True(Vector3.Distance(march.GetDropShip()!.Transform.Position, goal) < Vector3.Distance(before, goal));
    }

    /// <summary>
    /// Evaluated anew at each read, so a poll also finds cities that appear later.
    /// </summary>
    private static IEnumerable<CityCanvas> Cities =>
        Map.GetWorldMapObjectPools().SelectMany(pool => pool.ActiveObjects).OfType<CityCanvas>();

    /// <summary>
    /// Reads the first two numbers of a reply: "12 34" gives (12, 34).
    /// </summary>
    private static (int X, int Y) Tile(string told) => (int.Parse(told.Split(' ')[0]), int.Parse(told.Split(' ')[1]));
}
