/*
 * Sends the orders of a game client to a test server and checks that rewards, places in events,
 * news, chests and missions come when they are due and are not paid twice. The server, its clock
 * and the players Mira and Joel come from MarchWorld. A typical test loads a player, changes its
 * state directly through Visit or Read, moves the clock and then sends orders with CallAsync.
 * IsDoneAsync reduces the answer to one of Mira's orders to success or not, so a refusal is
 * checked without its reason. LeaveWorkAsync sets up an upgrade that goes on while she is away.
 */
namespace Solvane.LocalServer.Tests;

/// <summary>What a client could ask for that its player has not earned.</summary>
public sealed class EventCommandTests : MarchWorld
{
    [Fact]
    public async Task Nobody_is_paid_too_early_too_much_or_twice()
    {
        // A client of somebody's own need not load the game before it collects.
        const string day = "/player/levelup_objective?objective_subtype=objective_advent_calendar";
        Assert.True(await IsDoneAsync(day));
        // Collects until the first refusal, so that nothing is left for the day. The load that
        // follows must not make it collectable again.
        while (await IsDoneAsync(day))
            continue;
        await CallAsync(Mira, "/player/load");
        Assert.False(await IsDoneAsync(day));
        (long running, long season, int mission) = Read(Mira, player =>
        {
            Challenge challenge = player.NetworkChallenges!.activeChallenges.Find(one => one.subtype == "challenge_gain_power_event")!;
            // With these 600 points collect_tiers succeeds once the event is over, so its refusal
            // before that is a matter of time and not of points.
            player.GetChallengeContribution(challenge)!.AddPoints(600);
            player.AddBattlePassPoints(400);
            // The index in the player's list is what the orders take as mission_id. A mission with
            // a duration is chosen because it cannot be collected straight after its start.
            return (challenge.UniqueId, player.GetActiveBattlePasses()![0].UniqueId, player.missions.FindIndex(one => one.Duration > 0));
        });
        Assert.True(await IsDoneAsync($"/mission/start?mission_id={mission}"));
        Assert.False(await IsDoneAsync($"/mission/collect?mission_id={mission}"));
        Assert.False(await IsDoneAsync($"/challenge/collect_tiers?challenge_uid={running}"));
        Assert.False(await IsDoneAsync($"/challenge/collect_tiers?challenge_uid={running + 1}"));
        // The 400 points reach two tiers. Asking for three is refused as a whole and pays nothing,
        // since two can still be taken afterwards, and then not even one more. The premium tier is
        // refused because premium has not been granted.
        Assert.False(await IsDoneAsync($"/battlepass/collect_tier_multiple?battle_pass_uid={season}&quantity=3"));
        Assert.False(await IsDoneAsync($"/battlepass/collect_tier_multiple_premium?battle_pass_uid={season}&quantity=1"));
        Assert.True(await IsDoneAsync($"/battlepass/collect_tier_multiple?battle_pass_uid={season}&quantity=2"));
        Assert.False(await IsDoneAsync($"/battlepass/collect_tier_multiple?battle_pass_uid={season}&quantity=1"));

        // Twelve hours take the event past its end. Tiers and position are paid separately, so
        // each is collected once with success and refused the second time.
        Wait(minutes: 12 * 60);
        await CallAsync(Mira, "/player/load?fields[]=_challenges");
        foreach (string verb in new[] { "collect_tiers", "collect_position" })
        {
            Assert.True(await IsDoneAsync($"/challenge/{verb}?challenge_uid={running}"));
            Assert.False(await IsDoneAsync($"/challenge/{verb}?challenge_uid={running}"));
        }
    }

    [Fact]
    public async Task What_a_season_pays_waits_for_whoever_stays_away_until_the_next_one_is_over()
    {
        await CallAsync(Mira, "/player/load");
        (long season, long end) = Read(Mira, player => player.GetActiveBattlePasses()!.Select(one => (one.UniqueId, one.EndTime)).First());
        Visit(Mira, player =>
        {
            // Points and premium are both given while the season runs, so that two tiers of each
            // kind are due when it ends.
            player.AddBattlePassPoints(400);
            player.GrantBattlePassPremium("season");
        });
        // Lands 29 days after the end of the season, less the seconds lost in the division. With
        // 90 seconds left, for example, it waits 1 minute and another 41,760.
        Wait(minutes: (int)((end - Clock.GetUtcNow().ToUnixTimeSeconds()) / 60) + (29 * 24 * 60));

        foreach (string verb in new[] { "collect_tier_multiple", "collect_tier_multiple_premium" })
        {
            // Loading before each order shows that a visit does not throw away what is still due.
            // Once both kinds are collected, the next load must have dropped the season from
            // battlePassContrib.
            await CallAsync(Mira, "/player/load");
            Assert.True(await IsDoneAsync($"/battlepass/{verb}?battle_pass_uid={season}&quantity=2"));
        }

        await CallAsync(Mira, "/player/load");
        Assert.DoesNotContain(season, Read(Mira, player => player.battlePassContrib.Select(one => one.BattlePass).ToArray()));
    }

    [Fact]
    public async Task Whoever_was_away_has_a_part_in_what_the_alliance_has_reached()
    {
        await CallAsync(Mira, "/player/load");
        long alliance = Server.Change(store => store.Documents.ReadAll("alliance").Find(one => (string)one.Document["tag"] == "SLT").Id);
        // Membership is written straight into the player instead of being ordered. The time of
        // joining is now, so the events that begin in the two weeks to come fall after it.
        Visit(Mira, player =>
        {
            player.allianceUID.SetUniqueId(alliance);
            player.AllianceJoinTime = TimerManager.GetServerTimeSeconds();
        });
        Wait(minutes: 14 * 24 * 60);
        await CallAsync(Mira, "/player/load");
        // Picks the past events of alliances whose place can still be claimed. There must be more
        // than one, which shows that what ends during an absence adds up and that it is not only
        // the latest that is kept.
        long[] open = Read(Mira, player => player.NetworkChallenges!.pastChallenges
            .Where(one => one.RequireAlliance && SharedChallengeUtils.CanClaim(one).canClaimPosition)
            .Select(one => one.UniqueId).ToArray());
        Assert.True(open.Length > 1);
        Assert.True(await IsDoneAsync($"/challenge/collect_position?challenge_uid={open[0]}"));
        Assert.False(await IsDoneAsync($"/challenge/collect_position?challenge_uid={open[0]}"));
    }

    /// <summary>Clients know what begins within three days.</summary>
    [Fact]
    public async Task An_event_of_alliances_pays_once_also_if_the_order_to_join_the_next_one_says_it_is_late()
    {
        (long first, long second, ScheduledChallenge over) = Server.Change(store => (FindAlliance(store, "SLT"), FindAlliance(store, "CPC"),
            ChallengeCalendar.Between(store, Server.World.Design.Documents, store.Now, store.Now + ChallengeCalendar.Week)
                .First(one => one.Kind.require_alliance && one.Start > store.Now)));
        // The chosen event has not begun yet, so Mira belongs to the first alliance for the whole
        // of it.
        Assert.True(await IsDoneAsync($"/alliance/join?alliance_uid={first}"));
        // Advancing by the difference puts the clock exactly on the end of the event.
        Clock.Advance(DateTimeOffset.FromUnixTimeSeconds(over.End) - Clock.GetUtcNow());
        await CallAsync(Mira, "/player/load?fields[]=_challenges");
        Assert.True(await IsDoneAsync($"/challenge/collect_position?challenge_uid={over.Uid}"));

        Assert.True(await IsDoneAsync("/alliance/leave"));
        // The wish is dated five seconds before the end, when the event was still running. Taken
        // at its word, it would make her a member of the second alliance in time to be paid again
        // for the same event.
        Assert.True(await IsDoneAsync($"/alliance/join?alliance_uid={second}&wish_ts={over.End - 5}"));
        await CallAsync(Mira, "/player/load?fields[]=_challenges");
        Assert.False(await IsDoneAsync($"/challenge/collect_position?challenge_uid={over.Uid}"));

        static long FindAlliance(StoreChange store, string tag) =>
            store.Documents.ReadAll("alliance").Find(one => (string)one.Document["tag"] == tag).Id;
    }

    [Fact]
    public async Task Work_counts_in_a_challenge_that_began_after_its_player_had_left()
    {
        const int days = 6;
        // The upgrade takes 143 hours and she is away for 144, so it is done an hour before she
        // returns. The points looked for below are those of work that ended in her absence.
        await LeaveWorkAsync((days * 24) - 1);
        Wait(days * 24 * 60);
        await ReturnAsync(Mira);
        await CallAsync(Mira, "/player/load");
        Assert.True(Read(Mira, player =>
            player.GetChallengeContribution(
                player.NetworkChallenges!.activeChallenges.Find(one => one.subtype == "challenge_mega_mission_event")!)!.Points) > 0);
    }

    /// <summary>
    /// The server has not run meanwhile. The player had seen the first one before they left, and not the other.
    /// </summary>
    [Theory]
    [InlineData(5)]
    [InlineData((6 * 24) - 1)]
    public async Task What_work_has_won_in_a_challenge_is_paid_also_weeks_later(int hours)
    {
        await LeaveWorkAsync(hours);
        // The server stops before the clock moves, so nothing can be settled on time. What
        // happened in the 30 days has to be caught up when the new server takes the snapshot.
        await Server.DisposeAsync();
        Wait(30 * 24 * 60);
        await InitializeServerAsync();
        Server.Change(store => Server.World.TakeSnapshot(store, Mira));
        Assert.Contains(Read(Mira, player => player.notifications.Select(one => one.ToJson()).ToArray()),
            one => one.Contains("grant_item", StringComparison.Ordinal));
    }

    [Fact]
    public async Task The_ranking_is_what_is_paid_for_and_does_not_change_as_neighbours_grow()
    {
        await CallAsync(Mira, "/player/load");
        await CallAsync(Joel, "/player/load");
        Challenge power = Read(Mira,
            player => player.NetworkChallenges!.activeChallenges.Find(one => one.subtype == "challenge_gain_power_event")!);
        // Whoever has the points first is ahead.
        foreach (long uid in new[] { Joel, Mira })
        {
            // Both get 1000 points, and only the minute between them tells them apart. The check
            // of the indexes below expects Mira directly behind Joel.
            Visit(uid, player => player.GetChallengeContribution(power)!.AddPoints(1000));
            Wait(minutes: 1);
        }

        // When nobody has played for weeks, more has ended than is kept.
        Server.Change(store => new ChallengeScores(store).KeepLevels(
            [.. Enumerable.Range(1, 80).Select(uid => new ScheduledChallenge(uid, Kind: null!, Start: 0, End: 1))]));
        long[] ranking = [];
        // Ranks once while the event runs and once twelve hours later, when it is over. In both
        // rounds the headquarters of the neighbours grow by five levels between two readings, and
        // the list must keep its members and their order.
        foreach (int hours in new[] { 0, 12 })
        {
            Wait(minutes: hours * 60);
            ranking = await RankAsync();
            Server.Change(store =>
            {
                foreach (long neighbour in ranking.Where(Neighbours.IsNeighbour))
                    Server.World.Visit(store, neighbour,
                        player => player.GetHome()!.GetStructureByBuildingSubtype("headquarters")!.Level += 5);
            });
            Assert.Equal(ranking, await RankAsync());
        }

        Assert.Equal(Array.IndexOf(ranking, Joel) + 1, Array.IndexOf(ranking, Mira));
        foreach (long uid in new[] { Joel, Mira })
        {
            await CallAsync(uid, "/player/load?fields[]=_challenges");
            // Indexes count from 0 and places from 1, so the first in the list has position 1. The
            // place noted with each player has to agree with the list that everybody sees.
            Assert.Equal(Array.IndexOf(ranking, uid) + 1, Read(uid, player => player.GetChallengeContribution(power)!.Position));
        }

        // Asks for the ranking in full and then with own_place. Both answers must name the same
        // place, and the short one must hold a single result, which is Mira's.
        async Task<long[]> RankAsync()
        {
            await CallAsync(Mira, "/player/load?fields[]=_challenges");
            string question = $"/challenge/toplist?challenge_uid={power.UniqueId}&realm_uid={Realms.Home}";
            JsonData all = (await CallAsync(Mira, question))["data"]!;
            // Whoever only wants to know how they do gets no list.
            JsonData own = (await CallAsync(Mira, question + "&own_place=1"))["data"]!;
            Assert.Equal(((long)all["position"]!, Mira), ((long)own["position"]!, (long)Assert.Single(own["results"]!.Items)!["uid"]));
            return [.. all["results"]!.Items.Select(one => (long)one!["uid"])];
        }
    }

    /// <summary>A client of somebody's own need not ask how they have done before it moves to where nobody has points.</summary>
    [Fact]
    public async Task Nobody_wins_an_event_by_moving_to_another_realm_when_it_is_over()
    {
        await CallAsync(Mira, "/player/load");
        await CallAsync(Joel, "/player/load");
        Challenge power = Read(Mira,
            player => player.NetworkChallenges!.activeChallenges.Find(one => one.subtype == "challenge_gain_power_event")!);
        // Joel's 2000 points keep Mira from being first at home. If her place were counted anew in
        // the other realm, it would come out differently and the last check would fail.
        Visit(Joel, player => player.GetChallengeContribution(power)!.AddPoints(2000));
        Visit(Mira, player => player.GetChallengeContribution(power)!.AddPoints(1000));
        Clock.Advance(DateTimeOffset.FromUnixTimeSeconds(power.EndTime + 5) - Clock.GetUtcNow());
        JsonData all = (await CallAsync(Mira, $"/challenge/toplist?challenge_uid={power.UniqueId}&realm_uid={Realms.Home}"))["data"]!;

        // She has not loaded the game between the end of the event and this move, so her place at
        // home must be kept although she has not asked for it.
        Assert.Equal("success", (string)(await EmigrateAsync(Mira))["type"]);
        await CallAsync(Mira, "/player/load");
        Assert.Equal((long)all["position"]!, Read(Mira, player => player.GetChallengeContribution(power)!.Position));
    }

    [Fact]
    public async Task Whoever_looks_at_a_ranking_once_a_week_reads_how_places_have_changed_since_it_began()
    {
        Gather(Joel, 1_000_000_000);
        await RankAsync();
        Wait(minutes: 7 * 24 * 60);
        // Somebody plays, and nobody looks at the ranking.
        await CallAsync(Joel, "/player/load");
        // The order matters here. Joel's load comes in the new week while he is still first, and
        // only then does Mira pass him with 3,000,000,000 against 1,000,000,000. His one weekly
        // entry must therefore say 1 although the list now has him second.
        Gather(Mira, 3_000_000_000);

        JsonData[] places = await RankAsync();
        Assert.Equal([Mira, Joel], places.Take(2).Select(one => (long)one["uid"]));
        Assert.Equal(1, (int)places[1]["weekly_positions"]!.Items.Single()!["position"]);

        void Gather(long uid, long quantity) => Visit(uid, player => player.AdjustCounter("currency_gathered", quantity));

        async Task<JsonData[]> RankAsync()
        {
            string question = $"/realm/toplist?realm_uid={Realms.Home}&toplist={(int)RealmTopListType.PlayerGathered}";
            return [.. (await CallAsync(Mira, question))["data"]!["results"]!.Items!];
        }
    }

    [Fact]
    public async Task What_one_device_has_collected_is_gone_for_the_next()
    {
        await CallAsync(Mira, "/player/load");
        // Filled inside the visit, because the subtype of the trial and the uid of the news reward
        // are known only from the player.
        string[] claims = [];
        Visit(Mira, player =>
        {
            Trial trial = player.dailyTrials[1];
            trial.Progress = trial.MaxProgress;
            Mission mission = player.missions.First(one => one.Duration > 0);
            // The one mission left has index 0, which is the mission_id claimed below. Its
            // CompleteTime is set after Start, so that it stands whatever Start puts there. A time
            // of 1 is one second into Unix time, so the mission and the period are both long due.
            player.missions.RemoveAll(one => one != mission);
            mission.Start();
            mission.CompleteTime = 1;
            player.NextPeriodTime = 1;
            long gift = player.News!.First(one => one.NewsRewardUid > 0 && one.StartTime >= player.CreatedTime).NewsRewardUid;
            claims =
            [
                "/player/collect_daily", "/player/collect_period", "/mission/collect?mission_id=0",
                $"/player/claim_daily_trial?trial_subtype={trial.subtype}", $"/player/claim_news_reward?news_reward_uid={gift}",
            ];
        });
        foreach (string claim in claims)
        {
            Assert.True(await IsDoneAsync(claim), claim);
            // A refusal alone would not show that the second order left everything as it was, so
            // the whole document is compared with what it was after the payment.
            string paid = Server.GetPlayer(Mira).ToJson();
            Assert.False(await IsDoneAsync(claim), claim);
            Assert.Equal(paid, Server.GetPlayer(Mira).ToJson());
        }
    }

    [Fact]
    public async Task Mondays_news_is_none_that_could_be_read_the_day_before()
    {
        await CallAsync(Mira, "/player/load");
        var desk = new NewsDesk(MoldManagerInit.Init(), File.ReadAllText(Path.Combine(Repository.Content, "data", "news.json")),
            _ => new Dictionary<string, string>(), _ => null);
        Visit(Mira, player =>
        {
            string[] before = ReadIn(week: 0);
            for (int week = 1; week < 5; week++)
            {
                string[] now = ReadIn(week);
                // Except leaves what is in this week's news and was not in the last one's, and
                // that must be a single item, whatever has dropped out. Four changes of week are
                // checked, from 0 to 1 up to 3 to 4.
                Assert.Single(now.Except(before));
                before = now;
            }

            string[] ReadIn(int week)
            {
                // The time is handed to Renew while the clock stands still, so that five weeks can
                // be read within one visit.
                desk.Renew(player, Server.Now + (week * ChallengeCalendar.Week), "");
                return [.. player.News!.Select(one => one.subtype)];
            }
        });
    }

    /// <summary>The first order is still on its way at midnight.</summary>
    [Fact]
    public async Task The_free_chest_of_the_shop_is_there_again_on_the_next_day()
    {
        const string chest = "/player/purchasable_reward?purchasablereward_subtype=free_purchasable_reward";
        await CallAsync(Mira, "/player/load");
        // The clock stands one second past midnight, so the late orders below, dated two seconds
        // earlier, say 23:59:59 of the day before.
        Clock.Advance(new DateTimeOffset(2030, 1, 2, 0, 0, 1, TimeSpan.Zero) - Clock.GetUtcNow());
        // The callback changes nothing. What counts is that Mira is visited after midnight and
        // before the late order comes in.
        Visit(Mira, _ => { });
        string late = $"{chest}&order_ts={Server.Now - 2}";
        Assert.True(await IsDoneAsync(late));
        // The late order has used up the chest of the day before, so it fails when repeated, while
        // an order without order_ts still gets the chest of the new day.
        Assert.False(await IsDoneAsync(late));
        Assert.True(await IsDoneAsync(chest));
        // Nor does anything else that was ordered late bring it back.
        Assert.True(await IsDoneAsync($"/player/spin?order_ts={Server.Now - 2}"));
        Assert.False(await IsDoneAsync(chest));

        // Nor does the server have to run at midnight.
        await Server.DisposeAsync();
        Wait(minutes: 24 * 60);
        await InitializeAsync();
        Assert.True(await IsDoneAsync(chest));
    }

    [Theory]
    [InlineData("/player/load?fields[]=_challenges", false)]
    [InlineData("/alliance/rallies", false)]
    [InlineData("/player/load?fields[]=missions", true)]
    public async Task Missions_change_when_their_client_asks_for_them(string command, bool isNew)
    {
        await CallAsync(Mira, "/player/load");
        Mission[] before = Missions();
        Assert.NotEmpty(before);

        Wait(minutes: 24 * 60);
        await CallAsync(Mira, command);

        // A day has passed in each case, so it is the order alone that decides. Only the load that
        // asks for missions may replace them.
        Assert.Equal(!isNew, Missions().SequenceEqual(before));

        // Copies the list, so that what was read before stays as it was when the player's own list
        // changes.
        Mission[] Missions() => Read(Mira, player => player.missions.ToArray());
    }

    [Fact]
    public void A_mission_is_offered_twice_only_when_its_rarity_has_no_other() => Visit(Mira, player =>
    {
        const string category = "category1";
        for (int i = 0; i < 50; i++)
        {
            MissionBoard.Offer(player, category);
            // Missions of the same duration count as one rarity. Up to five of them must all
            // differ, and only a sixth may repeat one: 3 offers need 3 subtypes, and 7 need 5.
            foreach (var alike in player.missions.Where(one => one.Category?.subtype == category && one.Duration > 0)
                .GroupBy(one => one.Duration))
                Assert.Equal(Math.Min(5, alike.Count()), alike.DistinctBy(one => one.subtype).Count());
        }
    });

    private async Task<bool> IsDoneAsync(string command) => (string)(await CallAsync(Mira, command))["type"] == "success";

    /// <summary>Mira closes the game while her headquarters grows.</summary>
    private async Task LeaveWorkAsync(int hours)
    {
        await CallAsync(Mira, "/player/load");
        Visit(Mira, player =>
        {
            Structure headquarters = player.GetHome()!.GetStructureByBuildingSubtype("headquarters")!;
            long duration = hours * CommonTimeUtils.SecondsPerHour;
            // The end is the present time plus the full duration, so the work begins now. For 5
            // hours that is 18,000 seconds. The timer is set directly, without an order to build.
            headquarters.SetUpgradeTimer(
                new UpgradeTimer(headquarters, TimerManager.GetServerTimeSeconds() + duration, duration, allowAllianceHelp: true));
        });
        // Closing comes last, since the upgrade has to be under way when she leaves.
        Close(Mira);
    }
}
