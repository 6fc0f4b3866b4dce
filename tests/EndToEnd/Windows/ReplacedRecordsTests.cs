/*
 * Changes records on the server after the client has seen them, and checks that windows and map go
 * by the new ones. InitializeAsync starts a game with the sample player for each test, as xUnit
 * makes a new instance every time. The tests follow one path: show something, change it through
 * game.Server.Change or a task, wait until the client has noticed, then look at what is shown.
 * Each ends by checking that the game has met no errors.
 */
using Solvane.LocalServer.World;

namespace Solvane.Tests.EndToEnd;

/// <summary>What the player has looked at once is different by now, and so are the windows and the map that speak of it.</summary>
public sealed class ReplacedRecordsTests : PlayedTests
{
    /// <summary>
    /// The cities now shown on the map, read afresh at each use because the pools change. Without a
    /// map there are none, so a wait can ask before it exists.
    /// </summary>
    private static IEnumerable<CityCanvas> Cities =>
        WorldMapController.Get()?.GetWorldMapObjectPools().SelectMany(pool => pool.ActiveObjects).OfType<CityCanvas>() ?? [];

    public override async Task InitializeAsync()
    {
        game = await RunningGame.StartSamplePlayerAsync();
        game.Run(0.5f);
    }

    [Fact]
    public void An_ally_is_reinforced_where_they_live_now()
    {
        long alliance = Player.GetAllianceUid();
        long ally = game.Server.Change(store => AllianceRegister.FindNeighbours(store, alliance).First());
        // The mold holds nothing but the id, so what the profile shows has to be looked up. This
        // first look puts the ally, with the old home, into the cache.
        PlayerProfileCompact.Open((Player)new PlayerMold { uid = ally });
        game.Until(() => Player.GetContainer(ally)!.HasPlayerCached());
        game.Run(0.5f);
        ActivityManager.Close(false);

        (int X, int Y) place = default;
        game.Server.Change(store => game.Server.World.Visit(store, ally, one =>
        {
            // The home moves to a free tile near the one 15 further along both axes. The same
            // assignment keeps that tile in place, for the comparison with the camera.
            City home = one.GetHome()!;
            (home.X, home.Y) = place = game.Server.World.OpenMap(store)
                .FindFree(one.GetRealmUid(), home.X + 15, home.Y + 15, room: 1)!.Value;
        }));
        PlayerProfileCompact.Open((Player)new PlayerMold { uid = ally });
        game.Settle();
        game.Run(0.5f);
        game.Click("buttonRows/PlayerProfileCompactButton[3]/button");
        game.Until(() => game.IsShown("MarchDropshipContentPanel"));
        // The march window opens over the map, and the camera must stand at the new home rather
        // than at the one from the first look.
        RealmVectorStruct tile = WorldMapController.Get()!.GetCameraTile();
        Assert.Equal(place, (tile.x, tile.y));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Who_looks_at_their_own_profile_and_leaves_is_one_person_without_an_alliance()
    {
        AllianceContainer alliance = SharedAllianceUtils.GetAllianceContainer(Player.GetAllianceUid())!;
        alliance.LookupMembers();
        game.Until(() => alliance.GetCachedPlayer(Player.UniqueId) != null);
        PlayerProfileExpanded profile = UIController.Window<PlayerProfileExpanded>()!;
        profile.Init(Player);
        ActivityManager.NewActivity(profile, false);
        game.Run(1);
        game.Settle();
        // The profile must not put another object for the same player into the cache. The map
        // below finds the own city by comparing it with Player.GetHome(), which a second copy
        // would upset.
        Assert.Same(Player, alliance.GetCachedPlayer(Player.UniqueId));
        ActivityManager.Close(false);

        HudStateManager.Get()!.ShowWorld();
        game.Until(() => FindOwn() != null);
        // The text is seen before leaving, so that its absence afterwards means something.
        Assert.True(game.IsShown("allianceText"));
        game.Do(new AllianceLeaveTask());
        game.Until(() => FindOwn() is { } own && PlateOf(own) == "");
        Assert.Empty(game.Errors);

        static CityCanvas? FindOwn() => Cities.FirstOrDefault(one => one.GetCity() == Player.GetHome());
        // Joins the visible texts that have a "[", as the alliance's tag does on the plate. An
        // empty result means that no tag is left.
        static string PlateOf(CityCanvas city)
        {
            var labels = new List<Label>();
            city.Object.GetAll(labels);
            return string.Concat(labels.Where(one => one.Object.ActiveInHierarchy && one.Text.Contains('[')).Select(one => one.Text));
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_report_of_a_camp_closes_with_a_word_when_the_camp_is_gone(bool isLinkLost)
    {
        HudStateManager.Get()!.ShowWorld();
        game.Until(() => WorldMapController.Get()?.IsActive == true);
        // The tiles around the home are fetched first, as the search below passes over those whose
        // Location is null.
        game.Fetch(Player.GetRealmUid(), Player.GetHome()!.X, Player.GetHome()!.Y);
        WorldTarget camp = TileArea.Box(Player.GetHome()!.X, Player.GetHome()!.Y, 31, 31)
            .Select(tile => new WorldTarget(Player.GetRealmUid(), new RealmVector(tile.x, tile.y), March: null))
            .First(target => target.Location?.IsUnitTile() == true && target.Location.units.Count > 0);
        WorldActions.Run(WorldActionType.ViewAlien, camp);
        game.Run(0.5f);
        Assert.True(game.IsShown("AlienReportPanel"));

        // The record is kept apart, because camp.Location turns null once the client knows that
        // the camp is gone.
        Location gone = camp.Location!;
        // The link is cut before the camp is removed, so in this case the news cannot simply come
        // over the link that was open with the report.
        if (isLinkLost)
            game.CutLink();
        game.Server.Change(store => game.Server.World.OpenMap(store).Remove(gone));
        game.Until(() => camp.Location == null);
        game.Run(0.5f);
        Assert.False(game.IsShown("AlienReportPanel"));
        Assert.True(game.IsShown("NotificationBox"));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Nobody_buys_a_vehicle_for_an_outpost_on_a_tile_that_is_taken_meanwhile()
    {
        HudStateManager.Get()!.ShowWorld();
        game.Until(() => WorldMapController.Get()?.IsActive == true);
        (long realm, City home) = (Player.GetRealmUid(), Player.GetHome()!);
        game.Fetch(realm, home.X, home.Y);
        (int x, int y) = game.Server.Change(store => game.Server.World.OpenMap(store).FindFree(realm, home.X, home.Y, room: 1)!.Value);
        Location camp = game.FindPlaces(place => place.IsUnitTile()).First();
        WorldActions.Run(WorldActionType.Build, new WorldTarget(realm, new RealmVector(x, y), March: null));
        game.Run(0.5f);
        Assert.True(game.IsShown("BuildOutpostPanel"));

        // The tile was free when the window opened; now a camp from elsewhere stands on it. The
        // window has to close by itself and leave a notice, as nothing here presses a button.
        game.Server.Change(store => game.Server.World.OpenMap(store).Move(camp, x, y));
        game.Until(() => !game.IsShown("BuildOutpostPanel"));
        Assert.True(game.IsShown("NotificationBox"));
        Assert.Empty(game.Errors);
    }
}
