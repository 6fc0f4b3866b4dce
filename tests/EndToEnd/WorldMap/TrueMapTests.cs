/*
 * Keeps the world map open while the server's world changes behind it, and checks that the map
 * follows. InitializeAsync leaves the map open and at rest, and Open and Rest are the steps that
 * bring it there. Shown walks the active objects of the map's pools, and Read turns these, the
 * marks and the ground into lines of text that can be compared. Changes go in through game.Visit,
 * through a task of the player or as made-up news for the map, and the checks come after the game
 * has run long enough to take them in.
 */
using Solvane.LocalServer.World;

namespace Solvane.Tests.EndToEnd;

/// <summary>The world map shows what is true now, whatever has happened while it was open.</summary>
public sealed class TrueMapTests : PlayedTests
{
    private static WorldMapController Map => WorldMapController.Get()!;

    /// <summary>
    /// A lazy query: each enumeration walks the pools afresh, which lets game.Until poll it. What
    /// has to outlast a change must be copied first.
    /// </summary>
    private static IEnumerable<IWorldMapPoolable> Shown => Map.GetWorldMapObjectPools().SelectMany(pool => pool.ActiveObjects);

    public override async Task InitializeAsync()
    {
        game = await RunningGame.StartSamplePlayerAsync();
        game.EnterCity();
        Open();
    }

    /// <summary>Places, marks and ground are compared with the same map as it is when opened anew.</summary>
    [Fact]
    public void The_map_shows_the_same_as_if_it_were_opened_now()
    {
        (long realm, int x, int y, long now) = (Player.GetRealmUid(), Home.X, Home.Y, TimerManager.GetServerTimeSeconds());
        (long alliance, long otherRealm) = (Player.GetAllianceUid(), Player.NetworkRealm!.relocateAllowed[0].Realm);
        // Nearest first by steps along both axes: a city 3 to the right and 2 down counts 5. The
        // array is filled before the visits below move anyone, and five neighbours must be in
        // view, as indexes 0 to 4 are used.
        long[] neighbours = [.. Shown.OfType<CityCanvas>().Select(one => one.GetCity()!).Where(one => one != Home)
            .OrderBy(one => Math.Abs(one.X - x) + Math.Abs(one.Y - y)).Select(one => one.Owner!.UniqueId)];
        Location[] places = [.. game.FindPlaces(place => place.HasUnits() || place.IsResourceTile())];

        // Five neighbours get one kind of change each, so a failing line points to its cause: a
        // move, a nearer move, a shield, an alliance and a departure to another realm.
        game.Visit(neighbours[0], (one, map) => (one.GetHome()!.X, one.GetHome()!.Y) = map.FindFree(realm, x + 9, y + 3, room: 1)!.Value);
        game.Visit(neighbours[1], (one, map) => (one.GetHome()!.X, one.GetHome()!.Y) = map.FindFree(realm, x + 2, y)!.Value);
        // Turned to the opposite of what it is, so something changes whichever state the sample
        // holds: a shield drops to 0, and a missing one lasts 90,000 seconds, or 25 hours, from
        // now.
        game.Visit(neighbours[2], one => one.GetHome()!.ShieldExpireTime = one.GetHome()!.HasShield() ? 0 : now + 90_000);
        game.Visit(neighbours[3], one => one.allianceUID.SetUniqueId(one.HasAlliance() ? -1 : alliance));
        game.Visit(neighbours[4], one => one.realmUID.SetUniqueId(otherRealm));
        game.Visit(Player.UniqueId, (_, map) =>
        {
            // The place is looked up by its tile in the map that the visit hands over. One place
            // goes and another of a known subtype comes, so at least two places must have been
            // found.
            map.Remove(map.LocationAt(realm, places[0].X, places[0].Y)!);
            map.SpawnNear(places[1].subtype, realm, x - 3, y + 4, promised: (x, y));
        });
        game.Run(new UseShieldItemTaskSLV("shield_8h", Home, ActionLocation.Inventory));
        Rest();

        // An array, not a query: these lines must stay as they were when the map is closed and
        // opened again.
        string[] before = Read();
        HudStateManager.Get()!.ShowCity();
        game.Run(1);
        Open();
        string[] anew = Read();
        // No line can be in both differences, so they are equal only when both are empty. Order
        // and repeated lines don't count, and a failure prints what only one of the two maps
        // shows.
        Assert.Equal(anew.Except(before), before.Except(anew));
    }

    /// <summary>The server's answer tells of the place, and reaches the player after the news that it is gone.</summary>
    [Fact]
    public void What_leaves_while_its_grid_is_fetched_does_not_come_back()
    {
        long realm = Player.GetRealmUid();
        Location place = game.FindPlaces(one => one.IsResourceTile()).First();
        // The place has to be in view at first, or its absence at the end would prove nothing.
        Assert.Contains(Shown, IsThere);
        // The answer is held back for two seconds and the game runs for one, so the grid is still
        // under way when the place is removed.
        game.Server.Switches.ReplyDelay = TimeSpan.FromSeconds(2);
        RealmCache.Get(realm)!.Expire(clearCache: false);
        Map.TriggerWorldUpdate();
        game.Run(1);

        game.Visit(Player.UniqueId, (_, map) => map.Remove(map.LocationAt(realm, place.X, place.Y)!));
        game.Until(() => !Shown.Any(IsThere));
        // The late answer must have been taken in before the last check. Without this wait the
        // check would pass merely because the answer had not come yet.
        game.Until(() => RealmController.Get()!.GetRealmRequestQueue().GetRequest() == null);
        game.Run(1);

        Assert.DoesNotContain(Shown, IsThere);

        bool IsThere(IWorldMapPoolable one) => (one.GetX(), one.GetY()) == (place.X, place.Y);
    }

    /// <summary>With thousands of players some tile always changes hands. Over a slow link the next news come before the answer.</summary>
    [Fact]
    public void What_comes_into_view_is_shown_though_the_ground_beside_it_never_rests()
    {
        RealmVectorStruct grid = SharedRealmDefines.GetGrid(Home.X, Home.Y);
        RealmCache cache = RealmCache.Get(Player.GetRealmUid())!;
        cache.Expire(clearCache: true);
        int size = SharedRealmDefines.GridSize;
        // The middle tile of the home grid: with a size of 20 and grid.x of 3 this would be 70.
        // Seen from there no other grid is in view, which the assertion below makes sure of, so
        // the drags reach ground that is not fetched yet.
        Map.SnapToTile((grid.x * size) + (size / 2), (grid.y * size) + (size / 2));
        Rest();
        Assert.DoesNotContain(Map.GetVisibleGrids(), one => one != grid);
        game.Server.Switches.ReplyDelay = TimeSpan.FromSeconds(0.5);
        var news = new WorldMapEventListener(Map);

        for (int i = 0; i < 4; i++)
        {
            Tell();
            game.Drag(new Vector2(960, 540), new Vector2(260, 40), Tell);
            // The condition itself sends news, so at steps of 0.01 seconds the map hears some
            // fifty times about the home grid before an answer delayed by half a second arrives.
            // The wait ends only when the visible grids all have data.
            game.Until(
                () =>
                {
                    Tell();
                    return Map.GetVisibleGrids().All(one => cache.GetGridData(one.x, one.y) != null);
                },
                frame: 0.01f);
        }

        void Tell() => news.OnRealmEvent(new NetworkRealmEvent
        {
            realmUid = Player.GetRealmUid(), type = "territory", intersects = [new GridNodeMold { x = grid.x, y = grid.y }],
        });
    }

    /// <summary>It comes in a light that takes a moment, and its owner may do the next thing in the meantime.</summary>
    [Fact]
    public void A_city_that_changes_while_it_arrives_is_shown_as_it_is_now()
    {
        City neighbour = Shown.OfType<CityCanvas>().Select(one => one.GetCity()!).First(one => one != Home);
        long owner = neighbour.Owner!.UniqueId;
        // No time passes between the two visits. The first clears the shield and moves the city,
        // so a shield seen at the end can only come from the second.
        game.Visit(owner, (one, map) =>
        {
            one.GetHome()!.ShieldExpireTime = 0;
            (one.GetHome()!.X, one.GetHome()!.Y) = map.FindFree(one.GetRealmUid(), Home.X + 2, Home.Y)!.Value;
        });
        game.Visit(owner, one => one.GetHome()!.ShieldExpireTime = TimerManager.GetServerTimeSeconds() + 90_000);
        Rest();

        // Single also fails when the owner's city is still shown at its old place beside the new
        // one.
        City shown = Shown.OfType<CityCanvas>().Select(one => one.GetCity()!).Single(one => one.Owner!.UniqueId == owner);
        Assert.NotEqual((neighbour.X, neighbour.Y), (shown.X, shown.Y));
        Assert.True(shown.HasShield());
    }

    /// <summary>
    /// The controller may be null until the world is built, hence the careful condition. Map
    /// assumes that it exists and may be used only after this.
    /// </summary>
    private void Open()
    {
        HudStateManager.Get()!.ShowWorld();
        game.Until(() => WorldMapController.Get()?.IsActive == true);
        Rest();
    }

    /// <summary>Until what comes and goes has done so.</summary>
    private void Rest()
    {
        // Seven seconds of running in all, with Settle in between. Read takes down colours too, so
        // a fade that is only half done would look like a difference.
        game.Run(3);
        game.Settle();
        game.Run(4);
    }

    private static string[] Read()
    {
        // GetAll fills the list it is given. The exact type test below leaves out subclasses of
        // SimplePoolableObject, and a tile without known ground gives an empty line. Ground that
        // nobody holds never counts as cut off.
        List<SimplePoolableObject> marks = [];
        Map.Object.GetAll(marks);
        return
        [
            .. Shown.Select(one => $"{one.GetX()},{one.GetY()} {string.Join(' ', Describe(one.GetSceneObject()))}"),
            .. marks.Where(one => one.GetType() == typeof(SimplePoolableObject)).Select(one => $"{one.GetX()},{one.GetY()} {one.Object}"),
            .. TileArea.Around(Home.X, Home.Y, 15).Select(tile => RealmCache.Get(
                Map.GetViewingRealm())!.GetTerritoryFromTile(tile.x, tile.y) is { } ground
                ? $"{tile.x},{tile.y} of {ground.GetAllianceUid()}, locked: {ground.IsLocked()}, cut off: {ground.HasAlliance() && !ground.HasSupply()}"
                : ""),
        ];
    }

    /// <summary>Its texts and pictures with their colours.</summary>
    private static IEnumerable<string> Describe(SceneObject place)
    {
        // A picture without a sprite still adds its colour, with an empty name before it.
        List<Label> texts = [];
        place.GetAll(texts);
        List<SpriteRenderer> pictures = [];
        place.GetAll(pictures);
        return texts.Select(one => $"{one.Text} {one.Colour}").Concat(pictures.Select(one => $"{one.Sprite?.Name} {one.Colour}"));
    }
}
