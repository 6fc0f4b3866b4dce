/*
 * Plays rallies against a local server: a leader calls one against a target, allies send troops to
 * the leader's home, and the group marches out, fights and comes back, or is refused, called off
 * or turned round. MoveToAllies puts Mira and her war room among allies. It has to run before her
 * home is read, because the tests place Joel, strangers and targets relative to that tile. The
 * tests then send requests, move time on, and read the outcome from player state, notifications,
 * events and the alliance's log. WaitAndLook serves where neighbours have to act of their own
 * accord, Wait where time only has to pass.
 */
using System.Globalization;

namespace Solvane.LocalServer.Tests;

/// <summary>Rallies of a player among allies whom the server plays.</summary>
public sealed class RallyTests : MarchWorld
{
    /// <summary>An alliance with some who can lead a rally themselves.</summary>
    private long Alliance =>
        Server.Change(store => store.Documents.ReadAll("alliance").Find(one => (string)one.Document["tag"] == "SLT").Id);

    /// <summary>
    /// Follows one rally through its whole life. The checks depend on time: the groups have to be
    /// read after the helpers have arrived but before the rally sets out, and the troops again once
    /// everybody is home.
    /// </summary>
    [Fact]
    public async Task Neighbours_join_the_rally_of_an_ally_and_come_home()
    {
        MoveToAllies();
        (int X, int Y) home = Home(Mira);
        (int x, int y) = Put("scavengers_sector_3", home.X + 3, home.Y + 3);
        Visit(Mira, player => Learn(player, "rally_capacity", 500, 0.2));
        await CallRallyAsync((x, y), seconds: 900);
        Assert.Equal(7392, Read(Mira, player => WarRoom(player).RallyCapacity));
        await SendAsync(Mira, MarchIntent.JoinRally, home, units: 50);
        JsonData rallies = (await CallAsync(Mira, "/alliance/rallies"))["data"]![WireWords.Results]!;
        Assert.Equal(Mira, (long)Assert.Single(rallies["players"]!.Items)![WireWords.Uid]);
        // The rally gathers for 900 seconds, which is 15 minutes. After 14 minutes (28 looks, 840
        // seconds) the helpers have had time to arrive, and the rally is still in the war room
        // where its groups can be counted.
        WaitAndLook(14);
        UnitGroup[] groups = Read(Mira, player => WarRoom(player).unitGroups.ToArray());
        // Mira's own 50 troops are one of the groups, so 2 to 5 groups mean 1 to 4 helpers.
        Assert.InRange(groups.Length, 2, 5);
        // Mira is told once for each helper but not for her own troops, hence one less than the
        // groups.
        Assert.Equal(groups.Length - 1, Read(Mira, player => Count(player, "received_join_rally")));
        long[] helpers = [.. groups.Select(one => one.Owner).Where(one => one != Mira)];
        // Taken while the helpers' troops are away. The later comparison therefore shows that
        // survivors came back; it does not show that nobody fell.
        long[] before = Array.ConvertAll(helpers, one => Read(one, Troops));

        WaitAndLook(60);
        Assert.Null(Find((x, y)));
        Assert.Equal(1, Read(Mira, player => Count(player, "interact_rally_npc")));
        Assert.All(helpers.Zip(before), one => Assert.True(Read(one.First, Troops) > one.Second));
        // A finished rally must leave neither a march nor a record of rallied units with a helper.
        // A record that is null counts as empty.
        Assert.All(helpers, one =>
            Assert.Equal((0, 0), Read(one, player => (player.marches.Count, player.NetworkRalliedUnits?.Count ?? 0))));
        Assert.All(helpers, one => Assert.Equal(1, Read(one, player => Count(player, "interact_rally_npc"))));
    }

    /// <summary>Else troops would get across the map at once: the leader's own from there, and all others by the shortest way.</summary>
    [Fact]
    public async Task Nobody_joins_a_rally_in_an_outpost_of_its_leader()
    {
        (int X, int Y) outpost = await SendSettlersAsync(Mira);
        Wait(3);
        // Moves only Mira's home. The outpost stays where the settlers founded it, so she now has
        // two cities far enough apart for the distinction to matter.
        MoveToAllies();
        (int X, int Y) home = Home(Mira);
        JoinAllies(Joel, (110, 100));
        await CallRallyAsync(Put("scavengers_sector_3", home.X + 3, home.Y + 3), seconds: 900);

        // Mira's march is written out as a request because it has to start from the outpost, which
        // city_uid selects. Joel's goes through the usual helper.
        string troops = $"&intent={(int)MarchIntent.JoinRally}&unit_subtypes[]={Infantry}&unit_quantities[]=20";
        long origin = Read(Mira, player => player.cities.Single(city => city.IsOutpost()).GetUniqueId());
        JsonData own = await CallAsync(Mira, $"/city/march?city_uid={origin}&x={outpost.X}&y={outpost.Y}{troops}");
        Assert.Equal(Error.MarchDestination, (Error)(int)own["error"]);
        Assert.Equal(Error.MarchDestination, (Error)(int)(await MarchAsync(Joel, MarchIntent.JoinRally, outpost, units: 20))["error"]);
        // The same 20 troops go to Mira's home, where the rally gathers. This sets the refusals
        // above apart from a general refusal of Joel's troops.
        await SendAsync(Joel, MarchIntent.JoinRally, home, units: 20);
    }

    /// <summary>
    /// Shows that the limit is five: with five rallies running a sixth is refused, and with four
    /// running another is accepted.
    /// </summary>
    [Fact]
    public async Task An_alliance_leads_only_so_many_rallies_at_once()
    {
        MoveToAllies();
        (int X, int Y) home = Home(Mira);
        (int x, int y) = Put("scavengers_sector_3", home.X + 3, home.Y + 3);
        long alliance = Alliance;
        long[] leaders = Server.Change(store => AllianceRegister.FindNeighbours(store, alliance).Take(5).ToArray());
        foreach (long leader in leaders)
        {
            Visit(leader, player =>
            {
                // A neighbour may already have a war room, so one is built only where none is
                // found. The line after it needs the room to exist.
                if (SharedRallyUtils.FindRoom(player) == null)
                    Build(player, "war_room");
                // A start time an hour ahead makes the room count as gathering, without a call, a
                // target or troops. It also lies far enough off that none of the five sets out
                // during the test.
                WarRoom(player).RallyStartTime = TimerManager.GetServerTimeSeconds() + 3600;
            });
        }

        string call = $"/structure/rally?structure_uid={Read(Mira, player => WarRoom(player).GetUniqueId())}&x={x}&y={y}&seconds=900";
        Assert.Equal((int)Error.SecurityLimit, (int)(await CallAsync(Mira, call))["error"]);
        // The refused call must leave nothing behind in the war room, or the later accepted call
        // would meet a rally already in progress.
        Assert.False(Read(Mira, player => player.HasRallyInProgress()));
        Visit(leaders[0], player => WarRoom(player).ClearRally());
        // One of the five is now gone, so this refusal comes from the gathering time of 1 second
        // and no longer from the number of rallies, although the error code is the same.
        Assert.Equal((int)Error.SecurityLimit, (int)(await CallAsync(Mira, call.Replace("seconds=900", "seconds=1")))["error"]);
        Assert.Equal("success", (string)(await CallAsync(Mira, call))["type"]);
    }

    /// <summary>
    /// One unchanged request is sent four times while only the state of the world differs. Each
    /// obstacle has to be gone before the next is checked, or the earlier error could hide the
    /// later one, and the final success shows that the request itself was valid.
    /// </summary>
    [Fact]
    public async Task Nobody_gathers_against_a_shield_in_a_ceasefire_or_where_nobody_lives_any_more()
    {
        MoveToAllies();
        (int X, int Y) home = Home(Mira);
        (int x, int y) = MoveStranger(home.X + 4, home.Y);
        long stranger = 0;
        // MoveStranger returns only the tile, so the owner is looked up on the map.
        OnMap(map => stranger = map.At(Realms.Home, x, y)!.Owner);
        // The shield lasts 60 seconds, and the wait after the first refusal outlasts it. The
        // ceasefire below is timed in the same way.
        Visit(stranger, player => player.GetHome()!.ShieldExpireTime = TimerManager.GetServerTimeSeconds() + 60);
        string call = $"/structure/rally?structure_uid={Read(Mira, player => WarRoom(player).GetUniqueId())}&x={x}&y={y}&seconds=900";
        Assert.Equal((int)Error.TargetShielded, (int)(await CallAsync(Mira, call))["error"]);
        Wait(2);
        Server.Switches.PvpDisabledUntil = Server.Now + 60;
        Assert.Equal((int)Error.PvPDisabled, (int)(await CallAsync(Mira, call))["error"]);
        Wait(2);
        // The city moves 6 tiles away while the request still names the old tile, which is then
        // empty. Moving it back by the same 6 makes the target valid again.
        Visit(stranger, player => player.GetHome()!.X += 6);
        Assert.Equal((int)Error.LocationMismatch, (int)(await CallAsync(Mira, call))["error"]);
        Visit(stranger, player => player.GetHome()!.X -= 6);
        Assert.Equal("success", (string)(await CallAsync(Mira, call))["type"]);
    }

    /// <summary>
    /// The place gives 10,000 of food, and the city has more than troops can carry. The leader has one share, with or without own troops.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task Whoever_has_joined_a_rally_gets_a_part_of_what_it_wins(bool isCity)
    {
        MoveToAllies();
        (int X, int Y) home = Home(Mira);
        JoinAllies(Joel, (home.X + 4, home.Y));
        (int x, int y) = isCity ? MoveStranger(home.X + 3, home.Y + 3) : Put("scavengers_sector_1", home.X + 3, home.Y + 3);
        await CallRallyAsync((x, y));
        await SendAsync(Joel, MarchIntent.JoinRally, home, units: 500);
        // Mira sends troops only against the city. The two cases thus cover a leader who fights
        // and one who stays at home.
        if (isCity)
            await SendAsync(Mira, MarchIntent.JoinRally, home, units: 50);
        WaitAndLook(30);

        string source = isCity ? "interact_rally" : "interact_rally_npc";
        (long won, int shares) = Read(Joel, player =>
        {
            Notification battle = player.notifications.Single(one => one["source"] == source);
            // Counts the groups on the attacking side from the battle report. Neighbours may have
            // joined as well, so the number of fighters is read and not assumed.
            int fighters = ((CombatMarchNotification)new NotificationParser().Create(battle)!).combatResult.attacker.troopData.Count;
            // Against the city Mira is among the fighters, so the shares equal the fighters.
            // Against the place she sent nobody but still has a share, hence one more: with Joel
            // as the only fighter, 10,000 is split in 2 and he gets 5,000.
            return isCity ? (long.Parse(battle["currency_currency4"]!, CultureInfo.InvariantCulture), fighters) : (10_000, 1 + fighters);
        });
        // A lookup gives an empty sequence for a type that is missing, so an event that never came
        // fails at the assertion and not with a missing key.
        ILookup<string, JsonData> told = Server.Change(store => store.Events.Waiting(Joel)).ToLookup(one => one.Type, one => one.Data);
        IEnumerable<JsonData> paid = told["player_reward"].Select(one => one["reward"]!);
        // The share is a whole number: the division drops any remainder. Rewards without
        // currencies are passed over, and one matching payment among Joel's rewards is enough.
        Assert.Contains((int)(won / shares), paid.SelectMany(one => one["currencies"]?.Items ?? [])
            .Where(one => (string)one!["subtype"] == "currency4").Select(one => (int)one!["quantity"]));
        ChallengePoint deed = isCity ? ChallengePoint.StealCurrencies : ChallengePoint.KillLocationUnits;
        Assert.Contains(deed, told["player_challenge_contrib"].Select(one => (ChallengePoint)(int)one["source"]!));
        // MoveStranger leaves exactly 10 infantry in the city, and Joel's counter shows all 10.
        // Beating a place counts as one defeated location and adds nothing to the units killed.
        Assert.Equal(isCity ? (0, 10) : (1, 0),
            Read(Joel, player => (player.GetCounterQuantity("defeated_locations"), player.GetCounterQuantity("units_killed"))));

        WaitAndLook(30);
        long alliance = Alliance;
        IEnumerable<Notification> log = Server.Change(store => store.Notifications.Read("alliance", alliance))
            .Select(one => Notification.ParseNotification(JsonData.Parse(one.Json)!));
        // Entries without a target name are dropped, and so is whatever stands before the first
        // call of a rally, because the alliance's log may already hold other news.
        string[] named = [.. log.Where(one => one["target_name"] != null).Select(one => one["source"]!).SkipWhile(one => one != "rally")];
        Assert.Equal(isCity ? ["rally", "rally_start", "rally_complete"] : ["rally"], named);
    }

    /// <summary>
    /// Mira calls no rally here and only looks in. The neighbours must call, fill and lead one by
    /// themselves, which is why the test waits with WaitAndLook throughout.
    /// </summary>
    [Fact]
    public async Task A_neighbour_calls_the_alliance_once_somebody_is_there_to_hear_it()
    {
        MoveToAllies();
        Server.Change(store => Server.World.TakeSnapshot(store, Mira));
        WaitAndLook(11);
        JsonData rallies = (await CallAsync(Mira, "/alliance/rallies"))["data"]!["results"]!["players"]!;
        // Ids from FirstServed upwards belong to the players whom the server plays, so this rules
        // out Mira as the leader.
        Assert.True((long)rallies[0]!["uid"] >= PlayerTable.FirstServed);
        WaitAndLook(60);
        long alliance = Alliance;
        IEnumerable<JsonData> log = Server.Change(store => store.Notifications.Read("alliance", alliance))
            .Select(one => JsonData.Parse(one.Json)!);
        // Only the last four entries are compared, in order, since older news may precede them.
        // The source is one of the key and value pairs under "data", and First throws if an entry
        // has none.
        Assert.Equal(
            ["rally", "rally_start", "interact_rally_npc", "rally_complete"],
            log.TakeLast(4).Select(one => (string)one["data"]!.Items.First(pair => (string)pair!["key"]! == "source")!["value"]!));
    }

    /// <summary>
    /// Joel becomes an enemy who is already at work on the place when Mira calls. The battle must
    /// then be with his march, whatever the kind of place and work.
    /// </summary>
    [Theory]
    [InlineData("neutronium_meteor_1", MarchIntent.Gather)]
    [InlineData("missile_silo", MarchIntent.Secure)]
    [InlineData("scavengers_sector_1", MarchIntent.Contest)]
    public async Task A_rally_fights_whoever_is_busy_at_a_place(string place, MarchIntent work)
    {
        MoveToAllies();
        long enemies = Server.Change(store => store.Documents.ReadAll("alliance").Find(one => (string)one.Document["tag"] != "SLT").Id);
        (int X, int Y) home = Home(Mira);
        (int X, int Y) field = Put(place, home.X + 4, home.Y);
        Visit(Joel, player =>
        {
            player.allianceUID.SetUniqueId(enemies);
            player.AllianceRank = AllianceRank.Create("member");
            // Together with the 50 troops he starts with, this gives Joel the 500 that he sends to
            // the field.
            player.GetHome()!.AddUnits(Unit.Create(Infantry, Joel, 450));
            (player.GetHome()!.X, player.GetHome()!.Y) = (field.X + 5, field.Y);
        });
        OnMap(map => map.Ground.Win(Realms.Home, field.X + 1, field.Y, enemies, 1000));
        await SendAsync(Joel, work, field, units: 500);
        // Joel's troops have to be there before the rally is called, because the target type
        // checked below is already set while the rally gathers.
        Wait(3);
        await CallRallyAsync(field);
        Assert.Equal("march", Read(Mira, player => WarRoom(player).RallyTargetType));
        await SendAsync(Mira, MarchIntent.JoinRally, home, units: 50);
        Wait(12);
        Assert.Equal(1, Read(Mira, player => Count(player, "interact_rally_march")));
        Assert.Equal((1, 1), Read(Joel, player => (Count(player, "incoming_march"), Count(player, "attacked"))));
        // The place outlasts the battle, even the scavengers' camp: the rally fought the march
        // there and not the place.
        Assert.NotNull(Find(field));
    }

    [Fact]
    public async Task A_rally_brings_home_what_a_city_does_not_protect()
    {
        const string food = "currency4";
        MoveToAllies();
        (int X, int Y) home = Home(Mira);
        Visit(Joel, player =>
        {
            (player.GetHome()!.X, player.GetHome()!.Y) = (home.X + 4, home.Y);
            // With no troops at home nobody defends the city, so the result depends on what is
            // protected and not on the strength of the 50 attackers.
            player.GetHome()!.units.Clear();
            player.CurrencySet.SetCurrency(food, 500_000, RewardSource.Unknown);
        });
        await CallRallyAsync((home.X + 4, home.Y), seconds: 900);
        await SendAsync(Mira, MarchIntent.JoinRally, home, units: 50);
        WaitAndLook(40);
        Assert.Equal(1, Read(Mira, player => Count(player, "interact_rally")));
        // The loss is read from Joel's own report of the attack, under the key
        // "currency_currency4". The bound is loose on purpose of the check: it asks for a real
        // loss, not for an exact sum.
        Assert.True(
            long.Parse(Read(Joel, player => player.notifications.Find(one => one["source"] == "attacked")!["currency_" + food])!) > 1000);
    }

    /// <summary>
    /// Covers both ways in which a city leaves its tile: driven off by an attack, or moved by its
    /// owner. In both the rally must end and its troops must be in the city at its new place.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task A_rally_ends_when_the_city_moves_where_it_gathers(bool isDestroyed)
    {
        MoveToAllies();
        (int X, int Y) home = Home(Mira);
        (int x, int y) = Put("scavengers_sector_3", home.X + 3, home.Y + 3);
        await CallRallyAsync((x, y), seconds: 900);
        // Read before 50 of them join the rally, so it is the full number that has to be back at
        // the end.
        long troops = Read(Mira, Troops);
        await SendAsync(Mira, MarchIntent.JoinRally, home, units: 50);
        if (isDestroyed)
        {
            // AdjustHealth takes a change and not a new value: from a health of 100 it would be
            // given -90, which leaves 10. One attack can then bring the city down.
            Visit(Mira, player => player.GetHome()!.AdjustHealth(10 - player.GetHome()!.Health));
            Visit(Joel, player => (player.GetHome()!.X, player.GetHome()!.Y) = (home.X + 4, home.Y));
            await SendAsync(Joel, MarchIntent.AttackPlayerDestroy, home, units: 50, hero: true);
            // Runs after the 50 have joined the rally, so it removes the defenders but not those
            // 50. They are all that can come back, and the expected number is set to match.
            Visit(Mira, player => player.GetHome()!.units.Clear());
            troops = 50;
        }
        else
        {
            await MoveAnywhereAsync(Mira);
        }

        WaitAndLook(3);
        Assert.NotEqual(home, Home(Mira));
        Assert.Equal((troops, false, 0), Read(Mira, player => (Troops(player), player.HasRallyInProgress(), player.marches.Count)));
    }

    /// <summary>
    /// The source tells how far the rally got. With "join_rally_returning" it never left Mira's
    /// home; with "interact_failed" it set out and could not fight on arrival. LocationMismatch
    /// occurs in both, depending on whether somebody else lives on the tile when the rally is due
    /// to leave.
    /// </summary>
    [Theory]
    [InlineData(true, "join_rally_returning", Error.NoRallyInProgress)]
    [InlineData(false, "join_rally_returning", Error.LocationMismatch)]
    [InlineData(false, "join_rally_returning", Error.TargetIsAlly)]
    [InlineData(false, "interact_failed", Error.TargetShielded)]
    [InlineData(false, "interact_failed", Error.LocationMismatch)]
    public async Task Whoever_has_joined_a_rally_that_fights_nobody_reads_why(bool isCalledOff, string source, Error reason)
    {
        ((int X, int Y) home, (int x, int y)) = await GatherAsync(distance: 3, units: 10);
        // Read after the call has been paid for. An unchanged amount at the end therefore means
        // that nothing was paid back.
        long goods = Read(Mira, player => player.CurrencySet.Quantity("currency8"));
        Wait(3);
        if (isCalledOff)
        {
            await CallAsync(Mira, $"/structure/rally_cancel?structure_uid={Read(Mira, player => WarRoom(player).GetUniqueId())}");
        }
        else
        {
            (long alliance, long target) = (Alliance, 0);
            OnMap(map => target = map.At(Realms.Home, x, y)!.Owner);
            Visit(target, player =>
            {
                if (reason == Error.TargetShielded)
                    player.GetHome()!.ApplyShield(3600);
                else if (reason == Error.TargetIsAlly)
                    player.allianceUID.SetUniqueId(alliance);
                else
                    player.GetHome()!.X += 20;
            });
            // Somebody else lives there by the time at which the rally sets out, or else it stays at home.
            if (reason == Error.LocationMismatch && source == "interact_failed")
                Visit(PlayerTable.FirstServed + 1, player => (player.GetHome()!.X, player.GetHome()!.Y) = (x, y));
            // A march of the member's own has the rally's number by chance, and goes on.
            long number = Read(Mira, player => player.LastMarchId);
            // The next march gets the number after LastMarchId. If Mira's last was 4, her rally
            // and Joel's march both become 5, and ending the rally must not end his march.
            Visit(Joel, player => player.LastMarchId = number);
            // These are the 490 left of Joel's 500 after 10 went to the rally.
            await SendAsync(Joel, MarchIntent.Gather, Put("neutronium_meteor_1", home.X + 6, home.Y), units: 490);
        }

        Wait(10);
        Notification told = Read(Joel, player => player.notifications.FindLast(one => one["source"] == source)!);
        Assert.Equal($"{(int)reason}", told[NotificationWords.ErrorCode]);
        // Joel sends the gathering march only if the rally is not called off. In those cases it
        // must still be at work, untouched by the fate of the rally that shares its number.
        Assert.Equal(isCalledOff ? 0 : 1, Read(Joel, player => player.marches.Count(one => one.Stage == MarchStage.Interacting)));
        // Only a rally that stays at home because nobody is there to fight is paid back.
        long paidBack = !isCalledOff && source == "join_rally_returning" ? 2500 : 0;
        Assert.Equal(goods + paidBack, Read(Mira, player => player.CurrencySet.Quantity("currency8")));
    }

    /// <summary>
    /// The leader can turn a rally back by recalling the march or by shielding the city. Both must
    /// reach Joel, who has no march of his own to show for the troops that went along.
    /// </summary>
    [Theory]
    [InlineData("rally_recall")]
    [InlineData("shield_8h")]
    public async Task Whoever_marches_with_a_leader_who_turns_back_hears_of_it_and_has_everybody_home(string item)
    {
        ((int X, int Y) home, _) = await GatherAsync(distance: 12, units: 490);
        // Long enough for the rally to set out and, with the target 12 tiles off on both axes, too
        // short for it to arrive. The assertion on the stage keeps this from going unnoticed if
        // speeds change.
        Wait(5);
        March rally = Read(Mira, player => player.marches.Single());
        Assert.Equal((MarchIntent.Rally, MarchStage.Marching), (rally.Intent, rally.Stage));
        // A march of the member's own has the rally's number by chance, and goes on.
        Visit(Joel, player => player.LastMarchId = rally.Id - 1);
        await SendAsync(Joel, MarchIntent.Gather, Put("neutronium_meteor_1", home.X + 6, home.Y), units: 10);
        Visit(Mira, player => player.Inventory.AddItem(item, 1, ignoreMax: true));
        // The recall is used on a march and the shield on a city, so the request differs in its
        // path and in whose id it carries.
        string target = item == "rally_recall"
            ? $"/march/item?march_id={rally.Id}"
            : $"/city/item?city_uid={Read(Mira, player => player.GetHome()!.GetUniqueId())}";
        Assert.Equal("success", (string)(await CallAsync(Mira, $"{target}&item_subtype={item}"))["type"]!);

        Assert.Equal(1, Read(Joel, player => Count(player, "recall")));
        Assert.DoesNotContain(Read(Joel, player => player.marches.ToArray()),
            one => one.Stage == MarchStage.Returning && one.Intent == MarchIntent.Gather);
        Wait(60);
        // The rally never fought, so nobody fell. All 500 are back only if both the 490 of the
        // rally and the 10 who gathered have returned.
        Assert.Equal(500, Read(Joel, Troops));
    }

    /// <summary>
    /// Mira's city moves while the rally is on its way. Joel's troops must be sent back from the
    /// tile it started from, not from her new one.
    /// </summary>
    [Fact]
    public async Task Whoever_marches_with_a_leader_who_moves_goes_home_from_where_the_rally_set_out()
    {
        ((int X, int Y) home, _) = await GatherAsync(distance: 12, units: 500);
        Wait(5);
        Assert.Equal(MarchIntent.Rally, Read(Mira, player => player.marches.Single().Intent));
        await MoveAnywhereAsync(Mira);
        Wait(5);
        Notification told = Read(Joel, player => player.notifications.FindLast(one => one["source"] == "join_rally_returning")!);
        // A tuple prints as "(300, 106)", so the two coordinates of the notice are put into the
        // same form and compared as text with Mira's old home.
        Assert.Equal($"{home}", $"({told["destination_x"]}, {told["destination_y"]})");
    }

    [Fact]
    public async Task Whoever_leaves_the_alliance_takes_their_troops_out_of_a_rally_that_still_gathers()
    {
        await GatherAsync(distance: 12, units: 500);
        Wait(2);
        Assert.True(Read(Mira, player => WarRoom(player).HasUnitGroupFor(Joel)));
        Assert.Equal("success", (string)(await CallAsync(Joel, "/alliance/leave"))["type"]!);
        Assert.False(Read(Mira, player => WarRoom(player).HasUnitGroupFor(Joel)));
        // Single also fails if Mira is told twice that Joel's troops have left.
        JsonData told = Server.Change(store => store.Events.Waiting(Mira)).Single(one => one.Type == "player_rally_remove").Data;
        Assert.Equal(Joel, (long)told["player_uid"]!);
        Wait(2);
        Assert.Equal(500, Read(Joel, Troops));
    }

    [Fact]
    public async Task Whoever_has_won_a_landmark_with_a_rally_loses_no_power_but_that_of_the_fallen()
    {
        (int X, int Y) place = WeakenLandmark();
        MoveToAllies();
        (int X, int Y) home = Home(Mira);
        JoinAllies(Joel, (home.X + 4, home.Y));
        // The part of the stored power that the calculation from the player's holdings does not
        // explain. With 1,000 stored and 900 calculated it is 100; if the fallen cost 50, then 950
        // and 850 must again leave 100. A change would mean power lost or gained for another
        // reason.
        long before = Read(Joel, player => player.Power - CorePlayerController.CalculatePowerFromPlayer(player));
        await CallRallyAsync(place);
        await SendAsync(Joel, MarchIntent.JoinRally, home, units: 500);
        for (int i = 0; i < 40; i++)
            Wait(5);
        Assert.Equal(Landmark, Read(Mira, player => player.GetHome()!.Capturable));
        Assert.Equal((0, before),
            Read(Joel, player => (player.marches.Count, player.Power - CorePlayerController.CalculatePowerFromPlayer(player))));
    }

    /// <summary>
    /// Joel and the victim are allies, and Mira attacks the victim twice. A rally warns the whole
    /// pair, while the single attack reaches Joel through the troops he has in the victim's city.
    /// </summary>
    [Fact]
    public async Task Players_hear_of_attacks_on_an_ally()
    {
        MoveToAllies();
        (int X, int Y) home = Home(Mira);
        (int x, int y) = MoveStranger(home.X + 12, home.Y + 12);
        long allies = Server.Change(store => store.Documents.ReadAll("alliance").First(one => (string)one.Document["tag"] != "SLT").Id);
        long victim = 0;
        OnMap(map => victim = map.At(Realms.Home, x, y)!.Owner);
        Array.ForEach([Joel, victim], one => Visit(one, player => player.allianceUID.SetUniqueId(allies)));
        await CallRallyAsync((x, y));
        await SendAsync(Mira, MarchIntent.JoinRally, home, units: 50);
        Wait(6);
        Notification warning = Read(Joel, player => player.notifications.Find(one => one["source"] == "incoming_march")!);
        // Joel's warning has to name the ally under attack as its target, not Joel himself.
        Assert.Equal($"{victim}", warning["target_player_uid"]);

        Visit(Mira, player => player.Inventory.AddItem("rally_recall", 1, ignoreMax: true));
        await CallAsync(Mira, $"/march/item?march_id={Read(Mira, player => player.marches.Single().Id)}&item_subtype=rally_recall");
        Assert.Equal((1, 1), (Read(victim, player => Count(player, "recall")), Read(Joel, player => Count(player, "recall"))));

        // A single attack concerns those whose troops are there.
        Wait(10);
        Visit(victim, player =>
        {
            Build(player, "securitystation");
            // Places 10 of Joel's troops in the victim's station directly, without a march.
            player.GetHome()!.GetStructureByBuildingSubtype("securitystation")!.AddUnit(Unit.Create(Infantry, Joel, 10)!);
        });
        await SendAsync(Mira, MarchIntent.AttackPlayerRaid, (x, y), units: 50);
        // The count runs over the whole test: one warning from the rally and one from this raid.
        Assert.Equal(2, Read(Joel, player => Count(player, "incoming_march")));
    }

    /// <summary>
    /// Sends the same 500 troops into three different refusals. A refused march leaves them at
    /// home, so they are there for the next attempt.
    /// </summary>
    [Fact]
    public async Task Troops_stay_at_home_when_their_ally_cannot_take_them_in()
    {
        MoveToAllies();
        (int X, int Y) home = Home(Mira);
        JoinAllies(Joel, (home.X + 4, home.Y));
        Assert.Equal(Error.NoRallyInProgress, await RefuseAsync(MarchIntent.JoinRally));
        await CallRallyAsync(Put("scavengers_sector_1", home.X + 3, home.Y + 3));
        // One less than the 500 that Joel sends, so the refusal is checked right at the limit.
        Visit(Mira, player => WarRoom(player).RallyCapacity = 499);
        Assert.Equal(Error.RallyCapacity, await RefuseAsync(MarchIntent.JoinRally));
        Assert.Equal(Error.StationOverflow, await RefuseAsync(MarchIntent.Assist));

        async Task<Error> RefuseAsync(MarchIntent intent) => (Error)(int)(await MarchAsync(Joel, intent, home, units: 500))["error"];
    }

    /// <summary>Clients take the room of all who are on the way for taken.</summary>
    [Theory]
    [InlineData(20, true)]
    [InlineData(100, false)]
    public async Task Only_those_who_come_in_time_take_room_in_a_rally_and_each_of_them_once(int distance, bool isInTime)
    {
        MoveToAllies();
        (int X, int Y) home = Home(Mira);
        JoinAllies(Joel, (home.X + distance, home.Y));
        await CallRallyAsync(Put("scavengers_sector_1", home.X + 3, home.Y + 3));
        await SendAsync(Joel, MarchIntent.JoinRally, home, units: 400);
        JsonData told = (await CallAsync(Mira, "/alliance/rallies"))["data"]![WireWords.Results]!["players"]!;
        // From 20 tiles away Joel arrives before the rally leaves and is listed after Mira. From
        // 100 he would come too late, so he takes no room although his march is on its way.
        Assert.Equal(isInTime ? [Mira, Joel] : [Mira], told.Items.Select(one => (long)one![WireWords.Uid]));
        Visit(Joel, player =>
        {
            // Room for another march, so that the second attempt is refused because Joel has
            // already sent troops and not because he has too many marches. This holds for the late
            // march too.
            Learn(player, "march_maximum", 1);
            player.marches[0].carriers.Clear();
        });
        JsonData next = await MarchAsync(Joel, MarchIntent.JoinRally, home, units: 50);
        Assert.Equal(Error.UnitsAlreadySent, (Error)(int)next["error"]);

        // Documents leave out the 0 of a place at the map's edge.
        Visit(Joel, player => player.marches[0].DestinationX = 0);
        told = (await CallAsync(Mira, "/alliance/rallies"))["data"]![WireWords.Results]!["players"]!;
        Assert.Contains(Mira, told.Items.Select(one => (long)one![WireWords.Uid]));
    }

    /// <summary>
    /// The recruit is refused at the call itself. The member's call goes through, and its reply is
    /// then replaced by that of the order to leave, which fails because no troops have joined. The
    /// number of units only selects the case; none are sent.
    /// </summary>
    [Theory]
    [InlineData("recruit", 50, Error.SecurityLimit)]
    [InlineData("member", 0, Error.RallyMinimum)]
    public async Task Only_those_may_call_whose_rank_allows_it_and_nobody_leaves_alone(string rank, int units, Error refusal)
    {
        MoveToAllies(rank);
        (int X, int Y) home = Home(Mira);
        (int x, int y) = Put("scavengers_sector_1", home.X + 3, home.Y + 3);
        long room = Read(Mira, player => WarRoom(player).GetUniqueId());
        JsonData reply = await CallAsync(Mira, $"/structure/rally?structure_uid={room}&x={x}&y={y}&seconds=300");
        if (units == 0)
            reply = await CallAsync(Mira, $"/structure/rally_go?structure_uid={room}");
        Assert.Equal((int)refusal, (int)reply["error"]);
    }

    /// <summary>Allies see that its target is lost.</summary>
    [Fact]
    public async Task A_rally_that_nobody_joins_any_more_is_paid_back_too()
    {
        MoveToAllies();
        (int X, int Y) home = Home(Mira);
        (int X, int Y) camp = Put("scavengers_sector_1", home.X + 3, home.Y + 3);
        // Read before the call, so finding the same amount at the end means that the full price
        // came back.
        long goods = Read(Mira, player => player.CurrencySet.Quantity("currency8"));
        await CallRallyAsync(camp);
        // Without any capacity no neighbour can join while the test waits.
        Visit(Mira, player => WarRoom(player).RallyCapacity = 0);
        OnMap(map => map.Remove(map.LocationAt(Realms.Home, camp.X, camp.Y)!));
        Wait(6);
        Assert.Equal((goods, false), Read(Mira, player => (player.CurrencySet.Quantity("currency8"), player.HasRallyInProgress())));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task Only_those_who_are_sent_away_get_back_what_their_rally_has_cost(bool isSentAway)
    {
        MoveToAllies();
        (int X, int Y) home = Home(Mira);
        JoinAllies(Joel, (home.X + 4, home.Y));
        // Joel needs a rank that lets him send Mira away.
        Visit(Joel, player => player.AllianceRank = AllianceRank.Create("leader"));
        long goods = Read(Mira, player => player.CurrencySet.Quantity("currency8"));
        await CallRallyAsync(Put("scavengers_sector_1", home.X + 3, home.Y + 3));
        long paid = goods - Read(Mira, player => player.CurrencySet.Quantity("currency8"));
        // Without a price both cases would expect the same amount, and the test would prove
        // nothing.
        Assert.True(paid > 0);
        await (isSentAway ? CallAsync(Joel, $"/alliance/kick?target_uid={Mira}") : CallAsync(Mira, "/alliance/leave"));
        // With 10,000 at first and a price of 2,500, Mira ends with 10,000 if she is sent away and
        // with 7,500 if she leaves by herself. The rally is over in both cases.
        Assert.Equal((isSentAway ? goods : goods - paid, false),
            Read(Mira, player => (player.CurrencySet.Quantity("currency8"), player.HasRallyInProgress())));
    }

    /// <summary>
    /// Counts over all notifications the player holds, so the numbers add up in the course of a
    /// test.
    /// </summary>
    private static int Count(Player player, string source) => player.notifications.Count(one => one["source"] == source);

    /// <summary>
    /// Troops on a march or in somebody else's rally are not included, which is how the tests tell
    /// that they have come home.
    /// </summary>
    private static long Troops(Player player) => player.GetHome()!.GetTotalUnitCount();

    /// <summary>The player lives among their allies, and can lead a rally.</summary>
    private void MoveToAllies(string rank = "member")
    {
        long alliance = Alliance;
        (int X, int Y) tile = default;
        // Searches near the given tile and may settle on another, so tests read Mira's home
        // afterwards and do not assume it. Value throws if no free tile is found.
        OnMap(map => tile = map.FindFree(Realms.Home, 300, 106, room: 1)!.Value);
        Visit(Mira, player =>
        {
            (player.GetHome()!.X, player.GetHome()!.Y) = tile;
            player.allianceUID.SetUniqueId(alliance);
            player.AllianceRank = AllianceRank.Create(rank);
            BuildWarRoom(player);
        });
    }

    /// <summary>Lets somebody with troops for a rally live there as an ally.</summary>
    private void JoinAllies(long player, (int X, int Y) tile)
    {
        long alliance = Alliance;
        Visit(player, one =>
        {
            one.allianceUID.SetUniqueId(alliance);
            one.AllianceRank = AllianceRank.Create("member");
            (one.GetHome()!.X, one.GetHome()!.Y) = tile;
            // Adds to the troops already there. Joel starts with 50 and so has 500, the number
            // that the tests send or expect back.
            one.GetHome()!.AddUnits(Unit.Create(Infantry, player, 450));
        });
    }

    /// <summary>Mira calls a rally against a stranger who lives so far away, and Joel joins it.</summary>
    private async Task<((int X, int Y) Home, (int X, int Y) Target)> GatherAsync(int distance, int units)
    {
        MoveToAllies();
        (int X, int Y) home = Home(Mira);
        JoinAllies(Joel, (home.X + 4, home.Y));
        (int X, int Y) target = MoveStranger(home.X + distance, home.Y + distance);
        await CallRallyAsync(target);
        await SendAsync(Joel, MarchIntent.JoinRally, home, units);
        return (home, target);
    }

    /// <summary>Lets somebody without allies live there who has much and few to defend it.</summary>
    private (int X, int Y) MoveStranger(int x, int y)
    {
        long stranger = Server.Change(
            store => store.Documents.ReadAll("player").Find(one => Neighbours.IsNeighbour(one.Id) && !one.Document.HasAlliance()).Id);
        // Overwrites the parameters with the free tile that was found. Callers have to use the
        // returned tile, which may differ from the one they asked for.
        OnMap(map => (x, y) = map.FindFree(Realms.Home, x, y, room: 1)!.Value);
        Visit(stranger, player =>
        {
            (player.GetHome()!.X, player.GetHome()!.Y) = (x, y);
            // Cleared first so that the city holds exactly the 10 added next, a number that tests
            // compare with the units killed.
            player.GetHome()!.units.Clear();
            player.GetHome()!.AddUnits(Unit.Create(Infantry, stranger, 10));
            player.CurrencySet.SetCurrency("currency4", 500_000, RewardSource.Unknown);
        });
        return (x, y);
    }

    /// <summary>Neighbours do what they plan when the world is looked at.</summary>
    private void WaitAndLook(int minutes)
    {
        // Two steps of 30 seconds for each minute. One long leap would give the neighbours a
        // single look, too few to plan, send troops and lead a rally in turn.
        for (int i = 0; i < 2 * minutes; i++)
        {
            Clock.Advance(TimeSpan.FromSeconds(30));
            // The visit changes nothing; it is the look at the world that lets the neighbours act.
            Visit(Mira, _ => { });
        }
    }
}
