/*
 * Checks that the open world map follows a neighbour who moves and sends scouts, and that it shows
 * its cities soon after the tap. InitializeAsync enters the world and waits for more than three
 * cities, so a neighbour is there to pick. Cities reads the pools afresh at each use and is empty
 * without a map, which is why game.Until can poll it at any time.
 */
namespace Solvane.Tests.EndToEnd;

/// <summary>The world map while others live on it.</summary>
public sealed class WorldMapTests : PlayedTests
{
    private static WorldMapController? Map => WorldMapController.Get();

    private static IEnumerable<CityCanvas> Cities =>
        Map?.GetWorldMapObjectPools().SelectMany(pool => pool.ActiveObjects).OfType<CityCanvas>() ?? [];

    public override async Task InitializeAsync()
    {
        game = await RunningGame.StartNewPlayerAsync();
        game.EnterCity();
        HudStateManager.Get()!.ShowWorld();
        game.Until(() => Cities.Count() > 3);
    }

    [Fact]
    public void A_neighbour_who_moves_and_marches_is_seen_doing_it()
    {
        City home = Player.GetCurrentHome()!;
        City neighbour = Cities.Select(one => one.GetCity()!).First(one => one != home);
        (long uid, int oldX, int oldY) = (neighbour.Owner!.UniqueId, neighbour.X, neighbour.Y);
        (int x, int y) = (home.X + 1, home.Y + 5);

        game.Visit(uid, player => (player.GetHome()!.X, player.GetHome()!.Y) = (x, y));
        game.Until(() => Cities.Any(one => (one.GetX(), one.GetY()) == (x, y)));
        // No frame runs in between, so the old tile must be empty as soon as the new one is taken.
        Assert.DoesNotContain(Cities, one => (one.GetX(), one.GetY()) == (oldX, oldY));

        game.Visit(uid, player =>
        {
            March scouts = March.Create(player.GetHome(), player, home.X, home.Y, MarchIntent.AttackScout);
            player.AddMarch(scouts);
        });
        // A march not yet known gives null, and the wait goes on until it also has an object in
        // the world.
        game.Until(() => Map!.MarchController.GetMarchByDestination(home.X, home.Y, MarchStage.Marching)?.HasWorldObject() == true);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void The_map_shows_its_places_half_a_second_after_the_tap()
    {
        // The way here has to end before the next one begins.
        game.Run(1);
        game.Click("cityButton");
        game.Run(1);
        game.Click("worldButton");
        float tapped = Engine.Clock.Time;

        // Short frames, so that the time measured is not rounded up by a long last one.
        game.Until(() => Cities.Count() > 3, frame: 0.001f);

        Assert.InRange(Engine.Clock.Time - tapped, 0, 0.5f);
    }
}
