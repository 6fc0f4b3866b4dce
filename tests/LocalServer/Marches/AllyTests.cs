/*
 * Plays alliance scenarios between two players, Mira and Joel, against a test server: deliveries,
 * stationed troops, rallies, outposts, and what happens when the target, the host or the alliance
 * disappears halfway. A test usually joins both with Ally, arranges state directly through Visit,
 * acts through SendAsync or a request path given to CallAsync, lets time pass with Wait and
 * compares through Read. Order matters: baselines are taken after the preparations, and a target
 * is changed only after the march has left. Both players start with 50 troops at home, which is
 * where most expected numbers come from. Raid and SendRaiders use a third player as the attacker.
 */
namespace Solvane.LocalServer.Tests;

/// <summary>What members of an alliance do for each other.</summary>
public sealed class AllyTests : MarchWorld
{
    private const string Tech = "currency3";
    /// <summary>
    /// Stock counts this currency, so a delivery whose sums are checked through Stock has to carry
    /// it.
    /// </summary>
    private const string Food = "currency4";

    [Fact]
    public async Task Goods_reach_an_ally_and_the_tax_is_paid_on_top()
    {
        Ally();
        // The building comes before the stocks are read, so whatever it does to them stays out of
        // the comparison.
        Visit(Mira, player => Build(player, "globalnetwork"));
        (long mira, long joel) = (Stock(Mira), Stock(Joel));
        await SendAsync(Mira, MarchIntent.Delivery, Home(Joel), more: $"&currency_subtypes[]={Food}&currency_quantities[]=1000");
        // The bound is one-sided because the 1000 goods must be gone and the tax can only take
        // more.
        Assert.True(Stock(Mira) <= mira - 1000);
        Wait(6);
        Assert.True(Stock(Joel) >= joel + 1000);
        // An empty list means that the march has also finished its way back within the same wait.
        Assert.Empty(Read(Mira, player => player.marches));
    }

    /// <summary>
    /// The target is lost in one of two ways: its realm closes, or the ally's city moves 10 tiles
    /// aside so that the march arrives where nobody lives.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task A_trade_that_finds_nobody_costs_nothing(bool hasRealmClosed)
    {
        Ally();
        Visit(Mira, player => Build(player, "globalnetwork"));
        // The last check compares with this number exactly, so nothing else in the test may change
        // the currency.
        long before = Read(Mira, player => player.CurrencySet.Quantity("currency5"));
        await SendAsync(Mira, MarchIntent.Delivery, Home(Joel), more: "&currency_subtypes[]=currency5&currency_quantities[]=100");
        // Strictly less than 100 below the start shows that a tax was really paid. Without it the
        // refund at the end would prove nothing about the tax.
        Assert.True(Read(Mira, player => player.CurrencySet.Quantity("currency5")) < before - 100);
        // What was paid comes back, whatever the tax is by then.
        Visit(Mira, player => Learn(player, "march_currency_tax_modifier", modifier: -0.5));
        // Both changes come after the march was accepted, so it is the march under way that has to
        // cope with them and not the request.
        if (hasRealmClosed)
            Server.Change(store => Server.World.CloseRealm(store, Realms.Home, TimeSpan.FromSeconds(1)));
        else
            Visit(Joel, player => player.GetHome()!.X += 10);
        Wait(12);
        Assert.Equal((before, 0), Read(Mira, player => (player.CurrencySet.Quantity("currency5"), player.marches.Count)));
    }

    [Fact]
    public async Task Troops_defend_an_ally_until_they_are_called_back_or_sent_home()
    {
        Ally();
        Visit(Joel, player => Build(player, "securitystation"));
        Visit(Joel, player => player.Name = "Joel");
        await SendAsync(Mira, MarchIntent.Assist, Home(Joel), units: 30);
        Wait(2);
        // Of 50 troops 30 have left, so 20 remain. The march itself ends on arrival, and from then
        // on the troops are found in stationedUnits.
        Assert.Equal((20, 0), Read(Mira, player => (Troops(player), player.marches.Count)));
        Assert.Equal(30, Read(Mira, player => player.stationedUnits.Single().units.GetTotalCount()));
        Assert.Equal(30, Read(Joel, Guests));
        // Looks at the serialized player too, because the name has to be there under its own key
        // and not just in the object.
        Assert.Equal("Joel", (string?)Server.GetPlayer(Mira)["_stationed_units"]![0]!["_player_name"]);

        // Host and guest may take other names meanwhile.
        Visit(Joel, player => player.Name = "Jonas");
        Visit(Mira, player => player.Name = "Miranda");
        // The guest's record carries the host's name and the host's building carries the guest's,
        // so both players load before either copy is compared.
        await CallAsync(Mira, "/player/load");
        await CallAsync(Joel, "/player/load");
        Assert.Equal("Jonas", Read(Mira, player => player.stationedUnits.Single().NetworkPlayerName));
        Assert.Equal("Miranda",
            Read(Joel, player => player.GetHome()!.GetStructureByBuildingSubtype("securitystation")!.units.Single().NetworkOwnerName));

        (int x, int y) = Home(Joel);
        // The request names the caller's own city and the tile of the host, not the host's
        // identity.
        Assert.Equal("success", (string)(await CallAsync(Mira, $"/city/recall?city_uid={HomeUid(Mira)}&x={x}&y={y}"))["type"]);
        // The guests leave the host's building at once, before any time passes; they are home only
        // after the wait that follows.
        Assert.Equal(0, Read(Joel, Guests));
        Wait(2);
        // The march id is 2 because the way there took the first id and the way back is a march of
        // its own.
        Assert.Equal((50, 0, 2), Read(Mira, player => (Troops(player), player.stationedUnits.Count, (int)player.LastMarchId)));

        await SendAsync(Mira, MarchIntent.Assist, Home(Joel), units: 30);
        Wait(2);
        // Here the host acts: the city is the host's own and the target is the guest whose troops
        // shall go.
        Assert.Equal("success", (string)(await CallAsync(Joel, $"/city/dismiss?city_uid={HomeUid(Joel)}&target_uid={Mira}"))["type"]);
        Wait(2);
        Assert.Equal((50, 0), Read(Mira, player => (Troops(player), player.stationedUnits.Count)));
        Assert.Equal(0, Read(Joel, Guests));

        // They don't come along to another place, and whoever moves there reads so.
        await SendAsync(Mira, MarchIntent.Assist, Home(Joel), units: 30);
        Wait(2);
        // The recall and the dismissal above may have left such notices already, so only the
        // difference of one made by the move is checked.
        int told = Read(Joel, Departures);
        await MoveAnywhereAsync(Joel);
        Wait(3);
        Assert.Equal((50, told + 1), (Read(Mira, Troops), Read(Joel, Departures)));

        static int Departures(Player player) => player.notifications.Count(one => one["source"] == "assist_departed");
    }

    [Fact]
    public async Task Allies_hear_of_their_fallen_and_get_the_others_back_when_the_alliance_ends()
    {
        Ally();
        Visit(Joel, player => Build(player, "securitystation"));
        // The fallen need beds in their owner's city, and InHospital reads this very building.
        Visit(Mira, player => Build(player, "medicalbay"));
        await SendAsync(Mira, MarchIntent.Assist, Home(Joel), units: 50);
        Wait(2);
        Raid(Home(Joel));
        int left = Read(Joel, Guests);
        // The range demands at least one loss, without which the checks below would be empty, and
        // enough survivors to be sent home later.
        Assert.InRange(left, 30, 49);
        // Each guest that fell must lie in the hospital of its owner: if 41 are left, 9 are in bed
        // there.
        Assert.Equal(50 - left, Read(Mira, InHospital));
        Assert.Equal(left, Read(Mira, player => player.stationedUnits.Single().units.GetTotalCount()));
        // Single also demands that the battle left exactly one such event waiting for the guest.
        JsonData share = Server.Change(store => store.Events.Waiting(Mira)).Single(one => one.Type == "player_challenge_contrib").Data;
        Assert.Equal((ChallengePoint.KillPlayerUnits, true), ((ChallengePoint)(int)share["source"], (long)share["points"] > 0));
        Assert.InRange(Read(Mira, player => player.GetCounterQuantity("units_killed")), 1, long.MaxValue);
        // The guest is credited with the same power as the host, not with a share of it.
        Assert.Equal(Read(Joel, player => player.GetCounterQuantity("units_power_killed")),
            Read(Mira, player => player.GetCounterQuantity("units_power_killed")));
        Assert.True(Read(Mira, LatestLosses) > 0);

        // They also hear of a battle without any.
        Raid(Home(Joel), units: 1);
        // LatestLosses takes the last notice. The one from the first raid had losses above zero,
        // so a zero here proves that a new notice came.
        Assert.Equal((left, 0), (Read(Joel, Guests), Read(Mira, LatestLosses)));

        Visit(Joel, player => player.ExitAlliance());
        await SendAsync(Joel, MarchIntent.AttackScout, Home(Mira));
        Wait(2);
        // Nobody calls the guests back here; they return because the host has left the alliance.
        // The number is that of the survivors and not 50, as the wounded still lie in the hospital
        // and Troops leaves them out.
        Assert.Equal((left, 0), Read(Mira, player => (Troops(player), player.stationedUnits.Count)));

        static long LatestLosses(Player player) =>
            new StationedUnitsDeadMiscNotification(
                player.notifications.Last(one => one.GetSource() == NotificationSource.StationedUnitsDead)).GetTotalDeadUnits();
    }

    /// <summary>
    /// The guests' owner has either no bed left or exactly three, and more of them fall than that.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(3)]
    public async Task The_host_reads_how_many_fallen_guests_have_found_a_bed(int free)
    {
        Ally();
        Visit(Joel, player => Build(player, "securitystation"));
        Visit(Mira, player =>
        {
            List<Structure> bays = player.GetHome()!.structures.FindAll(one => one.IsHospital());
            // Fills every hospital to the brim except the first, which is left short by the wanted
            // number. With 3 free, the first takes its capacity less 3 and the others all of
            // theirs, so 3 beds remain in the whole city.
            foreach (Structure bay in bays)
                bay.AddUnit(Unit.Create(Infantry, Mira, bay.GetFreeUnitCapacity(player) - (bay == bays[0] ? free : 0))!);
        });
        // Read after the beds were filled, so that the difference later counts only those who came
        // in from the raid.
        long before = Read(Mira, Wounded);
        await SendAsync(Mira, MarchIntent.Assist, Home(Joel), units: 50);
        Wait(2);
        Raid(Home(Joel));

        AttackedNotification report = Read(Joel,
            player => new AttackedNotification(player.notifications.Last(one => one["source"] == "attacked")));
        // More must fall than there are beds, or else the beds would not be the limit and the next
        // check would mean nothing.
        Assert.True(report.combatResult.defender.GetByOwner(Mira)!.GetTotalDeaths() > free);
        // The guest's hospitals and the host's report must agree. With no bed free the report has
        // to say 0, and a missing value would not pass.
        Assert.Equal((free, (long?)free), (Read(Mira, Wounded) - before, report.combatResult.savedAllies));

        static long Wounded(Player player) =>
            player.GetHome()!.structures.Where(one => one.IsHospital()).Sum(one => one.GetTotalUnitCount());
    }

    [Fact]
    public void Reports_tell_how_many_wounded_have_died_because_better_troops_took_their_beds()
    {
        const string Better = "tier_2_light_infantry";
        Visit(Joel, player =>
        {
            player.GetHome()!.AddUnits(Unit.Create(Better, Joel, 40));
            // Every bed is taken by lesser troops, so a better one that is wounded can only get in
            // by pushing one of them out.
            foreach (Structure bay in player.GetHome()!.structures.Where(one => one.IsHospital()))
                bay.AddUnit(Unit.Create(Infantry, Joel, bay.GetFreeUnitCapacity(player))!);
        });
        // Counts by tier and not by name. As the beds are full, this number can only fall, and it
        // falls by one for each bed that is lost.
        long before = Read(Joel, CountLesser);
        Raid(Home(Joel), units: 500);

        long told = Read(Joel,
            player => new AttackedNotification(player.notifications.Last(one => one["source"] == "attacked")).combatResult.lostBeds);
        Assert.True(told > 0);
        // If 12 better troops took beds, 12 fewer lesser ones are left and the report must say 12.
        Assert.Equal(before - Read(Joel, CountLesser), told);

        static long CountLesser(Player player) => player.GetHome()!.structures.Where(one => one.IsHospital())
            .SelectMany(one => one.units).Where(one => one.Tier == 1).Sum(one => one.Quantity);
    }

    [Fact]
    public async Task Whoever_comes_to_stand_by_an_ally_reads_once_who_is_on_the_way_there()
    {
        Ally();
        Visit(Joel, player => Build(player, "securitystation"));
        // At this distance the raiders are still on the way when both groups of helpers arrive.
        // The 5 tiles that Raid uses would be over too soon.
        SendRaiders(Home(Joel), units: 50, distance: 300);
        // Two separate arrivals are needed to show that the second brings no second warning;
        // Single below would fail on it.
        foreach (int units in (int[])[30, 20])
        {
            await SendAsync(Mira, MarchIntent.Assist, Home(Joel), units);
            Wait(2);
        }

        Assert.Equal(50, Read(Joel, Guests));
        Notification warning = Read(Mira,
            player => player.notifications.Single(one => one.GetSource() == NotificationSource.IncomingMarch));
        // The warning goes to the helper but names the host as the one who is attacked.
        Assert.Equal($"{Joel}", warning[NotificationWords.TargetPlayerUid]);
    }

    [Fact]
    public async Task Troops_stay_with_an_ally_when_the_end_of_the_alliance_is_taken_back()
    {
        Ally();
        Visit(Joel, player => Build(player, "securitystation"));
        await SendAsync(Mira, MarchIntent.Assist, Home(Joel), units: 30);
        Wait(2);
        // The exit takes place inside an attempt that ends with a failure, so the attempt undoes
        // it, together with whatever it had set going for the guests.
        Server.Change(store => store.Attempt(() =>
        {
            Server.World.Visit(store, Joel, player => player.ExitAlliance());
            return ServerReply.Failure(Error.Sync, "Something else was in the way.");
        }));
        // Fetching the guest first gives anything that the undone exit might have left for her the
        // chance to show before the counts are checked.
        Server.GetPlayer(Mira);
        Assert.Equal(30, Read(Joel, Guests));
        Assert.Equal(30, Read(Mira, player => player.stationedUnits.Single().units.GetTotalCount()));
    }

    /// <summary>So nobody joins another rally than the one that they have just read of.</summary>
    [Fact]
    public async Task A_new_rally_comes_last_in_the_list()
    {
        Ally();
        Visit(Mira, BuildWarRoom);
        Visit(Joel, BuildWarRoom);
        (int x, int y) = Put("scavengers_sector_1", 105, 103);
        long room = Read(Joel, player => WarRoom(player).GetUniqueId());
        JsonData reply = await CallAsync(Joel, $"/structure/rally?structure_uid={room}&x={x}&y={y}&seconds=900");
        Assert.True((string)reply["type"] == "success", reply.ToJson());
        // Keeps the two rallies from starting at the same moment, so that one of them is clearly
        // the newer.
        Wait(1);
        await CallRallyAsync((x, y));

        JsonData rallies = (await CallAsync(Joel, "/alliance/rallies"))["data"]!["results"]!["players"]!;
        Assert.Equal([Joel, Mira], rallies.Items.Select(one => (long)one!["uid"]));
    }

    /// <summary>Those who join fight as well as their own player has taught them.</summary>
    [Theory]
    [InlineData(0, 30, 49)]
    [InlineData(100, 50, 50)]
    public async Task A_rally_gathers_fights_and_everyone_comes_home(double armor, int least, int most)
    {
        Ally();
        // Only the ally learns this. With the modifier at 100 he must lose nobody, while the
        // leader, who has not learned it, must have losses in both cases.
        Visit(Joel, player => Learn(player, "light_infantry_defense_modifier", modifier: armor));
        Visit(Mira, BuildWarRoom);
        Visit(Joel, player => Build(player, "medicalbay"));
        (int x, int y) = Put("scavengers_sector_1", 105, 103);
        await CallRallyAsync((x, y));
        JsonData rallies = (await CallAsync(Joel, "/alliance/rallies"))["data"]!["results"]!["players"]!;
        Assert.Equal(Mira, (long)rallies[0]!["uid"]);

        await SendAsync(Joel, MarchIntent.JoinRally, Home(Mira), units: 50);
        // Calling a rally sends no troops of the leader's. She joins her own with a march to her
        // own city, like everybody else.
        await SendAsync(Mira, MarchIntent.JoinRally, Home(Mira), units: 50);
        Wait(3);
        Assert.Equal((0, 0), (Read(Mira, Troops), Read(Joel, Troops)));
        // While the rally gathers, the troops are counted in neither home but stand as one group
        // for each player in the leader's war room.
        Assert.Equal(2, Read(Mira, player => WarRoom(player).unitGroups.Count));
        Assert.Equal(50, Read(Joel, player => player.NetworkRalliedUnits!.Single().unitGroups.Single().GetUnitCount()));

        Wait(3);
        // Once the gathering is over, everyone's troops travel as a single march, which belongs to
        // the leader.
        Assert.Equal(MarchIntent.Rally, Read(Mira, player => player.marches.Single().Intent));
        long end = Read(Mira, player => player.marches.Single().StageCompleteTime);
        Visit(Joel, player => player.Inventory.AddItem("rally_25_percent_boost", 1, ignoreMax: true));
        string march = $"march_id={Read(Mira, player => player.marches.Single().Id)}&target_uid={Mira}";
        JsonData reply = await CallAsync(Joel, $"/alliance/item_march?item_subtype=rally_25_percent_boost&{march}");
        Assert.True((string)reply["type"] == "success", reply.ToJson());
        // The ally's item has to shorten the leader's march by at least 1 and by no more than 60,
        // measured against the arrival read just before.
        Assert.InRange(Read(Mira, player => player.marches.Single().StageCompleteTime), end - 60, end - 1);
        Assert.Equal(0, Read(Joel, player => player.Inventory.GetQuantityAll("rally_25_percent_boost")));
        Wait(15);
        Assert.Null(Find((x, y)));
        Assert.InRange(Read(Mira, Troops), 30, 49);
        Assert.InRange(Read(Joel, Troops), least, most);
        // Whoever of the ally's troops is missing at home must lie in his hospital, so none of the
        // 50 is lost for good.
        Assert.Equal(50, Read(Joel, player => Troops(player) + InHospital(player)));
        Assert.Equal((0, 0), (Read(Mira, player => player.marches.Count), Read(Joel, player => player.marches.Count)));
        Assert.Equal(1, Read(Mira, player => player.GetCounterQuantity("defeated_locations")));
    }

    /// <summary>The city has more than they can carry, and the leader, who has sent nobody, reads of the own half.</summary>
    [Theory]
    [InlineData(0, 600)]
    [InlineData(1, 1200)]
    public async Task Whoever_joins_a_rally_carries_as_much_as_for_themselves(double bonus, int carried)
    {
        const long enemy = PlayerTable.FirstServed;
        Ally();
        Visit(Joel, player => Learn(player, "march_load_modifier", modifier: bonus));
        Visit(Mira, BuildWarRoom);
        (int X, int Y) tile = default;
        // Looks for a tile with free space around it, since a whole city is moved there next.
        OnMap(map => tile = map.FindFree(Realms.Home, 105, 103, room: 1)!.Value);
        Visit(enemy, player =>
        {
            City home = player.GetHome()!;
            (home.X, home.Y) = tile;
            // Without defenders or heroes the rally has no fight that could shrink what it can
            // carry.
            home.units.Clear();
            home.GetPrimaryHeroStructure()!.heroes.Clear();
            // The stock is far above any load, so the haul is limited by what the troops carry and
            // not by what the city has.
            player.CurrencySet.SetCurrency(Food, 100_000_000, RewardSource.Unknown);
            player.CurrencySet.SetCurrency(Tech, 100_000_000, RewardSource.Unknown);
        });
        await CallRallyAsync(tile);
        await SendAsync(Joel, MarchIntent.JoinRally, Home(Mira), units: 50);
        Wait(20);
        List<Currency> taken = Tell("interact_rally");
        // Weighs the goods by their load. 50 troops carry 600, which is 12 each, and a bonus of 1
        // doubles that to 1200. The haul may stay up to a tenth below, so 540 to 600 or 1080 to
        // 1200 passes.
        Assert.InRange(taken.Sum(one => one.Quantity * one.GetLoadMultiplier()), carried * 0.9, carried);
        // The leader's half is rounded up for each currency: of 7 taken she reads 4, of 8 also 4.
        Assert.Equal(taken.Select(one => (one.Quantity + 1) / 2), Tell("return").Select(one => one.Quantity));
        Assert.Contains(taken, one => one.subtype == Tech);

        List<Currency> Tell(string source) =>
            Read(Mira, player => new MarchNotification(player.notifications.Last(one => one["source"] == source)).currencies);
    }

    [Fact]
    public async Task A_rally_that_wins_a_landmark_gives_everyone_their_troops_back()
    {
        Ally();
        Visit(Mira, BuildWarRoom);
        (int X, int Y) tile = WeakenLandmark();
        await CallRallyAsync(tile);
        await SendAsync(Joel, MarchIntent.JoinRally, Home(Mira), units: 50);
        await SendAsync(Mira, MarchIntent.JoinRally, Home(Mira), units: 50);
        Wait(60);
        // Winning moves the leader's home onto the landmark, so her troops are counted there.
        Assert.Equal(tile, Home(Mira));
        Assert.InRange(Read(Mira, Troops), 40, 50);
        Wait(60);
        // The ally's troops have their own way home after the battle, so they are checked only
        // after a second wait.
        Assert.InRange(Read(Joel, Troops), 40, 50);
        Assert.Equal((0, 0), (Read(Mira, player => player.marches.Count), Read(Joel, player => player.marches.Count)));
    }

    [Fact]
    public async Task A_march_founds_an_outpost_and_an_ally_raises_and_reinforces_it()
    {
        Ally();
        (int, int) tile = await SendSettlersAsync(Mira);
        Wait(2);
        City outpost = Read(Mira, player => player.cities.Single(city => city.IsOutpost()));
        // All 50 settlers stay in the new outpost as its troops.
        Assert.Equal((tile, 50), ((outpost.X, outpost.Y), (int)outpost.GetTotalUnitCount()));
        Assert.Equal(0, Read(Mira, player => player.Inventory.GetQuantityAll("mobile_outpost_vehicle")));
        OnMap(map => Assert.Equal(Mira, map.At(Realms.Home, tile.Item1, tile.Item2)!.Owner));

        Visit(Joel, player => player.CurrencySet.SetCurrency("currency4", 1_000_000, RewardSource.Unknown));
        long core = outpost.GetCoreStructure()!.GetUniqueId();
        string raise = $"/alliance/instant_structure?target_uid={Mira}&structure_uid={core}&current_level=1";
        // Puts the ally into another alliance for one request, to show that strangers cannot raise
        // the building. Ally then brings him back.
        Visit(Joel, player => player.allianceUID.SetUniqueId(8000));
        Assert.Equal(Error.LookupNotFound, (Error)(int)(await CallAsync(Joel, raise))["error"]);
        Ally();
        JsonData reply = await CallAsync(Joel, raise);
        Assert.True((string)reply["type"] == "success", reply.ToJson());
        Assert.Equal(2, Read(Mira, player => player.cities.Single(city => city.IsOutpost()).GetLevel()));
        Assert.Equal("2", Read(Mira, player => player.notifications.Last(one => one["source"] == "ally_upgrade")["level"]));
        long left = Read(Joel, player => player.CurrencySet.Quantity("currency4"));
        Assert.InRange(left, 0, 999_999);

        // Whoever comes too late for a level does not pay for the one after it, and plays on.
        JsonData late = await CallAsync(Joel, raise);
        // The request still says level 1 although the outpost is at 2 by now. It must be refused
        // with an error that does not count as a desync, and the check below shows that neither
        // level nor stock has moved.
        Assert.False(ErrorUtils.IsDesyncError((int)late["error"]));
        Assert.Equal((2, left), (Read(Mira, player => player.cities.Single(city => city.IsOutpost()).GetLevel()), Read(Joel,
            player => player.CurrencySet.Quantity("currency4"))));
        List<(long Id, string Json)> log = Server.Change(store => store.Notifications.Read("alliance", 7000));
        // The log of alliance 7000, the one that Ally uses, must hold exactly these two entries in
        // this order, so the refused request has left none.
        Assert.Collection(log, one => Assert.Contains("outpost_created", one.Json), one => Assert.Contains("ally_upgrade", one.Json));

        await SendAsync(Joel, MarchIntent.Assist, tile, units: 30);
        Wait(3);
        Assert.Equal((0, 30), Read(Joel, player => (player.marches.Count, (int)player.stationedUnits.Single().units.GetTotalCount())));
        // In an outpost guests stand in the core structure. The 50 settlers are not counted there,
        // which is why the number is just 30.
        Assert.Equal(30, Read(Mira, player => player.cities.Single(city => city.IsOutpost()).GetCoreStructure()!.GetTotalUnitCount()));
    }

    /// <summary>For a host who is away time passes only when somebody asks there.</summary>
    [Fact]
    public async Task Troops_come_home_from_an_outpost_that_was_taken_down_while_its_player_was_away()
    {
        Ally();
        (int X, int Y) tile = await SendSettlersAsync(Mira);
        Wait(2);
        int troops = Read(Joel, Troops);
        await SendAsync(Joel, MarchIntent.Assist, tile, units: 30);
        Wait(3);
        long outpost = Read(Mira, player => player.cities.Single(city => city.IsOutpost()).GetUniqueId());
        await CallAsync(Mira, $"/city/demolish?city_uid={outpost}");
        // From here on nobody looks after the host's cities, so the demolition comes due without
        // being carried out.
        Close(Mira);
        Wait(61);
        // The time for the demolition has passed, yet the troops still count as stationed, because
        // nothing has asked at the host's since.
        Assert.Equal(30, Read(Joel, player => player.stationedUnits.Single().units.GetTotalCount()));
        // This request makes the server catch up with the host: the outpost goes, and the troops
        // must come home once and not twice.
        await CallAsync(Joel, $"/city/recall?city_uid={HomeUid(Joel)}&x={tile.X}&y={tile.Y}");
        Wait(10);
        Assert.Single(Read(Mira, player => player.cities));
        Assert.Equal((troops, 0, 0), Read(Joel, player => (Troops(player), player.stationedUnits.Count, player.marches.Count)));
    }

    [Theory]
    [InlineData("others hold the ground", Error.MarchDestination)]
    [InlineData("others live beside it", Error.MarchDestination)]
    [InlineData("the player may have none any more", Error.OutpostCapacity)]
    public async Task Nobody_founds_an_outpost_where_that_has_become_impossible_meanwhile(string change, Error refusal)
    {
        (int X, int Y) tile = await SendSettlersAsync(Mira);
        // Each change comes while the settlers are on the way. Ally is not called in this test, so
        // the ground won by 7000 and the city of the other player belong to strangers.
        if (change == "others hold the ground")
            OnMap(map => map.Ground.Win(Realms.Home, tile.X, tile.Y, alliance: 7000, points: 1000));
        else if (change == "others live beside it")
            Visit(Joel, player => (player.GetHome()!.X, player.GetHome()!.Y) = (tile.X + 1, tile.Y));
        else
            Visit(Mira, player => player.research.Clear());
        Wait(3);
        // The founding failed, so only the home is left and the vehicle is back in the inventory.
        Assert.Equal((1, 1L), Read(Mira, player => (player.cities.Count, (long)player.Inventory.GetQuantityAll("mobile_outpost_vehicle"))));
        // A new attempt is turned down at once, and with the reason that fits the change.
        Assert.Equal(refusal, (Error)(int)(await MarchAsync(Mira, MarchIntent.Build, tile, units: 50))["error"]);
    }

    [Theory]
    [InlineData("they are called back")]
    [InlineData("the host leaves the alliance")]
    public async Task Troops_go_back_to_the_outpost_from_which_they_have_come(string end)
    {
        Ally();
        Visit(Joel, player => Build(player, "securitystation"));
        await SendSettlersAsync(Mira);
        Wait(2);
        (int x, int y) = Home(Joel);
        Visit(Mira, player =>
        {
            City outpost = player.cities.Single(city => city.IsOutpost());
            March help = March.Create(outpost, player, x, y, MarchIntent.Assist);
            help.AddUnits([Unit.Create(Infantry, Mira, 30)!]);
            // The march is put together by hand, so its 30 troops must be taken out of the outpost
            // here. Otherwise they would exist twice, and the outpost would end with 80 instead of
            // 50.
            outpost.RemoveUnits(Infantry, 30);
            player.AddMarch(help);
        });
        Wait(4);
        Assert.Equal((30, 20), (Read(Joel, Guests), Read(Mira, AtOutpost)));

        // The request names the home city although the troops came from the outpost; they must
        // still go back to the outpost.
        if (end == "they are called back")
            Assert.Equal("success", (string)(await CallAsync(Mira, $"/city/recall?city_uid={HomeUid(Mira)}&x={x}&y={y}"))["type"]);
        else
            Visit(Joel, player => player.ExitAlliance());
        Server.GetPlayer(Mira);
        Wait(4);
        Assert.Equal((0, 50), (Read(Joel, Guests), Read(Mira, AtOutpost)));

        static int AtOutpost(Player player) => (int)player.cities.Single(city => city.IsOutpost()).GetTotalUnitCount();
    }

    [Fact]
    public async Task Whoever_finds_the_place_taken_or_the_ally_gone_reads_why()
    {
        Ally();
        Visit(Joel, player => Build(player, "securitystation"));
        (int X, int Y) tile = await SendSettlersAsync(Mira);
        // Comparing the returned tile makes sure that the farm stands exactly where the settlers
        // are heading.
        Assert.Equal(tile, Put("farm_1", tile.X, tile.Y));
        Wait(3);
        (int X, int Y) left = Home(Joel);
        await SendAsync(Mira, MarchIntent.Assist, left, units: 50);
        Visit(Joel, player => player.GetHome()!.X += 10);
        // Another ally, who has not asked for them, lives there by then.
        Ally(PlayerTable.FirstServed);
        Visit(PlayerTable.FirstServed, player =>
        {
            // The newcomer is an ally with room for guests, so the troops can only be turned away
            // because the host is not the one they were sent to.
            Build(player, "securitystation");
            (player.GetHome()!.X, player.GetHome()!.Y) = left;
        });
        Wait(3);

        string gone = $"{(int)Error.LocationMismatch}";
        // One failure comes from the settlers and one from the helpers, and both carry the same
        // code.
        Assert.Equal([gone, gone], Read(Mira, player => player.notifications.Where(one => one["source"] == "interact_failed")
            .Select(one => one[NotificationWords.ErrorCode]!).ToArray()));
        Assert.Equal(50, Read(Mira, Troops));
    }

    [Fact]
    public async Task Troops_that_stand_with_an_ally_in_two_places_come_home_from_the_one_that_is_taken_down()
    {
        Ally();
        Visit(Mira, player => Build(player, "securitystation"));
        (int X, int Y) tile = await SendSettlersAsync(Mira);
        Wait(2);
        // Each group arrives before the next one leaves, which fixes the order of the stationed
        // entries compared below.
        foreach (var (place, units) in new[] { (Home(Mira), 20), (tile, 30) })
        {
            await SendAsync(Joel, MarchIntent.Assist, place, units);
            Wait(3);
        }

        // The outpost fires at them too.
        Raid(tile, units: 300);
        int left = Read(Mira, player => (int)player.cities.Single(city => city.IsOutpost()).GetCoreStructure()!.GetTotalUnitCount());
        // Some must fall and some must survive, or else the two groups could not be told apart by
        // their losses.
        Assert.InRange(left, 1, 29);
        // The raid on the outpost may only reduce the group that stands there; the 20 at the
        // host's home stay untouched.
        Assert.Equal([(Home(Mira), 20), (tile, left)],
            Read(Joel, player => player.stationedUnits.Select(one => ((one.X, one.Y), (int)one.units.GetTotalCount())).ToArray()));
        long outpost = Read(Mira, player => player.cities.Single(city => city.IsOutpost()).GetUniqueId());
        Assert.Equal("success", (string)(await CallAsync(Mira, $"/city/demolish?city_uid={outpost}"))["type"]);
        Wait(65);
        Assert.Single(Read(Mira, player => player.cities.ToArray()));
        Wait(3);
        // If 25 survived at the outpost, Joel now has 25 at home and still 20 stationed with the
        // host.
        Assert.Equal((left, 20, 0),
            Read(Joel, player => (Troops(player), (int)player.stationedUnits.Single().units.GetTotalCount(), player.marches.Count)));
    }

    /// <summary>Its player is away, so nobody has looked at it in the last second.</summary>
    [Theory]
    [InlineData(MarchIntent.AttackPlayerRaid, 20)]
    [InlineData(MarchIntent.AttackScout, 0)]
    [InlineData(MarchIntent.Assist, 20)]
    public async Task Whoever_comes_just_after_an_outpost_was_taken_down_reads_so(MarchIntent intent, int units)
    {
        // Only helpers need the alliance; the raid and the scout are sent between players who
        // share none.
        if (intent == MarchIntent.Assist)
            Ally();
        (int X, int Y) tile = await SendSettlersAsync(Mira);
        Wait(2);
        await SendAsync(Joel, intent, tile, units: units);
        long arrival = Read(Joel, player => player.marches.Single().StageCompleteTime);
        // The demolition is set to end one second before the march arrives. Nobody visits the
        // owner afterwards, so the arrival itself has to notice that the outpost is gone.
        Visit(Mira, player => player.cities.Single(city => city.IsOutpost()).DemolitionCompleteTime = arrival - 1);
        Wait(5);

        Assert.Equal((50, $"{(int)Error.LocationMismatch}"), Read(Joel, player => (
            Troops(player), player.notifications.Find(one => one["source"] == "interact_failed")?[NotificationWords.ErrorCode])));
    }

    [Fact]
    public async Task No_city_moves_onto_the_node_of_its_own_alliance()
    {
        Place node = Server.Change(store => store.Places.In(Realms.Home, TileBox.Around(275, 275, 275)).Find(one => one.IsNode)!);
        Visit(Mira, player =>
        {
            // A node's owner is the negated id of its alliance, so an owner of -12 stands for
            // alliance 12.
            player.allianceUID.SetUniqueId(-node.Owner);
            player.AllianceRank = AllianceRank.Create("member");
            // The item is there, so the refusal can only be about the tile.
            player.Inventory.AddItem("city_teleport", 1, ignoreMax: true);
        });
        JsonData reply = await CallAsync(Mira, $"/city/item?city_uid={HomeUid(Mira)}&item_subtype=city_teleport&x={node.X}&y={node.Y}");
        Assert.Equal(Error.BlockedTile, (Error)(int)reply["error"]);
    }

    /// <summary>
    /// Puts Mira, Joel and any others into alliance 7000 as plain members. It may be called again
    /// to bring back somebody whom a test has moved elsewhere.
    /// </summary>
    private void Ally(params long[] others)
    {
        foreach (long uid in new[] { Mira, Joel }.Concat(others))
        {
            Visit(uid, player =>
            {
                player.allianceUID.SetUniqueId(7000);
                player.AllianceRank = AllianceRank.Create("member");
            });
        }
    }

    /// <summary>Somebody attacks a city, and is gone again.</summary>
    private void Raid((int X, int Y) tile, int units = 50)
    {
        // From 5 tiles away the raid arrives and is fought out within the short wait that follows.
        SendRaiders(tile, units, distance: 5);
        Wait(3);
    }

    /// <summary>
    /// Moves the attacker's city to the given distance from the target, since the distance decides
    /// how long the march takes. The troops are created for the march and not taken from that city,
    /// so any number can be sent. The march is added directly, without a request.
    /// </summary>
    private void SendRaiders((int X, int Y) tile, int units, int distance)
    {
        const long enemy = PlayerTable.FirstServed;
        Visit(enemy, player =>
        {
            (player.GetHome()!.X, player.GetHome()!.Y) = (tile.X, tile.Y + distance);
            March attack = March.Create(player.GetHome(), player, tile.X, tile.Y, MarchIntent.AttackPlayerRaid);
            attack.AddUnits([Unit.Create(Infantry, enemy, units)!]);
            player.AddMarch(attack);
        });
    }

    private long HomeUid(long uid) => Read(uid, player => player.GetHome()!.GetUniqueId());

    private long Stock(long uid) => Read(uid, player => player.CurrencySet.Quantity(Food));

    /// <summary>
    /// Counts the home city only: troops on the march, stationed elsewhere or wounded in the
    /// hospital are not included.
    /// </summary>
    private static int Troops(Player player) => (int)player.GetHome()!.GetTotalUnitCount();

    /// <summary>
    /// Reads one certain building, which a test has to build first.
    /// </summary>
    private static int InHospital(Player player) => (int)player.GetHome()!.GetStructureByBuildingSubtype("medicalbay")!.GetTotalUnitCount();

    /// <summary>
    /// Counts everybody in the host's building, whoever owns them. It has to be built first, and
    /// guests at an outpost are not seen here.
    /// </summary>
    private static int Guests(Player player) =>
        (int)player.GetHome()!.GetStructureByBuildingSubtype("securitystation")!.GetTotalUnitCount();
}
