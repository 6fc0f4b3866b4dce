/*
 * Sends marches and scouts between two players, Mira and Joel, and checks how much each side may
 * learn of the other. Most tests prepare the players directly with Visit, let a command run
 * through CallAsync or SendAsync, and then read the notification or the JSON that the other side
 * gets. What is told depends on what the player has learned, such as radar_level, scan_range or
 * scout_level, so Learn has to come before the march or scan it should affect. Marches move only
 * as the test's clock does.
 */
namespace Solvane.LocalServer.Tests;

/// <summary>What a satellite uplink shows of the world.</summary>
public sealed class SightTests : MarchWorld
{
    /// <summary>A client of somebody's own can claim that the order was on its way for as long as the march takes.</summary>
    [Fact]
    public async Task Nobody_is_struck_in_the_second_in_which_they_are_warned()
    {
        long now = Server.Now;
        // The wish_ts claims an order that is LongestWay old. The march may start no earlier than
        // EarliestStart before now, so the claim is cut down to that and the target keeps time
        // between warning and attack.
        await SendAsync(Mira, MarchIntent.AttackPlayerRaid, Home(Joel), units: 50, more: $"&wish_ts={now - BaseTask.LongestWay}");
        Assert.Equal(now - MarchTask.EarliestStart, Read(Mira, player => player.marches[0].StageStartTime));
    }

    /// <summary>
    /// Null stands for what the radar does not tell. Troops show from level 3. Level 4 tells only
    /// that there is a hero, whose level then reads 1. From level 5 on the real level of 3 is there
    /// and the flag is null instead. Power comes with level 6, and the three stats with level 8.
    /// </summary>
    [Theory]
    [InlineData(0, null, null, null, null, 0)]
    [InlineData(3, 50L, null, null, null, 0)]
    [InlineData(4, 50L, true, 1, null, 0)]
    [InlineData(5, 50L, null, 3, null, 0)]
    [InlineData(6, 50L, null, 3, 309L, 0)]
    [InlineData(8, 50L, null, 3, 309L, 3)]
    public async Task A_radar_tells_more_with_each_level(int level, long? troops, bool? hasHero, int? heroLevel, long? power, int stats)
    {
        Visit(Mira, player =>
        {
            // This puts the hero above level 1, without which the placeholder level of row 4 and
            // the real one of row 5 would look the same.
            player.GetHero()!.SetXpWithoutLevelUp(700);
            // Dropships look alike until they are specialised.
            player.GetCarrier(1)!.Level = 1;
        });
        // Has to be learned before the march sets out, as the warning is written with the radar of
        // its target.
        Visit(Joel, player => Learn(player, "radar_level", level));
        await SendAsync(Mira, MarchIntent.AttackPlayerRaid, Home(Joel), units: 50, hero: true);
        IncomingMarchMarchNotification seen = Read(
            Joel, player => new IncomingMarchMarchNotification(player.notifications.Find(one => one["source"] == "incoming_march")!));
        // The last value says that the single dropship is listed with any radar, and not without
        // one. A hero that is not told gives null through the ?. operator.
        Assert.Equal(
            (level, troops, hasHero, heroLevel, power, stats, level > 0 ? 1 : 0),
            (seen.radarLevel, seen.totalUnits, seen.heroPresent, seen.hero?.level,
                seen.totalPower, seen.stats.Count, seen.incomingMarchCarriers.Count));
    }

    [Fact]
    public async Task A_scan_reaches_further_with_each_level()
    {
        (int x, int y) = Home(Mira);
        Visit(Mira, player => Build(player, "satelliteuplink"));
        var reached = new List<double>();
        for (int learned = 0; learned < 3; learned++)
        {
            // One level more in each round: 1, 2 and 3.
            Visit(Mira, player => Learn(player, "scan_range", 1 + learned));
            JsonData found = (await CallAsync(Mira, "/player/scan?location_subtypes[]=farm_1"))["data"]!["result"]!;
            // Distance is the larger of the two offsets, so a farm 3 to the side and 7 up counts
            // as 7. Max throws when nothing is found, so an empty scan fails the test as well.
            reached.Add(found.Items.Max(one => Math.Max(Math.Abs((int)one!["x"] - x), Math.Abs((int)one["y"] - y))));
        }

        // Each level has to reach strictly further. The distances are printed if one does not.
        Assert.True(reached[0] < reached[1] && reached[1] < reached[2], string.Join(", ", reached));
    }

    [Fact]
    public async Task A_scan_of_all_levels_names_the_strongest_however_many_others_are_nearer()
    {
        (int x, int y) = Home(Mira);
        Visit(Mira, player =>
        {
            Build(player, "satelliteuplink");
            Learn(player, "scan_range", 3);
        });
        // Sixty weak farms are asked for at the very place of the home, and the strong one forty
        // fields away. If the list were cut by distance alone, it would be missing. Put returns
        // where a farm really stands, and that is what the answer is compared with.
        for (int i = 0; i < 60; i++)
            Put("farm_1", x, y);
        (int X, int Y) strongest = Put("farm_12", x + 40, y);

        JsonData found = (await CallAsync(Mira, "/player/scan?location_subtypes[]=farm_1&location_subtypes[]=farm_12"))["data"]!["result"]!;
        Assert.Contains(strongest, found.Items.Select(one => ((int)one!["x"], (int)one["y"])));
    }

    [Theory]
    [InlineData("/march/recall?march_id=1")]
    [InlineData("/march/item?item_subtype=march_recall&march_id=1")]
    public async Task Whoever_is_attacked_can_call_marches_back_for_nothing(string command)
    {
        // One item in stock lets the end of the test show that neither command uses it up.
        Visit(Joel, player => player.Inventory.AddItem("march_recall", 1, ignoreMax: true));
        // This is the march that both commands name as march_id=1. The attack must be on its way
        // before the recall, for being attacked is what makes it free.
        await SendAsync(Joel, MarchIntent.Gather, Put("farm_1", 140, 100), units: 20);
        await SendAsync(Mira, MarchIntent.AttackPlayerRaid, Home(Joel), units: 50);
        Clock.Advance(TimeSpan.FromSeconds(20));
        JsonData reply = await CallAsync(Joel, command);
        // An answer of success is not enough: it must also say that the recall was free. The reply
        // is printed if not.
        Assert.True((string)reply["type"] == "success" && (bool)reply["data"]!["free"], reply.ToJson());
        // The march has turned round, and the one item is still there.
        Assert.Equal((MarchStage.Returning, 1),
            Read(Joel, player => (player.marches[0].Stage, player.Inventory.GetQuantityAll("march_recall"))));
    }

    /// <summary>
    /// Without radar the warning names no arrival, and the boost must not give it away. With level
    /// 1 the warning has to follow the new time.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public async Task Whoever_sees_a_march_coming_hears_that_it_has_become_faster(int radar)
    {
        Visit(Mira, player => player.Inventory.AddItem("march_50_percent_boost", 1, ignoreMax: true));
        Visit(Joel, player => Learn(player, "radar_level", radar));
        await SendAsync(Mira, MarchIntent.AttackPlayerRaid, Home(Joel), units: 50);
        Clock.Advance(TimeSpan.FromSeconds(3));
        JsonData reply = await CallAsync(Mira, "/march/item?item_subtype=march_50_percent_boost&march_id=1");
        Assert.Equal("success", (string)reply["type"]);

        // Single also demands that there is one warning after the boost, not an old and a new one.
        long? told = Read(Joel, player => new IncomingMarchMarchNotification(
            player.notifications.Single(one => one.GetSource() == NotificationSource.IncomingMarch)).ArrivalTime);
        // Read after the boost, so this is the shortened time and not the one of the first
        // warning.
        long comes = Read(Mira, player => player.marches[0].StageCompleteTime);
        Assert.Equal(radar > 0 ? comes : null, told);
    }

    /// <summary>Else one march would ring the alarm as often as its player pays for it.</summary>
    [Fact]
    public async Task Nobody_is_warned_anew_of_a_march_that_can_only_carry_more()
    {
        const string Room = "march_25_percent_capacity";
        Visit(Mira, player => player.Inventory.AddItem(Room, 1, ignoreMax: true));
        Visit(Joel, player => Learn(player, "radar_level", 1));
        await SendAsync(Mira, MarchIntent.AttackPlayerRaid, Home(Joel), units: 50);
        // The id is kept to be compared after the item is used. The same id means that the warning
        // was not replaced, and Single would throw if a second one had joined it.
        long warning = FindWarning();
        Clock.Advance(TimeSpan.FromSeconds(3));

        Assert.Equal("success", (string)(await CallAsync(Mira, $"/march/item?item_subtype={Room}&march_id=1"))["type"]);
        Assert.Equal(warning, FindWarning());

        long FindWarning() => Read(
            Joel, player => player.notifications.Single(one => one.GetSource() == NotificationSource.IncomingMarch).Id);
    }

    [Fact]
    public async Task Strangers_read_of_a_city_and_its_player_only_what_windows_show_them()
    {
        // Counters that only their owner may read.
        string[] secrets =
        [
            "light_infantry_t1_produced", "light_infantry_t1_lost", "rally_contribution", "items_category_fake_army_bought",
            "currency3_generated", "built_turret",
        ];
        // Counters that strangers may read as well. Their order matters, since the lists are
        // compared one by one below.
        string[] deeds = ["player_combat_victories", "npc_combat_losses", "challenge_earn_gold_tier", "alliance_territory_contested"];
        Visit(Joel, player =>
        {
            Build(player, "turret");
            Build(player, "satelliteuplink");
            // Each counter gets a value, so one that is missing from an answer was held back and
            // not merely empty.
            Array.ForEach([.. secrets, .. deeds], counter => player.AdjustCounter(counter, 7));
        });
        (int x, int y) = Home(Joel);
        // A stranger can come upon the city in two ways, by the player's id or by its place on the
        // map, and both must keep the same secrets.
        foreach (string question in new[] { $"/player/lookup?lookup_uid={Joel}", $"/realm/position?realm_uid={Realms.Home}&x={x}&y={y}" })
        {
            string told = (await CallAsync(Mira, question)).ToJson();
            // As [^}]* cannot leave the object it began in, the level found belongs to that very
            // structure. The patterns expect subtype to be the first key. The headquarters show
            // their level, the turret is listed without one, and neither it nor the uplink may
            // show it.
            Assert.Matches("""{"subtype":"headquarters"[^}]*"level":""", told);
            Assert.Matches("""{"subtype":"turret"[^}]*}""", told);
            Assert.DoesNotMatch("""{"subtype":"(turret|satelliteuplink)"[^}]*"level":""", told);
            // FindIn goes through the secrets first and then the deeds, so this list means that
            // all deeds were told and no secret was.
            Assert.Equal(deeds, FindIn(told));
        }

        // The owner asks the same question and gets everything, which also proves that the names
        // searched for do occur in such answers.
        Assert.Equal([.. secrets, .. deeds], FindIn((await CallAsync(Joel, $"/player/lookup?lookup_uid={Joel}")).ToJson()));

        IEnumerable<string> FindIn(string told) => secrets.Concat(deeds).Where(counter => told.Contains($"\"{counter}\""));
    }

    [Fact]
    public async Task Scouts_count_everyone_who_would_defend_the_city()
    {
        Visit(Mira, player => Learn(player, "scout_level", 8));
        Visit(Joel, player =>
        {
            Build(player, "securitystation");
            // Thirty troops of an ally, who count together with Joel's own.
            player.GetHome()!.AddStationedUnits(Unit.Create(Infantry, 7, 30)!, "Ally", 1);
            // The design has given them up, so nobody could tell what they are.
            player.GetHome()!.units.Add((Unit)new UnitMold { subtype = "former_infantry", quantity = 5 });
        });
        await SendAsync(Mira, MarchIntent.AttackScout, Home(Joel));
        Wait(3);
        InteractScoutMarchNotification seen = Read(
            Mira, player => new InteractScoutMarchNotification(player.notifications.Find(one => one["source"] == "interact_scout")!));
        // Joel's own 50 and the ally's 30 make 80, merged into one entry as they are the same
        // kind. The five former_infantry appear neither in the sum nor as an entry of their own,
        // which Single would refuse.
        Assert.Equal((80, 80), (seen.totalUnits, seen.targetUnits.Single().Quantity));
        // The report carries the stat that results from learning, so it is compared with that and
        // not with the 8 above.
        Assert.Equal(Read(Mira, player => player.GetStatValue("scout_level")), seen.scoutLevel);
    }
}
