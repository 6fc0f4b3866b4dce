/*
 * Plays the game's rules on a running server: orders that must be refused, time that passes while
 * nobody looks, and news that reach a player who is connected. Tests log in over a LinkPeer and
 * call commands, or go straight to the player with Visit, Server.GetPlayer and Server.Change. Time
 * comes from the test's Clock, where Advance lets it pass and Sleep acts as a computer that was
 * asleep. WithNumbers turns names in braces into the ids of player 1's city and structures, so
 * whatever a command refers to must be built before it is called.
 */
namespace Solvane.LocalServer.Tests;

/// <summary>Players of the real game on the server, without a client.</summary>
public sealed class WorldTests : ServedWorld
{
    /// <summary>
    /// Each row breaks a rule: ids that do not exist, a level that the headquarters do not have,
    /// quantities that are zero, negative or beyond all means, places and prices out of range,
    /// things that cannot be built, collected or used.
    /// </summary>
    [Theory]
    [InlineData("/structure/upgrade", "structure_uid=999")]
    [InlineData("/structure/upgrade", "structure_uid={headquarters}&current_level=5")]
    [InlineData("/structure/demolish", "structure_uid={headquarters}")]
    [InlineData("/structure/produce_multi", "structure_uid={barracks}&unit_subtypes[]=tier_1_light_infantry&unit_quantities[]=-5")]
    [InlineData("/structure/produce_multi", "structure_uid={barracks}&unit_subtypes[]=tier_1_light_infantry&unit_quantities[]=100000")]
    [InlineData("/structure/collect", "structure_uid={headquarters}")]
    [InlineData("/city/build", "city_uid=999&structure_subtype=hydroponicfarm&position=3")]
    [InlineData("/city/build", "city_uid={home}&structure_subtype=researchlab&position=3")]
    [InlineData("/city/build", "city_uid={home}&structure_subtype=palace&position=3")]
    [InlineData("/city/build", "city_uid={home}&structure_subtype=hydroponicfarm&position=900")]
    [InlineData("/city/discard", "city_uid={home}&unit_subtype=tier_1_light_infantry&quantity=-1")]
    [InlineData("/research/upgrade", "research_subtype=magic")]
    [InlineData("/player/buy", "item_subtype=boost_15m&quantity=-3&itemcosts_id=0")]
    [InlineData("/player/buy", "item_subtype=boost_15m&quantity=1&itemcosts_id=9")]
    [InlineData("/player/buy", "item_subtype=boost_15m&quantity=1000000&itemcosts_id=0")]
    [InlineData("/player/item", "item_subtype=boost_15m&quantity=0")]
    [InlineData("/player/item", "item_subtype=crown")]
    public async Task What_the_rules_do_not_allow_is_refused_and_changes_nothing(string command, string parameters)
    {
        using LinkPeer client = await TestServer.LoginAsync(Server.Address, "mira");
        // The whole player is compared as text before and after, so even half an order, such as
        // goods taken and nothing given, would show. The clock stands still meanwhile, so nothing
        // else can change.
        JsonData before = Server.GetPlayer(1);
        JsonData reply = await client.CallAsync(1, $"{command}?{WithNumbers(parameters)}");

        Assert.True((string)reply["type"] == "error", command);
        // The code must also be one that may be sent to a client.
        Assert.True(ErrorUtils.IsClientSafeError((int)reply["error"]), reply.ToJson());
        Assert.Equal(before.ToJson(), Server.GetPlayer(1).ToJson());
    }

    /// <summary>News from before then are no surprise any more.</summary>
    [Fact]
    public async Task Players_learn_until_when_they_were_here_last()
    {
        // The time that the next load should name. It moves on only where the player was really
        // here, and the steps below build on each other.
        long left;
        using (LinkPeer client = await TestServer.LoginAsync(Server.Address, "mira"))
        {
            // Nobody was here before, which LoadAsync gives as 0. A second load within the same
            // session names the present moment, since the player has been here until now.
            Assert.Equal(0, await LoadAsync(client, 1));
            Clock.Advance(TimeSpan.FromMinutes(3));
            left = Clock.GetUtcNow().ToUnixTimeSeconds();
            Assert.Equal(left, await LoadAsync(client, 2));
        }

        // The server notices the closed link on its own thread, so the test waits until the leave
        // time is stored. Moving the clock earlier could record a later one.
        Assert.True(SpinWait.SpinUntil(() => Server.Change(store => store.Players.GetLeaveTime(1, now: 0)) == left,
            FrameworkHost.Patience));
        Clock.Advance(TimeSpan.FromMinutes(3));
        // The next reply gets lost, so this client never learns the time. The session must not
        // count as a visit, or the player would miss the news since the last real one.
        Server.Switches.RepliesToLose = 1;
        using (LinkPeer cut = await TestServer.LoginAsync(Server.Address, "mira"))
        {
            cut.Send("call 1 /player/load");
            // The link may close only after the reply has been lost, else the load might not have
            // run at all.
            Assert.True(SpinWait.SpinUntil(() => Server.Switches.RepliesLost == 1, FrameworkHost.Patience));
        }

        Clock.Advance(TimeSpan.FromMinutes(3));
        using (LinkPeer later = await TestServer.LoginAsync(Server.Address, "mira"))
        {
            // The computer has slept while the game loaded.
            later.Send(WireWords.Unpause);
            later.Send("call 1 /player/load");
            // Events can arrive before the answer, and the answer is the packet with a request_id.
            JsonData packet = await later.ReadJsonAsync();
            while (packet["data"]!["request_id"] == null)
                packet = await later.ReadJsonAsync();
            // Still the old time, although six minutes and a lost session lie between.
            Assert.Equal(left, (long)packet["data"]!["result"]!["_last_session_end_ts"]);
            // The link breaks before the client has confirmed the answer.
        }

        // Whoever goes on after a lost link is here again, for as long as they play.
        using (LinkPeer again = await TestServer.LoginAsync(Server.Address, "mira", isNew: false, answered: 1))
        {
            // This login goes on with the session whose first call was answered, so the three
            // hours count as time spent here.
            Clock.Advance(TimeSpan.FromHours(3));
            left = Clock.GetUtcNow().ToUnixTimeSeconds();
            Assert.Equal(left, await LoadAsync(again, 2));

            // Nobody plays while the computer sleeps, though the link still stands.
            Clock.Sleep(TimeSpan.FromDays(3));
            // The load comes without an Unpause before it, so the three days of sleep do not count
            // and the time from before them is named.
            Assert.Equal(left, await LoadAsync(again, 3));

            // Who does not load anew goes on.
            Clock.Sleep(TimeSpan.FromDays(3));
            again.Send(WireWords.Unpause);
            // With Unpause sent first the player is taken to be here, and the same sleep leads to
            // the present time.
            Assert.Equal(Clock.GetUtcNow().ToUnixTimeSeconds(), await LoadAsync(again, 4));
        }

        // A computer that shuts down ends the server without a word.
        Clock.Advance(TimeSpan.FromMinutes(3));
        // The server is shut down before its data folder is opened by hand. Return marks the
        // player as here and nothing records that they left, just as after a sudden end.
        await Server.DisposeAsync();
        using (var store = new GameStore(DataFolder, Clock))
        {
            store.Change(change => change.Players.Return(1));
            left = store.Now;
        }

        Clock.Advance(TimeSpan.FromMinutes(3));
        // Starts a server on the same folder. It has to name the time of that last change, not
        // that of its own start three minutes later.
        await InitializeAsync();
        using LinkPeer last = await TestServer.LoginAsync(Server.Address, "mira");
        Assert.Equal(left, await LoadAsync(last, 1));
    }

    /// <summary>The game at home goes on without them, and shows what comes to nobody.</summary>
    [Fact]
    public async Task Whoever_turns_to_another_device_learns_of_all_since_their_last_order()
    {
        // Lets the device "laptop" play the same player as "mira".
        Server.Change(store => store.Players.MoveDevice(store.Players.Enter("laptop", "test"), store.Players.Enter("mira", "test")));
        using LinkPeer home = await TestServer.LoginAsync(Server.Address, "mira");
        await LoadAsync(home, 1);
        Clock.Advance(TimeSpan.FromMinutes(3));
        long ordered = Clock.GetUtcNow().ToUnixTimeSeconds();
        // The order carries its own time, and this is the time the laptop must be told.
        await home.CallAsync(2, $"/preference/set?preference_subtype=tutorial&preference_value=1&order_ts={ordered}");
        Clock.Advance(TimeSpan.FromHours(3));
        // Sent three hours later by the game itself rather than by the player, so it must not
        // count as an order.
        await home.CallAsync(3, "/event/acknowledge?event_keys[]=1");

        using LinkPeer laptop = await TestServer.LoginAsync(Server.Address, "laptop");
        Assert.Equal(ordered, await LoadAsync(laptop, 1));
        // The moment at which the laptop took over. When the first device comes back an hour
        // later, it learns of everything since then.
        long turned = Clock.GetUtcNow().ToUnixTimeSeconds();
        Clock.Advance(TimeSpan.FromHours(1));
        using LinkPeer back = await TestServer.LoginAsync(Server.Address, "mira");
        Assert.Equal(turned, await LoadAsync(back, 1));
    }

    /// <summary>Else their power would jump as soon as the first scouts come.</summary>
    [Fact]
    public void Neighbours_are_as_strong_before_the_first_visit_as_after_it()
    {
        (long Id, long Power)[] told = Server.Change(store => store.Documents.ReadAll(WireWords.Player)
            .Where(one => one.Id >= PlayerTable.FirstServed).Select(one => (one.Id, one.Document.GetPower())).ToArray());
        // Assert.All passes on an empty list, so this makes sure that there are neighbours to
        // compare.
        Assert.NotEmpty(told);
        // The powers were read from the stored documents before any visit. Only now is each
        // neighbour visited and the power calculated anew from what they have.
        Assert.All(told, one => Visit(one.Id, player => Assert.Equal(CorePlayerController.CalculatePowerFromPlayer(player), one.Power)));
    }

    [Fact]
    public async Task Neighbours_in_an_older_world_come_to_what_the_design_tells_of_them_by_now()
    {
        string[] known = Tell();
        // Takes the hero's name and the counters away, as in a world stored before the design had
        // them.
        Visit(PlayerTable.FirstServed, player =>
        {
            player.GetHero()!.Name = "";
            player.counters.Clear();
        });
        // Proves that something was missing, else the check after the restart would say nothing.
        Assert.NotEqual(known, Tell());

        await RestartAsync();
        Assert.Equal(known, Tell());

        // Counters are sorted, so only their names and values count, not the order in which they
        // were filled in again.
        string[] Tell()
        {
            string[] told = [];
            Visit(PlayerTable.FirstServed,
                player => told = [player.GetHero()!.Name, .. player.counters.Select(one => $"{one.subtype} {one.Quantity}").Order()]);
            return told;
        }
    }

    /// <summary>Troops that turn out to have come home an hour ago, say, or an ally who helped then.</summary>
    [Fact]
    public void What_is_led_late_lets_no_minutes_pass_twice()
    {
        // A farm produces by the minute, so an hour counted twice would show in its stock.
        Visit(1, one => Build(one, "hydroponicfarm"));
        Clock.Advance(TimeSpan.FromHours(2));
        string before = Server.GetPlayer(1).ToJson();
        // Goes back an hour in two ways, with VisitAt and with a visit inside store.At. The player
        // has already been led up to now, so neither may let that hour run again.
        Server.Change(store => Server.World.VisitAt(store, 1, store.Now - 3600, _ => { }));
        Server.Change(store => store.At(store.Now - 3600, () => Server.World.Visit(store, 1, _ => { })));
        Assert.Equal(before, Server.GetPlayer(1).ToJson());
    }

    /// <summary>The wall holds 200; 170 stand on it, and ten are being built.</summary>
    [Theory]
    [InlineData("produce_multi", 20, true)]
    [InlineData("produce_multi", 21, false)]
    [InlineData("instant_produce_multi", 20, true)]
    [InlineData("instant_produce_multi", 21, false)]
    public async Task No_more_defenses_are_built_than_the_wall_holds(string command, int quantity, bool isBuilt)
    {
        // With 170 standing and 10 under way, 20 more make exactly 200, and 21 would make 201.
        const string Defense = "tier_0_defense";
        using LinkPeer client = await TestServer.LoginAsync(Server.Address, "mira");
        Visit(1, one =>
        {
            Build(one, "walls");
            Structure wall = one.GetHome()!.GetStructureByBuildingSubtype("walls")!;
            one.GetHome()!.AddUnits(Unit.Create(Defense, 1, 170));
            // These ten are not on the wall yet but take up room on it already. Without them in
            // the sum, 21 would pass.
            Assert.True(new ProduceUnitTask(wall, Defense, 10).Simulate());
        });

        string parameters = WithNumbers($"structure_uid={{walls}}&unit_subtypes[]={Defense}&unit_quantities[]={quantity}");
        JsonData reply = await client.CallAsync(1, $"/structure/{command}?{parameters}");

        Assert.Equal(isBuilt ? Error.None : Error.Sync, (Error)(int)reply["error"]);
        // Long enough for both orders to be finished.
        Clock.Advance(TimeSpan.FromHours(1));
        // 170 + 10 + 20 where the order was taken, 170 + 10 where it was refused. A refused order
        // is dropped whole and not cut down to what fits.
        Visit(1, one => Assert.Equal(isBuilt ? 200 : 180, one.GetHome()!.GetUnitCountByUnit(Defense)));
    }

    /// <summary>A changed client could ask for more.</summary>
    [Theory]
    [InlineData(3, true)]
    [InlineData(4, false)]
    public async Task No_more_troops_are_healed_than_are_wounded(int quantity, bool isDone)
    {
        using LinkPeer client = await TestServer.LoginAsync(Server.Address, "mira");
        // Three wounded lie in the bay, so healing 3 is the last number allowed. Healing uses the
        // same command as training, with the bay as its structure.
        Visit(1, one => one.GetHome()!.GetStructureByBuildingSubtype("medicalbay")!.AddUnit(Unit.Create(Infantry, 1, 3)!));

        string parameters = WithNumbers($"structure_uid={{medicalbay}}&unit_subtypes[]={Infantry}&unit_quantities[]={quantity}");
        JsonData reply = await client.CallAsync(1, $"/structure/produce_multi?{parameters}");

        Assert.Equal(isDone ? Error.None : Error.Sync, (Error)(int)reply["error"]);
    }

    [Fact]
    public async Task Troops_who_are_well_again_before_the_late_order_is_here_come_home()
    {
        using LinkPeer client = await TestServer.LoginAsync(Server.Address, "mira");
        long before = 0;
        Visit(1, one =>
        {
            one.GetHome()!.GetStructureByBuildingSubtype("medicalbay")!.AddUnit(Unit.Create(Infantry, 1, 3)!);
            // The wounded in the bay do not count among the troops at home, so this is the number
            // without them.
            before = one.GetHome()!.GetUnitCountByUnit(Infantry);
        });
        // The order below is dated 25 seconds back. This minute makes sure that the troops were
        // already wounded at that time.
        Clock.Advance(TimeSpan.FromMinutes(1));

        // Reckoned from order_ts, the healing is over before the order arrives, so the three have
        // to be home at once, without the clock moving on.
        await client.CallAsync(1, "/structure/produce_multi?" + WithNumbers(
            $"structure_uid={{medicalbay}}&unit_subtypes[]={Infantry}&unit_quantities[]=3&order_ts={Server.Now - 25}"));

        Visit(1, one => Assert.Equal(before + 3, one.GetHome()!.GetUnitCountByUnit(Infantry)));
    }

    /// <summary>Shards can pay for goods that are missing, but only where they are paid.</summary>
    [Theory]
    [InlineData("/structure/upgrade", "structure_uid={headquarters}")]
    [InlineData("/structure/produce_multi", "structure_uid={barracks}&unit_subtypes[]=tier_1_light_infantry&unit_quantities[]=5")]
    [InlineData("/research/upgrade", "research_subtype=offensivescouting")]
    public async Task Nobody_gets_for_nothing_what_shards_could_pay_for(string command, string parameters)
    {
        using LinkPeer client = await TestServer.LoginAsync(Server.Address, "mira");
        Visit(1, one =>
        {
            // Needed by the row that asks for research.
            Build(one, "researchlab");
            // ToList makes a copy first, since the loop changes the currencies it goes through.
            foreach (Currency goods in one.CurrencySet.GetCurrencies().Where(goods => goods.subtype != "currency1").ToList())
                one.CurrencySet.Subtract(goods.subtype, goods.Quantity, RewardSource.Unknown);
            // Shards in plenty, so a refusal cannot come from a lack of them. The order does not
            // pay with them, and must fail for the missing goods.
            one.CurrencySet.Add("currency1", 100_000, RewardSource.Unknown);
        });

        JsonData reply = await client.CallAsync(1, $"{command}?{WithNumbers(parameters)}&skip_time=1");

        Assert.Equal(Error.Sync, (Error)(int)reply["error"]);
    }

    [Fact]
    public void Whoever_looks_in_every_hour_finds_what_a_long_absence_leaves()
    {
        // Both players begin alike and give the same two orders. From here on they differ only in
        // how often somebody looks.
        foreach (long player in new long[] { 1, 2 })
        {
            Visit(player, one =>
            {
                Structure headquarters = one.GetHome()!.GetStructureByBuildingSubtype("headquarters")!;
                Assert.True(new UpgradeStructureTask(headquarters).Simulate());
                Structure barracks = one.GetHome()!.GetStructureByBuildingSubtype("barracks")!;
                Assert.True(new ProduceUnitTask(barracks, Infantry, 5).Simulate());
            });
        }

        for (int hour = 0; hour < 72; hour++)
        {
            Clock.Advance(TimeSpan.FromHours(1));
            // The answer is not needed: asking for the player is what leads them up to the present
            // hour. Player 2 is left alone for all 72.
            Server.GetPlayer(1);
        }

        // If a result depended on the length of the steps, for instance through rounding in each
        // of them, the two would differ here.
        Assert.Equal(Goods(1), Goods(2));
        Visit(2, one =>
        {
            // The upgrade has led to level 2, and the five new troops have joined the 50 who were
            // there.
            Assert.Equal((2, 55), (one.GetHomeLevel(), (int)one.GetHome()!.GetUnitCountByUnit(Infantry)));
            // Full stores produce nothing more.
            Structure farm = one.GetHome()!.GetStructureByBuildingSubtype("hydroponicfarm")!;
            Assert.Equal(farm.GetCurrentLevel()!.GetStorageLimit("currency4"), farm.CurrencySet.Quantity("currency4"));
        });
    }

    [Fact]
    public void A_home_is_mended_long_after_the_damage_although_nothing_else_happens()
    {
        FillStores();
        Visit(1, one =>
        {
            // The time of the damage is moved on by three hours, and then a whole day passes
            // without an order. The visit at its end must make up for all the mending.
            one.GetHome()!.AdjustHealth(-1000);
            one.GetHome()!.LastDamagedTime += 3 * 3600;
        });

        Clock.Advance(TimeSpan.FromDays(1));

        Visit(1, one => Assert.Equal(one.GetHome()!.MaxHealth, one.GetHome()!.Health));
    }

    [Fact]
    public void A_hero_on_a_long_march_rests_although_nothing_else_happens()
    {
        FillStores();
        Visit(1, one =>
        {
            March march = March.Create(one.GetHome(), one, 500, 500, MarchIntent.Hunt);
            // The hero sets out with no energy and leaves the home's structure, so that they are
            // only on the march.
            march.Hero = one.GetHero()!;
            march.Hero.Energy = 0;
            one.GetHome()!.GetPrimaryHeroStructure()!.RemoveHero(march.Hero);
            one.AddMarch(march);
        });

        Clock.Advance(TimeSpan.FromMinutes(90));

        // The stat is energy per minute, and 90 minutes have passed.
        Visit(1, one => Assert.Equal(90 * one.GetStatValue("hero_energy_regen"), one.GetDeployedHero()!.Energy));
    }

    [Fact]
    public async Task A_player_who_is_here_hears_at_once_that_the_wounded_are_healed()
    {
        using LinkPeer client = await TestServer.LoginAsync(Server.Address, "mira");
        Visit(1, one =>
        {
            Unit wounded = Unit.Create(Infantry, 1, 3)!;
            Structure bay = one.GetHome()!.GetStructureByBuildingSubtype("medicalbay")!;
            // The bay gets a copy, so that the wounded lying there and those named in the task are
            // not the same object.
            bay.AddUnit(wounded.Copy(3)!);
            Assert.True(new HealUnitTask(bay, [wounded]).Simulate());
        });

        // No command is sent after this. The news must come from the server by itself once the
        // healing is over.
        Clock.Advance(TimeSpan.FromMinutes(10));

        JsonData[] news = [.. (await client.ReadEventsAsync())!];
        // Both the number and the order of the events count: first the troops, then the
        // notification.
        Assert.Equal(["player_production", "player_notification"], news.Select(one => (string)one["type"]));
        Assert.Equal(3, (int)news[0]["data"]!["city_unit"]!["quantity"]);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task A_player_who_is_here_hears_at_once_that_the_hero_has_recovered(bool sleeps)
    {
        using LinkPeer client = await TestServer.LoginAsync(Server.Address, "mira");
        Visit(1, one =>
        {
            Hero hero = one.GetHero()!;
            one.GetHome()!.GetPrimaryHeroStructure()!.RemoveHero(hero);
            // The hero is put into the bay by hand, to return in 90 seconds.
            hero.ReturnTime = TimerManager.GetServerTimeSeconds() + 90;
            one.GetHome()!.GetStructureByBuildingSubtype("medicalbay")!.AddHero(hero);
        });

        // Either way 90 seconds go by. When the computer sleeps through 80 of them, the server
        // must notice within the last ten, and not wait for 90 seconds awake.
        if (sleeps)
            Clock.Sleep(TimeSpan.FromSeconds(80));
        Clock.Advance(TimeSpan.FromSeconds(sleeps ? 10 : 90));

        // Single refuses a second event, so the recovery is told once.
        JsonData revived = (await client.ReadEventsAsync()).Single()!;
        Assert.Equal("player_notification", (string)revived["type"]);
        Visit(1, one => Assert.True(one.IsHeroAlive()));
    }

    [Fact]
    public async Task A_server_that_starts_again_goes_on_with_what_was_under_way()
    {
        Visit(1, one => Assert.True(
            new UpgradeStructureTask(one.GetHome()!.structures[0]).Simulate()));
        // The clock stands still during the restart, so the stored player must come back exactly
        // the same, with the upgrade still running.
        JsonData before = Server.GetPlayer(1);
        await RestartAsync();

        Assert.Equal(before.ToJson(), Server.GetPlayer(1).ToJson());
        // Enough for the upgrade, which has to finish on the new server although it was begun on
        // the old one.
        Clock.Advance(TimeSpan.FromHours(1));
        Visit(1, one => Assert.Equal(2, one.GetHome()!.structures[0].Level));
    }

    /// <summary>Clients take the largest speed-ups that fit.</summary>
    [Fact]
    public void Time_costs_what_the_speed_up_for_it_costs() => Visit(1, _ =>
    {
        Item quarterHour = Server.World.Design.Instances.Shop.GetItemsByCategory("category_speedup")!.First(
            one => one.subtype == "boost_15m");
        // The 900 seconds that boost_15m saves must cost as many shards as the item itself, or one
        // way would be cheaper than the other.
        Assert.Equal(SharedItemUtils.GetPremiumCurrencyCost(quarterHour.baseCosts), SharedCostUtils.GetTimeCost(15 * 60, unit: false));
    });

    /// <summary>From then on minutes change nothing for the first player.</summary>
    private void FillStores()
    {
        // Home troops are removed before the ten days pass, so that they play no part in what
        // follows.
        Visit(1, one => one.GetHome()!.units.Clear());
        Clock.Advance(TimeSpan.FromDays(10));
    }

    /// <summary>
    /// One line for each structure and each kind of troops. Ids and times are left out, since they
    /// may differ between two players who are equally well off.
    /// </summary>
    private string Goods(long player)
    {
        JsonData city = Server.GetPlayer(player)["cities"]![0]!;
        IEnumerable<string> structures = city["structures"]!.Items.Select(one => $"{one!["subtype"]} {one["level"]} {one["currencies"]}");
        IEnumerable<string> units = city["units"]!.Items.Select(one => $"{one!["subtype"]} {one["quantity"]}");
        return string.Join('\n', structures.Concat(units));
    }

    /// <summary>
    /// With a barracks of uid 7, {barracks} becomes 7. If there are several of a kind, the first in
    /// the list is taken, since its name is gone from the text after that. A structure that player
    /// 1 lacks leaves its braces standing. The brackets of list parameters are escaped at the end.
    /// </summary>
    private string WithNumbers(string parameters)
    {
        JsonData city = Server.GetPlayer(1)["cities"]![0]!;
        parameters = parameters.Replace("{home}", $"{city["uid"]}");
        foreach (JsonData? structure in city["structures"]!.Items)
            parameters = parameters.Replace($"{{{structure!["subtype"]!.ToJson().Trim('"')}}}", $"{structure["uid"]}");
        return parameters.Replace("[]", "%5B%5D");
    }

    /// <returns>When the player was here last.</returns>
    private static async Task<long> LoadAsync(LinkPeer client, int call) =>
        Math.Max(0, (await client.CallAsync(call, "/player/load"))["data"]!["result"]!["_last_session_end_ts"].GetLong(warn: false));
}
