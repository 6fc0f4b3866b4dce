/*
 * Checks how members of an alliance help, supply, defend and inform each other, with Mira and Joel
 * as players and the neighbours whom the server plays. A test usually founds or joins an alliance,
 * starts work on the headquarters or asks for an item, lets time pass and compares what is stored
 * with what was there before. Start and End carry the tests about building: they give the moment
 * at which the upgrade ends, which help brings forward. Time moves by Wait in minutes or by
 * Clock.Advance, and the order of asking, joining and waiting is often the very thing under test.
 */
namespace Solvane.LocalServer.Tests;

/// <summary>What players do for each other in an alliance, those included whom the server plays.</summary>
public sealed class CompanyTests : AllianceWorld
{
    /// <summary>
    /// One helper brings the end of an upgrade forward by this much, so three helpers make 540
    /// seconds.
    /// </summary>
    private const int SecondsOfHelp = 180;

    [Fact]
    public async Task Neighbours_come_to_whoever_founds_an_open_alliance_and_help_within_half_a_minute()
    {
        await FoundAsync(AllianceStatus.Open);
        Wait(4);
        // Mira and three neighbours make four, which is why three helpers are expected below.
        Assert.Equal(4, Read(Mira, player => player.NetworkAlliance!.NetworkMemberCount));

        long before = Start(Mira);
        await DoAsync(Mira, $"/structure/request_help?structure_uid={Headquarters(Mira)}");
        // The same upgrade can't be put up for help a second time while the first request stands.
        Assert.Equal(Error.SecurityLimit, await RefusedAsync(Mira, $"/structure/request_help?structure_uid={Headquarters(Mira)}"));
        Clock.Advance(TimeSpan.FromSeconds(30));
        // A request may vanish once it has been served, so a missing one counts as helped by
        // three.
        Assert.Equal(3, Read(Mira,
            player => player.NetworkAlliance!.helpRequests.SingleOrDefault(one => one.Player == Mira)?.helpers.Count ?? 3));
        Assert.True(Read(Mira, End) < before);
    }

    [Fact]
    public async Task Neighbours_who_come_answer_what_the_founder_has_asked_for_alone()
    {
        const string item = "core_neutronium_crystal";
        await FoundAsync(AllianceStatus.Open);
        // The requests are made while Mira is still alone, and the neighbours join afterwards.
        // This shows that they look at what is already open, not just at new requests.
        long before = Start(Mira);
        await DoAsync(Mira, $"/structure/request_help?structure_uid={Headquarters(Mira)}");
        await DoAsync(Mira, $"/player/request_help?item_subtype={item}");
        Wait(4);
        // Help on the building takes 3 * 180 = 540 seconds off, and three crystals have come. Both
        // are read after the same wait, so neither request may crowd out the other.
        Assert.Equal((3 * SecondsOfHelp, 3), (before - Read(Mira, End), Read(Mira, player => player.Inventory.Quantity(item))));
    }

    /// <summary>A client of somebody's own could do both all the time: for points in challenges, and for what allies are paid.</summary>
    [Fact]
    public async Task Nobody_tears_down_or_asks_for_help_without_end()
    {
        await FoundAsync(AllianceStatus.Closed);
        Visit(Mira, player => Build(player, "blackmarket"));
        long market = Read(Mira, player => player.GetHome()!.GetStructureByBuildingSubtype("blackmarket")!.GetUniqueId());
        string tearDown = $"/structure/demolish?structure_uid={market}";
        string askForHelp = $"/structure/request_help?structure_uid={Headquarters(Mira)}";
        // Use takes one from the allowance and returns what is left. The first operand runs down
        // the demolitions, and once it gives 0 the second runs down the requests for help; the
        // loop ends when both are at 0.
        Server.Change(store => Server.World.Visit(store, Mira, player =>
        {
            while (DailyAllowance.Demolitions.Use(store, player) > 0 || DailyAllowance.HelpRequests.Use(store, player) > 0)
            {
            }
        }));

        // An upgrade has to be running, or the request could be refused for want of work instead
        // of for the spent allowance.
        Start(Mira);
        Assert.Equal(Error.SecurityLimit, await RefusedAsync(Mira, tearDown));
        Assert.Equal(Error.AllianceJoinFloodLimit, await RefusedAsync(Mira, askForHelp));
        // A day later both allowances are full again. The headquarters is put back to level 6 and
        // its upgrade begun anew, so that there is work to ask help for.
        Wait(24 * 60);
        Start(Mira);
        await DoAsync(Mira, askForHelp);
        // Nine remain after one demolition, so the allowance is ten a day. The market is still
        // standing because the refused order above has left it alone.
        Assert.Equal(9, (int)(await DoAsync(Mira, tearDown))["remaining"]);
    }

    /// <summary>
    /// The numbers go together: without cache experience there is room for 50 members and 5 helpers
    /// take 900 seconds off; at 18,000 it is 56 members and 8 helpers, or 1,440 seconds.
    /// </summary>
    [Theory]
    [InlineData(0, 50, 5)]
    [InlineData(18_000, 56, 8)]
    public async Task Caches_make_room_for_more_members_and_bring_more_helpers(long xp, int members, int helpers)
    {
        // The largest alliance on offer is taken, as a small one might have too few neighbours to
        // reach the limit of helpers.
        long alliance = (long)(await DoAsync(Mira, "/alliance/recommend"))["results"]!.Items.MaxBy(one =>
            (int)one!["_members_count"])!["uid"];
        await DoAsync(Mira, $"/alliance/join?alliance_uid={alliance}");
        // The experience is set before Mira asks, so that her request is made under the new limit.
        Visit(Mira, player => player.NetworkAlliance!.CacheXp = xp);
        Assert.Equal(members, (int)(await DoAsync(Joel, $"/alliance/lookup?lookup_uid={alliance}"))["result"]!["max_members"]);

        long before = Start(Mira);
        await DoAsync(Mira, $"/structure/request_help?structure_uid={Headquarters(Mira)}");
        Clock.Advance(TimeSpan.FromSeconds(30));
        Assert.Equal(helpers * SecondsOfHelp, before - Read(Mira, End));
    }

    [Fact]
    public void Neighbours_who_were_wounded_for_an_ally_stand_by_them_again_a_day_later()
    {
        // Any neighbour with troops would do; a fixed one keeps the test the same from run to run.
        const long neighbour = PlayerTable.FirstServed + 15;
        long before = Read(neighbour, Troops);
        Visit(neighbour, player =>
        {
            City home = player.GetHome()!;
            // ConvertAll makes the list of quarters before the loop begins, so taking units out of
            // the city doesn't disturb what is being walked through. The quarter is a whole
            // number, rounded down.
            foreach (Unit sent in home.GetDeployableUnits().ConvertAll(one => one.Copy(one.Quantity / 4)!))
            {
                home.RemoveUnits(sent);
                home.AddDeadUnits(sent);
            }
        });
        // Makes sure that the loss was real; otherwise the equality a day later would prove
        // nothing.
        Assert.True(Read(neighbour, Troops) < before);
        Wait(24 * 60);
        Assert.Equal(before, Read(neighbour, Troops));

        static long Troops(Player player) => player.GetHome()!.GetTotalUnitCount();
    }

    [Fact]
    public async Task Allies_alone_know_the_hero_who_is_on_the_way()
    {
        // The march is on its way before the alliance exists, so the same march is looked at
        // twice: first by a stranger, then by an ally.
        await SendAsync(Mira, MarchIntent.Gather, Put("farm_1", 105, 100), units: 50, hero: true);
        Assert.Null(await SeeAsync());
        await FoundAsync();
        await TakeInAsync();
        Assert.Equal(Read(Mira, player => player.GetHero()!.UniqueIdObject.GetUniqueId()), (long)(await SeeAsync())!["uid"]);

        // Single fails if the march is missing or has a companion, so a null here means that the
        // hero is hidden and not that nothing was found.
        async Task<JsonData?> SeeAsync() =>
            (await DoAsync(Joel, $"/player/lookup?lookup_uid={Mira}"))["result"]!["marches"]!.Items.Single()!["hero"];
    }

    [Fact]
    public async Task Free_neighbours_accept_invitations_and_the_others_stay_where_they_are()
    {
        await FoundAsync();
        // Neighbours are grouped by whether they are without an alliance, and true sorts before
        // false in descending order. So invited[0] is free and invited[1] belongs to an alliance
        // already.
        long[] invited = Server.Change(store => store.Documents.ReadAll(WireWords.Player)
            .Where(one => one.Id >= PlayerTable.FirstServed).GroupBy(one => one.Document["alliance"] == null)
            .OrderByDescending(group => group.Key).Select(group => group.First().Id).ToArray());
        foreach (long neighbour in invited)
            await DoAsync(Mira, $"/alliance/invite?target_uid={neighbour}");
        Wait(2);
        JsonData members = (await DoAsync(Mira, $"/alliance/lookup_members?lookup_uid={Alliance}"))["results"]!;
        // The free neighbour has become a member and his invitation is gone; the one left over is
        // that of the other, marked as declined.
        Assert.Equal([Mira, invited[0]], members.Items.Select(one => (long)one!["uid"]));
        Assert.True(Read(Mira, player => player.NetworkAlliance!.invites.Single().IsDeclined()));
    }

    [Fact]
    public async Task A_neighbour_leads_for_a_day_and_then_gives_the_lead_back()
    {
        await FoundAsync(AllianceStatus.Open);
        Wait(4);
        // Taken from the members who have come within the four minutes, since the lead can pass
        // only to somebody inside.
        long neighbour = Server.Change(store => AllianceRegister.FindNeighbours(store, Alliance)[0]);
        await DoAsync(Mira, $"/alliance/change_leader?target_uid={neighbour}");
        // After 23 hours the neighbour still leads; after 25 the ranks have changed places again.
        // The two checks enclose the full day.
        Wait(23 * 60);
        Assert.Equal(("officer", "leader"), (Rank(Mira), Rank(neighbour)));
        Wait(2 * 60);
        Assert.Equal(("leader", "officer"), (Rank(Mira), Rank(neighbour)));
    }

    [Fact]
    public async Task An_alliance_of_neighbours_takes_players_in_and_keeps_its_ground()
    {
        // Kept from before Mira joins, so that the number of members and the ground can be
        // compared with what the lookup gives afterwards.
        JsonData alliance = (await DoAsync(Mira, "/alliance/recommend"))["results"]![0]!;
        long uid = (long)alliance["uid"];
        int members = (int)alliance["_members_count"];
        await DoAsync(Mira, $"/alliance/join?alliance_uid={uid}");
        JsonData joined = (await DoAsync(Mira, $"/alliance/lookup?lookup_uid={uid}"))["result"]!;
        Assert.Equal(members + 1, (int)joined["_members_count"]);
        // The count in Mira's own copy of the alliance must agree with the one that the lookup
        // tells.
        Assert.Equal(members + 1, Read(Mira, player => player.NetworkAlliance!.NetworkMemberCount));
        Assert.Equal(Ground(alliance), Ground(joined));
        await DoAsync(Mira, "/alliance/chat?chat=Hello");
        long channel = (long)(await DoAsync(Mira, $"/realm/load?realm_uid={Realms.Home}"))["result"]!["channel"];
        // Joel's load, sent after this, is answered only when his request to listen has been read.
        // Without it Mira's line could be spoken before he listens, and he would wait in vain.
        Listen(Joel, channel);
        // The server reads one line after the other.
        await DoAsync(Joel, "/player/load");
        await DoAsync(Mira, $"/realm/chat?realm_uid={Realms.Home}&chat=Anybody%20here");
        Assert.Equal("Anybody here", (string)(await HearAsync(Joel, "chat"))["chat"]!["content"]);

        Start(Mira);
        await DoAsync(Mira, $"/structure/request_help?structure_uid={Headquarters(Mira)}");
        Clock.Advance(TimeSpan.FromSeconds(10));
        // Help has to trickle in: the count after ten seconds must be below the one after thirty,
        // so the neighbours don't all press at once.
        int early = Read(Mira, Helpers);
        Clock.Advance(TimeSpan.FromSeconds(20));
        Assert.True(Read(Mira, Helpers) > early);
        await DoAsync(Mira, "/player/request_help?item_subtype=crafting_steel");
        Clock.Advance(TimeSpan.FromSeconds(30));
        Assert.Equal(5, Read(Mira, player => player.Inventory.Quantity("crafting_steel")));

        // A request that has been filled may be gone from the list, and then counts as the full
        // five helpers.
        static int Helpers(Player player) =>
            player.NetworkAlliance!.helpRequests.SingleOrDefault(one => one.Player == Mira)?.helpers.Count ?? 5;

        // Describes the first node by five of its members in a fixed order, so two answers can be
        // compared as text.
        static string Ground(JsonData one) =>
            string.Join(' ', new[] { "subtype", "uid", "x", "y", "level" }.Select(member => one["nodes"]![0]![member]!.ToJson()));
    }

    [Fact]
    public async Task An_alliance_that_was_here_before_all_players_has_a_past()
    {
        JsonData alliance = (await DoAsync(Mira, "/alliance/recommend"))["results"]![0]!;
        // Mira joins before the log is read, so the last entry is her own arrival.
        await DoAsync(Mira, $"/alliance/join?alliance_uid={(long)alliance["uid"]}");
        JsonData[] log = [.. (await DoAsync(Mira, "/player/load"))["result"]!["_alliance"]!["notifications"]!.Items.OfType<JsonData>()];
        string[] sources = [.. log.Select(one => (string)one["data"]![0]!["value"])];
        Assert.Equal(("create", "join"), (sources[0], sources[^1]));
        // The founder appears as "create" and not as "join". With 20 members there are 19 joins,
        // and Mira's makes 20, the number told before she came.
        Assert.Equal((int)alliance["_members_count"], sources.Count(one => one == "join"));
        long[] times = [.. log.Select(one => (long)one["sent_ts"])];
        Assert.Equal(times.Order(), times);
        // The founding must lie more than a day before Mira's arrival, or the past would look made
        // up on the spot.
        Assert.True(times[0] < times[^1] - CommonTimeUtils.SecondsPerDay);

        JsonData[] said = [.. (await DoAsync(Mira, "/alliance/chat_poll?last_id=0&limit=50"))["chat"]!.Items.OfType<JsonData>()];
        // The first three lines come from three different neighbours: Distinct drops a repeated
        // sender, so two lines by one of them would give less than 3. The fourth line is the
        // system's word that Mira has joined.
        Assert.Equal(3, said.Take(3).Select(one => (long)one["sender"]).Distinct().Count(Neighbours.IsNeighbour));
        Assert.Equal("join", SystemLine.Read((string)said[3]["content"])!.Source);
        Wait(12);
        Assert.True(Neighbours.IsNeighbour(Read(Mira, player => Assert.Single(player.caches).SourcePlayer)));
    }

    [Fact]
    public async Task Neighbours_were_here_when_they_said_something()
    {
        long alliance = (long)(await DoAsync(Mira, "/alliance/recommend"))["results"]![0]!["uid"];
        // Nobody has just looked in by chance.
        while (Server.Change(store => AllianceRegister.FindNeighbours(store, alliance)
            .Exists(one => Neighbours.FindLastVisit(store, one) > store.Now - 600)))
            Wait(10);
        await DoAsync(Mira, $"/alliance/join?alliance_uid={alliance}");
        // Just twelve seconds pass, so that the activity compared below comes from speaking and
        // not from a later visit.
        Clock.Advance(TimeSpan.FromSeconds(12));
        JsonData[] said = [.. (await DoAsync(Mira, "/alliance/chat_poll?last_id=0&limit=50"))["chat"]!.Items.OfType<JsonData>()
            .Where(line => Neighbours.IsNeighbour(line["sender"].GetLong(warn: false)))];
        Assert.Equal(4, said.Length);
        foreach (JsonData line in said)
        {
            JsonData speaker = (await DoAsync(Mira, $"/player/lookup?lookup_uid={(long)line["sender"]}"))["result"]!;
            // Whoever has said something must have been active then or afterwards; a line newer
            // than its speaker's last activity would give the server away.
            Assert.InRange((long)line["sent_ts"], 1, (long)speaker["last_active_ts"]);
        }
    }

    [Fact]
    public async Task Whoever_comes_back_reads_of_the_rallies_meanwhile()
    {
        await FoundAsync();
        await TakeInAsync();
        Visit(Mira, BuildWarRoom);
        (int x, int y) = Put("scavengers_sector_1", 105, 103);
        // Nobody joins this rally, so it fails while Joel is away. The edit afterwards shows that
        // later entries follow in the right order.
        await CallRallyAsync((x, y));
        Wait(6);
        await DoAsync(Mira, "/alliance/edit_text?setting=3&setting_text=Nobody%20came");
        JsonData log = (await DoAsync(Joel, "/player/load"))["result"]!["_alliance"]!["notifications"]!;
        Assert.Equal(["rally", "rally_failed", "edit"], log.Items.TakeLast(3).Select(one => (string)one!["data"]![0]!["value"]));
    }

    [Fact]
    public async Task What_neighbours_have_planned_is_done_once_however_much_before_it_has_become_pointless()
    {
        await FoundAsync(AllianceStatus.Open);
        // The neighbour must be free and must not have planned to join already, because a plan of
        // his own could cause a second visit or lead him elsewhere.
        long neighbour = Server.Change(store => store.Documents.ReadAll(WireWords.Player)
            .First(one => Neighbours.IsNeighbour(one.Id) && one.Document["alliance"] == null
                && !store.Plans.Has(one.Id, "/alliance/join")).Id);
        int visits = 0;
        // The event serves as a counter of visits: it is raised when the next end of a player's
        // affairs changes, and other players are left out.
        Server.World.NextEndChanged += (player, _) => visits += player == neighbour ? 1 : 0;
        long alliance = Alliance;

        Server.Change(store =>
        {
            // Six pieces of help for requests 990 to 995, which nobody has made, are due before
            // the joining. All seven plans lie in the past, so one run of the world has to deal
            // with them together.
            for (int i = 0; i < 6; i++)
                NeighbourPlans.Add(store, neighbour, seconds: -60, WireWords.Help, $"{WireWords.HelpRequestUid}={990 + i}");
            NeighbourPlans.Add(store, neighbour, seconds: -30, WireWords.Join, $"{WireWords.AllianceUid}={alliance}");
            Server.World.LeadWorld(store);
        });

        // One visit for seven plans shows that the pointless ones cost none, and the alliance
        // shows that they don't hold up the one that counts.
        Assert.Equal(1, visits);
        Assert.Equal(alliance, Read(neighbour, player => player.GetAllianceUid()));
    }

    [Fact]
    public async Task Neighbours_ask_for_help_too_and_leave_it_to_the_player()
    {
        JsonData alliance = (await DoAsync(Mira, "/alliance/recommend"))["results"]![0]!;
        await DoAsync(Mira, $"/alliance/join?alliance_uid={(long)alliance["uid"]}");
        Wait(4);
        // Single also demands that just one request is open, so the neighbours don't flood a new
        // member with them.
        AllianceHelpRequest request = Read(Mira, player => Assert.Single(player.NetworkAlliance!.helpRequests));
        Assert.True(Neighbours.IsNeighbour(request.Player));
        // Read before Mira helps, so advancing by it further down surely goes past the end of the
        // shortened work, and the request must be gone.
        long left = Read(request.Player, Remaining);
        await DoAsync(Mira, $"/alliance/help?alliance_help_request_id={request.Id}");
        Assert.True(Read(request.Player, Remaining) < left - 30);

        Clock.Advance(TimeSpan.FromSeconds(left));
        Assert.DoesNotContain(request.Id, Read(Mira, player => player.NetworkAlliance!.helpRequests.Select(one => one.Id).ToArray()));

        // The longest remaining time of the structures stands for the one being upgraded; those at
        // rest don't matter to the maximum.
        static long Remaining(Player player) => player.GetHome()!.structures.Max(one => one.GetUpgradeTimeRemaining());
    }

    [Fact]
    public async Task An_ally_helps_once_is_paid_and_what_is_done_needs_no_help()
    {
        await FoundAsync();
        await TakeInAsync();
        long before = Start(Mira);
        // The id is needed because Joel answers this one request by name, not with help for
        // everybody.
        long request = (long)(await DoAsync(Mira, $"/structure/request_help?structure_uid={Headquarters(Mira)}"))["help_request_id"];
        long pay = Read(Joel, player => player.CurrencySet.Quantity("currency8"));
        await DoAsync(Joel, $"/alliance/help?alliance_help_request_id={request}");
        // A second press is refused, and the pay below is 100 in total, not 200.
        Assert.Equal(Error.Sync, await RefusedAsync(Joel, $"/alliance/help?alliance_help_request_id={request}"));
        Assert.Equal(pay + 100, Read(Joel, player => player.CurrencySet.Quantity("currency8")));
        Assert.True(Read(Mira, End) < before);
        // Goes exactly to the end that the help has left, when the request has lost its purpose
        // and must disappear by itself.
        Clock.Advance(TimeSpan.FromSeconds(Read(Mira, End) - Clock.GetUtcNow().ToUnixTimeSeconds()));
        Assert.Empty(Read(Mira, player => player.NetworkAlliance!.helpRequests.ToArray()));
    }

    [Fact]
    public async Task What_allies_finish_is_told_like_all_that_ends_by_itself()
    {
        await FoundAsync();
        await TakeInAsync();
        // Twenty seconds are left of the upgrade, fewer than the 180 that one helper takes off, so
        // Joel alone finishes it.
        Clock.Advance(TimeSpan.FromSeconds(Start(Mira) - Clock.GetUtcNow().ToUnixTimeSeconds() - 20));
        long city = 0;
        Visit(Mira, player =>
        {
            city = player.GetHome()!.GetUniqueId();
            player.GetHome()!.GetProductionQueue("infantry")!.Add(Unit.Create(Infantry, Mira, 2)!);
            // Earlier news would spoil the exact comparison at the end, so the list is emptied
            // before help is asked for.
            player.notifications.Clear();
        });
        await DoAsync(Mira, $"/structure/request_help?structure_uid={Headquarters(Mira)}");
        await DoAsync(Mira, $"/city/request_help?city_uid={city}&productionqueue_subtype=infantry");

        await DoAsync(Joel, "/alliance/help_all");
        // Sorted by name, so it doesn't matter which of the two jobs is finished first.
        Assert.Equal("production_complete, structure_levelup",
            Read(Mira, player => string.Join(", ", player.notifications.Select(one => one["source"]).Order())));
    }

    /// <summary>Two days of work were done within minutes.</summary>
    [Fact]
    public async Task Nobody_has_the_same_work_helped_by_one_alliance_after_the_other()
    {
        string ask = $"/structure/request_help?structure_uid={Headquarters(Mira)}";
        // The two largest alliances are used, where enough neighbours are at hand to help in the
        // first half minute.
        long[] alliances = [.. (await DoAsync(Mira, "/alliance/recommend"))["results"]!.Items
            .OrderByDescending(one => (int)one!["_members_count"]).Select(one => (long)one!["uid"])];
        // The upgrade begins before she joins and runs on through the change of alliance, so both
        // requests are about the same work.
        Start(Mira);
        await DoAsync(Mira, $"/alliance/join?alliance_uid={alliances[0]}");
        await DoAsync(Mira, ask);
        Clock.Advance(TimeSpan.FromSeconds(30));
        await DoAsync(Mira, "/alliance/leave");
        await DoAsync(Mira, $"/alliance/join?alliance_uid={alliances[1]}");
        // Leaving doesn't wipe out the help already asked for: the new alliance is refused the
        // same upgrade.
        Assert.Equal(Error.AllianceJoinFloodLimit, await RefusedAsync(Mira, ask));

        Wait(24 * 60);
        // Begins the next upgrade from the level reached, where Start would set it back to 6. She
        // may then ask again, in the second alliance.
        Visit(Mira, player => SharedUpgradeUtils.BeginUpgrade(player.GetHome()!.GetStructureByBuildingSubtype("headquarters")!));
        await DoAsync(Mira, ask);
    }

    /// <summary>New accounts could come one after the other, and each of them asks as often as it may.</summary>
    [Fact]
    public async Task Nobody_is_paid_for_helping_without_end()
    {
        await FoundAsync();
        await TakeInAsync();
        string askForHelp = $"/structure/request_help?structure_uid={Headquarters(Mira)}";
        // The last press may help more allies than are left for the day.
        Server.Change(store => Server.World.Visit(store, Joel, player =>
            Assert.Equal([1, 0], new[] { 1999, 30 }.Select(times => DailyAllowance.Helps.Use(store, player, times)))));
        // Of 2,000 helps a day the call above has used 1,999 and left 1; the 30 after it bring
        // that to 0, not below. Joel now has nothing left, whatever Mira asks.
        Start(Mira);
        long request = (long)(await DoAsync(Mira, askForHelp))["help_request_id"];
        // Both ways of helping draw on the same allowance, so neither may serve as a way round the
        // other.
        foreach (string order in new[] { "help_all", $"help?alliance_help_request_id={request}" })
            Assert.Equal(Error.AllianceJoinFloodLimit, await RefusedAsync(Joel, $"/alliance/{order}"));

        Wait(24 * 60);
        Start(Mira);
        await DoAsync(Mira, askForHelp);
        // DoAsync fails on a refusal, so reaching the end shows that a new day has renewed the
        // allowance.
        await DoAsync(Joel, "/alliance/help_all");
    }

    [Fact]
    public async Task Items_go_from_one_ally_to_another()
    {
        const string item = "crafting_steel";
        await FoundAsync();
        await TakeInAsync();
        // Joel gets a stock that is more than enough, so a refusal can't come from a lack of
        // items.
        Visit(Joel, player => player.Inventory.AddItem(item, 20, ignoreMax: true));
        (long mira, long joel) = (Stock(Mira), Stock(Joel));
        long request = (long)(await DoAsync(Mira, $"/player/request_help?item_subtype={item}"))["help_request_id"];
        // Three are more than he may give and are refused as a whole; the two given next arrive in
        // full, which shows that nothing was used up by the refusal.
        Assert.Equal(Error.SecurityLimit, await RefusedAsync(Joel, $"/alliance/help?alliance_help_request_id={request}&quantity=3"));
        await DoAsync(Joel, $"/alliance/help?alliance_help_request_id={request}&quantity=2");
        // What one gains the other loses, so items are neither made nor lost on the way.
        Assert.Equal((mira + 2, joel - 2), (Stock(Mira), Stock(Joel)));
        // Whoever is too late must not have to load the game anew.
        Assert.Equal(Error.LookupNotFound, await RefusedAsync(Joel, $"/alliance/help?alliance_help_request_id={request}&quantity=2"));
        Assert.Equal(Error.SecurityLimit, await RefusedAsync(Mira, $"/player/request_help?item_subtype={item}"));

        // Tomorrow's request takes the place of today's.
        Clock.Advance(TimeSpan.FromDays(1) + TimeSpan.FromSeconds(1));
        request = (long)(await DoAsync(Mira, $"/player/request_help?item_subtype={item}"))["help_request_id"];
        // The list holds the new id alone. Yesterday's request doesn't linger beside it.
        Assert.Equal([request], Read(Mira, player => player.NetworkAlliance!.helpRequests.Select(one => one.Id).ToArray()));

        long Stock(long uid) => Read(uid, player => player.Inventory.Quantity(item));
    }

    /// <summary>After a lost link the client hears of each gift by itself.</summary>
    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 0)]
    public async Task A_request_that_was_settled_while_its_owner_was_away_is_told_once(bool isNew, int told)
    {
        // With isNew she comes back with a new game and must be told of the settled request;
        // without it the same client resumes and has heard already.
        JsonData alliance = (await DoAsync(Mira, "/alliance/recommend"))["results"]![0]!;
        await DoAsync(Mira, $"/alliance/join?alliance_uid={(long)alliance["uid"]}");
        await DoAsync(Mira, "/player/load");
        await DoAsync(Mira, "/player/request_help?item_subtype=crafting_steel");
        // The neighbours fill the request after this, so nothing of it has reached her before she
        // returns.
        Leave(Mira);
        Clock.Advance(TimeSpan.FromMinutes(1));
        Assert.Equal(5, Read(Mira, player => player.Inventory.Quantity("crafting_steel")));

        await ReturnAsync(Mira, isNew);
        // Loading is what tells her. The second load must give 0 in both cases, or the same gift
        // would be announced again and again.
        Assert.Equal(told, await CountAsync());
        Assert.Equal(0, await CountAsync());

        // A reply without any list of requests counts as none.
        async Task<int> CountAsync() =>
            (await DoAsync(Mira, "/player/load"))["result"]!["_alliance"]!["help_requests"]?.Items.Count(one =>
                (long)one!["player"]! == Mira) ?? 0;
    }

    [Fact]
    public async Task Gifts_that_came_while_their_owner_was_away_are_told_once_though_the_request_stays_open()
    {
        const string item = "crafting_steel";
        await FoundAsync();
        await TakeInAsync();
        Visit(Joel, player => player.Inventory.AddItem(item, 20, ignoreMax: true));
        await DoAsync(Mira, "/player/load");
        long request = (long)(await DoAsync(Mira, $"/player/request_help?item_subtype={item}"))["help_request_id"];
        Leave(Mira);
        // Puts the gift clearly after the moment of leaving, as times are kept in whole seconds.
        Clock.Advance(TimeSpan.FromSeconds(1));
        await DoAsync(Joel, $"/alliance/help?alliance_help_request_id={request}&quantity=2");

        await ReturnAsync(Mira);
        // The link breaks before she has read of it.
        Server.Switches.RepliesToLose = 1;
        // Not awaited here, since no reply will come. The test first waits until the server has
        // lost it and then connects again, after which the call must fail.
        Task<JsonData> lost = CallAsync(Mira, "/player/load");
        Assert.True(SpinWait.SpinUntil(() => Server.Switches.RepliesLost == 1, FrameworkHost.Patience));
        await ReturnAsync(Mira);
        await Assert.ThrowsAnyAsync<Exception>(() => lost);
        // The lost reply doesn't count as told: two crystals' worth of gifts, two pieces from one
        // helper, are still marked untold once, and the next load has the mark gone.
        Assert.Equal((2, 1), await LoadAsync());
        Assert.Equal((2, 0), await LoadAsync());

        // Given adds up the pieces of all helpers. A request without "_untold" has nothing new to
        // tell and gives 0.
        async Task<(int Given, int Untold)> LoadAsync()
        {
            JsonData asked = (await DoAsync(Mira, "/player/load"))["result"]!["_alliance"]!["help_requests"]!.Items.Single()!;
            return (asked["helpers"]!.Items.Sum(one => (int)one!["quantity"]), asked["_untold"] is { } untold ? (int)untold : 0);
        }
    }

    [Fact]
    public async Task Neighbours_stand_by_a_member_in_danger_and_send_what_is_scarce()
    {
        await FoundAsync(AllianceStatus.Open);
        Wait(4);
        // Every currency is filled up to its limit and one is then emptied, so there is no doubt
        // about which of them is scarce.
        Visit(Mira, player =>
        {
            Build(player, "securitystation");
            foreach (Currency one in player.CurrencySet.GetCurrencies())
                one.Quantity = player.GetStorageLimit(one.subtype);
            player.CurrencySet.SetCurrency("currency5", 0, RewardSource.Unknown);
        });
        await SendAsync(Joel, MarchIntent.AttackScout, Home(Mira));
        Wait(30);
        (int guests, string[] news) = Read(Mira, player => (
            Garrison.FindOwners(player.GetHome()!).Count(),
            player.notifications.Select(one => $"{one["source"]} {one["intent"]}").ToArray()));
        // The news is handed over as the message, so a failure shows what did happen.
        Assert.True(guests == 2, string.Join(", ", news));
        Assert.Contains("incoming_march 6", news);
        Assert.Contains("received_assist 6", news);
        // Nobody has another march planned, so the two guests are all that come for this alarm.
        Assert.Equal(0, Server.Change(store => store.Plans.WhoPlans("/city/march").Count));

        // They come to where the danger is.
        (int X, int Y) tile = await SendSettlersAsync(Mira);
        Wait(3);
        await SendAsync(Joel, MarchIntent.AttackScout, tile);
        Wait(30);
        // The first city keeps its two guests while the second gets two of its own, so help goes
        // to the place under threat.
        Assert.Equal([2, 2], Read(Mira, player => player.cities.Select(city => Garrison.FindOwners(city).Count()).ToArray()));
        // FindLast takes the newest alarm, because the first one, about the home city, is still in
        // the list.
        Assert.Equal("outpost",
            Read(Mira, player => player.notifications.FindLast(one => one["source"] == "incoming_march")![NotificationWords.CitySubtype]));

        // The neighbours receive this building before the wait for a delivery, as it is not a
        // matter of what they happen to own.
        foreach (long neighbour in Server.Change(
            store => AllianceRegister.FindMembers(store, Alliance).Select(one => one.Id).Where(Neighbours.IsNeighbour).ToArray()))
            Visit(neighbour, player => Build(player, "globalnetwork"));
        await DoAsync(Mira, "/player/load");
        Wait(60);
        Wait(60);
        Assert.Contains("received_delivery 7",
            Read(Mira, player => player.notifications.Select(one => $"{one["source"]} {one["intent"]}").ToArray()));

        // Guests don't stay for good: after six quiet hours the home city has none left.
        for (int hour = 0; hour < 6; hour++)
            Wait(60);
        Assert.Equal(0, Read(Mira, player => Garrison.FindOwners(player.GetHome()!).Count()));
    }

    [Fact]
    public async Task An_alliance_reads_of_new_names_and_of_moves()
    {
        await FoundAsync();
        // Both items are handed to her directly, so the test depends on using them and not on
        // earning them.
        Visit(Mira, player =>
        {
            player.Inventory.AddItem("player_rename", 1, ignoreMax: true);
            player.Inventory.AddItem(UseRandomTeleportTask.ItemSubtype, 1, ignoreMax: true);
        });
        await DoAsync(Mira, "/player/item?item_subtype=player_rename&player_name=Mirabel");
        await DoAsync(Mira,
            $"/city/item?city_uid={Read(Mira, player => player.GetHome()!.GetUniqueId())}&item_subtype={UseRandomTeleportTask.ItemSubtype}");
        // Read from the store's alliance log, since the entries are meant for the alliance as a
        // whole and not for Mira alone.
        List<(long Id, string Json)> log = Server.Change(store => store.Notifications.Read("alliance", Alliance));
        Assert.Contains(log, one => one.Json.Contains("name_change"));
        Assert.Contains(log, one => one.Json.Contains("teleport"));
    }

    /// <summary>The player closes the game, and the server has noted when.</summary>
    private void Leave(long uid)
    {
        // Moves on by a second, so that what was done before lies earlier than the time of
        // leaving.
        Clock.Advance(TimeSpan.FromSeconds(1));
        Close(uid);
        // The server notices the closed link on a thread of its own, so this polls until a time is
        // noted. Going on sooner could let what follows happen while she still counts as present.
        Assert.True(SpinWait.SpinUntil(() => Server.Change(store => store.Players.GetLeaveTime(uid, 0)) > 0, FrameworkHost.Patience));
    }

    /// <summary>Begins to raise the headquarters, and tells when that ends.</summary>
    private long Start(long uid)
    {
        Visit(uid, player =>
        {
            Structure headquarters = player.GetHome()!.GetStructureByBuildingSubtype("headquarters")!;
            // A fixed level makes the work equally long in each test and allows Start to be called
            // again on the same player.
            headquarters.Level = 6;
            SharedUpgradeUtils.BeginUpgrade(headquarters);
        });
        return Read(uid, End);
    }

    /// <summary>
    /// A point in time and not a duration: it stays the same while the clock runs and moves only
    /// when the work is shortened. So before minus End gives the seconds that help has saved.
    /// </summary>
    private static long End(Player player) =>
        TimerManager.GetServerTimeSeconds() + player.GetHome()!.GetStructureByBuildingSubtype("headquarters")!.GetUpgradeTimeRemaining();

    private long Headquarters(long uid) =>
        Read(uid, player => player.GetHome()!.GetStructureByBuildingSubtype("headquarters")!.GetUniqueId());
}
