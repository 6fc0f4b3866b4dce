/*
 * Checks the world around a new player's city through the game's data, not through what the map
 * draws. InitializeAsync places the city first, as the tests measure from Home. Look fetches the
 * grids around a tile and returns the tile's own, and Move carries out a relocation and waits
 * until it is done. Where a test needs goods or buildings, game.Prepare adds them before the task
 * that uses them, and several tests end with game.AssertInStep to compare both sides.
 */
namespace Solvane.Tests.EndToEnd;

/// <summary>What a player finds in the world outside, and how a city gets there and away.</summary>
public sealed class WorldTests : PlayedTests
{
    public override async Task InitializeAsync()
    {
        game = await RunningGame.StartNewPlayerAsync();
        game.EnterCity();
        game.Do(new CityPlaceTask());
    }

    [Fact]
    public void The_first_visit_puts_the_city_among_neighbours_fields_and_monsters()
    {
        RealmGridData grid = Look(Home.X, Home.Y);

        // The very same object, not an equal copy: the grid has to hold the player's own city.
        Assert.Same(Home, grid.GetCityAt(Home.X, Home.Y));
        Assert.InRange(grid.GetPlayers()!.Count(one => one.cities.Exists(IsNear)), 5, 30);
        Assert.Contains(grid.GetPlayers()!, one => one.AllianceTag != null);
        Assert.Contains(grid.GetLocations()!, one => one.IsResourceTile() && one.CurrencySet.ContainsCurrency());
        Assert.Contains(grid.GetLocations()!, one => one.IsMonsterTile() && one.GetMaxMonsterHealth() == one.MonsterHealth);
        Assert.Equal("Varrow Reach", Player.NetworkRealm!.Name);

        // Strictly less than 25 on each axis, so a city 24 tiles away counts and one 25 tiles away
        // does not. That makes a square of 49 by 49 tiles around the home.
        static bool IsNear(City city) => Math.Abs(city.X - Home.X) < 25 && Math.Abs(city.Y - Home.Y) < 25;
    }

    [Fact]
    public void Neighbours_whom_nobody_has_visited_yet_have_room_for_the_troops_of_allies()
    {
        // What the client was told before anyone was visited, by player. A player without a home
        // counts as 0.
        var told = Look(Home.X, Home.Y).GetPlayers()!.Where(one => one.UniqueId != Player.UniqueId)
            .ToDictionary(one => one.UniqueId, one => one.GetHome()?._station_capacity ?? 0);
        // At least one real capacity must be among them, or the comparison below could pass on
        // zeros alone.
        Assert.Contains(told.Values, room => room > 1000);
        // The number told must equal the sum over the stations that the player's home has when
        // visited.
        foreach ((long uid, long room) in told)
            game.Visit(uid, player =>
                Assert.Equal(player.GetHome()!.structures.Where(one => one.IsUnitStation()).Sum(one => one.GetUnitCapacity(player)), room));
    }

    [Fact]
    public void The_troops_of_the_first_day_beat_the_camp_beside_the_city()
    {
        (int X, int Y) camp = Look(Home.X, Home.Y).GetLocations()!.Where(one => one.subtype == "scavengers_sector_1")
            .Select(one => (one.X, one.Y)).MinBy(one => Math.Abs(one.X - Home.X) + Math.Abs(one.Y - Home.Y));
        // Steps along both axes added up: a camp 3 to the right and 4 up is 7 away and still
        // within reach.
        Assert.InRange(Math.Abs(camp.X - Home.X) + Math.Abs(camp.Y - Home.Y), 2, 8);

        game.March(MarchIntent.AttackNpc, camp, units: (int)Home.GetTotalUnitCount());
        // The survivors are counted only when no march is left, that is, when the troops are no
        // longer on the road.
        game.Until(() => Player.marches.Count == 0, frame: 1);
        Assert.Equal(1, Player.GetCounterQuantity("defeated_locations"));
        Assert.InRange(Home.GetTotalUnitCount(), 30, 50);
    }

    [Fact]
    public void A_city_moves_where_there_is_room_and_stands_there_on_both_sides()
    {
        game.Prepare(player => Array.ForEach(
            ["city_teleport", "city_teleport_random", "city_relocate"], item => player.Inventory.AddItem(item, 1, ignoreMax: true)));
        // Comes before any destination is judged. FindFree below relies on it, as well as on the
        // grid that Look fetches.
        LoadTerrain();
        long realm = Player.GetRealmUid();
        // A tile that is already taken: Validate must refuse it, and the task is not executed.
        Location field = Look(Home.X, Home.Y).GetLocations()!.First();
        Assert.False(new CityTeleportTask("city_teleport", field.X, field.Y, realm, "generic", true).Validate());

        (int x, int y) = FindFree(Home.X, Home.Y);
        Move(new CityTeleportTask("city_teleport", x, y, realm, "generic", true));
        Assert.Equal((x, y), (Home.X, Home.Y));

        // The target is random, so all that can be said is that the city no longer stands where it
        // was.
        Move(new UseRandomTeleportTask(Home));
        Assert.NotEqual((x, y), (Home.X, Home.Y));

        long other = Player.NetworkRealm!.relocateAllowed.Single().Realm;
        // Called for its effect only: the grids of the other realm are in the cache before the
        // city goes there.
        Look(x, y, other);
        // With 12 items in the bag, the ticket leaves 11 and the gift makes 12 again. The gift is
        // given on arrival, inside Move.
        int bag = CountItems();
        // What the player finds on arrival is the client's to book.
        Move(CityRelocateTask.Create(x, y, other, "generic")!, arrived: () => WelcomeGift.Give(Player, WelcomeGift.AfterMove));
        Assert.Equal((x, y, other, other), (Home.X, Home.Y, Player.GetRealmUid(), Player.HomeRealm));
        // The pack that the welcome names has taken the ticket's place, and nothing came without a word.
        Assert.Equal(bag, CountItems());

        // Adds up quantities and not entries, so one item used from a stack of three is noticed.
        static int CountItems() => Player.Inventory.GetItems().Sum(item => item.Quantity);
    }

    [Fact]
    public void An_outpost_is_gone_on_both_sides_when_its_demolition_has_ended()
    {
        game.Prepare(player =>
        {
            // The outpost is built by hand with fixed ids and stands four tiles beside the home,
            // so the player starts with two cities.
            City outpost = City.Create("outpost")!;
            outpost.UniqueIdObject.SetUniqueId(900);
            (outpost.X, outpost.Y) = (player.GetHome()!.X + 4, player.GetHome()!.Y);
            var harvester = (Structure)MoldManager.Get()!.FindMold<StructureMold>("outpost_harvest")!;
            harvester.uniqueId.SetUniqueId(901);
            harvester.Level = 1;
            outpost.AddStructure(harvester);
            player.AddCity(outpost);
        });
        game.Do(new DemolishCityTask(Player.cities.Single(one => one.IsOutpost())));
        // After half an hour both cities must still be there. The second half makes 3,600 seconds,
        // after which the outpost goes.
        game.Wait(1800);
        Assert.Equal(2, Player.cities.Count);

        game.Wait(1800);
        game.Until(() => Player.cities.Count == 1);
        game.AssertInStep();
    }

    [Fact]
    public void A_landmark_helps_whoever_lives_on_it_and_nobody_else()
    {
        // The value without the landmark serves as the measure for both directions: above it while
        // the city lives there, and no higher once it has left.
        double before = Player.GetStatValue("research_speed_modifier");
        Live("enemy_city_sylvarn");
        game.Until(() => Player.GetStatValue("research_speed_modifier") > before);
        game.AssertInStep();

        Live(null);
        game.Until(() => Player.GetStatValue("research_speed_modifier") <= before, frame: 0.5f);
        game.AssertInStep();
        Assert.Empty(game.Errors);

        void Live(string? landmark)
        {
            // Set on the client's city and on the server's, since AssertInStep would otherwise
            // find them apart. Null takes the landmark away again.
            Home.Capturable = landmark;
            game.Visit(Player.UniqueId, player => player.GetHome()!.Capturable = landmark);
        }
    }

    [Fact]
    public void What_a_drone_finds_belongs_to_the_player_on_both_sides()
    {
        game.Prepare(player =>
        {
            var uplink = (Structure)MoldManager.Get()!.FindMold<StructureMold>("satelliteuplink")!;
            uplink.uniqueId.SetUniqueId(902);
            uplink.Level = 1;
            player.GetHome()!.AddStructure(uplink);
        });
        game.Do(new StartDroneTask(Home.GetStructureByUid(902), "collect_8h"));
        // Eight hours, or 28,800 seconds, pass while the player is away, as long as the drone's
        // task takes. The station is then looked up again by its id 902.
        game.Restart(seconds: 8 * 3600);
        game.EnterCity();
        Structure station = Home.GetStructureByUid(902)!;
        Assert.True(station.Drone!.IsWaitingWithReward());

        // The window that shows the finds books them.
        GameSession.GetCurrentSession()!.GetPlayerEvents()!.DroneEvent.Add((_, args) =>
        {
            // Only events that carry a reward are booked. The handler has to be added before the
            // task runs, as collecting is what raises the event.
            if (args is DroneCollectEventArgs { reward: { } found })
                Player.Controller!.GrantReward(found.CreateReward(), RewardSource.Drone);
        });
        game.Do(new CollectDroneTask(station));
        Assert.Equal(Drone.DroneState.OnCooldown, station.Drone.GetState());
    }

    private void Move(BaseTask move, Action? arrived = null)
    {
        bool agreed = false;
        // Added before Execute, so the answer cannot be missed. If Execute refuses, the last five
        // lines of the log tell why.
        move.RequestReceivedEvent.Add((_, _) => agreed = true);
        Assert.True(move.Execute(), string.Join('\n', game.Log.TakeLast(5)));
        // Both are needed: the server has answered, and the city has ended its teleport.
        game.Until(() => agreed && !Home.Teleporting);
        // Runs before the comparison, because what it books on the client has to be there when
        // both sides are compared.
        arrived?.Invoke();
        game.AssertInStep();
    }

    private void LoadTerrain()
    {
        WorldMapCache terrain = GameManager.Instance.GetInstanceManager()!.WorldMapCacheManager.GetDefaultWorldMapCache();
        terrain.LoadWorldMap();
        // The terrain is ready only after some frames, when WorldMap is no longer null.
        game.Until(() => terrain.WorldMap != null);
    }

    /// <summary>The grid of a tile and those beside it, as the client fetches them for its map.</summary>
    private RealmGridData Look(int x, int y, long? realm = null)
    {
        RealmCache cache = RealmController.Get()!.GetRealmCache(realm ?? Player.GetRealmUid(), autoRequestRealm: true);
        game.Until(() => cache.Realm != null);
        // An area of 11 by 11 tiles: for (100, 100) it reaches from (95, 95) to (105, 105), so
        // near a border it takes in the neighbouring grids as well. The wait below tests two
        // opposite corners and the middle.
        List<RealmVectorStruct> grids = cache.GetVisibleGrids(new RealmVectorStruct(x - 5, y - 5), new RealmVectorStruct(x + 5, y + 5));
        ((RealmController)RealmController.Get()!).RequestGrid(grids, cache.RealmUid, force: false);
        game.Until(() => cache.GetGridDataFromTile(x - 5, y - 5) != null && cache.GetGridDataFromTile(x + 5, y + 5) != null
            && cache.GetGridDataFromTile(x, y) != null);
        return cache.GetGridDataFromTile(x, y)!;
    }

    /// <summary>
    /// Takes the first valid tile in the order of the box, which need not be the nearest. First
    /// throws when there is none.
    /// </summary>
    private static (int X, int Y) FindFree(int x, int y)
    {
        RealmVectorStruct found = TileArea.Box(x, y, 9, 9).First(tile =>
            SharedWorldMapUtils.IsTeleportDestinationValid(Player, tile.x, tile.y,
                Player.GetRealmUid(), true) == TeleportValidation.Success);
        return (found.x, found.y);
    }
}
