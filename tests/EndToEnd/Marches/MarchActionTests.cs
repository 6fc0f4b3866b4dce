/*
 * Sends marches of a new player and follows them until they are home, checking what they bring and
 * that client and server hold the same state. Put places a target near the home on the server,
 * Send starts the march and AwaitReturn lets time pass until none is out; the last two compare
 * both sides with AssertInStep. Marches of others are created directly in the server's data
 * through game.Visit. OpenReport makes up a report, so that the way from it to an attack can be
 * tried without a fight before it.
 */
using Solvane.LocalServer.Storage;
using Solvane.LocalServer.World;

namespace Solvane.Tests.EndToEnd;

/// <summary>Marches as players send them: client and server agree on everything that comes home.</summary>
public sealed class MarchActionTests : PlayedTests
{
    private const string Infantry = "tier_1_light_infantry";
    private const string Food = "currency4";

    public override async Task InitializeAsync()
    {
        game = await RunningGame.StartNewPlayerAsync();
        game.EnterCity();
        // The city needs its place on the map first, since targets are put down relative to the
        // home's tile.
        game.Do(new CityPlaceTask());
        // Together with the troops a new player already has, this makes the 200 that the tests
        // send and count.
        game.Prepare(player => player.GetHome()!.AddUnits(Unit.Create(Infantry, player.UniqueId, 150)));
    }

    [Fact]
    public void Troops_fight_a_camp_and_come_home_with_their_wounded_and_finds()
    {
        Send(MarchIntent.AttackNpc, "scavengers_sector_1", units: 200);
        // All 200 are on their way, so what is counted later has come back with the march.
        Assert.Equal(0, Home.GetTotalUnitCount());
        AwaitReturn();

        // The wounded lie in the hospitals and are not part of the home's own count. Both together
        // must make 200 again, which also means that nobody died.
        long wounded = Home.structures.Where(one => one.IsHospital()).Sum(one => one.GetTotalUnitCount());
        Assert.InRange(wounded, 1, 50);
        Assert.Equal(200, wounded + Home.GetTotalUnitCount());
        Assert.Equal((1, 1), (Player.GetCounterQuantity("defeated_locations"), Player.LastMarchId));
    }

    [Fact]
    public void A_field_is_gathered_until_the_march_is_full()
    {
        Send(MarchIntent.Gather, "farm_1", units: 20);
        AwaitReturn();
        // The full load is 2000 plus 12 for each of the 20 units, 2240 in all. The counter and the
        // daily trial must both show exactly this, and the 20 must be back among the 200.
        const long load = 2000 + (20 * 12);
        Assert.Equal((load, load, 200),
            (Player.GetCounterQuantity("currency_gathered"), Player.dailyTrials.Get("trial_gather")!.Progress, Home.GetTotalUnitCount()));
    }

    [Fact]
    public void A_hero_hunts_a_monster_to_death()
    {
        Send(MarchIntent.Hunt, "invader_1", hits: 5);
        // The hero is away with the march, so none can be deployed until it returns.
        Assert.Null(Home.GetDeployableHero());
        AwaitReturn();
        Assert.True(Home.GetDeployableHero()!.Xp > 0);
        // Five strikes count singly, but for the daily trial they are one hunt.
        Assert.Equal((5, 1), (Player.GetCounterQuantity("hunt_locations_attacks"), Player.dailyTrials.Get("trial_hunt")!.Progress));
    }

    /// <summary>Players read their reports before they have looked at the map.</summary>
    [Fact]
    public void A_report_leads_to_an_attack_on_the_enemy_who_is_still_there()
    {
        long realm = Player.GetRealmUid();
        RealmGridData around = game.Fetch(realm, Home.X, Home.Y);
        // The city must belong to somebody else and have no shield, as the attack on it has to be
        // possible.
        City enemy = around.GetPlayers()!.SelectMany(one => one.cities)
            .First(city => city.Owner?.UniqueId != Player.UniqueId && !city.HasShield());
        // A tile with neither city nor location that is not blocked. Its grid has to be loaded, or
        // a tile that is merely unknown would pass for an empty one.
        RealmVector empty = TileArea.Around(Home.X, Home.Y, 9).Select(tile => new RealmVector(tile.x, tile.y))
            .First(tile => new WorldTarget(realm, tile, March: null) is { City: null, Location: null, Grid: not null, IsBlocked: false });

        foreach (string source in new[] { "interact_scout", "interact_attack_city" })
        {
            // A fresh start for each kind of report, so that the second cannot profit from what
            // the client learned about the map during the first.
            game.Restart();
            game.EnterCity();
            OpenReport(source, enemy.X, enemy.Y, enemy.Owner!.UniqueId);
            game.ClickThrough("attackButton", "NotificationBoxButton[2]/button");
            game.Until(() => game.IsShown("MarchDeployContentPanel/deployButton"));
        }

        // Two ways for the enemy to be gone: nothing stands on the tile any more, or the player's
        // own home does.
        foreach ((int x, int y) in new[] { (empty.x, empty.y), (Home.X, Home.Y) })
        {
            ActivityManager.Close(false);
            OpenReport("interact_attack_city", x, y);
            game.ClickThrough("attackButton");
            game.Until(() => game.IsShown("NotificationBox"));
            Assert.StartsWith("The target is gone", game.Text("NotificationBox/messageText"), StringComparison.Ordinal);
        }

        // Whoever does not want to attack may look around there.
        ActivityManager.Close(false);
        OpenReport("interact_scout", enemy.X, enemy.Y);
        game.ClickThrough("ScoutingReportPanel/goToButton");
        game.Until(() => WorldMapController.Get()!.GetCameraTile() == new RealmVectorStruct(enemy.X, enemy.Y));
        Assert.False(ActivityManager.HasActivity());
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Neighbours_rob_each_other()
    {
        long own = Player.UniqueId;
        // Any city of the realm will do, because the next step moves it beside the player's.
        long neighbour = game.Server.Change(store => store.Places.In(Realms.Home, new TileBox(0, 0, 549, 549))
            .First(one => one.IsCity && one.Owner != own).Owner);
        (int x, int y) = (Home.X, Home.Y);
        game.Visit(neighbour, (one, _) =>
        {
            City city = one.GetHome()!;
            (city.X, city.Y) = (x + 4, y);
            // Exactly 100 defenders against the 200 that are sent, and plenty of food to take,
            // make the result of the raid predictable.
            city.units.Clear();
            city.AddUnits(Unit.Create(Infantry, neighbour, 100));
            one.CurrencySet.SetCurrency(Food, 1_000_000, RewardSource.Unknown);
        });
        long before = Player.CurrencySet.Quantity(Food);
        Send(MarchIntent.AttackPlayerRaid, (x + 4, y), units: 200);
        AwaitReturn();
        Assert.True(Player.CurrencySet.Quantity(Food) > before + 500);

        game.Visit(neighbour, (one, _) =>
        {
            // A thousand against at most the 200 of the player: the home has to lose everyone,
            // which the count of zero shows.
            March revenge = March.Create(one.GetHome(), one, x, y, MarchIntent.AttackPlayerRaid);
            revenge.AddUnits([Unit.Create(Infantry, neighbour, 1000)!]);
            one.AddMarch(revenge);
        });
        game.Until(() => Player.GetCounterQuantity("player_combat_losses") == 1, frame: 1);
        Assert.Equal(0, Home.GetTotalUnitCount());
        game.AssertInStep();
    }

    [Fact]
    public void A_rally_gathers_strikes_and_ends()
    {
        (long ally, long alliance) = FindAlly();
        // A rally needs an alliance and a war room, which a new player lacks. The rank and the
        // currency are given along with them.
        game.Prepare(player =>
        {
            player.allianceUID.SetUniqueId(alliance);
            player.AllianceRank = AllianceRank.Create("member");
            player.CurrencySet.SetCurrency("currency8", 5000, RewardSource.Unknown);
            player.GetHome()!.PutUp("war_room", uid: 900_000);
        });
        (int x, int y) = (Home.X, Home.Y);
        (int targetX, int targetY) = Put("scavengers_sector_1", x + 3, y + 3);
        Structure room = Home.GetStructureByBuildingSubtype("war_room")!;
        game.Do(new CreateRallyTask(room, [new AssignedCarrier(Player.GetCarrier(1)!)],
            new RallyTarget(targetX, targetY, "location", "scavengers_sector_1", 0), 300));

        // The rally stands at the player's own home, so these troops have no way to go and join at
        // once.
        Send(MarchIntent.JoinRally, (x, y), units: 100);
        game.Visit(ally, (one, _) =>
        {
            (one.GetHome()!.X, one.GetHome()!.Y) = (x + 6, y);
            March help = March.Create(one.GetHome(), one, x, y, MarchIntent.JoinRally);
            help.AddUnits([Unit.Create(Infantry, ally, 100)!]);
            one.AddMarch(help);
        });
        // The first group is the player's and the second the ally's, who has to travel six tiles.
        game.Until(() => room.unitGroups.Count == 2, frame: 1);
        game.AssertInStep();
        // Among the timers stand troops that wait, too, and then only their march.
        AwayTroops waiting = Assert.Single(AwayTroops.GetAll());
        Assert.Equal((true, "Scavenger Camp"), (waiting.Rally != null, waiting.Name));
        game.Until(() => Player.GetRallyMarch() != null, frame: 1);
        game.AssertInStep();
        // Once the rally has set out, the waiting troops must not be listed beside the march that
        // carries them, so a single entry is left.
        Assert.Same(Player.GetRallyMarch(), Assert.Single(AwayTroops.GetAll()).March);
        AwaitReturn();
        Assert.Equal(1, Player.GetCounterQuantity("defeated_locations"));
    }

    /// <summary>What scouts or an ally have told of a tile.</summary>
    private static void OpenReport(string source, int x, int y, long enemy = 8)
    {
        // Both kinds of report are made from the same keys and values. Only the source decides
        // which window opens.
        string[][] data =
            [["source", source], ["owner_uid", "7"], ["target_owner_uid", $"{enemy}"],
                ["destination_x", $"{x}"], ["destination_y", $"{y}"], ["city_subtype", "home"]];
        var told = new Notification(
            new NotificationMold { subtype = "march", data = [.. data.Select(one => new DataMold { key = one[0], value = one[1] })] });
        if (source != "interact_scout")
        {
            BattleReportPanel.Open(new CombatDisplayData(new CombatMarchNotification(told)));
            return;
        }

        ScoutingReportPanel report = UIController.Window<ScoutingReportPanel>()!;
        report.Init(new InteractScoutMarchNotification(told));
        ActivityManager.Show(report, false);
    }

    /// <summary>A neighbour in an alliance, and that alliance.</summary>
    private (long Player, long Alliance) FindAlly() => game.Server.Change(store =>
    {
        // Goes up from the first served player until one has an alliance. It relies on there being
        // one, for the loop has no other end.
        long player = PlayerTable.FirstServed;
        while (store.Documents.Read("player", player)!["alliance"] == null)
            player++;
        return (player, (long)store.Documents.Read("player", player)!["alliance"]!);
    });

    private void Send(MarchIntent intent, string target, int units = 0, int hits = 0) =>
        Send(intent, Put(target, Home.X + 3, Home.Y + 3), units, hits);

    private void Send(MarchIntent intent, (int, int) tile, int units = 0, int hits = 0)
    {
        // A march that arrives at once is not compared here; for the others, both sides must agree
        // as soon as they have left.
        March march = game.March(intent, tile, units, hits);
        // Whoever has no way to go is there at once.
        if (!march.IsInstant())
            game.AssertInStep();
    }

    private void AwaitReturn()
    {
        game.Until(() => Player.marches.Count == 0, frame: 1);
        game.AssertInStep();
    }

    /// <summary>Puts a location near a tile, and tells where.</summary>
    private (int X, int Y) Put(string subtype, int x, int y)
    {
        // The wanted tile may be taken, so the map looks for a free one. The lambda writes it back
        // into x and y, which is why the returned tile can differ from the one asked for. If
        // nothing is free, Value throws.
        game.Visit(Player.UniqueId, (_, map) =>
        {
            (x, y) = map.FindFree(Realms.Home, x, y)!.Value;
            Location location = Location.Create(subtype)!;
            (location.Realm, location.X, location.Y) = (Realms.Home, x, y);
            map.Add(location);
        });
        return (x, y);
    }
}
