/*
 * Covers the fight for the capital and what hangs on it: the ruler's title, the bonus for members,
 * titles given to others and the lines in both chats. Most tests put a capital on the map, write
 * shares into its allianceControl, send marches with the Secure intent and let time pass. Troops
 * earn one point a second for their alliance, and the points are added when the stay ends, whether
 * by time, recall, defeat or leaving the alliance. Several tests therefore start just short of the
 * goal, or set LockTime to a moment long past so that the capital can be fought for at once.
 */
namespace Solvane.LocalServer.Tests;

public sealed class ThroneTests : AllianceWorld
{
    private const string Ruler = "realm_leader";

    [Fact]
    public async Task Whoever_leads_the_winners_of_the_capital_rules_in_place_of_the_former_ruler()
    {
        await FoundAsync();
        await TakeInAsync();
        // Mira does the fighting but no longer leads, which shows that the title goes to the
        // leader and not to whoever brought the last points.
        await DoAsync(Mira, $"/alliance/change_leader?target_uid={Joel}");
        // Mira holds the title on behalf of alliance 77, so the victory has to take it from her
        // before Joel can have it.
        Visit(Mira, player => SharedTitleUtils.GrantTitleByAlliance(player, Ruler, 77));
        (int X, int Y) capital = Put("mothership", 105, 105);
        OnMap(map =>
        {
            Location location = map.LocationAt(Realms.Home, capital.X, capital.Y)!;
            location.allianceControl.Add(new AllianceControl("alliance_control", "alliance_control") { Alliance = 77, Points = 10 });
            // 60 points short of the goal is one minute of holding, so a single stay is enough to
            // win.
            location.allianceControl.Add(
                new AllianceControl("alliance_control", "alliance_control") { Alliance = Alliance, Points = location.PointsRequired - 60 });
            map.Change(location);
        });

        // Two tiles from the centre, because the tiles next to it belong to the capital and troops
        // sent there are turned away.
        await SendAsync(Mira, MarchIntent.Secure, (capital.X + 2, capital.Y), units: 10);
        Clock.Sleep(TimeSpan.FromMinutes(90));

        Assert.Equal((null, Ruler), (Read(Mira, player => player.Title?.subtype), Read(Joel, player => player.Title?.subtype)));
        Location won = Find(capital)!;
        // The share of alliance 77 is gone as well: a victory clears away all shares but the
        // winner's.
        Assert.Equal([Alliance], won.allianceControl.Select(one => one.Alliance));
        // The lock ends one day after the victory, so LockTime minus a day is the moment it was
        // won. The chat lines below must bear that time and not the time at which somebody looked.
        Assert.True(won.LockTime > Clock.GetUtcNow().ToUnixTimeSeconds());
        Assert.Contains("title_granted", Read(Joel, player => player.notifications.Select(one => one.GetData("source")).ToArray()));
        // Whoever looks into the chats later reads when it happened.
        foreach (string chat in new[] { "/alliance/chat_poll?", $"/realm/chat_poll?realm_uid={Realms.Home}&" })
        {
            JsonData line = (await DoAsync(Joel, chat + "last_id=0&limit=50"))["chat"]!.Items.Last()!;
            Assert.Equal(won.LockTime - CommonTimeUtils.SecondsPerDay, (long)line["sent_ts"]);
        }

        // To defend what one holds brings points, and no other day of peace.
        Wait(minutes: 24 * 60);
        // The lock has run out by now, so the holders can send troops again.
        await SendAsync(Mira, MarchIntent.Secure, (capital.X + 2, capital.Y), units: 10);
        Wait(minutes: 90);
        // One full stay adds SecureSeconds to the points the winner already had, while LockTime
        // stays where the victory put it. If defending renewed it, the holders could keep
        // everybody else out for good.
        Assert.Equal((won.LockTime, won.PointsRequired + won.SecureSeconds),
            (Find(capital)!.LockTime, Find(capital)!.allianceControl[0].Points));
    }

    [Fact]
    public async Task However_long_its_holders_had_the_capital_for_themselves_others_can_win_it()
    {
        await FoundAsync();
        long other = await FoundOtherAsync();
        (int X, int Y) capital = Put("mothership", 105, 105);
        int goal = Find(capital)!.PointsRequired;
        // The holders start with 50 times the goal, which a rival could not catch up with in any
        // sensible time. The other alliance starts at twice the goal.
        Hold(capital, (Alliance, 50 * goal), (other, 2 * goal));
        await SendAsync(Mira, MarchIntent.Secure, (capital.X + 2, capital.Y), units: 10);
        Wait(minutes: 90);
        // The surplus is cut to twice the goal. Both sides are now level, so a single stay of
        // Joel's has to decide the fight.
        Assert.Equal((Alliance, 2 * goal), (Find(capital)!.allianceControl[0].Alliance, Find(capital)!.allianceControl[0].Points));

        await SendAsync(Joel, MarchIntent.Secure, (capital.X - 2, capital.Y), units: 10);
        Wait(minutes: 90);
        Assert.Equal([other], Find(capital)!.allianceControl.Select(one => one.Alliance));

        // Not only the ruler has lost something, and all were warned while they could still do something about it.
        foreach ((long member, int warnings) in new[] { (Mira, 1), (Joel, 0) })
        {
            string said = (await DoAsync(member, "/alliance/chat_poll?last_id=0&limit=50"))["chat"]!.ToJson();
            // The word boundaries keep 105 from matching a longer number such as 1050.
            Assert.Matches($@"capturable_lost.*target_x\W+{capital.X}\b.*target_y\W+{capital.Y}\b", said);
            Assert.Contains("march_player_uid", said, StringComparison.Ordinal);
            // Splitting at the word gives one part more than it occurs. The holders were warned
            // once, and the attackers hear nothing of a warning.
            Assert.Equal(warnings, said.Split("capital_threatened").Length - 1);
        }
    }

    /// <summary>All of them see the alarm, and one man who comes and goes would raise it all day.</summary>
    [Fact]
    public async Task The_holders_of_the_capital_are_warned_of_an_alliance_once_in_a_while()
    {
        await FoundAsync();
        await FoundOtherAsync();
        (int X, int Y) capital = Put("mothership", 105, 105);
        Hold(capital, (Alliance, Find(capital)!.PointsRequired));
        // Each pair holds the minutes to wait after a raid and the warnings heard so far, as the
        // chat is read from its beginning. The raids start at about 0, 4, 8 and 24 minutes: the
        // second and third are too close to the first to raise another alarm, the fourth is not.
        foreach ((int minutes, int warnings) in new[] { (3, 1), (3, 1), (15, 1), (3, 2) })
        {
            await SendAsync(Joel, MarchIntent.Secure, (capital.X - 2, capital.Y), units: 1);
            Wait(1);
            // Called back after a minute, the troops are home before the next round, where Single
            // needs a list with one march in it.
            await DoAsync(Joel, $"/march/stop?march_id={Read(Joel, player => player.marches.Single().Id)}");
            Wait(minutes);
            string said = (await DoAsync(Mira, "/alliance/chat_poll?last_id=0&limit=50"))["chat"]!.ToJson();
            Assert.Equal(warnings, said.Split("capital_threatened").Length - 1);
        }
    }

    [Fact]
    public async Task Nobody_holds_ground_for_nothing_once_the_fight_is_decided()
    {
        await FoundAsync();
        await TakeInAsync();
        (int X, int Y) capital = Put("mothership", 105, 105);
        OnMap(map =>
        {
            Location location = map.LocationAt(Realms.Home, capital.X, capital.Y)!;
            // Makes one full stay enough to win, so Mira's troops decide the fight at a known
            // time.
            location.PointsRequired = location.SecureSeconds;
            map.Change(location);
        });
        await SendAsync(Mira, MarchIntent.Secure, (capital.X + 2, capital.Y), units: 10);
        Wait(minutes: 30);
        await SendAsync(Joel, MarchIntent.Secure, (capital.X - 2, capital.Y), units: 10);
        // Mira's stay ends within these 35 minutes, while Joel's, begun half an hour later, would
        // have to go on. His troops are home all the same, and their report tells of a victory.
        Wait(minutes: 35);
        Assert.Equal(0, Read(Joel, player => player.marches.Count));
        Assert.Equal("1", Read(Joel, player => player.notifications.Find(one => one["source"] == "interact_secure")?["victory"]));
    }

    [Theory]
    [InlineData("leave")]
    [InlineData("kick")]
    [InlineData("emigrate")]
    public async Task Whoever_leaves_an_alliance_has_held_ground_for_it_until_then(string way)
    {
        await FoundAsync();
        await TakeInAsync();
        (int X, int Y) capital = Put("mothership", 105, 105);
        await SendAsync(Joel, MarchIntent.Secure, (capital.X - 2, capital.Y), units: 10);
        Wait(minutes: 30);
        if (way == "kick")
            await DoAsync(Mira, $"/alliance/kick?target_uid={Joel}");
        else if (way == "leave")
            await DoAsync(Joel, "/alliance/leave");
        else
            await EmigrateAsync(Joel);
        // Between 1200 and 1800 points for the 30 minutes, less the journey. Without a share the
        // value is 0, which falls outside the range, so points lost on leaving are noticed.
        Assert.InRange(Find(capital)!.GetAllianceControl(Alliance)?.Points ?? 0, 20 * 60, 30 * 60);
    }

    [Fact]
    public async Task Troops_that_fall_have_held_ground_until_then()
    {
        long alliance = await FoundOtherAsync();
        (int X, int Y) capital = Put("mothership", 105, 105);
        await SendAsync(Joel, MarchIntent.Secure, (capital.X - 2, capital.Y), units: 5);
        Wait(minutes: 30);
        await SendAsync(Mira, MarchIntent.AttackMarch, (capital.X - 2, capital.Y), units: 50, hero: true);
        Wait(minutes: 5);
        Assert.Equal(0, Read(Joel, player => player.marches.Count));
        // The upper bound is higher than in the test before, because the five minutes of the
        // attack's journey may count as well: 35 * 60 = 2100.
        Assert.InRange(Find(capital)!.GetAllianceControl(alliance)?.Points ?? 0, 20 * 60, 35 * 60);
    }

    [Fact]
    public async Task An_alliance_whose_last_points_come_with_the_leader_who_leaves_hears_of_it_and_has_another_ruler()
    {
        await FoundAsync();
        await TakeInAsync();
        (int X, int Y) capital = Put("mothership", 105, 105);
        OnMap(map =>
        {
            Location location = map.LocationAt(Realms.Home, capital.X, capital.Y)!;
            // 60 points are missing, and the 30 minutes below bring far more. They are not counted
            // while Mira's troops still stand there, so it is her leaving that completes the
            // victory.
            location.allianceControl.Add(
                new AllianceControl("alliance_control", "alliance_control") { Alliance = Alliance, Points = location.PointsRequired - 60 });
            map.Change(location);
        });
        await SendAsync(Mira, MarchIntent.Secure, (capital.X + 2, capital.Y), units: 10);
        Wait(minutes: 30);
        await DoAsync(Mira, "/alliance/leave");
        // By the time the victory is settled Joel is the one who leads, so the title must go to
        // him and not to Mira, who won it.
        Assert.Equal((null, Ruler), (Read(Mira, player => player.Title?.subtype), Read(Joel, player => player.Title?.subtype)));
        // Mira is the first of all members, and nobody hears it in her place once she has gone.
        Assert.Contains("capturable_taken", (await DoAsync(Joel, "/alliance/chat_poll?last_id=0&limit=50")).ToJson());
    }

    [Fact]
    public async Task Nobody_holds_the_capital_from_the_inside()
    {
        await FoundAsync();
        (int X, int Y) capital = Put("mothership", 105, 105);
        await SendAsync(Mira, MarchIntent.Secure, (capital.X + 1, capital.Y), units: 10);
        Wait(minutes: 90);
        Assert.Null(Find(capital)!.GetAllianceControl(Alliance));
        // The troops set out and are turned back on arrival, so the refusal comes as an error code
        // in a notification and not as the answer to the request.
        Assert.Contains($"{(int)Error.MarchDestination}",
            Read(Mira, player => player.notifications.Select(one => one[NotificationWords.ErrorCode]).ToArray()));
    }

    [Fact]
    public async Task An_alliance_that_is_no_more_does_not_lead_the_fight_for_the_capital()
    {
        await FoundAsync();
        (int X, int Y) capital = Put("mothership", 105, 105);
        await SendAsync(Mira, MarchIntent.Secure, (capital.X + 2, capital.Y), units: 10);
        Wait(minutes: 90);
        Assert.NotNull(Find(capital)!.GetAllianceControl(Alliance));

        await DoAsync(Mira, "/alliance/leave");
        // Mira was the only member, so the alliance ends when she leaves, and its share must go
        // with it.
        Assert.Empty(Find(capital)!.allianceControl);
    }

    [Fact]
    public async Task The_realm_hears_when_its_ruler_hands_over_the_lead()
    {
        await FoundAsync();
        await TakeInAsync();
        Visit(Mira, player => SharedTitleUtils.GrantTitleByAlliance(player, Ruler, Alliance));
        // A title can be taken back only once it has been held for an hour, and a change of leader
        // takes it from Mira.
        Wait(minutes: 61);
        await DoAsync(Mira, $"/alliance/change_leader?target_uid={Joel}");
        Assert.Equal((null, Ruler), (Read(Mira, player => player.Title?.subtype), Read(Joel, player => player.Title?.subtype)));

        JsonData said = (await DoAsync(Joel, $"/realm/chat_poll?realm_uid={Realms.Home}&last_id=0&limit=5"))["chat"]!;
        // The order matters to readers of the chat: first the old ruler loses the title, then the
        // new one gets it.
        Assert.Equal(
            [("title_revoked", Mira), ("title_granted", Joel)],
            said.Items.Select(one => JsonData.Parse((string)one!["content"])!)
                .Select(one => ((string)one["source"], (long)one["target_uid"])).TakeLast(2));
    }

    [Fact]
    public async Task The_capital_helps_all_members_of_the_alliance_that_holds_it_until_they_leave()
    {
        await FoundAsync();
        await TakeInAsync();
        (int X, int Y) capital = default;
        OnMap(map =>
        {
            // Takes the capital that stands on the realm's own capital tile, unlike the other
            // tests, which put one wherever it suits them.
            capital = (SharedWonderUtils.GetCapitalTile()!.x, SharedWonderUtils.GetCapitalTile()!.y);
            Location location = map.LocationAt(Realms.Home, capital.X, capital.Y)!;
            location.allianceControl.Add(
                new AllianceControl("alliance_control", "alliance_control") { Alliance = Alliance, Points = location.PointsRequired - 60 });
            map.Change(location);
        });
        // Shows that neither has the bonus beforehand, so the 0.1 below comes from the victory.
        Assert.Equal((0, 0), (Read(Mira, Bonus), Read(Joel, Bonus)));

        await SendAsync(Mira, MarchIntent.Secure, (capital.X + 2, capital.Y), units: 10);
        Wait(120);
        // Joel took no part in the fight, so he has to be told of his new bonus by an event.
        Assert.Contains("player_buff", Server.Change(store => store.Events.Waiting(Joel)).Select(one => one.Type));
        Assert.Equal((0.1, 0.1), (Read(Mira, Bonus), Read(Joel, Bonus)));

        await DoAsync(Joel, "/alliance/leave");
        Wait(1);
        // Leaving ends the bonus for Joel alone; Mira, whose alliance still holds the capital,
        // keeps hers.
        Assert.Equal((0.1, 0), (Read(Mira, Bonus), Read(Joel, Bonus)));

        static double Bonus(Player player) => player.BuffManager.GetValidBuffsBySource(BuffSourceType.Capturable).Sum(one => one.Modifier);
    }

    [Fact]
    public async Task Whoever_holds_the_capital_gives_titles_and_takes_them_after_an_hour()
    {
        await FoundAsync();
        await TakeInAsync();
        long capital = 0;
        OnMap(map =>
        {
            Location location = Location.Create(SharedRealmDefines.CapitalLandmarkSubtype!)!;
            (int x, int y) = map.FindFree(Realms.Home, 200, 200)!.Value;
            (location.Realm, location.X, location.Y, location.LockTime) = (Realms.Home, x, y, 1);
            // A share without points, together with a LockTime that is past, is enough to make the
            // alliance the holder.
            location.allianceControl.Add(new AllianceControl("alliance_control", "alliance_control") { Alliance = Alliance });
            map.Add(location);
            capital = location.UniqueId;
        });
        string about = $"location_uid={capital}&target_uid={Joel}&title_subtype=realm_buff_speed";
        // Joel is a member but does not lead, so he cannot give out titles, not even to himself.
        Assert.Equal(Error.LookupNotFound, await RefusedAsync(Joel, $"/alliance/activate_location_grant?{about}"));
        await DoAsync(Mira, $"/alliance/activate_location_grant?{about}");
        Assert.Equal("realm_buff_speed", Read(Joel, player => player.Title?.subtype));
        Assert.Equal("title_granted", await HearAsync());

        Visit(Mira, player => SharedTitleUtils.GrantTitleByAlliance(player, Ruler, Alliance));
        JsonData leader = (await DoAsync(Joel, $"/realm/load?realm_uid={Realms.Home}"))["result"]!["_leader"]!;
        Assert.Equal(
            Read(Mira, player => (player.Name, player.AllianceTag)),
            ((string)leader["name"], leader["_alliance_tag"].GetString(warn: false)));
        // The title was given a moment ago. The same request is obeyed after 61 minutes.
        Assert.Equal(Error.LookupNotFound, await RefusedAsync(Mira, $"/alliance/activate_location_revoke?{about}"));
        Wait(61);
        // Opened right before the request, so that the lines checked below belong to this one
        // revocation.
        using var log = new LogRecorder();
        await DoAsync(Mira, $"/alliance/activate_location_revoke?{about}");
        Assert.Null(Read(Joel, player => player.Title));
        Assert.DoesNotContain(log.TakeLines(), line => line.Contains("already revoked", StringComparison.Ordinal));

        // Whoever moves away leaves the title to others.
        await DoAsync(Mira, $"/alliance/activate_location_grant?{about}");
        await EmigrateAsync(Joel);
        // Moving away takes the title at once, although the hour that a revocation has to wait for
        // is not over.
        Assert.Equal("title_revoked", await HearAsync());

        async Task<string?> HearAsync() => SystemLine.Read((string)(await DoAsync(
            Mira, $"/realm/chat_poll?realm_uid={Realms.Home}&last_id=0&limit=5"))["chat"]!.Items.Last()!["content"])!.Source;
    }

    [Fact]
    public async Task Whoever_moves_to_another_realm_leaves_alliance_and_capital_to_the_next_leader()
    {
        await FoundAsync();
        (int X, int Y) capital = Put("mothership", 105, 105);
        OnMap((map, player) =>
        {
            Location location = map.LocationAt(Realms.Home, capital.X, capital.Y)!;
            location.allianceControl.Add(new AllianceControl("alliance_control", "alliance_control") { Alliance = Alliance });
            location.LockTime = 1;
            map.Change(location);
            SharedTitleUtils.GrantTitleByAlliance(player, Ruler, Alliance);
        });
        // Mira is alone in the alliance that holds the capital, so there is nobody to leave it to,
        // and her move is refused.
        Assert.Equal(Error.ControlFailure, (Error)(int)(await EmigrateAsync(Mira))["error"]);

        await TakeInAsync();
        await EmigrateAsync(Mira);
        Assert.Equal((3L, false, null), Read(Mira, player => (player.GetRealmUid(), player.HasAlliance(), player.Title?.subtype)));
        // Both the lead and the title pass to Joel, without any request of his.
        Assert.Equal(("leader", Ruler), (Rank(Joel), Read(Joel, player => player.Title?.subtype)));
    }

    [Fact]
    public async Task Allies_who_set_out_while_every_tile_of_a_silo_is_held_go_where_the_first_ones_leave()
    {
        await FoundAsync();
        await TakeInAsync();
        (int X, int Y) silo = Put("missile_silo", 105, 105);
        (int X, int Y)[] ground = [.. SecureErrand.ListGround(Find(silo)!)];
        long last = Clock.GetUtcNow().ToUnixTimeSeconds() + 3600;
        const long Enemy = 99;
        // Every tile is held by a stay of the enemy, each ending one second before that of the
        // tile listed ahead of it. The last tile in the list is therefore the first to become
        // free.
        Server.Change(store => store.Marches.Write(Enemy, ground.Select((tile, index) => new MarchEntry(
            Enemy, index + 1, last - index, MarchStage.Interacting, MarchIntent.Secure, Realms.Home, 1, 1, tile.X, tile.Y))));

        await SendAsync(Mira, MarchIntent.Secure, ground[0], units: 10);
        await SendAsync(Joel, MarchIntent.Secure, ground[0], units: 10);
        // Both asked for the first tile, which is held longest. Mira is sent to the one that is
        // free soonest, and Joel to the next, since hers is spoken for. The marches have to be
        // sent in this order.
        Assert.Equal((ground[^1], ground[^2]), (FindGoal(Mira), FindGoal(Joel)));

        (int, int) FindGoal(long player) => Read(player, one => (one.marches[^1].DestinationX, one.marches[^1].DestinationY));
    }

    /// <summary>The first one has won the capital long ago, so that its day of peace is over.</summary>
    private void Hold((int X, int Y) capital, params (long Alliance, int Points)[] shares) => OnMap(map =>
    {
        Location location = map.LocationAt(Realms.Home, capital.X, capital.Y)!;
        location.LockTime = 1;
        // The shares are added in the order given, so the holder has to be named first.
        location.allianceControl.AddRange(shares.Select(
            one => new AllianceControl("alliance_control", "alliance_control") { Alliance = one.Alliance, Points = one.Points }));
        map.Change(location);
    });
}
