/*
 * Changes the map from inside the server and checks what becomes of it: which events a watching
 * client gets, what stands where, and what returns once the clock has been advanced. Tests of
 * events log in a client, let it watch the home realm and take its packets in order with
 * ReadEventAsync. Tests of older worlds alter the store, start the server again through
 * RestartAsync or UpgradeAsync, and count again. An OnMap with an empty body is no idle call: it
 * is the visit in which the server catches up with the clock or with a new start.
 */
namespace Solvane.LocalServer.Tests;

/// <summary>What stands on the map, and who hears of it.</summary>
public sealed class RealmMapTests : ServedWorld
{
    [Fact]
    public async Task Whoever_watches_a_realm_sees_what_comes_changes_moves_and_goes()
    {
        using LinkPeer watcher = await TestServer.LoginAsync(Server.Address, "mira");
        watcher.Send($"watch {Realms.Home} 9");
        // The test waits for no reply to watch itself. Awaiting the call sent behind it makes sure
        // that the watch has arrived before the map changes.
        await watcher.CallAsync(1, "/player/load");
        Location monster = null!;
        (int X, int Y) next = default;
        OnMap((map, _) =>
        {
            (int x, int y) = map.FindFree(Realms.Home, 20, 20)!.Value;
            monster = Location.Create("invader_3")!;
            (monster.Realm, monster.X, monster.Y) = (Realms.Home, x, y);
            map.Add(monster);
            monster.MonsterHealth -= 100;
            map.Change(monster);
            next = map.FindFree(Realms.Home, 75, 20)!.Value;
            map.Move(monster, next.X, next.Y);
            Assert.Equal(monster.MonsterHealth, map.LocationAt(Realms.Home, next.X, next.Y)!.MonsterHealth);
            Assert.False(map.IsFree(Realms.Home, next.X, next.Y));
            map.Remove(monster);
            Assert.True(map.IsFree(Realms.Home, next.X, next.Y));
        });

        // One event is read for each of the four steps above: Add, Change, Move and Remove. A move
        // has no type of its own and is told as a change.
        NetworkRealmEvent[] seen = [await ReadAsync(), await ReadAsync(), await ReadAsync(), await ReadAsync()];
        Assert.Equal(["new", "change", "change", "remove"], seen.Select(one => one.type));
        Assert.All(seen, one => Assert.Equal((Realms.Home, monster.UniqueId), (one.realmUid, one.locationUid)));
        // The first event still has the 100 points of health that were taken off before the
        // second, so each event keeps the state of its own step although all were made in one
        // visit.
        Assert.Equal([monster.MonsterHealth + 100, monster.MonsterHealth], seen.Take(2).Select(one => one.GetLocation()!.MonsterHealth));
        // A move names the grid that is left as well as the one that is entered, so that watchers
        // of either hear of it: tiles near x = 20 lie in grid 0, those near x = 75 in grid 1.
        Assert.Equal([(0, 0), (1, 0)], seen[2].intersects!.Select(grid => (grid.x, grid.y)));
        Assert.Single(seen[3].intersects!);

        Task<NetworkRealmEvent> ReadAsync() => ReadEventAsync(watcher);
    }

    [Fact]
    public async Task Whoever_watches_hears_of_all_grids_that_the_ground_of_a_new_node_reaches()
    {
        using LinkPeer watcher = await TestServer.LoginAsync(Server.Address, "mira");
        watcher.Send($"watch {Realms.Home} 9");
        await watcher.CallAsync(1, "/player/load");
        Server.Change(store =>
        {
            // Column 50 is the first of grid 1, so the node's ground reaches over the border into
            // grid 0. Row 75 is far enough from the borders of its grid for no other row to be
            // touched.
            var node = new Place(900_000, Realms.Home, 50, 75, Owner: -77);
            // Whatever the seed has put on this tile must go first, as the node is to stand there.
            if (store.Places.At(node.Realm, node.X, node.Y) is { } there)
                store.Places.Delete(there.Uid);
            Server.World.OpenMap(store).PutNode(node);
        });

        NetworkRealmEvent seen = await ReadEventAsync(watcher);
        // Sorted, so that the order in which the server lists the grids does not matter.
        Assert.Equal(("territory", "(0, 1) (1, 1)"),
            (seen.type, string.Join(' ', seen.intersects!.Select(grid => (grid.x, grid.y)).Order())));
    }

    [Fact]
    public void Nobody_is_sent_to_the_ground_from_which_the_capital_is_won() => OnMap((map, _) =>
    {
        Location capital = map.FindSecurables(Realms.Home).Single(one => one.IsCapitalLandmark());
        (int x, int y) = map.FindFree(Realms.Home, capital.X, capital.Y, room: 1)!.Value;
        // The distance is the larger of the two differences, which makes the forbidden ground a
        // square: a tile 3 columns and 7 rows away is at distance 7. The search starts at the
        // capital itself, where a wrong answer would be the nearest one.
        Assert.True(Math.Max(Math.Abs(x - capital.X), Math.Abs(y - capital.Y)) > SharedLandmarkUtils.CapitalReach);
    });

    [Fact]
    public async Task Others_see_a_city_come_move_grow_and_leave()
    {
        using LinkPeer watcher = await TestServer.LoginAsync(Server.Address, "mira");
        using LinkPeer other = await TestServer.LoginAsync(Server.Address, "tom");
        watcher.Send($"watch {Realms.Home} 9");
        await watcher.CallAsync(1, "/player/load");
        await other.CallAsync(1, $"/city/place?city_uid={Server.GetPlayer(2)["cities"]![0]!["uid"]}");
        // Somebody whom the newcomer can beat comes first: a camp, and an invader.
        NetworkRealmEvent seen = await ReadEventAsync(watcher);
        Assert.Equal(("new", RealmLoadResult.Location), (seen.type, seen.dataResult));
        seen = await ReadEventAsync(watcher);
        Assert.Equal(("new", RealmLoadResult.Location), (seen.type, seen.dataResult));
        seen = await ReadEventAsync(watcher);
        Assert.Equal(("new", 2, RealmLoadResult.City), (seen.type, seen.playerUid, seen.dataResult));

        (int X, int Y) = (seen.GetCity()!.X, seen.GetCity()!.Y);
        // Others see the level of the first structure as the player's CoreLevel.
        OnMap((_, player) => player.GetHome()!.structures[0].Level = 4, player: 2);
        seen = await ReadEventAsync(watcher);
        Assert.Equal(("change", 4), (seen.type, (int)seen.GetPlayer()!.CoreLevel));

        OnMap((_, player) =>
        {
            // Both changes of this visit must arrive as one event. A second one would be read
            // further down, where the moved city is expected, and fail the test there.
            player.GetHome()!.ApplyAntiScout(60);
            player.GetHome()!.AdjustHealth(-100);
        }, player: 2);
        seen = await ReadEventAsync(watcher);
        long now = Clock.GetUtcNow().ToUnixTimeSeconds();
        Assert.Equal(now + 60, seen.GetCity()!.AntiScoutExpireTime);
        // From these others know how far the city has recovered since.
        Assert.Equal((now, now), (seen.GetCity()!.LastDamagedTime, seen.GetPlayer()!.LastAccessedTime));

        // Setting the coordinate is all it takes: the visit must move the city's place in the
        // store too, so that its old tile is empty afterwards.
        OnMap((_, player) => player.GetHome()!.X = 10, player: 2);
        seen = await ReadEventAsync(watcher);
        Assert.Equal((10, 2), (seen.GetCity()!.X, seen.intersects!.Length));
        Assert.Null(Server.Change(store => store.Places.At(Realms.Home, X, Y)));

        // A change of realm is a departure for those who watch the old one.
        OnMap((_, player) => player.realmUID.SetUniqueId(3), player: 2);
        Assert.Equal("remove", (await ReadEventAsync(watcher)).type);
    }

    [Fact]
    public void A_new_realm_has_fields_monsters_landmarks_and_neighbours_of_differing_strength()
    {
        OnMap((map, _) =>
        {
            RealmGridData home = See(map, 318, 88);

            Assert.Contains(home.GetLocations()!, one => one.IsResourceTile());
            Assert.Contains(home.GetLocations()!, one => one.IsMonsterTile());
            Assert.Contains(home.GetLocations()!, one => one.IsUnitTile());
            Assert.InRange(home.GetPlayers()!.Count, 10, 40);
            // The strongest must have at least three times the power of the weakest, so neighbours
            // who are all alike would fail.
            Assert.InRange(home.GetPlayers()!.Max(one => one.NetworkPower) / home.GetPlayers()!.Min(one => one.NetworkPower), 3, 10_000);
            Assert.All(home.GetPlayers()!, one => Assert.Single(one.cities));
            // Headquarters of alliances stand on their own ground.
            TerritoryNode node = home.GetTerritoryNodes()![0];
            Assert.Equal(node.alliance!.UID.GetUniqueId(), home.GetTerritoryAt(node.X, node.Y)!.GetAllianceUid());

            Assert.Equal("mothership", See(map, 233, 278).GetLocationAt(233, 278)!.subtype);
        });
    }

    [Fact]
    public void What_is_killed_comes_back_after_a_while()
    {
        Location[] killed = [];
        OnMap((map, _) =>
        {
            // Copied into an array before anything is removed, because the list must not change
            // while it is walked through, and its length is needed at the end.
            killed = [.. See(map, 20, 20).GetLocations()!.Where(one => one.IsMonsterTile())];
            Assert.NotEmpty(killed);
            Array.ForEach(killed, map.Remove);
        });
        int left = CountPlaces();
        // Ten minutes are too few for any of them to return; with the eleven added below, 21 in
        // all, every one must be back.
        Clock.Advance(TimeSpan.FromMinutes(10));
        OnMap((_, _) => { });
        Assert.Equal(left, CountPlaces());

        Clock.Advance(TimeSpan.FromMinutes(11));
        OnMap((_, _) => { });
        Assert.Equal(left + killed.Length, CountPlaces());
    }

    [Fact]
    public async Task What_the_design_has_given_up_makes_room_and_comes_back_with_it()
    {
        (int x, int y) = (0, 0);
        OnMap(map => (x, y) = map.FindFree(Realms.Home, 300, 80)!.Value);
        // Written straight into the store, since the design has no mold for this subtype from
        // which the map could make it.
        Server.Change(store =>
            store.Places.Write(new Place(900_000, Realms.Home, x, y, Json: """{ "subtype": "former_tower", "uid": 900000 }""")));
        await RestartAsync();
        OnMap(map => Assert.True(map.IsFree(Realms.Home, x, y)));

        // The only valid tile is the one that the place had before, so the last check can name
        // where it must return. The mold is added after the restart because it must be in the
        // design of the server now running.
        Server.World.Design.Documents.Add(new LocationMold { subtype = "former_tower", valid_tiles = [new TileMold { x = x, y = y }] });
        Clock.Advance(TimeSpan.FromHours(1));
        OnMap(map => Assert.Equal("former_tower", map.LocationAt(Realms.Home, x, y)?.subtype));
    }

    [Theory]
    [InlineData("invader_alien_megaship_40", 2)]
    [InlineData("missile_silo", 9)]
    public async Task A_world_that_is_older_than_a_kind_of_place_gets_it_once(string newer, int count)
    {
        int[] counts = [CountNewer()];
        Server.Change(store => store.Places.OfKinds(Realms.Home, [newer]).ForEach(one => store.Places.Delete(one.Uid)));
        // The first restart must bring back what was deleted, and the second must add nothing. For
        // silos the counts are 9, 9, 9; a server that added them at each start would end with 18.
        for (int i = 0; i < 2; i++)
        {
            await RestartAsync();
            OnMap(_ => { });
            counts = [.. counts, CountNewer()];
        }

        Assert.Equal([count, count, count], counts);

        int CountNewer() => Server.Change(store => store.Places.OfKinds(Realms.Home, [newer])).Count;
    }

    [Fact]
    public void What_comes_back_stays_near_by_and_leaves_the_gaps_that_cities_move_to()
    {
        Place[] gone = [.. Server.Change(store => store.Places.In(Realms.Home, new TileBox(0, 0, 99, 99))).Where(one => one.IsLocation)];
        OnMap((map, _) => Array.ForEach(gone, one => map.Remove(map.FindLocation(one.Uid)!)));
        // Taken after the removal: whatever has a higher number later is counted as having come
        // back.
        long last = ListPlaces().Max(one => one.Uid);
        Clock.Advance(TimeSpan.FromMinutes(21));
        OnMap((_, _) => { });

        Place[] back = [.. ListPlaces().Where(one => one.Uid > last)];
        Assert.NotEmpty(back);
        Assert.All(back, one => Assert.True(new TileBox(0, 0, 99, 99).Contains(one.X, one.Y)));
        // The box of three by three tiles around each newcomer holds nothing but itself, so at
        // least one free tile lies between it and any other place.
        Assert.All(back, one => Assert.Single(Server.Change(store => store.Places.In(Realms.Home, TileBox.Around(one.X, one.Y, 1)))));
    }

    /// <summary>Whatever was taken there had come back anywhere.</summary>
    [Fact]
    public async Task Where_players_of_an_older_world_have_left_nothing_there_is_as_much_as_before()
    {
        var surroundings = new TileBox(0, 0, 99, 99);
        int before = Count();
        Server.Change(store =>
        {
            foreach (Place one in store.Places.In(Realms.Home, surroundings).Where(one => one.IsLocation))
            {
                store.Places.Delete(one.Uid);
                // Bypasses the map's own Remove and makes the return due at once with no more than
                // realm and subtype, so that nothing ties it to the old surroundings.
                store.Returns.Add(one.Realm, (string)JsonData.Parse(one.Json)!["subtype"]!, store.Now);
            }
        });
        OnMap(_ => { });
        // The corner has 100 * 100 of the realm's 550 * 550 tiles, about 3 percent. Places that
        // return anywhere therefore put few of their number here, well below a tenth.
        Assert.InRange(Count(), 0, before / 10);
        int all = CountPlaces();

        await UpgradeAsync();
        Assert.InRange(Count(), before * 0.8, before * 1.2);
        // The total must stay the same, so the upgrade has to fill the corner by taking places
        // from elsewhere, not by adding more.
        Assert.Equal(all, CountPlaces());

        HashSet<long> healthy = [.. ListPlaces().Select(one => one.Uid)];
        await UpgradeAsync();
        // A world that is evenly filled must be left nearly alone by a further upgrade: at most
        // one place in 40 may have a new number.
        Assert.InRange(ListPlaces().Count(one => !healthy.Contains(one.Uid)), 0, all / 40);

        int Count() => Server.Change(store => store.Places.In(Realms.Home, surroundings)).Count(one => one.IsLocation);
    }

    [Fact]
    public async Task Silos_of_an_older_world_lose_the_guards_that_nobody_has_to_beat()
    {
        OnMap(map =>
        {
            Location silo = map.FindSecurables(Realms.Home).First(one => one.IsMissileSilo());
            silo.units.Add(Unit.Create("tier_5_alien", 0, 100)!);
            // Without this the guards would exist only in the object at hand, and the upgrade
            // would find none to remove.
            map.Change(silo);
        });
        await UpgradeAsync();
        OnMap(map => Assert.DoesNotContain(map.FindSecurables(Realms.Home), one => one.IsMissileSilo() && one.HasUnits()));
    }

    /// <summary>
    /// Turns the data folder into that of an older world and starts a server on it. The running
    /// server must be disposed first, as it uses the folder; the visit at the end lets the new one
    /// put the map in order before the caller looks.
    /// </summary>
    private async Task UpgradeAsync()
    {
        await Server.DisposeAsync();
        OlderStore.Put(DataFolder, unknown: "people");
        await InitializeAsync();
        OnMap(_ => { });
    }

    /// <summary>
    /// Passes over packets of other types and returns the next realm event; if none comes, it goes
    /// on waiting. Only the parsing takes place in a visit, so that none is held open while the
    /// packet is awaited.
    /// </summary>
    private async Task<NetworkRealmEvent> ReadEventAsync(LinkPeer watcher)
    {
        while (true)
        {
            JsonData packet = await watcher.ReadJsonAsync();
            if ((string)packet["type"] != "realm")
                continue;
            var read = new NetworkRealmEvent();
            OnMap((_, _) => JsonParserUtils.ParseObject(MoldManager.Get(), read, packet["data"]));
            return read;
        }
    }

    /// <summary>Who lives around the targets of everybody's marches would fill the server's memory.</summary>
    [Fact]
    public void What_a_visit_sees_of_the_map_is_forgotten_after_it()
    {
        OnMap(map =>
        {
            map.Reveal(Realms.Home, 100, 100);
            Assert.NotNull(FindGrid());
        });
        // This is a visit of its own, so whatever the first one revealed must be gone. FindGrid
        // turns automatic requests off, lest the look itself fetch the grid again.
        OnMap(_ => Assert.Null(FindGrid()));

        static RealmGridData? FindGrid() =>
            RealmController.Get()!.GetRealmCache(Realms.Home, autoRequestRealm: false).GetGridDataFromTile(100, 100);
    }

    private int CountPlaces() => ListPlaces().Count;

    /// <summary>
    /// Tiles run from 0 to 549 in both directions, so this box is the whole realm.
    /// </summary>
    private List<Place> ListPlaces() => Server.Change(store => store.Places.In(Realms.Home, new TileBox(0, 0, 549, 549)));

    /// <summary>The whole grid of a tile, as a client gets it.</summary>
    private static RealmGridData See(RealmMap map, int x, int y)
    {
        // Goes the way of a reply: the map describes the grid as the server would send it, and the
        // client's own task reads that back. What the tests see has thus survived the form in
        // which it is sent. Call it inside OnMap, where a map and a realm cache are at hand.
        map.Reveal(Realms.Home, x, y);
        RealmCache realm = RealmController.Get()!.GetRealmCache(Realms.Home, autoRequestRealm: false);
        RealmVectorStruct grid = SharedRealmDefines.GetGrid(x, y);
        return new RealmRetrieveGridTask(realm.Realm, Realms.Home, grid.x, grid.y).ReadGrid(map.DescribeGrid(Realms.Home, grid.x, grid.y));
    }
}
