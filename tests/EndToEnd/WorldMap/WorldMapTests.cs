/*
 * Watches the world map of a new player while neighbours, alliances and the player's own haste
 * change what it has to show. InitializeAsync opens the map and waits for the first cities; some
 * tests go on from there, while others restart the game to catch the map as it is being built.
 * Others act through game.Visit or directly on the server's store, the player acts through tasks
 * and the HUD. The outcome is then polled with game.Until, since it reaches the map only as frames
 * pass.
 */
using Solvane.LocalServer.Commands;
using Solvane.LocalServer.Protocol;

namespace Solvane.Tests.EndToEnd;

/// <summary>The world map while others live on it.</summary>
public sealed class WorldMapTests : PlayedTests
{
    private static WorldMapController? Map => WorldMapController.Get();

    /// <summary>
    /// Empty as long as there is no map, so a wait on it may begin before the world is built. The
    /// pools are walked anew at each use.
    /// </summary>
    private static IEnumerable<CityCanvas> Cities =>
        Map?.GetWorldMapObjectPools().SelectMany(pool => pool.ActiveObjects).OfType<CityCanvas>() ?? [];

    private static IEnumerable<TerritoryNodeCanvas> Headquarters =>
        Map?.GetWorldMapObjectPools().SelectMany(pool => pool.ActiveObjects).OfType<TerritoryNodeCanvas>() ?? [];

    public override async Task InitializeAsync()
    {
        game = await RunningGame.StartNewPlayerAsync();
        game.EnterCity();
        HudStateManager.Get()!.ShowWorld();
        // With at least four cities shown, no fewer than three are neighbours, so the tests can
        // pick one that is not the player's home.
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
        // Checked without running another frame: the city must have left its old tile by the time
        // it is seen on the new one.
        Assert.DoesNotContain(Cities, one => (one.GetX(), one.GetY()) == (oldX, oldY));

        game.Visit(uid, player =>
        {
            March scouts = March.Create(player.GetHome(), player, home.X, home.Y, MarchIntent.AttackScout);
            player.AddMarch(scouts);
        });
        // While no such march is known the left side is null, which is not true, so the wait
        // simply goes on. The march must also have an object in the world, not just an entry in
        // the data.
        game.Until(() => Map!.MarchController.GetMarchByDestination(home.X, home.Y, MarchStage.Marching)?.HasWorldObject() == true);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Whoever_leaves_the_map_while_it_loads_takes_no_spinner_along()
    {
        game.Restart();
        game.EnterCity();
        HudStateManager.Get()!.ShowWorld();
        // Waits for the HUD state alone and not for any places, so that the way back to the city
        // begins while the map is still loading.
        game.Until(() => HudStateManager.GetHudState() == HudState.WorldMap);
        game.Run(0.01f);
        HudStateManager.Get()!.ShowCity();
        game.Settle();
        game.Run(0.2f);
        Assert.False(game.IsShown("loadingSwirl"));
    }

    /// <summary>Until then the windows stay where they are, and their buttons with them.</summary>
    [Fact]
    public void While_the_world_is_built_the_last_place_is_the_one_that_counts()
    {
        game.Restart();
        game.EnterCity();
        List<string> ways = [];
        // Both jumps are asked for before the world stands, 0.02 seconds apart. Each would add its
        // word on arrival, so the first must be dropped altogether and not just come earlier.
        MapJump.To(Home.X + 40, Home.Y, () => ways.Add("first"));
        game.Run(0.02f);
        MapJump.To(Home.X, Home.Y, () => ways.Add("last"));
        game.Until(() => HudStateManager.GetHudState() == HudState.WorldMap);
        // One more second, in which a late arrival of the first jump would still show up in the
        // list.
        game.Run(1);
        Assert.Equal(["last"], ways);
    }

    [Theory]
    [InlineData(HudState.RegionView)]
    [InlineData(HudState.WorldMap)]
    public void While_the_world_is_built_the_last_way_out_is_the_one_that_counts(HudState last)
    {
        game.Restart();
        game.EnterCity();
        game.Until(() => Player.NetworkRealm != null);
        var visit = new ViewRegionAction(Player.NetworkRealm!.relocateAllowed[0].Realm);
        // Toggle leads to the world map and ShowRegion to the region view. For RegionView they run
        // in this order, for WorldMap in reverse, so the expected way is the last one each time.
        Action[] ways = [HudStateManager.Get()!.Toggle, () => visit.ShowRegion()];
        foreach (Action way in last == HudState.RegionView ? ways : ways.Reverse())
            way();
        game.Until(() => HudStateManager.GetHudState() != HudState.PlayerBase);
        // The first state after the base need not be the final one, so the other way gets a second
        // to come through.
        game.Run(1);
        Assert.Equal(last, HudStateManager.GetHudState());
    }

    [Fact]
    public void While_the_map_is_fetched_something_turns_and_the_view_comes_first()
    {
        game.Restart();
        game.EnterCity();
        City home = Player.GetCurrentHome()!;
        // Only the first grid that arrives is kept. The handler has to be in place before the
        // world is shown, or that grid could be missed.
        RealmGridData? first = null;
        ((RealmController)RealmController.Get()!).RealmGridUpdateEvent.Add((_, args) => first ??= args.gridData);

        HudStateManager.Get()!.ShowWorld();
        game.Until(() => game.IsShown("loadingSwirl"));
        // Whoever puts a choice aside meanwhile still sees all of it.
        WorldSelectionController.GetSelectionController()!.selection.SelectTile(new RealmVector(home.X, home.Y), null, force: false);
        game.Press(KeyCode.Escape);
        game.Until(() => !game.IsShown("loadingSwirl"));
        // The grid under the home city must have come before the others.
        Assert.Equal(SharedRealmDefines.GetGrid(home.X, home.Y), new RealmVectorStruct(first!.x, first.y));
        RealmCache known = RealmCache.Get(Map!.GetViewingRealm())!;
        // Once the spinner has gone, no visible grid may still lack its data.
        Assert.All(Map.GetVisibleGrids(), grid => Assert.NotNull(known.GetGridData(grid.x, grid.y)));
    }

    [Fact]
    public void A_new_alliance_holds_the_land_around_its_headquarters_until_its_last_member_leaves()
    {
        game.Prepare(player => player.CurrencySet.SetCurrency("currency1", 100_000, RewardSource.Unknown));
        game.Do(new AllianceCreateTask("SRD", "Salt Road", AllianceStatus.Closed, 2));
        // Kept now, because the player no longer belongs to this alliance when the land is checked
        // at the end.
        long alliance = Player.GetAllianceUid();
        HudStateManager.Get()!.ShowWorld();
        game.Until(() => Player.NetworkAlliance!.nodes.Count == 1, frame: 1);
        TerritoryNode node = Player.NetworkAlliance!.nodes[0];
        // One tile beside the headquarters, so the checks concern the land around it and not the
        // node's own tile.
        var beside = new WorldTarget(Player.GetRealmUid(), new RealmVector(node.X + 1, node.Y), March: null);

        game.Until(() => Headquarters.Any(one => (one.GetX(), one.GetY()) == (node.X, node.Y)));
        Assert.Equal(alliance, beside.Grid!.GetTerritoryAt(node.X + 1, node.Y)!.GetAllianceUid());
        game.AssertInStep();

        // The list of members has to be loaded before the player leaves.
        game.Until(() => SharedAllianceUtils.GetAllianceContainer(alliance)!.LookupMembers() != null);
        game.Do(new AllianceLeaveTask());
        // Also true when no headquarters are shown at all, which is fine here, as only this one
        // has to go.
        game.Until(() => Headquarters.All(one => (one.GetX(), one.GetY()) != (node.X, node.Y)));
        Assert.NotEqual(alliance, beside.Grid!.GetTerritoryAt(node.X + 1, node.Y)!.GetAllianceUid());
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Landmarks_bear_the_new_name_of_the_alliance_that_holds_them()
    {
        (int X, int Y) silo = (301, 327), capital = (233, 278);
        game.Prepare(player =>
        {
            player.CurrencySet.SetCurrency("currency1", 100_000, RewardSource.Unknown);
            player.Inventory.AddItem(SharedItemDefines.AllianceRenameItem, 1, ignoreMax: true);
        });
        game.Do(new AllianceCreateTask("SRD", "Salt Road", AllianceStatus.Open, 2));
        HudStateManager.Get()!.ShowWorld();
        game.Until(() => Map?.IsActive == true);
        Alliance alliance = Player.NetworkAlliance!;
        game.Visit(Player.UniqueId, (_, map) =>
        {
            // Both landmarks get as many points as they require, under the old name and tag. The
            // silo gets an expiry ten hours ahead and no lock, the capital the reverse. Change is
            // called last, when the place is complete.
            foreach ((int x, int y) in new[] { silo, capital })
            {
                Location place = map.LocationAt(Player.GetRealmUid(), x, y)!;
                place.allianceControl.Add(new AllianceControl("alliance_control", "alliance_control")
                {
                    Alliance = alliance.GetUniqueId(), Points = place.PointsRequired,
                    networkAllianceName = alliance.Name, networkAllianceTag = alliance.Tag,
                });
                long end = TimerManager.GetServerTimeSeconds() + 36_000;
                (place.ExpireTime, place.LockTime) = place.IsMissileSilo() ? (end, 0L) : (0L, end);
                map.Change(place);
            }
        });
        // The old name must be on the sign before the renaming, so that the capital shows a sign
        // being changed and not one drawn for the first time.
        ShowSign(capital, "statusText", "[SRD] Salt Road");

        game.Do(new UseAllianceRenameTask(alliance, SharedItemDefines.AllianceRenameItem, "Salt Way", "SWY"));

        ShowSign(capital, "statusText", "[SWY] Salt Way");
        ShowSign(silo, "siloStatus", "Secured by [SWY]");

        void ShowSign((int X, int Y) tile, string sign, string told)
        {
            Map!.SnapToTile(tile.X, tile.Y);
            // IsShown comes first, so the text is read only from a sign that is there. The wait is
            // the check itself: it ends only with the expected words.
            game.Until(() => game.IsShown(sign) && game.Text(sign) == told);
        }
    }

    [Fact]
    public void Headquarters_bear_the_new_tag_of_somebody_elses_alliance()
    {
        TerritoryNode node = game.Fetch(Player.GetRealmUid(), 298, 112).GetTerritoryNodes()![0];
        Map!.SnapToTile(node.X, node.Y);
        game.Until(() => game.IsShown("TerritoryNode/allianceText"));

        // The leader is found by rank among the allies' documents, and First throws if there is
        // none. He gets the item, and then the rename command is handled in his name without any
        // client. Its form is URL-encoded, so Far%20Shore stands for "Far Shore".
        game.Server.Change(store =>
        {
            long leader = store.Documents.FindAllies(node.alliance!.GetUniqueId())
                .First(one => one.Document["alliance_rank"]!["subtype"].GetString() == AllianceRank.GetLeaderRankSubtype()).Id;
            game.Server.World.Visit(store, leader,
                player => player.Inventory.AddItem(SharedItemDefines.AllianceRenameItem, 1, ignoreMax: true));
            var order = new FormParameters(
                $"item_subtype={SharedItemDefines.AllianceRenameItem}&alliance_name=Far%20Shore&alliance_tag=FAR");
            return new LocalServer.Commands.AllianceItem().Handle(new CommandCall(leader, order, store, game.Server.World));
        });

        // The sign puts the tag in brackets, so FAR is shown as [FAR].
        game.Until(() => game.Text("TerritoryNode/allianceText") == "[FAR]");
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
        double tapped = Engine.Clock.Time;

        // Steps of a millisecond keep the measurement fine: with longer frames the time would be
        // rounded up to the next frame and could exceed the limit by that alone.
        game.Until(() => Cities.Count() > 3, frame: 0.001f);

        Assert.InRange(Engine.Clock.Time - tapped, 0, 0.5f);
    }
}
