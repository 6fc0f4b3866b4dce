/*
 * Checks what becomes of players, alliances, troops, events, ground and landmarks when a realm
 * closes. The tests set a scene with Mira and Joel through the helpers of AllianceWorld, call
 * CloseRealm with the time that is left, move the clock and then read the players or the store. A
 * time of null calls the closing off or opens the realm again. Neighbours played by the server
 * move as soon as the realm closes, while a player's home sets out after the next sign-in and
 * arrives within a further minute. The order of CloseRealm, ReloadAsync and Wait therefore decides
 * which stage of the move a test sees.
 */
namespace Solvane.LocalServer.Tests;

/// <summary>When a realm has closed, its people live in the next one.</summary>
public sealed class ClosingTests : AllianceWorld
{
    /// <summary>
    /// People of Home are sent here as long as this realm is open. A test that closes both realms
    /// needs either a third one or a Home that has been opened again.
    /// </summary>
    private const long Next = Realms.Home + 1;

    /// <summary>
    /// Mira's alliance has to come out between the second and the tenth place, for which 500 is
    /// expected. The balance is taken after founding and before the closing is announced, so the
    /// difference is the reward alone, and it must agree with the amount that the last admin reward
    /// names.
    /// </summary>
    [Fact]
    public async Task The_best_alliances_of_a_realm_that_closes_are_rewarded_once()
    {
        await FoundAsync();
        await ReloadAsync(Mira);
        long shards = Read(Mira, Shards);
        Close(days: 9);
        Wait(minutes: 60);
        JsonData player = await ReloadAsync(Mira);
        Assert.InRange((int)player["shutdown_alliance_rank"], 2, 10);
        Assert.Equal(500, Read(Mira, one => one.LastAdminReward!.currencies[0].Quantity));
        Assert.Equal(shards + 500, Read(Mira, Shards));
        // The news must be younger than the end of Mira's last session. Its time is kept, because
        // the second announcement below has to leave both this time and the balance as they are.
        long told = EventTime(player);
        Assert.True(told > (long)player["_last_session_end_ts"]);

        // Another date is no other ranking, and the news is the same later on.
        Close(days: 12);
        Wait(minutes: 60);
        player = await ReloadAsync(Mira);
        Assert.Equal((told, shards + 500), (EventTime(player), Read(Mira, Shards)));
        // Joel was never taken into the alliance, so he shares in no ranking: none of his news
        // carries a real time, and no reward is recorded for him.
        player = await ReloadAsync(Joel);
        Assert.True(EventTime(player) < 1 && !player.Contains("last_admin_reward"));

        void Close(int days) => Server.Change(store => Server.World.CloseRealm(store, Realms.Home, TimeSpan.FromDays(days)));

        static long Shards(Player player) => player.CurrencySet.Quantity("currency1");

        static long EventTime(JsonData player) => player["_news"]!.Items.Max(one => one!["event_ts"].GetLong(warn: false));
    }

    /// <summary>
    /// Each row tells what happens between the announcement and Mira's next sign-in. The 500 is for
    /// the ranking and the 1000 for the move. A closing that is called off in time pays nothing,
    /// one that was carried out pays 1500 even if the realm is open again, and a second
    /// announcement adds nothing to that.
    /// </summary>
    [Theory]
    [InlineData("moves", 500 + 1000)]
    [InlineData("hears that the realm stays open", 0)]
    [InlineData("comes after it has closed and opened again", 500 + 1000)]
    [InlineData("comes when it closes for the second time", 500 + 1000)]
    public async Task The_last_ranking_pays_also_whoever_has_moved_before_the_next_sign_in(string news, int reward)
    {
        await FoundAsync();
        long shards = Read(Mira, player => player.CurrencySet.Quantity("currency1"));
        Server.Change(store => Server.World.CloseRealm(store, Realms.Home, TimeSpan.FromDays(9)));
        // Only in this row does Mira leave by herself. Her alliance's realm is still announced to
        // close, so she is owed the ranking as well as the gift for moving.
        if (news == "moves")
            Assert.Equal(Success, (string)(await EmigrateAsync(Mira))["type"]);
        Close(Mira);
        if (news.StartsWith("comes", StringComparison.Ordinal))
        {
            // Ten days lead past the nine that were announced. LeadWorld has to run before the
            // realm is opened again below; otherwise the closing would be called off rather than
            // carried out, as in the second row.
            Clock.Sleep(TimeSpan.FromDays(10));
            Server.Change(Server.World.LeadWorld);
        }

        // This serves three rows in two ways. In the second row the nine days are still running
        // and the closing is called off; in the two rows that begin with "comes" the realm has
        // already closed and now opens again.
        if (news != "moves")
            Server.Change(store => Server.World.CloseRealm(store, Realms.Home, left: null));
        if (news.EndsWith("second time", StringComparison.Ordinal))
            Server.Change(store => Server.World.CloseRealm(store, Realms.Home, TimeSpan.FromDays(9)));
        // The first sign-in lets an outstanding move begin, the minute lets it end, and the second
        // sign-in collects what is due on arrival. The balance is compared only after that.
        await ReloadAsync(Mira);
        Wait(minutes: 1);
        await ReloadAsync(Mira);
        Assert.Equal(shards + reward, Read(Mira, player => player.CurrencySet.Quantity("currency1")));
    }

    /// <summary>
    /// Follows one move through its stages: nothing happens at 119 minutes of 120, the alliance is
    /// in the new realm at 121, and Mira's home arrives a minute after she has signed in. Troops,
    /// alliance, treaty and balance have to come along.
    /// </summary>
    [Fact]
    public async Task Whoever_has_stayed_until_the_end_is_moved_with_all_they_own()
    {
        await FoundAsync();
        await TakeInAsync();
        await DoAsync(Mira, $"/alliance/add_nap_alliance?alliance_uid={FindNeighbours()}");
        // The extra infantry is added before the troops are counted, so that the comparison after
        // the move covers it too.
        Visit(Mira, player => player.GetHome()!.AddUnits(Unit.Create(Infantry, Mira, 500)));
        (long troops, long shards) = Read(Mira,
            player => (player.GetHome()!.GetTotalUnitCount(), player.CurrencySet.Quantity("currency1")));
        Server.Change(store => Server.World.CloseRealm(store, Realms.Home, TimeSpan.FromHours(2)));
        Wait(minutes: 119);
        Assert.Equal((Realms.Home, false), Read(Mira, player => (player.GetRealmUid(), player.GetHome()!.Teleporting)));
        Wait(minutes: 2);

        // Other events may come before the one about the closing, so this listens on until the
        // newest event is the shutdown. Only then does Mira sign in.
        while ((string)(await HearAsync(Mira, "event"))["events"]![^1]!["type"] != "shutdown")
            continue;
        JsonData player = await ReloadAsync(Mira);
        // The stage in between: the alliance is already in the next realm, while Mira still counts
        // as living in the old one with her city on its way.
        Assert.Equal((Realms.Home, true), ((long)player["realm"], (bool)player["cities"]![0]!["teleporting"]));
        Assert.Equal(Next, (long)player["_alliance"]!["realm"]);
        Wait(minutes: 1);
        Assert.Equal((Next, Next, Alliance, troops),
            Read(Mira, one => (one.GetRealmUid(), one.HomeRealm, one.GetAllianceUid(), one.GetHome()!.GetTotalUnitCount())));
        // The partner of the treaty has moved too, and the copy of it that Mira's alliance holds
        // must name the new realm.
        Assert.Equal(Next, Read(Mira, one => one.NetworkAlliance!.napAlliances.Single().RealmUid));
        Assert.Equal((shards + 500 + 1000, 1),
            Read(Mira, one => (one.CurrencySet.Quantity("currency1"), one.Inventory.Quantity(WelcomeGift.AfterMove))));
        Server.Change(store =>
        {
            // Joel has not signed in since the closing, so he alone is still listed in the old
            // realm. The neighbours have gone without waiting for anybody, and newcomers are no
            // longer sent to a closed realm.
            Assert.Equal([Joel], RealmPeople.ReadAll(store, Realms.Home).Select(one => (long)one["uid"]));
            Assert.True(RealmPeople.ReadAll(store, Next).Count() > 30);
            Assert.Equal(Next, Realms.FindForNewcomers(store));
        });
        // Joel's home already knows where it has to go, although he has not come back yet.
        Assert.Equal(Next, Read(Joel, one => one.GetHome()!.TeleportRealm));
    }

    /// <summary>It would stay behind without anybody, and keep its name for ever.</summary>
    [Fact]
    public async Task Nobody_founds_an_alliance_while_their_home_is_on_its_way()
    {
        Visit(Mira, player => player.CurrencySet.SetCurrency("currency1", 1500, RewardSource.Unknown));
        Server.Change(store => Server.World.CloseRealm(store, Realms.Home, TimeSpan.FromMinutes(1)));
        Wait(minutes: 2);
        // The sign-in after the closing puts the home on its way, and that is the state in which
        // founding must be refused. A minute later the home has arrived, the same player may
        // found, and the alliance belongs to the new realm.
        await ReloadAsync(Mira);
        Assert.Equal(
            Error.TeleportInProgress,
            await RefusedAsync(Mira, "/alliance/create?alliance_tag=SRD&alliance_name=Salt%20Road&alliance_icon=2&alliance_status=1"));
        Wait(minutes: 1);
        await FoundAsync();
        Assert.Equal(Next, Read(Mira, player => player.NetworkAlliance!.RealmUid));
    }

    /// <summary>It would set out for a tile that others have in the new realm.</summary>
    [Fact]
    public async Task Nobody_calls_a_rally_while_their_home_is_on_its_way()
    {
        await FoundAsync();
        // War room and target both exist before the realm closes, so that the journey of the home
        // is left as the reason for the refusal, which the expected error confirms.
        Visit(Mira, BuildWarRoom);
        (int x, int y) = Put("scavengers_sector_3", 300, 300);
        Server.Change(store => Server.World.CloseRealm(store, Realms.Home, TimeSpan.FromMinutes(1)));
        Wait(minutes: 2);
        await ReloadAsync(Mira);
        Assert.Equal(
            Error.TeleportInProgress,
            await RefusedAsync(
                Mira, $"/structure/rally?structure_uid={Read(Mira, player => WarRoom(player).GetUniqueId())}&x={x}&y={y}&seconds=300"));
    }

    /// <summary>
    /// Mira's 30 soldiers stand in Joel's city when both cities leave. Both players sign in before
    /// the clock moves on, so the two arrivals fall into the same minute, and the troops must find
    /// their way back whichever city is handled first.
    /// </summary>
    [Fact]
    public async Task Troops_with_an_ally_come_home_also_when_both_cities_arrive_at_once()
    {
        await FoundAsync();
        await TakeInAsync();
        Visit(Joel, player => Build(player, "securitystation"));
        long troops = Read(Mira, player => player.GetHome()!.GetTotalUnitCount());
        await SendAsync(Mira, MarchIntent.Assist, Home(Joel), units: 30);
        Wait(minutes: 2);
        Assert.Equal(30, Read(Mira, player => player.stationedUnits.Single().units.GetTotalCount()));
        Server.Change(store => Server.World.CloseRealm(store, Realms.Home, TimeSpan.FromMinutes(1)));
        Wait(minutes: 2);
        await ReloadAsync(Mira);
        await ReloadAsync(Joel);
        Wait(minutes: 1);
        Assert.Equal((Next, Next), (Read(Mira, player => player.GetRealmUid()), Read(Joel, player => player.GetRealmUid())));
        Wait(minutes: 60);
        // The total must be the one from before the march, and no march may be left over. A
        // smaller number would mean lost troops, a larger one troops returned twice.
        Assert.Equal((troops, 0), Read(Mira, player => (player.GetHome()!.GetTotalUnitCount(), player.marches.Count)));
    }

    /// <summary>
    /// The two rows close the realm in different stages of the rally. After 4 minutes it is still
    /// gathering and Mira has no march; after 6 it has set out and she has one.
    /// </summary>
    [Theory]
    [InlineData(4)]
    [InlineData(6)]
    public async Task Troops_of_a_rally_come_home_once_when_its_realm_closes(int minutes)
    {
        await FoundAsync();
        await TakeInAsync();
        Visit(Mira, BuildWarRoom);
        (long leader, long member) = (Read(Mira, AtHome), Read(Joel, AtHome));
        await CallRallyAsync(Put("scavengers_sector_3", 300, 300));
        await SendAsync(Mira, MarchIntent.JoinRally, Home(Mira), units: 30);
        await SendAsync(Joel, MarchIntent.JoinRally, Home(Mira), units: 30);
        Wait(minutes);
        Assert.Equal(minutes > 5 ? 1 : 0, Read(Mira, player => player.marches.Count));
        Server.Change(store => Server.World.CloseRealm(store, Realms.Home, TimeSpan.FromSeconds(10)));
        Clock.Advance(TimeSpan.FromSeconds(20));
        // The member signs in a minute before the leader, so Joel's move begins while the leader's
        // home has yet to set out. Both totals must still equal those from before the rally,
        // neither short of the 30 sent nor 30 too high.
        await ReloadAsync(Joel);
        Wait(minutes: 1);
        await ReloadAsync(Mira);
        Wait(minutes: 60);
        Assert.Equal((leader, member), (Read(Mira, AtHome), Read(Joel, AtHome)));

        static long AtHome(Player player) => player.GetHome()!.GetTotalUnitCount();
    }

    /// <summary>Neighbours move at once, and players when they come back. Until then they compete with those who have gone ahead.</summary>
    [Theory]
    [InlineData(-1)]
    [InlineData(1)]
    public async Task Nobody_wins_an_event_because_the_others_have_moved_to_the_next_realm(int hours)
    {
        await FoundAsync();
        await TakeInAsync();
        await ReloadAsync(Joel);
        await ReloadAsync(Mira);
        // The order of the names matters: the first entry is the event for single players and the
        // second the one for alliances, and the code below reaches them by index.
        ChallengeContrib[] parts = Read(Mira, player => new[] { "challenge_gain_power_event", "challenge_alliance_gain_power_event" }
            .Select(one => player.GetChallengeContribution(player.NetworkChallenges!.activeChallenges.Find(all => all.subtype == one)!)!)
            .ToArray());
        foreach (long uid in new[] { Mira, Joel })
        {
            Visit(uid, player =>
            {
                // Ten points are few enough that many neighbours beat them, so a place near the
                // top would mean that those who moved were no longer counted. The billion for the
                // alliance is meant to win in any case.
                player.GetChallengeContribution(parts[0].Challenge)!.AddPoints(10);
                player.GetChallengeContribution(parts[1].Challenge)!.AddPoints(1_000_000_000);
            });
            Close(uid);
        }

        long end = parts.Max(one => one.EndTime);
        // The realm closes one hour before or one hour after the later of the two events ends.
        // Sleeping three hours longer than that leads past both moments in either row: to two
        // hours after the end of the event for -1, and to four hours after it for 1.
        TimeSpan left = DateTimeOffset.FromUnixTimeSeconds(end + (hours * 3600)) - Clock.GetUtcNow();
        Server.Change(store => Server.World.CloseRealm(store, Realms.Home, left));
        Clock.Sleep(left + TimeSpan.FromHours(3));
        await ReloadAsync(Mira);
        var places = Read(Mira, player => Array.ConvertAll(parts, one => player.GetChallengeContribution(one.Challenge)!.Position));
        // The place itself is the message of the assertion, so a failure shows how far up Mira
        // came.
        Assert.True(places[0] > 10, $"{places[0]}");
        Assert.Equal(1, places[1]);
    }

    /// <summary>Joel has gone ahead, and won there.</summary>
    [Fact]
    public async Task An_alliance_keeps_the_place_that_it_had_among_its_neighbours_when_the_event_ended()
    {
        await FoundAsync();
        // Joel has to leave before he founds, so that his alliance belongs to the next realm while
        // Mira's stays in the old one. Both then take part in the same event from different
        // realms.
        Assert.Equal(Success, (string)(await EmigrateAsync(Joel))["type"]);
        await FoundOtherAsync();
        await ReloadAsync(Joel);
        await ReloadAsync(Mira);
        ChallengeContrib part = Read(Mira, player => player.GetChallengeContribution(
            player.NetworkChallenges!.activeChallenges.Find(one => one.subtype == "challenge_alliance_gain_power_event")!)!);
        foreach (long uid in new[] { Mira, Joel })
        {
            // Multiplying by the player's id gives the two alliances different scores, both in the
            // billions, so they cannot tie.
            Visit(uid, player => player.GetChallengeContribution(part.Challenge)!.AddPoints(uid * 1_000_000_000));
            Close(uid);
        }

        // The event ends an hour before the realm closes, so the place was decided while Mira's
        // alliance still had its old neighbours. Joel's result in the next realm must not push it
        // down after the move.
        TimeSpan left = DateTimeOffset.FromUnixTimeSeconds(part.EndTime + 3600) - Clock.GetUtcNow();
        Server.Change(store => Server.World.CloseRealm(store, Realms.Home, left));
        Clock.Sleep(left + TimeSpan.FromHours(3));
        await ReloadAsync(Mira);
        Assert.Equal(1, Read(Mira, player => player.GetChallengeContribution(part.Challenge)!.Position));
    }

    /// <summary>A home that stood on a landmark, or rose again elsewhere in its realm, stayed there alone for good.</summary>
    [Theory]
    [InlineData("wins a landmark")]
    [InlineData("falls")]
    public async Task No_battle_keeps_a_home_in_a_realm_that_has_closed(string end)
    {
        (int X, int Y) tile = WeakenLandmark();
        // Both battles are arranged for Mira to win: she brings a hero of level 60, and Joel has
        // no units and a single point of health. The adjustment is a difference, so a health of
        // 1000 would get -999.
        Visit(Mira, player => player.GetHero()!.SetXpWithoutLevelUp(player.GetHero()!.GetLevelXp(60)));
        Visit(Joel, player =>
        {
            player.GetHome()!.units.Clear();
            player.GetHome()!.AdjustHealth(1 - player.GetHome()!.Health);
        });
        long troops = Read(Mira, player => player.GetHome()!.GetTotalUnitCount());
        if (end == "falls")
            await SendAsync(Mira, MarchIntent.AttackPlayerDestroy, Home(Joel), units: 50, hero: true);
        else
            await SendAsync(Mira, MarchIntent.AttackNpcCapturable, tile, units: 50, hero: true);
        // Both players are gone and the march is under way when the realm closes a second later.
        // What the battle does to a home must therefore not get in the way of the move that
        // follows.
        Close(Mira);
        Close(Joel);
        Server.Change(store => Server.World.CloseRealm(store, Realms.Home, TimeSpan.FromSeconds(1)));
        Wait(minutes: 60);
        foreach (long uid in new[] { Mira, Joel })
        {
            await ReloadAsync(uid);
            Wait(minutes: 1);
            // Each home has to reach the next realm and must not be tied to a landmark any more,
            // neither the one that was won nor the one that fell.
            Assert.Equal((Next, null), Read(uid, player => (player.GetRealmUid(), player.GetHome()!.Capturable)));
        }

        Assert.Equal((troops, 0), Read(Mira, player => (player.GetHome()!.GetTotalUnitCount(), player.marches.Count)));
    }

    /// <summary>Of two nodes the older one holds the ground, and Mira's was there before Joel's.</summary>
    [Fact]
    public async Task Those_who_live_in_the_next_realm_keep_their_ground()
    {
        (int X, int Y) tile = default;
        OnMap(map => tile = map.FindFree(Realms.Home, 20, 20, room: 1)!.Value);
        // The home is put on open ground before the alliance is founded, which leaves space around
        // it for the neighbours that Surround brings close.
        Visit(Mira, player => (player.GetHome()!.X, player.GetHome()!.Y) = tile);
        await FoundAsync();
        Assert.Equal(Success, (string)(await EmigrateAsync(Joel))["type"]);
        long other = await FoundOtherAsync();
        Surround(Alliance);
        long[] all = Server.Change(store => store.Documents.ReadAll(AllianceRegister.Kind).Select(one => one.Id).ToArray());
        // Counted for all alliances of both realms, since a newcomer to the next realm could take
        // ground from those who live there as well as lose its own.
        long[] before = Array.ConvertAll(all, CountGround);
        Server.Change(store => Server.World.CloseRealm(store, Realms.Home, TimeSpan.FromSeconds(1)));
        Wait(minutes: 1);
        Assert.Equal(before, Array.ConvertAll(all, CountGround));
        // Without this, an alliance with no ground at all would pass the comparison above as 0
        // equal to 0.
        Assert.All(before, count => Assert.True(count > 0));

        long CountGround(long alliance) =>
            Server.Change(store => NodeGround.Count(store, store.Documents.Read(AllianceRegister.Kind, alliance)!));
    }

    /// <summary>Joel comes later, and his city still stands there when the realm opens again, with free ground all around it.</summary>
    [Fact]
    public async Task No_alliance_wins_ground_in_a_realm_that_it_has_left()
    {
        await FoundAsync();
        await TakeInAsync();
        Close(Joel);
        Server.Change(store => Server.World.CloseRealm(store, Realms.Home, TimeSpan.FromSeconds(1)));
        Wait(minutes: 1);
        // The alliance has to be gone before the realm opens again; only then does Joel's city
        // stand there as the last trace of it.
        Server.Change(Server.World.LeadWorld);
        Server.Change(store => Server.World.CloseRealm(store, Realms.Home, left: null));
        // The world is led hour by hour instead of in one leap, so that it gets six occasions to
        // hand out ground around Joel's city.
        for (int hour = 0; hour < 6; hour++)
        {
            Clock.Advance(TimeSpan.FromHours(1));
            Server.Change(Server.World.LeadWorld);
        }

        // The condition that gives the next assertion its weight: Joel still lives in the old
        // realm, and yet his alliance holds no tile there.
        Assert.Equal(Realms.Home, Read(Joel, player => player.GetRealmUid()));
        Assert.DoesNotContain(Server.Change(store => store.Ground.Of(Alliance)), tile => tile.Realm == Realms.Home);
    }

    /// <summary>
    /// The counterpart to the test above. The alliance moves to the next realm and, when that one
    /// closes too, returns to Home, where Joel has been all the time. His journey is then off, and
    /// his city may win ground for the alliance again.
    /// </summary>
    [Fact]
    public async Task Whoever_has_never_left_a_realm_that_is_open_again_wins_ground_there()
    {
        await FoundAsync();
        await TakeInAsync();
        Close(Joel);
        Server.Change(store => Server.World.CloseRealm(store, Realms.Home, TimeSpan.FromSeconds(1)));
        Pass(hours: 6);
        Server.Change(store => Server.World.CloseRealm(store, Realms.Home, left: null));
        Server.Change(store => Server.World.CloseRealm(store, Next, TimeSpan.FromSeconds(1)));
        Pass(hours: 6);
        Assert.False(Read(Joel, player => player.GetHome()!.Teleporting));
        (int X, int Y) home = Home(Joel);
        // It is enough that one tile of the alliance touches Joel's home: at 100, 100 that is any
        // tile from 99 to 101 in both directions.
        Assert.Contains(Server.Change(store => store.Ground.Of(Alliance)),
            tile => tile.Realm == Realms.Home && Math.Abs(tile.X - home.X) <= 1 && Math.Abs(tile.Y - home.Y) <= 1);

        void Pass(int hours)
        {
            for (int hour = 0; hour < hours; hour++)
            {
                Clock.Advance(TimeSpan.FromHours(1));
                Server.Change(Server.World.LeadWorld);
            }
        }
    }

    /// <summary>The realm that closes next is the one to which Joel is on his way. The first one may be open again by then.</summary>
    [Theory]
    [InlineData(Realms.Home)]
    [InlineData(Next + 1)]
    public async Task Whoever_is_away_while_two_realms_close_one_after_the_other_finds_their_alliance(long last)
    {
        Server.Change(store =>
        {
            // The first two have to lead to the third one.
            store.Documents.Delete("realm", Realms.Home);
            store.Documents.Delete("realm", Next);
            Realms.Found(store, seed: 7, ["Varrow Reach", "Ostrand", "Third"]);
        });
        await FoundAsync();
        await TakeInAsync();
        Close(Joel);
        Server.Change(store => Server.World.CloseRealm(store, Realms.Home, TimeSpan.FromSeconds(1)));
        await ArriveAsync(Mira);
        // Home has to be open before Next closes, because that decides where Next leads: back to
        // Home in the first row, on to the third realm in the second.
        if (last == Realms.Home)
            Server.Change(store => Server.World.CloseRealm(store, Realms.Home, left: null));
        Server.Change(store => Server.World.CloseRealm(store, Next, TimeSpan.FromSeconds(1)));
        foreach (long uid in new[] { Mira, Joel })
        {
            await ArriveAsync(uid);
            // Mira has moved twice and Joel, who was away, at most once. Both must end in the same
            // realm, at rest and in the old alliance; in the first row that is where Joel has been
            // from the start.
            Assert.Equal((last, last, false, Alliance), Read(uid,
                player => (player.GetRealmUid(), player.HomeRealm, player.GetHome()!.Teleporting, player.GetAllianceUid())));
        }

        async Task ArriveAsync(long uid)
        {
            // The first minute lets the closing take effect, the sign-in starts the player's own
            // move, and the second minute lets it end.
            Wait(minutes: 1);
            await ReloadAsync(uid);
            Wait(minutes: 1);
        }
    }

    /// <summary>The realm may be open again when its people come back, or others settle there.</summary>
    [Fact]
    public async Task Nobody_holds_the_landmarks_of_a_realm_that_has_closed()
    {
        await FoundAsync();
        (int X, int Y)[] places = [Put("mothership", 105, 105), Put("missile_silo", 300, 300)];
        OnMap(map =>
        {
            foreach ((int X, int Y) tile in places)
            {
                Location location = map.LocationAt(Realms.Home, tile.X, tile.Y)!;
                // Full points for one alliance together with a lock time make the landmark a held
                // one. Both have to be gone after the closing, since either would keep a trace of
                // the former holder.
                location.LockTime = 1;
                location.allianceControl.Add(
                    new AllianceControl("alliance_control", "alliance_control") { Alliance = Alliance, Points = location.PointsRequired });
                map.Change(location);
            }
        });
        Server.Change(store => Server.World.CloseRealm(store, Realms.Home, TimeSpan.FromSeconds(1)));
        Wait(minutes: 1);
        Assert.All(places, tile => Assert.Equal((0, 0), (Find(tile)!.allianceControl.Count, (int)Find(tile)!.LockTime)));
    }

    /// <summary>The leader comes later than the others, or stays away, and Joel follows.</summary>
    [Theory]
    [InlineData(Mira)]
    [InlineData(Joel)]
    public async Task A_leader_rules_the_next_realm_whose_capital_the_others_have_won_before(long leader)
    {
        await FoundAsync();
        await TakeInAsync();
        // Joel becomes a member of fifteen days' standing, and further down Mira is given an
        // absence of the same length. In the row for Joel this lets the leadership pass to him.
        Visit(Joel, player => player.AllianceJoinTime -= 15 * CommonTimeUtils.SecondsPerDay);
        // Only the player of this row counts as present, so the alliance reaches the next realm
        // and wins its capital before its future ruler arrives.
        Server.World.IsPresent = player => player == leader;
        Server.Change(store => Server.World.CloseRealm(store, Realms.Home, TimeSpan.FromSeconds(1)));
        Wait(minutes: 1);
        OnMap(map =>
        {
            Location capital = map.FindSecurables(Next).First(one => one.IsCapitalLandmark());
            capital.LockTime = 1;
            capital.allianceControl.Add(
                new AllianceControl("alliance_control", "alliance_control") { Alliance = Alliance, Points = capital.PointsRequired });
            map.Change(capital);
        });
        await ReloadAsync(leader);
        Wait(minutes: 1);
        Server.Change(store => store.Players.StayAway(Mira, store.Now - (15 * CommonTimeUtils.SecondsPerDay)));
        // The second sign-in comes after the arrival and after Mira's absence is set. By then the
        // rank in the alliance and the title in the realm must both belong to this player.
        await ReloadAsync(leader);
        Assert.Equal((Next, "leader", "realm_leader"),
            Read(leader, player => (player.GetRealmUid(), player.AllianceRank?.subtype, player.Title?.subtype)));
    }

    /// <summary>Nobody else is here, so the world catches up with this sign-in. An event may have to be settled ahead of it.</summary>
    [Theory]
    [InlineData(2)]
    [InlineData(600)]
    public async Task Whoever_signs_in_just_after_their_realm_has_closed_need_not_begin_anew(int seconds)
    {
        Close(Mira);
        Close(Joel);
        Server.Change(store => Server.World.CloseRealm(store, Realms.Home, TimeSpan.FromSeconds(1)));
        // Only the clock moves here, so the closing is still outstanding when Mira signs in, and
        // her sign-in has to cope with it.
        Clock.Advance(TimeSpan.FromSeconds(seconds));
        await ReloadAsync(Mira);
        Wait(minutes: 1);
        Assert.Equal(Next, Read(Mira, player => player.GetRealmUid()));
    }

    /// <summary>Each event that ends and each realm that closes visits everybody.</summary>
    /// <param name="minutes">For how long an ally's troops have been on their way there, or have stood there; null for none.</param>
    [Theory]
    [InlineData(null)]
    [InlineData(0)]
    [InlineData(2)]
    public async Task A_player_whose_record_is_broken_keeps_all_others_neither_out_of_the_game_nor_in_a_closed_realm(int? minutes)
    {
        await FoundAsync();
        await TakeInAsync();
        Visit(Joel, player => Build(player, "securitystation"));
        // A null sends no troops. With 0 they have only just set out for Joel's city, and with 2
        // they have had time to arrive before his record breaks.
        if (minutes is { } passed)
        {
            await SendAsync(Mira, MarchIntent.Assist, Home(Joel), units: 30);
            Wait(passed);
        }

        await ReloadAsync(Mira);
        BreakRecord();
        // Without troops the closing falls two days ahead, inside the three days of the loop, so
        // Mira signs in before and after it. With troops it comes at once, while they are still
        // away.
        TimeSpan left = minutes == null ? TimeSpan.FromDays(2) : TimeSpan.FromSeconds(5);
        Server.Change(store => Server.World.CloseRealm(store, Realms.Home, left));
        for (int day = 0; day < 3; day++)
        {
            Wait(minutes: 24 * 60);
            await ReloadAsync(Mira);
        }

        Wait(minutes: 3);
        // Mira has 50 units in all, so this number also proves that the 30 sent to Joel are back
        // although his record cannot be used.
        Assert.Equal((Next, 50), Read(Mira, player => (player.GetRealmUid(), player.GetHome()!.GetTotalUnitCount())));
    }

    /// <summary>The troops of that member cannot be sent home.</summary>
    [Fact]
    public async Task A_leader_moves_although_the_record_of_somebody_in_the_rally_is_broken()
    {
        Visit(Mira, BuildWarRoom);
        await FoundAsync();
        await TakeInAsync();
        await CallRallyAsync(Put("scavengers_sector_3", 130, 130), seconds: 900);
        await SendAsync(Joel, MarchIntent.JoinRally, Home(Mira), units: 20);
        // The rally gathers for 900 seconds, so after three minutes it has not set out, and the
        // closing has to break it up with Joel's troops still in it.
        Wait(minutes: 3);
        BreakRecord();
        Server.Change(store => Server.World.CloseRealm(store, Realms.Home, TimeSpan.FromSeconds(5)));
        Wait(minutes: 1);
        await ReloadAsync(Mira);
        Wait(minutes: 1);
        Assert.Equal((Next, false), Read(Mira, player => (player.GetRealmUid(), player.HasRallyInProgress())));
    }

    /// <summary>
    /// The refusal must come before anything is spent: Joel stays where he is and still has the one
    /// item for relocating.
    /// </summary>
    [Fact]
    public async Task Nobody_moves_to_a_realm_that_closes()
    {
        Server.Change(store => Server.World.CloseRealm(store, Next, TimeSpan.FromDays(9)));
        Assert.Equal((int)Error.LocationBlocked, (int)(await EmigrateAsync(Joel))["error"]);
        Assert.Equal((Realms.Home, 1), Read(Joel, player => (player.GetRealmUid(), player.Inventory.Quantity("city_relocate"))));
    }

    /// <summary>Joel has gone, and nobody can visit him any more.</summary>
    private void BreakRecord()
    {
        Close(Joel);
        Server.Change(store =>
        {
            JsonData broken = store.Documents.Read(WireWords.Player, Joel)!;
            // The record remains readable as a document, but its only city is an empty object, so
            // it fails when a player is made from it. Joel is closed first, and the store is
            // written directly, past any Player object.
            broken["cities"] = JsonData.NewArray([JsonData.NewObject()]);
            store.Documents.Write(WireWords.Player, Joel, broken);
        });
    }

    /// <summary>The ground of others lies on all sides of an alliance's.</summary>
    private void Surround(long alliance) => Server.Change(store =>
    {
        (int x, int y) = NodeGround.FindTile(store.Documents.Read(AllianceRegister.Kind, alliance)!["nodes"]!.Items[0]!);
        (int X, int Y)[] tiles = [(x - NodeGround.Side, y), (x + NodeGround.Side, y), (x, y - NodeGround.Side), (x, y + NodeGround.Side)];
        var others = store.Documents.ReadAll(AllianceRegister.Kind)
            .Where(one => one.Id != alliance && (long)one.Document["realm"] == Realms.Home);
        // Pairing stops at the shorter list, so at most four alliances of Home are moved, one for
        // each side. An alliance in another realm is left alone.
        foreach (var ((id, document), wish) in others.Zip(tiles))
        {
            JsonData node = document["nodes"]!.Items[0]!;
            (int X, int Y) tile = Server.World.OpenMap(store).FindFree(Realms.Home, wish.X, wish.Y)!.Value;
            (node["x"], node["y"]) = (tile.X, tile.Y);
            // Place and alliance document both carry the position of the node and have to be
            // written with the same tile, or the map and the register would disagree.
            store.Places.Write(new Place((long)node["uid"], Realms.Home, tile.X, tile.Y, -id));
            store.Documents.Write(AllianceRegister.Kind, id, document);
        }
    });

    private long FindNeighbours()
    {
        long neighbours = 0;
        Server.Change(store => neighbours = store.Documents.ReadAll(AllianceRegister.Kind).Find(one => one.Id != Alliance).Id);
        return neighbours;
    }

    /// <summary>The player begins the game anew.</summary>
    private async Task<JsonData> ReloadAsync(long uid)
    {
        // The return has to come before the load. Tests rely on this pair to set a waiting home on
        // its way, not just to fetch fresh data.
        await ReturnAsync(uid);
        return (await DoAsync(uid, "/player/load"))["result"]!;
    }
}
