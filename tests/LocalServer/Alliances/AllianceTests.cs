/*
 * Plays alliance life against a test server: founding, joining, ranks, pacts, challenges, news and
 * the limits on them. Most tests call FoundAsync, which makes Mira the leader, and often
 * TakeInAsync, which brings Joel in and needs the alliance to exist. Commands go through DoAsync,
 * CallAsync or RefusedAsync as from a game, while Visit, Read and Server.Change reach the stored
 * state directly, to prepare what would take long to play or to see the result. Time stands under
 * the control of Clock and Wait, so a deadline is reached by moving it.
 */
namespace Solvane.LocalServer.Tests;

public sealed class AllianceTests : AllianceWorld
{
    [Fact]
    public async Task Members_come_rise_lead_and_go()
    {
        await FoundAsync();
        Assert.Equal(500, Read(Mira, player => player.CurrencySet.Quantity("currency1")));
        await TakeInAsync();
        Assert.Equal(("leader", "member"), (Rank(Mira), Rank(Joel)));
        JsonData alliance = (await DoAsync(Joel, $"/alliance/lookup?lookup_uid={Alliance}"))["result"]!;
        // Joel's invitation is used up once he is in. A missing list of invites counts as an empty
        // one.
        Assert.Equal(("SRD", 2, 0), ((string)alliance["tag"], (int)alliance["_members_count"], alliance["invites"]?.Count ?? 0));
        Assert.Equal(2, (await DoAsync(Joel, $"/alliance/lookup_members?lookup_uid={Alliance}"))["results"]!.Count);

        // Without a rank, promote goes up one step, here from member to veteran. The promote_rank
        // below sets the rank it names, even a lower one such as recruit.
        await DoAsync(Mira, $"/alliance/promote?target_uid={Joel}");
        Assert.Equal("veteran", Rank(Joel));
        await DoAsync(Mira, $"/alliance/promote_rank?target_uid={Joel}&rank_subtype=officer");
        await DoAsync(Mira, $"/alliance/promote_rank?target_uid={Joel}&rank_subtype=recruit");
        Assert.Equal("recruit", Rank(Joel));
        await DoAsync(Mira, $"/alliance/change_leader?target_uid={Joel}");
        // There is one leader at a time: handing over the lead makes the old leader an officer.
        Assert.Equal(("officer", "leader"), (Rank(Mira), Rank(Joel)));

        await DoAsync(Joel, "/alliance/leave");
        // The leader may leave without naming an heir. Mira, who is left alone, gets the lead
        // back.
        Assert.Equal(("leader", null), (Rank(Mira), Rank(Joel)));
        Assert.Equal(1, Read(Mira, player => player.NetworkAlliance!.NetworkMemberCount));
        Assert.Null(Server.GetPlayer(Joel)["_alliance_tag"]);
        // With its last member the alliance itself goes, so looking it up finds nothing.
        await DoAsync(Mira, "/alliance/leave");
        Assert.Equal((int)Error.LookupNotFound, (int)(await CallAsync(Joel, $"/alliance/lookup?lookup_uid={Alliance}"))["error"]);
    }

    /// <summary>Whoever attacks has to know whether the hero can be captured.</summary>
    [Theory]
    [InlineData(Hero.HeroCaptureLevel - 1, Hero.HeroCaptureLevel - 1)]
    [InlineData(Hero.HeroCaptureLevel + 10, Hero.HeroCaptureLevel)]
    public async Task Only_allies_learn_how_far_a_hero_has_come(int level, int shown)
    {
        // A stranger sees the experience capped at the capture level: one level below it is shown
        // as it is, ten above it is shown as the capture level itself. After joining the same
        // alliance Mira sees the real value.
        Hero hero = Read(Joel, player => player.GetHero()!);
        Visit(Joel, player => player.GetHero()!.SetXpWithoutLevelUp(hero.GetLevelXp(level)));
        Assert.Equal(hero.GetLevelXp(shown), await LookAsync());
        await FoundAsync();
        await TakeInAsync();
        Assert.Equal(hero.GetLevelXp(level), await LookAsync());

        async Task<long?> LookAsync()
        {
            // Heroes are listed inside the structures of a city, so those without any are skipped.
            // Single also makes sure that exactly one hero is shown.
            JsonData home = (await DoAsync(Mira, $"/player/lookup?lookup_uid={Joel}"))["result"]!["cities"]![0]!;
            JsonData hero = home["structures"]!.Items.SelectMany(one => one!["heroes"]?.Items ?? []).Single()!;
            return hero["xp"]?.GetLong();
        }
    }

    /// <summary>Nobody has asked for the result before that.</summary>
    [Theory]
    [InlineData(Joel, "/alliance/leave", true, 4000)]
    [InlineData(Mira, "/alliance/kick?target_uid=2", true, 4000)]
    [InlineData(Joel, "/alliance/join?alliance_uid=", false, 1000)]
    public async Task Who_comes_or_goes_after_the_end_of_a_challenge_changes_nothing(long who, string command, bool isMember, long points)
    {
        // Mira earns 1000 and Joel 3000. If he is a member when the challenge ends, the alliance
        // keeps 4000 even if he leaves or is kicked a second later. If he joins only then, it
        // stays at 1000.
        await FoundAsync();
        // Joel is invited in each case, since the one who joins after the end needs the invitation
        // then.
        await DoAsync(Mira, $"/alliance/invite?target_uid={Joel}");
        if (isMember)
            await DoAsync(Joel, $"/alliance/join?alliance_uid={Alliance}");
        (long challenge, long end) = (0, 0);
        foreach ((long player, int earned) in new[] { (Mira, 1000), (Joel, 3000) })
        {
            // Loading comes before the visit, because Find has to meet a running challenge in the
            // player's data.
            await DoAsync(player, "/player/load");
            Visit(player, one =>
            {
                Challenge power = one.NetworkChallenges!.activeChallenges.Find(running =>
                    running.subtype == "challenge_alliance_gain_power_event")!;
                one.GetChallengeContribution(power)!.AddPoints(earned);
                (challenge, end) = (power.UniqueId, power.EndTime);
            });
        }

        // Moves the clock to one second after the end. The command below is the first thing to
        // happen after it, so it meets a result that has not been settled.
        Clock.Advance(DateTimeOffset.FromUnixTimeSeconds(end + 1) - Clock.GetUtcNow());
        // The id of the alliance is not known in an attribute, so a command that ends with "="
        // gets it here.
        await DoAsync(who, command.EndsWith('=') ? command + Alliance : command);
        await DoAsync(Mira, "/player/load?fields[]=_challenges");
        Assert.Equal(points, Read(Mira, player => player.NetworkAlliance!.GetChallengePoints(challenge)));
    }

    [Fact]
    public async Task An_alliance_has_no_place_for_points_that_have_left_before_the_end_of_a_challenge()
    {
        await FoundAsync();
        await TakeInAsync();
        await DoAsync(Joel, "/player/load");
        Challenge power = Read(Joel,
            one => one.NetworkChallenges!.activeChallenges.Find(running => running.subtype == "challenge_alliance_gain_power_event")!);
        // A billion points put the alliance ahead of the others, so that its place can be checked
        // before and after he leaves.
        Visit(Joel, one => one.GetChallengeContribution(power)!.AddPoints(1_000_000_000));
        // This load passes Joel's points on to the alliance. Without it there would be no first
        // place to lose.
        await DoAsync(Joel, "/player/load?fields[]=_challenges");
        Assert.Equal(1, Read(Mira, one => one.NetworkAlliance!.GetChallengePosition(power)!.Position));

        // Joel goes while the challenge still runs, so his points go with him. The alliance then
        // has no place to collect a reward for and is missing from the ranking.
        await DoAsync(Joel, "/alliance/leave");
        Clock.Advance(DateTimeOffset.FromUnixTimeSeconds(power.EndTime + 1) - Clock.GetUtcNow());
        await DoAsync(Mira, "/player/load?fields[]=_challenges");
        Assert.NotEqual(Success, (string)(await CallAsync(Mira, $"/challenge/collect_position?challenge_uid={power.UniqueId}"))["type"]);
        JsonData ranking = await DoAsync(Mira, $"/challenge/toplist?challenge_uid={power.UniqueId}&realm_uid={Realms.Home}");
        Assert.DoesNotContain(ranking["results"]!.Items, one => (long)one!["uid"] == Alliance);
    }

    [Fact]
    public async Task Whoever_looks_first_at_a_challenge_that_is_over_finds_the_alliances_in_their_places()
    {
        await FoundAsync();
        await DoAsync(Mira, "/player/load");
        Challenge power = Read(Mira,
            one => one.NetworkChallenges!.activeChallenges.Find(running => running.subtype == "challenge_alliance_gain_power_event")!);
        Visit(Mira, one => one.GetChallengeContribution(power)!.AddPoints(1_000_000_000));
        Clock.Advance(DateTimeOffset.FromUnixTimeSeconds(power.EndTime + 1) - Clock.GetUtcNow());
        // Nobody has loaded since the end, so this request has to settle the challenge itself
        // before it can rank the alliance first.
        JsonData ranking = await DoAsync(Mira, $"/challenge/toplist?challenge_uid={power.UniqueId}&realm_uid={Realms.Home}");
        Assert.Equal((1, Alliance), ((int)ranking["position"], (long)ranking["results"]![0]!["uid"]));
    }

    [Fact]
    public async Task Neighbours_alliances_speak_the_readers_language_until_a_player_writes_something()
    {
        Server.Change(store => PlayerLanguages.Set(store, Joel, "de-DE"));
        // The tag finds one of the alliances that the server brings along, as its id is not fixed.
        long lanterns = Server.Change(
            store => store.Documents.ReadAll(AllianceRegister.Kind).Find(one => (string)one.Document["tag"] == "SLT").Id);
        Assert.StartsWith("We keep a light on", await ReadAsync(Mira), StringComparison.Ordinal);
        Assert.StartsWith("Wir lassen ein Licht an", await ReadAsync(Joel), StringComparison.Ordinal);
        JsonData joined = (await DoAsync(Joel, $"/alliance/join?alliance_uid={lanterns}"))["alliance"]!;
        Assert.StartsWith("Die Lampen brennen", (string)joined["motd"], StringComparison.Ordinal);
        // Joel has joined and read the text in German, but Mira still gets it in English: the
        // language belongs to the reader and is not stored with the alliance.
        Assert.StartsWith("We keep a light on", await ReadAsync(Mira), StringComparison.Ordinal);

        // Once a player has written a text it is given out as it stands, also to a German reader.
        Visit(Joel, player => player.NetworkAlliance!.Description = "Gone fishing");
        Assert.Equal("Gone fishing", await ReadAsync(Joel));

        async Task<string> ReadAsync(long reader) =>
            (string)(await DoAsync(reader, $"/alliance/lookup?lookup_uid={lanterns}"))["result"]!["description"];
    }

    [Fact]
    public async Task An_alliance_may_have_its_headquarters_at_the_edge_of_the_map_and_lose_a_tile_of_its_ground()
    {
        await FoundAsync();
        // Puts the headquarters into the first row of the map, so that the rows above it do not
        // exist.
        Visit(Mira, player => player.NetworkAlliance!.nodes[0].Y = 0);
        // Another alliance wins the tile in the same column at the full reach, in the outermost
        // row that still belongs to the headquarters. Of 9 rows the 5 from y = 0 on are left, with
        // 9 tiles each: 45, less the lost one, makes 44.
        OnMap((map, player) =>
            map.Ground.Win(Realms.Home, player.NetworkAlliance!.nodes[0].X, NodeGround.Reach, alliance: 77, points: 2000));
        // Half of it would lie beyond the edge.
        Assert.Equal((9 * 5) - 1, (long)(await DoAsync(Joel, $"/alliance/lookup?lookup_uid={Alliance}"))["result"]!["territory"]);
    }

    [Fact]
    public async Task Others_learn_when_somebody_was_here_last_whatever_has_happened_to_them_since()
    {
        // Nobody counts as present, or the time of leaving would not be what others are shown.
        Server.World.IsPresent = _ => false;
        long left = Server.Change(store => store.Now);
        Server.Change(store => store.Players.Leave(Mira, left));
        Clock.Advance(TimeSpan.FromDays(3));
        // An empty visit stands for something that happens to Mira while she is away. It must not
        // count as activity, so the time shown three days later is still that of her leaving.
        Visit(Mira, _ => { });
        Assert.Equal(left, (long)(await DoAsync(Joel, $"/player/lookup_list?lookup_uid={Mira}"))["result"]!["last_active_ts"]);
    }

    [Fact]
    public async Task Players_of_the_server_are_here_when_they_do_something_and_not_when_something_happens_to_them()
    {
        const long neighbour = PlayerTable.FirstServed;
        // The neighbour may be here by chance at the start. Time moves on in steps of 10 until it
        // is away, so that what follows begins from a known state.
        while (await IsHereAsync())
            Wait(10);
        Visit(neighbour, _ => { });
        Assert.False(await IsHereAsync());
        // A command of its own makes the neighbour present, unlike the visit above, which only
        // touched its data. It is carried out when time moves on.
        Server.Change(store => NeighbourPlans.AddCommand(store, neighbour, 1, "/player/message", $"target_uid={Joel}&chat=Hello"));
        Wait(1);
        Assert.True(await IsHereAsync());

        async Task<bool> IsHereAsync() => (bool)(await DoAsync(Joel, $"/player/lookup?lookup_uid={neighbour}"))["result"]!["_online"]!;
    }

    [Fact]
    public async Task A_leader_who_goes_leaves_the_lead_to_somebody_who_still_plays()
    {
        const long ines = 3;
        await FoundAsync();
        await TakeInAsync();
        // Joel becomes a veteran and so stands above Ines, who is a plain member. By rank alone
        // the lead would go to him.
        await DoAsync(Mira, $"/alliance/promote?target_uid={Joel}");
        using LinkPeer link = await TestServer.LoginAsync(Server.Address, "ines");
        Server.Change(store =>
        {
            Server.World.Visit(store, ines, player => player.JoinAlliance(AllianceRegister.Read(store, Alliance)!));
            // Joel has been gone for 20 days, and the presence set below confirms that he is not
            // here. Both are needed for him to count as somebody who no longer plays.
            store.Players.Leave(Joel, store.Now - (20 * CommonTimeUtils.SecondsPerDay));
        });
        Server.World.IsPresent = member => member != Joel;

        await DoAsync(Mira, "/alliance/leave");
        // Joel keeps his rank but is passed over, and the lower member who still plays leads.
        Assert.Equal(("veteran", "leader"), (Rank(Joel), Rank(ines)));
    }

    [Fact]
    public async Task Players_lead_when_the_leader_goes_or_stays_away_for_weeks()
    {
        await FoundAsync(AllianceStatus.Open);
        Wait(4);
        await TakeInAsync();
        Server.World.IsPresent = _ => false;
        // Two conditions are tried one after the other: 13 days of absence are too few, and 15 are
        // enough only for an heir who has been a member long enough.
        await ReturnAfterAsync(days: 13);
        Assert.Equal(("leader", "member"), (Rank(Mira), Rank(Joel)));
        // A stranger could have come while everybody was away, and would send them out.
        await ReturnAfterAsync(days: 15);
        Assert.Equal(("leader", "member"), (Rank(Mira), Rank(Joel)));
        // Sets Joel's joining back by 14 days instead of moving the clock, which would change more
        // than his membership. With that the same 15 days of absence cost Mira the lead.
        Visit(Joel, player => player.AllianceJoinTime -= 14 * CommonTimeUtils.SecondsPerDay);
        JsonData log = await ReturnAfterAsync(days: 15);
        Assert.Equal(("officer", "leader"), (Rank(Mira), Rank(Joel)));
        // Both the log and the former leader are told why.
        Assert.Contains(log.Items, one => Tells(one!, "leader"));
        JsonData inbox = (await DoAsync(Mira, "/player/load"))["result"]!["notifications"]!;
        Assert.Contains(inbox.Items, one => Tells(one!, "demote"));

        // There are neighbours who are much stronger.
        await DoAsync(Joel, "/alliance/leave");
        Assert.Equal("leader", Rank(Mira));

        // The first pair of the data holds the source of the news. One of the pairs must also name
        // the leader, or the reader would not learn who it is now.
        static bool Tells(JsonData news, string source) =>
            (string)news["data"]![0]!["value"] == source && news["data"]!.Items.Any(pair => (string)pair!["key"] == "leader_name");

        // Returning first and leaving again sets the absence anew, to exactly the given number of
        // days before now. Joel's load is what makes the server look at the leader, and it brings
        // the log of the alliance.
        async Task<JsonData> ReturnAfterAsync(int days)
        {
            Server.Change(store =>
            {
                store.Players.Return(Mira);
                store.Players.Leave(Mira, store.Now - (days * CommonTimeUtils.SecondsPerDay));
            });
            return (await DoAsync(Joel, "/player/load"))["result"]!["_alliance"]!["notifications"]!;
        }
    }

    /// <summary>
    /// The cases cover wrong targets, ranks too low, values out of place and names. Names are
    /// compared by their look: "lron" with a small L counts as taken, and the word filter sees
    /// through 1 for i, 0 for o, an accented letter and the invisible joiner %E2%80%8D inside a
    /// word.
    /// </summary>
    [Theory]
    [InlineData(Mira, "/alliance/create?alliance_tag=ABC&alliance_name=Second&alliance_icon=0&alliance_status=2", Error.LookupNotFound)]
    [InlineData(Mira, "/alliance/promote?target_uid=1", Error.LookupNotFound)]
    [InlineData(Mira, "/alliance/promote?target_uid=2&rank_subtype=officer", Error.Sync)]
    // That one is a member elsewhere.
    [InlineData(Mira, "/alliance/kick?target_uid=1000013", Error.LookupNotFound)]
    [InlineData(Mira, "/alliance/promote_rank?target_uid=2&rank_subtype=leader", Error.LookupNotFound)]
    [InlineData(Mira, "/alliance/promote_rank?target_uid=2&rank_subtype=king", Error.LookupNotFound)]
    [InlineData(Mira, "/alliance/edit?setting=0&setting_value=3", Error.Sync)]
    [InlineData(Mira, "/alliance/edit?setting=3&setting_value=3", Error.SecurityLimit)]
    [InlineData(Mira, "/alliance/edit_text?setting=2&setting_text=a%0Ab", Error.Sync)]
    [InlineData(Mira, "/alliance/item?item_subtype=alliance_rename&alliance_name=Copper%20Choir&alliance_tag=NEW", Error.AllianceNameTaken)]
    [InlineData(Mira, "/alliance/item?item_subtype=alliance_rename&alliance_name=lron%20Meridian&alliance_tag=NEW",
        Error.AllianceNameTaken)]
    [InlineData(Mira, "/alliance/item?item_subtype=alliance_rename&alliance_name=New&alliance_tag=IRM", Error.AllianceTagTaken)]
    // Nobody has these, as LRM is not IRM. But there is no such item.
    [InlineData(Mira, "/alliance/item?item_subtype=alliance_rename&alliance_name=New&alliance_tag=LRM", Error.LookupNotFound)]
    [InlineData(Mira, "/alliance/check_name?alliance_name=The%20Adm1ns", Error.SwearFilterFailure)]
    [InlineData(Mira, "/alliance/item?item_subtype=alliance_rename&alliance_name=Support&alliance_tag=NEW", Error.SwearFilterFailure)]
    [InlineData(Mira, "/alliance/edit_text?setting=2&setting_text=No%20n%C3%A0zis%20here", Error.SwearFilterFailure)]
    [InlineData(Mira, "/alliance/edit_text?setting=2&setting_text=No%20na%E2%80%8Dzis%20here", Error.SwearFilterFailure)]
    [InlineData(Joel, "/alliance/create?alliance_tag=ABC&alliance_name=The%20Adm1ns&alliance_icon=0&alliance_status=2",
        Error.SwearFilterFailure)]
    [InlineData(Joel, "/player/check_name?player_name=M0derator%20Mira", Error.SwearFilterFailure)]
    [InlineData(Joel, "/player/item?item_subtype=player_rename&player_name=M0derator%20Mira", Error.SwearFilterFailure)]
    [InlineData(Joel, "/player/item?item_subtype=player_rename&player_name=SoIvane%20Team", Error.SwearFilterFailure)]
    [InlineData(Mira, "/alliance/invite?target_uid=2", Error.TargetIsAlly)]
    [InlineData(Mira, "/alliance/help?alliance_help_request_id=5", Error.Sync)]
    [InlineData(Joel, "/alliance/kick?target_uid=1", Error.LookupNotFound)]
    [InlineData(Joel, "/alliance/edit_text?setting=3&setting_text=Hello", Error.Sync)]
    [InlineData(Joel, "/alliance/add_nap_alliance?alliance_uid=1", Error.LookupNotFound)]
    [InlineData(Joel, "/alliance/chat_alert?chat=Run", Error.LookupNotFound)]
    [InlineData(Joel, "/alliance/chat?chat=", Error.LookupNotFound)]
    [InlineData(Joel, "/player/message?target_uid=2&chat=Hello", Error.LookupNotFound)]
    [InlineData(Joel, "/alliance/join?alliance_uid=1", Error.SecurityLimit)]
    public async Task What_the_rules_forbid_is_refused_and_changes_nothing(long who, string command, Error error)
    {
        await FoundAsync();
        await TakeInAsync();
        // Both the player and the alliance are written out before and after. Checking the error
        // alone would miss a command that changes something first and is refused afterwards.
        string before = Describe();
        Assert.Equal(error, await RefusedAsync(who, command));
        Assert.Equal(before, Describe());

        string Describe() => Server.GetPlayer(who).ToJson() + Server.Change(store => store.Documents.ReadText("alliance", Alliance));
    }

    [Fact]
    public async Task Nobody_comes_in_uninvited_or_too_late_or_twice_or_after_a_no()
    {
        await FoundAsync();
        // An invitation holds for the one it names, so this one does not let Joel in.
        await DoAsync(Mira, "/alliance/invite?target_uid=1000013");
        Assert.Equal(Error.AllianceClosed, await RefusedAsync(Joel, $"/alliance/join?alliance_uid={Alliance}"));
        Assert.Equal(Error.Sync, await RefusedAsync(Joel, $"/alliance/decline?alliance_uid={Alliance}"));
        await DoAsync(Mira, $"/alliance/invite?target_uid={Joel}");
        Assert.Equal(Error.AllianceAlreadyInvited, await RefusedAsync(Mira, $"/alliance/invite?target_uid={Joel}"));
        // Invitations last three days. One minute later Joel is too late, and Mira may invite him
        // again, which was refused as a repetition while the first invitation was still open.
        Wait(minutes: (3 * 24 * 60) + 1);
        Assert.Equal(Error.AllianceClosed, await RefusedAsync(Joel, $"/alliance/join?alliance_uid={Alliance}"));
        await DoAsync(Mira, $"/alliance/invite?target_uid={Joel}");
        Assert.True((bool)(await DoAsync(Joel, $"/alliance/lookup?lookup_uid={Alliance}"))["_invited"]);
        // Declining uses up the invitation: Joel can no longer join by it, and the lookup stops
        // calling him invited.
        await DoAsync(Joel, $"/alliance/decline?alliance_uid={Alliance}");
        Assert.Equal(Error.AllianceClosed, await RefusedAsync(Joel, $"/alliance/join?alliance_uid={Alliance}"));
        Assert.False((bool)(await DoAsync(Joel, $"/alliance/lookup?lookup_uid={Alliance}"))["_invited"]);

        await DoAsync(Mira, $"/alliance/edit?setting={(int)AllianceSetting.Status}&setting_value={(int)AllianceStatus.Open}");
        await DoAsync(Mira, $"/alliance/edit?setting={(int)AllianceSetting.MinLevel}&setting_value=9");
        // Even an open alliance refuses those below its minimum level, and Joel is below 9.
        Assert.Equal(Error.AllianceClosed, await RefusedAsync(Joel, $"/alliance/join?alliance_uid={Alliance}"));
    }

    /// <summary>Their chat and their log would tell of nothing else.</summary>
    [Fact]
    public async Task Nobody_pushes_out_what_members_have_said_by_coming_and_going()
    {
        await FoundAsync(AllianceStatus.Open);
        // Five rounds of joining and leaving pass. The sixth join is refused, and after 61 minutes
        // it is possible again.
        for (int i = 0; i < 5; i++)
        {
            await DoAsync(Joel, $"/alliance/join?alliance_uid={Alliance}");
            await DoAsync(Joel, "/alliance/leave");
        }

        Assert.Equal(Error.AllianceJoinFloodLimit, await RefusedAsync(Joel, $"/alliance/join?alliance_uid={Alliance}"));
        Wait(minutes: 61);
        await DoAsync(Joel, $"/alliance/join?alliance_uid={Alliance}");
    }

    [Fact]
    public async Task Whoever_changes_a_rank_all_day_pushes_out_no_other_news()
    {
        await FoundAsync();
        await TakeInAsync();
        // An even round promotes Joel and an odd one demotes him, so each command changes
        // something. There are as many rounds as a tab of the inbox has room for, which would push
        // out older news if nothing kept it.
        for (int i = 0; i < InboxRoom.OfTab; i++)
        {
            await DoAsync(Mira, $"/alliance/{(i % 2 == 0 ? "promote" : "demote")}?target_uid={Joel}");
            // Without a pause the server stops rank changes after 10 to 20 of them, as another
            // test here shows.
            Clock.Advance(TimeSpan.FromSeconds(1));
        }

        // The first entry of Joel's inbox is still his invitation and the first of the log still
        // the founding, though the log is full.
        Assert.Equal(NotificationSource.Invite, Read(Joel, player => player.notifications[0].GetSource()));
        IReadOnlyList<JsonData?> log = (await DoAsync(Joel, $"/alliance/lookup?lookup_uid={Alliance}"))["result"]!["notifications"]!.Items;
        Assert.Equal(InboxRoom.OfAlliance, log.Count);
        Assert.Equal(NotificationSource.Create, Notification.ParseNotification(log[0]).GetSource());
    }

    /// <summary>Nothing else tells a leader who comes back whom to ask in again.</summary>
    [Fact]
    public async Task Whatever_officers_do_after_sending_members_away_leaves_their_names_in_the_log()
    {
        const int gone = 30;
        // These deeds can be repeated at no cost, so they could fill a log without end.
        NotificationSource[] free =
        [
            NotificationSource.Edit, NotificationSource.Promote, NotificationSource.Demote,
            NotificationSource.AddedNapAlliance, NotificationSource.RemovedNapAlliance,
        ];
        await FoundAsync();
        Server.Change(store =>
        {
            for (int i = 0; i < gone; i++)
                Note(store, NotificationSource.Kick, officer: 3);
            // Twice as many entries follow as the log can hold, from four officers in turn and of
            // five kinds. Keeping a few per officer or per kind must therefore not be enough to
            // push out the kicks.
            for (int i = 0; i < 2 * InboxRoom.OfAlliance; i++)
                Note(store, free[i % free.Length], officer: 3 + (i % 4));
            List<Notification> log = store.Notifications.Read(AllianceRegister.Kind, Alliance)
                .ConvertAll(one => Notification.ParseNotification(JsonData.Parse(one.Json)));
            // The log is exactly full and still has all 30 kicks, so it was the other entries that
            // made room.
            Assert.Equal((InboxRoom.OfAlliance, gone), (log.Count, log.Count(one => one.GetSource() == NotificationSource.Kick)));
        });

        // Writes the entry straight into the log, past the limits on commands, which would stop
        // such a flood much earlier.
        void Note(StoreChange store, NotificationSource deed, long officer) => AllianceNews.Keep(store, Alliance,
            new Report().Add(NotificationWords.PlayerUid, officer)
                .Write(NotificationType.Alliance, deed, GameWorld.NextId(store), store.Now));
    }

    /// <summary>
    /// All members would hear of it hundreds of times a second, and whoever looks at the headquarters would ask for the map again.
    /// </summary>
    [Theory]
    [InlineData("/alliance/edit?setting=1&setting_value=1", "/alliance/edit?setting=1&setting_value=2")]
    [InlineData("/alliance/promote?target_uid=2", "/alliance/demote?target_uid=2")]
    [InlineData("/alliance/add_nap_alliance?alliance_uid={other}", "/alliance/remove_nap_alliance?alliance_uid={other}")]
    [InlineData("/alliance/change_leader?target_uid=2", "/alliance/change_leader?target_uid=1", Joel)]
    public async Task Nobody_changes_an_alliance_faster_than_any_hand(string first, string second, long whoElse = Mira)
    {
        await FoundAsync();
        await TakeInAsync();
        // The id of another alliance is known only at run time, so the commands carry a
        // placeholder for it. In cases without one the replacement does nothing.
        string other = Server.Change(store => store.Documents.ReadAll(AllianceRegister.Kind).Find(one => one.Id != Alliance).Id.ToString());
        (first, second) = (first.Replace("{other}", other), second.Replace("{other}", other));
        int done = 0;
        // The clock stands still in this loop, so the successes are what may be done at one
        // moment. The bound of 100 ends the loop if nothing is ever refused.
        while (done < 100 && (string)(await NextAsync())["type"] == Success)
            done++;

        Assert.InRange(done, 10, 20);
        Clock.Advance(TimeSpan.FromSeconds(10));
        // A refused command does not raise the count, so the same one is sent again. Ten seconds
        // have to be enough for at least one more change.
        Assert.Equal(Success, (string)(await NextAsync())["type"]);

        // The two commands undo each other and take turns, so each finds something to change. The
        // lead is handed back by Joel, since after the first command he is the leader.
        Task<JsonData> NextAsync() => done % 2 == 0 ? CallAsync(Mira, first) : CallAsync(whoElse, second);
    }

    /// <summary>Each new alliance helps once more with what is being trained.</summary>
    [Fact]
    public async Task Nobody_goes_from_alliance_to_alliance_all_day()
    {
        await FoundAsync(AllianceStatus.Open);
        Server.Change(store => Server.World.Visit(store, Joel, player =>
        {
            // Uses up Joel's joins for the day until one is left. The first join below takes it,
            // and the next is refused although he has hardly joined this hour.
            while (DailyAllowance.Joins.Use(store, player) > 1)
            {
            }
        }));
        string join = $"/alliance/join?alliance_uid={Alliance}";
        await DoAsync(Joel, join);
        await DoAsync(Joel, "/alliance/leave");
        Assert.Equal(Error.AllianceJoinFloodLimit, await RefusedAsync(Joel, join));
        // A full day brings the allowance back.
        Wait(minutes: 24 * 60);
        await DoAsync(Joel, join);
    }

    [Fact]
    public async Task The_invitation_of_an_alliance_that_is_no_more_can_still_be_declined_once()
    {
        await FoundAsync();
        await DoAsync(Mira, $"/alliance/invite?target_uid={Joel}");
        // Mira is alone, so her leaving ends the alliance while Joel's invitation stays in his
        // inbox.
        await DoAsync(Mira, "/alliance/leave");
        await DoAsync(Joel, $"/alliance/decline?alliance_uid={Alliance}");
        // The answer is noted in the invitation itself, not in the alliance, which is gone. That
        // note is what refuses the second attempt.
        Assert.Equal("1", Read(Joel, player => player.GetInviteNotification(Alliance)!["responded"]));
        Assert.Equal(Error.Sync, await RefusedAsync(Joel, $"/alliance/decline?alliance_uid={Alliance}"));
    }

    [Fact]
    public async Task Troops_leave_an_ally_who_is_one_no_more()
    {
        await FoundAsync();
        await TakeInAsync();
        // Mira needs this building first, as it is where the troops of allies stay.
        Visit(Mira, player => Build(player, "securitystation"));
        await SendAsync(Joel, MarchIntent.Assist, Home(Mira), units: 30);
        Wait(2);
        Assert.Equal(30, Read(Joel, player => player.stationedUnits.Single().units.GetTotalCount()));
        // Counts who is left at home while the 30 are away, so that their return can be told from
        // other troops.
        long left = Read(Joel, Troops);
        await DoAsync(Mira, $"/alliance/kick?target_uid={Joel}");
        // Being kicked sends the troops on their way back, and they need time to arrive. Then Joel
        // has his 30 again, and neither side lists them as stationed.
        Wait(2);
        Assert.Equal((left + 30, 0), (Read(Joel, Troops), Read(Joel, player => player.stationedUnits.Count)));
        Assert.Equal(0, Read(Mira, player => player.GetHome()!.GetStructureByBuildingSubtype("securitystation")!.GetTotalUnitCount()));

        static long Troops(Player player) => player.GetHome()!.GetTotalUnitCount();
    }

    [Fact]
    public async Task What_an_alliance_says_and_owns_is_the_same_for_all_its_members()
    {
        await FoundAsync();
        await TakeInAsync();
        await DoAsync(Mira, "/alliance/edit_text?setting=3&setting_text=Meet%20at%20dawn&push=0");
        await DoAsync(Mira, $"/alliance/edit?setting=0&setting_value={(int)AllianceStatus.Closed}");
        JsonData found = await DoAsync(Mira, $"/alliance/search?realm_uid={Realms.Home}&alliance_name_tag_search=SLT");
        long other = (long)found["results"]![0]!["uid"];
        // A plain member may neither make a pact nor end one. The second refusal comes after Mira
        // has made it, so it is not due to a missing pact.
        Assert.Equal(Error.Sync, await RefusedAsync(Joel, $"/alliance/add_nap_alliance?alliance_uid={other}"));
        await DoAsync(Mira, $"/alliance/add_nap_alliance?alliance_uid={other}");
        Assert.Equal(Error.Sync, await RefusedAsync(Joel, $"/alliance/remove_nap_alliance?alliance_uid={other}"));
        Visit(Mira, player => player.Controller!.GrantAllianceCacheXp(2500));
        // The item has to be there before the command, or the new name is refused for want of it.
        Visit(Mira, player => player.Inventory.AddItem("alliance_rename", 1, ignoreMax: true));
        await DoAsync(Mira, "/alliance/item?item_subtype=alliance_rename&alliance_name=Salt%20Way&alliance_tag=SWY");

        // Mira made the changes, and Joel's view of the alliance has to show them all: message,
        // status, tag, pact and the cache level 1 that 2500 points give.
        Assert.Equal(
            ("Meet at dawn", AllianceStatus.Closed, "SWY", other, 1),
            Read(Joel, player => (
                player.NetworkAlliance!.MessageOfTheDay!, player.NetworkAlliance.Status, player.NetworkAlliance.Tag,
                player.NetworkAlliance.napAlliances.Single().Alliance, player.NetworkAlliance.GetAllianceCacheLevel())));
        // The tag is also kept with each player, so a new one has to reach Joel's own data as
        // well.
        Assert.Equal("SWY", (string)Server.GetPlayer(Joel)["_alliance_tag"]);
        // Joel is told of the points by an event, while Mira, in whose visit they were granted,
        // gets none.
        Assert.Equal(2500, (int)EventsOf(Joel, "alliance_cache_xp").Single()["xp"]);
        Assert.Empty(EventsOf(Mira, "alliance_cache_xp"));
        await DoAsync(Mira, $"/alliance/remove_nap_alliance?alliance_uid={other}");
        Assert.Empty(Read(Joel, player => player.NetworkAlliance!.napAlliances.ToArray()));
    }

    [Fact]
    public async Task A_pact_tells_what_the_other_alliance_is_called_now_and_that_it_is_no_more()
    {
        await FoundAsync();
        long other = await FoundOtherAsync();
        // The pact is kept by Joel's alliance, with the name Mira's has at this time. The rename
        // after it shows whether that copy is brought up to date.
        await DoAsync(Joel, $"/alliance/add_nap_alliance?alliance_uid={Alliance}");
        Visit(Mira, player => player.Inventory.AddItem("alliance_rename", 1, ignoreMax: true));
        await DoAsync(Mira, "/alliance/item?item_subtype=alliance_rename&alliance_name=Salt%20Way&alliance_tag=SWY");

        JsonData pact = (await DoAsync(Mira, $"/alliance/lookup?lookup_uid={other}"))["result"]!["nap_alliances"]![0]!;
        Assert.Equal(("Salt Way", "SWY"), ((string)pact["_alliance_name"], (string)pact["_alliance_tag"]));
        await DoAsync(Mira, "/alliance/leave");
        // When the partner is gone the pact stays with its id but without a name, which is how a
        // reader can tell.
        Assert.Equal((Alliance, null),
            Read(Joel, player => (player.NetworkAlliance!.napAlliances.Single().Alliance, player.NetworkAlliance.napAlliances[0].Name)));
        // Whoever is here hears all at once, and first what the partner was called as the pact was made.
        Assert.Equal(["Salt Road", "Salt Way", null],
            EventsOf(Joel, "alliance_nap_alliance").Select(one => one["nap_alliance"]!["_alliance_name"].GetString(warn: false)));
    }

    [Fact]
    public async Task An_alliance_has_only_so_many_pacts()
    {
        await FoundAsync();
        long other = await FoundOtherAsync();
        Visit(Mira, player =>
        {
            // Fills the alliance with five pacts directly, with ids that need not belong to any
            // alliance. Five is the limit: the sixth is refused, and passes as soon as one is
            // removed.
            for (int old = 1; old <= 5; old++)
                player.NetworkAlliance!.AddNapAlliance(old, "Old Friends", "OLD", Realms.Home, faction: 0, icon: 0);
        });
        Assert.Equal(Error.Sync, await RefusedAsync(Mira, $"/alliance/add_nap_alliance?alliance_uid={other}"));
        await DoAsync(Mira, "/alliance/remove_nap_alliance?alliance_uid=1");
        await DoAsync(Mira, $"/alliance/add_nap_alliance?alliance_uid={other}");
    }

    [Fact]
    public async Task An_alliance_reads_who_breaks_its_pact_also_far_from_any_city()
    {
        await FoundAsync();
        // Joel leads the other alliance, so an attack on his troops is a breach by Mira. Her own
        // alliance is the one that hears of it.
        await DoAsync(Mira, $"/alliance/add_nap_alliance?alliance_uid={await FoundOtherAsync()}");
        (int X, int Y) field = Put("neutronium_meteor_1", Home(Joel).X - 3, Home(Joel).Y);
        await SendAsync(Joel, MarchIntent.Gather, field, units: 40);
        // The 40 have to be at the field before Mira attacks, as her march is aimed at troops that
        // gather there.
        Wait(2);
        await SendAsync(Mira, MarchIntent.AttackMarch, field, units: 50);
        // Mira gets exactly one such notice, though the fight is on open ground and not at a city.
        Assert.Single(EventsOf(Mira, "alliance_notification"), one => one.ToJson().Contains("nap_violation", StringComparison.Ordinal));
    }

    [Fact]
    public async Task Caches_are_opened_once_and_thrown_away_only_when_they_are_old()
    {
        await FoundAsync();
        Visit(Mira, player =>
        {
            foreach (string subtype in new[] { "basic_alliance_cache", "gold_alliance_cache" })
            {
                var cache = (Cache)MoldManager.Get()!.GetMold<CacheMold>(subtype)!;
                (cache.Quantity, cache.CreatedTime) = (3, TimerManager.GetServerTimeSeconds());
                player.caches.Add(cache);
            }
        });
        // One cache holds 3, so 4 are refused as a whole and none are given out.
        Assert.Equal(Error.Sync, await RefusedAsync(Mira, "/cache/claim?cache_id=0&quantity=4"));
        Assert.Single((await DoAsync(Mira, "/cache/claim?cache_id=0&quantity=1"))["rewards"]!.Items);
        // A cache that can still be opened cannot be thrown away.
        Assert.Equal(Error.Sync, await RefusedAsync(Mira, "/cache/dismiss?cache_id=0"));
        // After the first claim 5 are left in both caches, so 6 are too many. Then 4 are claimed:
        // no cache has that many, so two results come back and 1 is left.
        Assert.Equal(Error.Sync, await RefusedAsync(Mira, "/player/claim_caches?quantity=6"));
        Assert.Equal(2, (await DoAsync(Mira, "/player/claim_caches?quantity=4"))["results"]!.Count);
        Assert.Equal(1, Read(Mira, player => player.caches.Single().Quantity));
        // After 25 hours the caches are too old. It is now the other way round: opening is refused
        // and throwing away works.
        Wait(25 * 60);
        Assert.Equal(Error.Sync, await RefusedAsync(Mira, "/cache/claim?cache_id=0&quantity=1"));
        await DoAsync(Mira, "/player/dismiss_caches");
        Assert.Empty(Read(Mira, player => player.caches.ToArray()));
    }

    /// <summary>
    /// Gives the data of the events of one type that wait for a player. The query is lazy, so
    /// ToArray has to run inside the change, while the store may be read.
    /// </summary>
    private JsonData[] EventsOf(long uid, string type) =>
        Server.Change(store => store.Events.Waiting(uid).Where(one => one.Type == type).Select(one => one.Data).ToArray());
}
