/*
 * Plays the world map of a running game and checks that cities, marches, locations and ground
 * marks follow what the server tells. The constructor opens the map on the player's home. News
 * comes in two ways: Receive puts a whole grid into the realm cache, as an answer to a request
 * would, and Tell sends a single event through the listener; both then let the game run so that
 * the view catches up. The tests read the result from the active pooled objects, through Shown,
 * Cities and Marks, and from the cache itself.
 */
namespace Solvane.Game.Tests.WorldMap;

public sealed class WorldMapTests : IDisposable
{
    /// <summary>
    /// A multiple of the grid size, so the home stands in the first column of its grid and HomeX -
    /// 1 is already in the next grid. The ground tests count on this.
    /// </summary>
    private const int HomeX = 100;
    private const int HomeY = 120;

    private readonly TestGame game = NewCity.Open();

    /// <summary>
    /// The field initializer has opened the game by the time this runs, so the visit can use it.
    /// </summary>
    public WorldMapTests() => OpenMap.Visit(game, HomeX, HomeY);

    private static WorldMapController Map => WorldMapController.Get()!;

    /// <summary>
    /// A lazy query: each use walks the pools again, so it gives the present state and not that of
    /// an earlier read.
    /// </summary>
    private static IEnumerable<IWorldMapPoolable> Shown => Map.GetWorldMapObjectPools().SelectMany(pool => pool.ActiveObjects);

    /// <summary>
    /// Realm 1 is also the realm of the grids in Receive and of the events in Tell; the three must
    /// agree, or the news would go to another cache.
    /// </summary>
    private RealmCache Cache => game.Session.Realms!.GetRealmCache(1, autoRequestRealm: false);

    public void Dispose() => game.Dispose();

    [Fact]
    public void One_tap_leads_to_the_players_place_in_the_world_and_one_back()
    {
        Assert.Equal(HudState.WorldMap, HudStateManager.GetHudState());
        Assert.Equal(new RealmVectorStruct(HomeX, HomeY), Map.GetCameraTile());
        Assert.Equal((HomeX, HomeY), Assert.Single(Cities));

        game.Click("cityButton");
        game.Run(1);

        Assert.Equal(HudState.PlayerBase, HudStateManager.GetHudState());
        Assert.False(Map.IsActive);
        Assert.Empty(Shown);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void What_is_known_of_the_view_is_shown_and_the_rest_asked_for()
    {
        // Both players arrive in the data of the home's grid, though the second city lies 49 tiles
        // off. So what keeps it hidden is the view and not a lack of knowledge.
        Receive(ReadPlayer(7, HomeX + 3, HomeY), ReadPlayer(8, HomeX + 49, HomeY));

        Assert.Equal([(HomeX, HomeY), (HomeX + 3, HomeY)], Cities);
        game.Session.Wait(1);
        Assert.Contains(game.Server.Sent, line => line.StartsWith("/realm/", StringComparison.Ordinal));

        // From here the second city is 4 tiles away and the home 45, so the two change places: one
        // appears, the other goes.
        Map.SnapToTile(HomeX + 45, HomeY);
        game.Run(0.5f);
        Assert.Equal([(HomeX + 49, HomeY)], Cities);
    }

    /// <summary>The clock may be put forward to a time at which the march has arrived.</summary>
    [Fact]
    public void What_stands_where_a_followed_march_ends_is_shown_also_after_a_leap()
    {
        Receive(ReadPlayer(7, HomeX + 3, HomeY), ReadPlayer(8, HomeX + 49, HomeY));
        var camera = (CameraController)Map.GetCameraController();
        var march = new SceneObject("march");
        march.Transform.Position = Map.GetPosition(HomeX, HomeY, 0);
        // The camera now takes its place from the march object, which the test moves by hand.
        camera.SetFollowSelection(march);
        game.Run(0.5f);

        // The march covers 45 tiles within one step, so the view never passes over the ground
        // between.
        march.Transform.Position = Map.GetPosition(HomeX + 45, HomeY, 0);
        game.Step();
        camera.ClearFollowSelection();
        game.Run(0.5f);

        Assert.Equal([(HomeX + 49, HomeY)], Cities);
    }

    [Fact]
    public void Bridges_and_ruins_stand_where_the_terrain_says()
    {
        WorldMapTileObject?[] objects = WorldMapBuilder.GetTerrain()!.TileObjects!;
        // One object of each id is enough; entries without an object are skipped by OfType.
        foreach (WorldMapTileObject one in objects.OfType<WorldMapTileObject>().DistinctBy(one => one.id))
        {
            Map.SnapToTile(one.x, one.y);
            game.Run(0.5f);
            // The offset of a tile object shifts it along Z by 50 units for each 1, on top of the
            // tile's own position.
            Vector3 place = Map.GetPosition(one.x, one.y, WorldMapController.SceneryHeight) + new Vector3(0, 0, 50 * (float)one.offset);
            Assert.Contains(Map.Builder.Transform.Children,
                child => child.Position == place && child.Object.Get<SpriteRenderer>()?.Sprite?.Name == "world_" + one.id);
        }

        // Guards the loop above against having had nothing to check. Entries without an object
        // give a null id, which counts as one of the distinct values.
        Assert.Equal(3, objects.Select(one => one?.id).Distinct().Count());
    }

    [Fact]
    public void Only_the_huge_enemies_of_raids_stay_when_the_view_moves_on()
    {
        // The two enemies stand 2 and 4 tiles from the home, so that their X tells them apart once
        // one is gone.
        foreach ((string subtype, int step) in new[] { ("invader_3", 2), ("invader_alien_megaship_40", 4) })
        {
            Location enemy = Location.Create(subtype)!;
            (enemy.X, enemy.Y, enemy.MonsterHealth) = (HomeX + step, HomeY, 100);
            Map.UpdateLocation(enemy, Map.GetCameraTile(), spawn: true);
        }

        Assert.Equal(2, Shown.OfType<ActivityCanvas>().Count());
        Map.SnapToTile(HomeX + 200, HomeY);
        game.Run(0.5f);

        Assert.Equal(HomeX + 4, Assert.Single(Shown.OfType<ActivityCanvas>()).GetX());
    }

    /// <summary>The map is fetched anew every few minutes, and whenever ground around it changes hands.</summary>
    [Fact]
    public void Monsters_do_not_leap_when_they_are_told_of_again()
    {
        Vector3? last = null;
        for (int look = 0; look < 10; look++)
        {
            // A new object with the same unique id each time, as fresh data would bring it. The
            // view has to know the monster by its id and keep its place.
            Location monster = Location.Create("invader_3")!;
            (monster.UniqueId, monster.X, monster.Y) = (5, HomeX + 2, HomeY);
            monster.MonsterHealth = monster.GetMaxMonsterHealth();
            Map.UpdateLocation(monster, Map.GetCameraTile(), spawn: true);
            game.Step();
            // The local position of the sprite is what counts: the tile stays the same, and a leap
            // would show as a shift within the object.
            Vector3 place = Assert.Single(Shown.OfType<ActivityCanvas>()).Object.GetInChildren<SpriteRenderer>()!.Transform.LocalPosition;
            // In the first round there is no earlier place, so it is compared with itself and the
            // distance is 0.
            Assert.InRange(Vector3.Distance(place, last ?? place), 0, 0.5f);
            last = place;
        }
    }

    /// <summary>What it was cannot be told by then: it has neither health nor troops.</summary>
    [Theory]
    [InlineData("invader_3")]
    [InlineData("scavengers_sector_3")]
    public void Enemies_show_their_wounds_and_leave_the_map_when_they_are_beaten(string subtype)
    {
        Location enemy = Location.Create(subtype)!;
        (enemy.X, enemy.Y, enemy.MonsterHealth) = (HomeX + 2, HomeY, enemy.GetMaxMonsterHealth());
        Map.UpdateLocation(enemy, Map.GetCameraTile(), spawn: true);
        Assert.Single(Shown.OfType<ActivityCanvas>());
        // The image is kept for the whole test, so the update has to change this bar and not put
        // up another.
        Image health = game.Find("healthBar").Get<Image>()!;
        Assert.Equal(1, health.FillAmount);
        // One of the two enemies is measured by its health and the other by its troops. Halving
        // both lets one test body serve either.
        enemy.MonsterHealth /= 2;
        enemy.units.ForEach(one => one.Quantity /= 2);
        IShownLocations.Current!.ForceUpdateLocation(enemy);
        Assert.InRange(health.FillAmount, 0.5f, 0.6f);

        // Health and troops are emptied before the removal, so the map has to go by the object it
        // shows and not by the location it is handed.
        enemy.MonsterHealth = 0;
        enemy.units.Clear();
        Map.RemoveLocation(enemy);

        Assert.Empty(Shown.OfType<ActivityCanvas>());
        Assert.Empty(game.Errors);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_others_do_is_seen_without_a_touch(bool isAiming)
    {
        Receive(ReadPlayer(7, HomeX + 3, HomeY));
        // While the player aims, the map is in another state, and the same news must still come
        // through.
        if (isAiming)
            HudStateManager.Get()!.ShowNuclearWorld();

        Tell("new", ReadPlayer(8, HomeX, HomeY + 4));
        Assert.Equal([(HomeX, HomeY), (HomeX + 3, HomeY), (HomeX, HomeY + 4)], Cities);
        Tell("change", ReadPlayer(7, HomeX + 6, HomeY + 6));
        // From here on the list is sorted, because a city that was removed and shown again may
        // have another place in the pool.
        Assert.Equal([(HomeX, HomeY), (HomeX, HomeY + 4), (HomeX + 6, HomeY + 6)], Cities.Order());
        Tell("remove", ReadPlayer(8, HomeX, HomeY + 4));
        Assert.Equal([(HomeX, HomeY), (HomeX + 6, HomeY + 6)], Cities.Order());

        // After a stall of the link, both reach the player in the same moment.
        Tell("new", ReadPlayer(8, HomeX, HomeY + 4), seconds: 0.1f);
        // The short run before this leaves the arrival unfinished, so the removal meets a city
        // that is still appearing. It must not turn up afterwards.
        Tell("remove", ReadPlayer(8, HomeX, HomeY + 4));
        Assert.Equal([(HomeX, HomeY), (HomeX + 6, HomeY + 6)], Cities.Order());

        // The player's own city is the model's to move.
        Tell("remove", ReadPlayer(game.Player.UniqueId, HomeX, HomeY, cityUid: game.Home().GetUniqueId()));
        // Two remain: the player's home, in spite of the removal just told, and the neighbour at
        // its new place.
        Assert.Equal(2, Cities.Count());
        // So is an outpost, of which the server may still tell something when it has been taken down here.
        int lights = Map.Passing.Children.Count;
        // City 99 is not among the player's own. The run is short so that an arrival effect, if
        // one were started, would still be there to be counted.
        Tell("change", ReadPlayer(game.Player.UniqueId, HomeX + 2, HomeY + 5, cityUid: 99), seconds: 0.1f);
        Assert.Equal(lights, Map.Passing.Children.Count);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Marches_of_others_are_known_from_their_start_to_their_end()
    {
        Receive(ReadPlayer(7, HomeX + 3, HomeY));
        // Text given as more replaces the default, which holds the alliance, so it has to name the
        // alliance itself.
        Player marching = ReadPlayer(7, HomeX + 3, HomeY, more: $$"""
            "alliance": -1, "marches": [{ "id": 4, "stage": 1, "start_x": {{HomeX + 3}}, "start_y": {{HomeY}}, "destination_x": {{HomeX}}, "destination_y": {{HomeY}} }]
            """);
        // Fetched once and kept: the events must change this grid's data in place for the checks
        // below to hold.
        RealmGridData grid = Cache.GetGridDataFromTile(HomeX, HomeY)!;

        Tell("new", marching, march: 4);
        Assert.NotNull(grid.GetPlayerById(7)!.GetMarch(4));
        WorldMapSelection selection = WorldSelectionController.GetSelectionController()!.selection;
        // The march is selected so that its removal has something to clear; a selection left
        // behind would point to a march that is gone.
        selection.SelectMarch(Map.MarchController.GetMarch(7, 4)!.March, new RealmVector(HomeX, HomeY), null, force: false);
        Tell("remove", marching, march: 4);
        Assert.Null(grid.GetPlayerById(7)!.GetMarch(4));
        Assert.False(selection.HasMarchSelection());
        // Events about a march leave its owner's city where it is.
        Assert.Equal([(HomeX, HomeY), (HomeX + 3, HomeY)], Cities);
    }

    [Theory]
    [InlineData(MarchStage.Marching, "TeleportOutEnemy")]
    [InlineData(MarchStage.Interacting, "CityDestroyed")]
    public void A_city_that_falls_leaves_ruins_and_one_that_moves_does_not(MarchStage enemies, string left)
    {
        Receive(ReadPlayer(7, HomeX + 3, HomeY));
        // An attacker whose march is aimed at the neighbour's city. Its stage is what differs
        // between the cases: on the way there, or already fighting at the city.
        Player enemy = ReadPlayer(8, HomeX, HomeY + 4, more: $$"""
            "marches": [{ "id": 4, "intent": 3, "stage": {{(int)enemies}}, "start_x": {{HomeX}}, "start_y": {{HomeY + 4}},
              "destination_x": {{HomeX + 3}}, "destination_y": {{HomeY}}, "stage_complete_ts": {{game.Session.Now + 60}} }]
            """);
        Map.MarchController.SpawnMarch(enemy, enemy.marches[0]);

        // Both cases get the same news, a city with a new place. Whether it fell or moved has to
        // be told from the marches at its old tile.
        Tell("change", ReadPlayer(7, HomeX + 6, HomeY + 6));

        // The attacker's city is missing here because only its march was put on the map, not the
        // city.
        Assert.Equal([(HomeX, HomeY), (HomeX + 6, HomeY + 6)], Cities.Order());
        // The order counts: first what is left at the old tile, then the arrival at the new one.
        // The battle effect of a fighting march is left out, as it is no part of the question.
        Assert.Equal([left, "TeleportInEnemy"], Map.Passing.Children.Select(one => one.Object.Name).Where(one => one != "MarchBattle"));
    }

    [Theory]
    [InlineData(MarchStage.Marching, 2, true)]
    [InlineData(MarchStage.Marching, 60, false)]
    [InlineData(MarchStage.Returning, 2, false)]
    public void A_place_that_was_won_stays_until_its_winner_is_seen_arriving(MarchStage stage, int seconds, bool stays)
    {
        Location camp = Location.Create("invader_3")!;
        (camp.X, camp.Y, camp.MonsterHealth) = (HomeX + 2, HomeY, 100);
        Map.UpdateLocation(camp, Map.GetCameraTile(), spawn: true);
        // The march ends on the camp's tile and began 60 seconds ago. With 2 seconds left the camp
        // waits for it; with 60 left, or on the way home, it goes at once.
        Player winner = ReadPlayer(7, HomeX + 3, HomeY, more: $$"""
            "marches": [{ "id": 4, "stage": {{(int)stage}}, "start_x": {{HomeX + 3}}, "start_y": {{HomeY}}, "destination_x": {{HomeX + 2}}, "destination_y": {{HomeY}},
              "stage_start_ts": {{game.Session.Now - 60}}, "stage_complete_ts": {{game.Session.Now + seconds}} }]
            """);
        Map.MarchController.SpawnMarch(winner, winner.marches[0]);

        Map.RemoveLocation(camp);

        Assert.Equal(stays, Shown.OfType<ActivityCanvas>().Any());
        // Half a second past the arrival, when a camp that waited must be gone as well.
        game.Run(seconds + 0.5f);
        Assert.Empty(Shown.OfType<ActivityCanvas>());
    }

    [Fact]
    public void A_new_partners_city_takes_its_colour_at_once()
    {
        game.Player.allianceUID.SetUniqueId(1);
        game.Player.NetworkAlliance = (Alliance)game.Session.Read<AllianceMold>("""{ "uid": 1 }""");
        Receive(ReadPlayer(7, HomeX + 3, HomeY, more: "\"alliance\": 5, \"_alliance_tag\": \"SRD\""));
        Assert.Equal(ColorUtils.allianceTextEnemyColor, TagOf(HomeX + 3).Colour);

        // Nothing is told about the city itself. The pact is made in the player's alliance alone,
        // and the tag has to take its new colour from that.
        game.Player.NetworkAlliance.AddNapAlliance(5, "Salt Road", "SRD", 1, 0, 0);
        game.Run(0.5f);

        Assert.Equal(ColorUtils.allianceTextNAPColor, TagOf(HomeX + 3).Colour);

        // Looks the label up anew on each call, since the view may have replaced it. Single also
        // fails if the city shows the tag twice.
        Label TagOf(int x)
        {
            var labels = new List<Label>();
            Shown.OfType<CityCanvas>().Single(one => one.GetX() == x).Object.GetAll(labels);
            return labels.Single(one => one.Text == "[SRD]");
        }
    }

    [Fact]
    public void The_players_own_city_wears_a_title_as_soon_and_as_long_as_the_player_has_it()
    {
        List<Image> images = [];
        // Inactive objects are included, because the medal is there from the start but hidden.
        Shown.OfType<CityCanvas>().Single().Object.GetAll(images, inactive: true);
        SceneObject medal = images.Single(one => one.Object.Name == "titleMedalIcon").Object;
        Assert.False(medal.ActiveSelf);

        // The model is changed first and the event raised after it, so that whoever hears the
        // event finds the title in place. The revocation below keeps the same order.
        SharedTitleUtils.GrantTitleByAlliance(game.Player, "realm_leader", 5);
        SharedPlayerUtils.Raise(hub => hub.InvokeTitleEvent(new TitleEventArgs(TitleEventType.Granted)));
        game.Step(2);
        Assert.True(medal.ActiveSelf);

        game.Player.Title = null;
        SharedPlayerUtils.Raise(hub => hub.InvokeTitleEvent(new TitleEventArgs(TitleEventType.Revoked)));
        game.Step(2);
        Assert.False(medal.ActiveSelf);
    }

    /// <summary>It would keep others from the tile for as long as the map is shown.</summary>
    [Theory]
    [InlineData(true, 0)]
    [InlineData(false, 0)]
    [InlineData(false, 90)]
    public void A_march_leaves_the_map_though_its_part_of_the_realm_was_forgotten(bool isTold, int away)
    {
        (int startX, int endX) = (HomeX + 3 + away, HomeX - away);
        Receive(ReadPlayer(7, HomeX + 3, HomeY));
        Player gathering = ReadPlayer(7, HomeX + 3, HomeY, more: $$"""
            "alliance": -1, "marches": [{ "id": 4, "intent": 8, "stage": 2, "start_x": {{startX}}, "start_y": {{HomeY}}, "destination_x": {{endX}}, "destination_y": {{HomeY + 2}} }]
            """);
        Tell("new", gathering, march: 4);
        Assert.NotNull(Map.MarchController.GetMarchByDestination(endX, HomeY + 2, MarchStage.Interacting));

        if (isTold)
        {
            // The removal now finds no grid that knows the march, and still has to take it off the
            // map.
            Cache.Expire(clearCache: true);
            Tell("remove", gathering, march: 4);
        }
        else
        {
            // The grid is dated now instead of the 0 that the shorter overloads give, so it is no
            // older than the news of the march. The player in it has no marches, and that alone
            // must end the one shown.
            Receive(null, game.Session.Now, ReadPlayer(7, HomeX + 3, HomeY));
        }

        Assert.Empty(Map.MarchController.GetMarches());
        // The march cache is a second record beside the map's own, and both must forget the march.
        Assert.Null(Cache.GetMarchCache().GetMarchByDestination(endX, HomeY + 2, MarchStage.Interacting));
        Assert.Empty(game.Errors);
    }

    /// <summary>Else allies could be attacked where they gather, and enemies could not.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_march_changes_sides_with_its_owner(bool isTold)
    {
        // Gives the same march for either alliance, so that nothing but the owner's side changes
        // between two messages.
        string Gathering(int alliance) => $$"""
            "alliance": {{alliance}}, "marches": [{ "id": 4, "intent": 8, "stage": 2, "start_x": {{HomeX + 3}}, "start_y": {{HomeY}}, "destination_x": {{HomeX}}, "destination_y": {{HomeY + 2}} }]
            """;
        Receive(ReadPlayer(7, HomeX + 3, HomeY));
        Tell("new", ReadPlayer(7, HomeX + 3, HomeY, more: Gathering(-1)), march: 4);

        // The event brings the owner without any marches, while the grid brings owner and march
        // together. Both ways must reach the march that is already on the map.
        if (isTold)
            Tell("change", ReadPlayer(7, HomeX + 3, HomeY, more: "\"alliance\": 5"));
        else
            Receive(ReadPlayer(7, HomeX + 3, HomeY, more: Gathering(5)));

        AbstractWorldMapMarch shown = Assert.Single(Map.MarchController.GetMarches());
        RealmMarch known = Cache.GetMarchCache().GetMarchByDestination(HomeX, HomeY + 2, MarchStage.Interacting)!;
        // The owner is reached from three places: the view, the march it shows and the cached
        // record. Each could still hold the old player object, so all three are checked for
        // alliance 5.
        Assert.Equal([5L, 5, 5], new[] { shown.player, shown.March.owner!, known.player }.Select(one => one.GetAllianceUid()));
    }

    [Fact]
    public void The_ground_under_all_cities_of_a_player_follows_when_the_player_changes_sides()
    {
        Player member = ReadPlayer(7, HomeX + 10, HomeY, more: "\"alliance\": 5, \"home_realm\": 1");
        // The outpost is added to the player's cities beside the home, 4 tiles further on.
        member.AddCity((City)game.Session.Read<CityMold>($$"""{ "subtype": "outpost", "uid": 71, "x": {{HomeX + 14}}, "y": {{HomeY}} }"""));
        var owned = new TerritoryTile?[SharedRealmDefines.GridSize * SharedRealmDefines.GridSize];
        Array.Fill(owned, new TerritoryTile(5, friendly: false, supply: true));
        Receive(owned, member);

        // The event carries the home alone and an alliance of -1. The ground under the outpost has
        // to follow from what the cache knew of the player before.
        Tell("change", ReadPlayer(7, HomeX + 10, HomeY));

        Assert.Equal([0, 0], new[] { HomeX + 10, HomeX + 14 }.Select(x => Cache.GetTerritoryFromTile(x, HomeY)!.GetAllianceUid()));
        // Who owns the rest of the ground cannot be told from the event, so the grid counts as
        // expired and will be asked for again.
        Assert.True(Cache.GetGridDataFromTile(HomeX + 10, HomeY)!.IsExpired());
    }

    [Fact]
    public void A_city_that_hides_frees_the_ground_beside_it_until_its_shield_runs_out_and_its_own_supplies_a_new_alliance()
    {
        TerritoryTile?[] free = SmallWorld.FreeGround();
        Receive(free, ReadPlayer(7, HomeX + 10, HomeY));
        Assert.True(Cache.GetTerritoryFromTile(HomeX + 11, HomeY)!.IsLocked());

        // One message brings two changes, an alliance and a shield of 600 seconds: the shield
        // frees the ground beside the city, the alliance gives supply to the ground under it.
        Player hiding = ReadPlayer(7, HomeX + 10, HomeY, more: "\"alliance\": 5, \"home_realm\": 1");
        hiding.cities[0].ShieldExpireTime = game.Session.Now + 600;
        Tell("change", hiding);

        Assert.False(Cache.GetTerritoryFromTile(HomeX + 11, HomeY)!.IsLocked());
        Assert.True(Cache.GetTerritoryFromTile(HomeX + 10, HomeY) is { } own && own.HasSupply() && own.IsFriendlyTerritory(5));

        // One second past the end of the shield. No news arrives meanwhile, so the lock has to
        // come back by the clock alone, along with marks on all 8 tiles around the city.
        game.Wait(601);
        Assert.Equal((true, 8), (Cache.GetTerritoryFromTile(HomeX + 11, HomeY)!.IsLocked(), Marks));
    }

    /// <summary>A rally ends it at once, and gives it back if the server refuses.</summary>
    [Fact]
    public void The_ground_beside_the_players_city_follows_its_shield()
    {
        (City home, long end) = (game.Home(), game.Session.Now + 600);
        // The shield is up before the grid arrives, so the ground is worked out with it from the
        // start.
        home.ApplyShield(600);
        Receive(SmallWorld.FreeGround());
        Assert.False(IsLocked());

        home.CancelShield(isEarly: true);
        Assert.True(IsLocked());
        // The end noted at the start is given back, as it would be after a refusal, and the ground
        // must be free again.
        home.RestoreShield(end, next: 0);
        Assert.False(IsLocked());

        // Lets the game run for a moment before each look, because the ground follows the shield
        // with the next update and not within the call.
        bool IsLocked()
        {
            game.Run(0.1f);
            return Cache.GetTerritoryFromTile(HomeX + 1, HomeY)!.IsLocked();
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whose_the_ground_is_that_an_own_city_has_left_is_asked_again(bool isGivenUp)
    {
        // An unexpired grid has to be in the cache first, or the check at the end would show
        // nothing.
        Receive();
        if (isGivenUp)
            Tell("remove", ReadPlayer(game.Player.UniqueId, HomeX + 3, HomeY, cityUid: 99));
        else
            game.Player.Controller!.TeleportCity(game.Home(), HomeX + 3, HomeY);
        game.Run(0.1f);

        // Both ways of leaving must mark the grid as out of date, since the client cannot know who
        // holds the ground now.
        Assert.True(Cache.GetGridDataFromTile(HomeX, HomeY)!.IsExpired());
    }

    [Fact]
    public void What_left_while_its_grid_was_on_the_way_does_not_come_back()
    {
        Player leaving = ReadPlayer(7, HomeX + 3, HomeY);
        // The removal is told before this test has delivered any grid with the city in it. The
        // grid that follows still lists the city, as an answer does that was made up earlier.
        Tell("remove", leaving);

        Receive(leaving);

        Assert.Equal((HomeX, HomeY), Assert.Single(Cities));
    }

    [Fact]
    public void After_a_lost_link_all_is_asked_for_again_and_stays_until_it_comes()
    {
        Player neighbour = ReadPlayer(7, HomeX + 3, HomeY, more: $$"""
            "alliance": -1, "marches": [{ "id": 4, "stage": 2, "start_x": {{HomeX + 3}}, "start_y": {{HomeY}}, "destination_x": {{HomeX}}, "destination_y": {{HomeY + 2}} }]
            """);
        Receive(neighbour);
        Tell("new", neighbour, march: 4);

        // Reports the link as ready again without having cut it, which is all the map needs to
        // start over.
        Map.OnTcpStateChange(null, new TcpConnectionStateEventArgs(TcpConnectionState.Ready, TcpDisconnectReason.None));

        // What is known stays in the cache and on the map while the new request is made, so the
        // view does not go blank in between.
        Assert.NotNull(Cache.GetGridDataFromTile(HomeX, HomeY)!.GetCityAt(HomeX + 3, HomeY));
        Assert.Single(Map.MarchController.GetMarches());
        game.Run(0.5f);
        Assert.NotNull(game.Session.Realms!.GetRealmRequestQueue().GetRequest());
    }

    [Fact]
    public void Free_ground_around_an_alliances_city_is_marked_up_to_the_next_enemy()
    {
        Player allied = ReadPlayer(7, HomeX + 10, HomeY, more: "\"alliance\": 5, \"home_realm\": 1");
        Player enemy = ReadPlayer(8, HomeX + 12, HomeY);
        TerritoryTile?[] free = SmallWorld.FreeGround();

        // A city has 8 tiles around it. The enemy stands two columns further, so the 3 tiles at
        // HomeX + 11 touch both and are left out: 8 - 3 = 5.
        Receive(free, allied, enemy);

        // The column between both is beside the enemy too.
        Assert.Equal(5, Marks);
        // With the enemy gone the 3 tiles between are free again and the count returns to 8; the
        // enemy's return takes them away once more.
        Tell("remove", enemy);
        Assert.Equal(8, Marks);
        Tell("new", ReadPlayer(8, HomeX + 12, HomeY));
        Assert.Equal(5, Marks);
        Tell("remove", allied);
        Assert.Equal(0, Marks);

        Receive(SmallWorld.FreeGround(), ReadPlayer(7, HomeX + 10, HomeY, more: "\"alliance\": 5, \"home_realm\": 1"));
        Assert.Equal(8, Marks);
        // The owner has left the alliance.
        Receive(SmallWorld.FreeGround(), ReadPlayer(7, HomeX + 10, HomeY));
        Assert.Equal(0, Marks);
    }

    /// <summary>The city stands in the first column of its grid.</summary>
    [Fact]
    public void Free_ground_is_marked_as_well_where_the_map_comes_later()
    {
        TerritoryTile?[] free = SmallWorld.FreeGround();
        // The 3 tiles to the left of the city lie in a grid that has not come yet, so 5 of the 8
        // can be marked.
        Receive(free, ReadPlayer(7, HomeX, HomeY + 10, more: "\"alliance\": 5, \"home_realm\": 1"));
        Assert.Equal(5, Marks);
        // The neighbouring grid brings no players at all. Its 3 tiles must be marked because of a
        // city that the cache knows from the first grid.
        Receive(SharedRealmDefines.GetGrid(HomeX - 1, HomeY), free, requestTime: 0);
        Assert.Equal(8, Marks);
    }

    [Fact]
    public void Ground_between_allied_cities_stays_marked_when_one_of_them_leaves_and_until_the_view_moves_on()
    {
        const string Allied = "\"alliance\": 5, \"home_realm\": 1";
        Player leaving = ReadPlayer(7, HomeX + 10, HomeY, more: Allied);
        TerritoryTile?[] free = SmallWorld.FreeGround();

        // The cities stand two columns apart, so their surroundings cover 5 columns by 3 rows.
        // Less the two tiles of the cities themselves, 15 - 2 = 13 are marked, and the shared
        // column counts once.
        Receive(free, leaving, ReadPlayer(8, HomeX + 12, HomeY, more: Allied));
        Assert.Equal(13, Marks);
        // The shared column still touches the city that stays, so its marks remain, and the count
        // is that city's own 8.
        Tell("remove", leaving);
        Assert.Equal(8, Marks);

        Map.SnapToTile(HomeX + 200, HomeY);
        game.Run(0.5f);
        Assert.Equal(0, Marks);
    }

    /// <summary>
    /// Counts active objects only, since a mark that is no longer needed may stay among the
    /// children, switched off.
    /// </summary>
    private static int Marks => Map.Transform.Children.Count(one => one.Object.Name == "ContestedEnemy" && one.Object.ActiveSelf);

    /// <summary>
    /// The order is that of the pools. Tests in which cities come and go sort it before comparing.
    /// </summary>
    private static IEnumerable<(int X, int Y)> Cities => Shown.OfType<CityCanvas>().Select(city => (city.GetX(), city.GetY()));

    private void Receive(params Player[] players) => Receive(null, players);

    /// <summary>
    /// A request time of 0 makes the grid look asked for before anything else happened. Pass a real
    /// time where the age of the answer matters.
    /// </summary>
    private void Receive(TerritoryTile?[]? territory, params Player[] players) => Receive(territory, 0, players);

    private void Receive(TerritoryTile?[]? territory, long requestTime, params Player[] players) =>
        Receive(SharedRealmDefines.GetGrid(HomeX, HomeY), territory, requestTime, players);

    /// <summary>
    /// The players go into the given grid whatever tiles their cities have, so a test can make a
    /// distant city known. Without territory the grid says nothing of who owns the ground.
    /// </summary>
    private void Receive(RealmVectorStruct grid, TerritoryTile?[]? territory, long requestTime, params Player[] players)
    {
        var data = new RealmGridData(1, grid.x, grid.y, requestTime);
        data.SetPlayers([.. players]);
        data.SetTerritory(territory == null ? null : new TerritoryChunk(grid.x, grid.y, territory));
        Cache.UpdateGridData(data);
        // The cache is updated at once, but the view follows as the game runs.
        game.Run(0.2f);
    }

    /// <summary>
    /// An event is about a march if march is 0 or more, and otherwise about the player's first
    /// city; the id of the other is sent as -1. A removal carries no data, just the ids. The
    /// default of 2.5 seconds lets the effects of coming and going end, and a shorter run leaves
    /// them in progress.
    /// </summary>
    private void Tell(string type, Player player, long march = -1, float seconds = 2.5f)
    {
        City city = player.cities[0];
        // The grid is that of the owner's city, also for a march whose ends lie elsewhere.
        RealmVectorStruct grid = SharedRealmDefines.GetGrid(city.X, city.Y);
        new WorldMapEventListener(Map).OnRealmEvent(new NetworkRealmEvent
        {
            realmUid = 1,
            type = type,
            cityUid = march < 0 ? city.GetUniqueId() : -1,
            marchId = march,
            playerUid = player.UniqueId,
            data = type == "remove" ? null : player,
            dataResult = type == "remove" ? RealmLoadResult.None : march < 0 ? RealmLoadResult.City : RealmLoadResult.March,
            intersects = [new GridNodeMold { x = grid.x, y = grid.y }],
        });
        game.Run(seconds);
    }

    /// <summary>
    /// The city takes the player's own uid unless another is given, so events can name it without
    /// further setup. Text in more stands between two properties and needs no comma at either end.
    /// </summary>
    private Player ReadPlayer(
        long uid, int x, int y, long? cityUid = null, string more = "\"alliance\": -1") => (Player)game.Session.Read<PlayerMold>(
        $$"""{ "uid": {{uid}}, "name": "Mira", "realm": 1, {{more}}, "cities": [{ "subtype": "home", "uid": {{cityUid ?? uid}}, "x": {{x}}, "y": {{y}} }] }""");
}
