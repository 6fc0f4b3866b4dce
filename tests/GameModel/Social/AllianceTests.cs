/*
 * Checks the rules of alliances: joining and leaving, friends and pacts, shared items and caches,
 * help, invitations, conversations, the order of members and valid names. The tests read players
 * and alliances from short JSON texts against the documents in Molds, with the rule services added
 * by the constructor. Most of them call one method and compare its result, while those that talk
 * to the server also read game.Server.Sent. Sent and Raised are emptied by reading, so some tests
 * read them once merely to start afresh.
 */
namespace Solvane.GameModel.Tests;

public sealed class AllianceTests : IDisposable
{
    /// <summary>
    /// The tests count on these numbers: cache levels at 0, 100 and 500 points, and ranks at
    /// positions 1 and 2. Only the leader may edit and invite.
    /// </summary>
    private const string Molds = """
        {
          "alliance": { "cache_levels": [{}, { "xp_required": 100 }, { "xp_required": 500 }] }, "alliance_cache_level": {}, "nap_alliance": {}, "alliance_help_request": {}, "alliance_help": {}, "alliance_item": {},
          "alliance_rank": { "_subtypes": {
            "member": { "position": 1, "permissions": [{ "subtype": "leave" }] }, "leader": { "position": 2,
              "permissions": [{ "subtype": "edit" }, { "subtype": "invite" }] } } },
          "alliance_permission": { "_subtypes": { "leave": {}, "edit": {}, "invite": {} } }, "alliance_invite": {},
          "challenge_contrib": {}, "stationed_units": {}, "conversation": {}, "message": {}, "blocked_player": {},
            "counter": { "_subtypes": { "alliance_territory_contested": {} } },
          "research": { "_subtypes": { "drill": {} } }, "city": { "_subtypes": { "home": {} } },
            "structure": { "_subtypes": { "farm": {} } }, "production_queue": { "_subtypes": { "troops": {} } }
        }
        """;

    /// <summary>
    /// The player's alliance 3 has a pact with alliance 4, seen from the player's side only.
    /// </summary>
    private const string WithPact = """{ "alliance": 3, "_alliance": { "nap_alliances": [{ "alliance": 4 }] } }""";

    private readonly TestSession game = new(Molds, """{ "uid": 7 }""");

    public AllianceTests() => RuleServices.AddTo(game.Services);

    public void Dispose() => game.Dispose();

    [Fact]
    public void Leaving_an_alliance_undoes_what_was_shared_with_its_members()
    {
        // The player holds one of everything that is tied to the alliance. Contributions 1 and 3
        // require it and 2 does not, and help requests run for a research, a building and a
        // production queue.
        game.Player = (Player)game.Read<PlayerMold>("""
            { "uid": 7, "alliance": 3, "alliance_join_ts": 5, "alliance_mutiny_ts": 6, "_alliance": { "uid": 3 },
              "alliance_rank": { "subtype": "member" }, "stationed_units": [{ "player": 9 }],
              "challenge_contrib": [{ "challenge": 1, "require_alliance": true }, { "challenge": 2 }, { "challenge": 3,
                "require_alliance": true }],
              "counters": [{ "subtype": "alliance_territory_contested", "quantity": 4 }], "research": [{ "subtype": "drill",
                "help_request_id": 1 }],
              "cities": [{ "subtype": "home", "uid": 1, "structures": [{ "subtype": "farm", "help_request_id": 2 }],
                           "production_queues": [{ "subtype": "troops", "help_request_id": 3 }] }] }
            """);
        game.Player.Controller = new CorePlayerController();
        // Kept in order to show at the end that joining brings a new cache.
        AllianceRallyCache rallies = game.Player.Controller.GetRallyCache()!;
        game.Frame();
        // Throws away what loading has raised, so that the events below come from ExitAlliance
        // alone.
        _ = game.Raised;

        game.Player.ExitAlliance();

        Assert.Equal((false, null, null), (game.Player.HasAlliance(), game.Player.NetworkAlliance, game.Player.AllianceRank));
        Assert.Equal((0, 0), (game.Player.AllianceJoinTime, game.Player.AllianceMutinyTime));
        Assert.Equal([2], game.Player.challengeContrib.Select(one => one.Challenge));
        var removed = game.Raised.Select(one => one.Arguments[0]).OfType<ChallengeContribEventArgs>();
        // The events run from the end of the list to its front. Removing in that direction does
        // not shift the entries still to be looked at.
        Assert.Equal([3, 1], removed.Select(one => one.contribution.Challenge));
        City home = game.Player.cities[0];
        IBoost[] helped = [game.Player.research[0], home.structures[0], home.productionQueues[0]];
        // The value -1 means that no help has been asked for, which allows asking again in another
        // alliance.
        Assert.All(helped, one => Assert.Equal(-1, one.HelpRequestId));
        Assert.Equal((0, 0), (game.Player.stationedUnits.Count, game.Player.GetCounterQuantity("alliance_territory_contested")));

        game.Player.JoinAlliance((Alliance)game.Read<AllianceMold>("""{ "uid": 3 }"""), "leader");
        Assert.Equal((3, game.Now), (game.Player.GetAllianceUid(), game.Player.AllianceJoinTime));
        Assert.True(Alliance.CheckPermission(game.Player, "edit"));
        // The alliance has the same number 3 as before, and still the rallies of the earlier
        // membership are not carried over.
        Assert.NotSame(rallies, game.Player.Controller.GetRallyCache());
    }

    [Theory]
    [InlineData("{}", """{ "uid": 8 }""", PlayerAlignmentType.Enemy)]
    [InlineData("{}", """{ "uid": 7 }""", PlayerAlignmentType.Friendly)]
    [InlineData("""{ "alliance": 0 }""", """{ "uid": 8, "alliance": 0 }""", PlayerAlignmentType.Friendly)]
    [InlineData("""{ "alliance": 3 }""", """{ "uid": 8, "alliance": 4 }""", PlayerAlignmentType.Enemy)]
    [InlineData(WithPact, """{ "uid": 8, "alliance": 4 }""", PlayerAlignmentType.NonAggression)]
    [InlineData(WithPact, """{ "uid": 8 }""", PlayerAlignmentType.Enemy)]
    public void Alliances_and_pacts_decide_who_is_a_friend(string own, string other, PlayerAlignmentType alignment)
    {
        var player = (Player)game.Read<PlayerMold>(own);
        // The texts for the own player have no uid. With 7 set here, the second case compares the
        // player with himself, who is a friend even without an alliance.
        player.UniqueId = 7;
        var target = (Player)game.Read<PlayerMold>(other);
        // Two players without an alliance are enemies, but two with the number 0 are friends,
        // because equal numbers are compared and a missing one matches nothing. A pact does not
        // cover a player without an alliance.
        Assert.Equal(alignment, player.GetAlignmentWith(target));
        // A pact forbids hostility but does not make a friend, so NonAggression gives false here.
        Assert.Equal(alignment == PlayerAlignmentType.Friendly, player.IsFriendlyWith(target));
    }

    [Theory]
    [InlineData(5, true, "1")]
    [InlineData(6, true, "")]
    [InlineData(7, false, "")]
    public void Alliance_items_are_taken_from_the_last_stack_on(int quantity, bool enough, string left)
    {
        var alliance = (Alliance)game.Read<AllianceMold>("""
            { "alliance_items": [{ "target_subtype": "ore", "quantity": 3 }, { "target_subtype": "ore", "quantity": 3 }] }
            """);
        // The two stacks hold 6. Taking 5 empties one and leaves 1 in the other. Asking for 7
        // takes all 6, logs an error and returns false, so after a false the stacks are not what
        // they were.
        Assert.Equal(enough, alliance.SubtractFromInventory("ore", quantity));
        Assert.Equal(left, string.Join(" ", alliance.allianceItems.Select(one => one.Quantity)));
        Assert.Equal(enough ? [] : ["E Can't subtract alliance item: ore quantity: 7 taken: 6"], game.Log);
    }

    [Theory]
    [InlineData(99, 0, 100L)]
    [InlineData(100, 100, 500L)]
    [InlineData(500, 500, null)]
    public void Caches_raise_the_alliance_step_by_step(int xp, long reached, long? next)
    {
        var alliance = (Alliance)game.Read<AllianceMold>($$"""{ "cache_xp": {{xp}} }""");
        // A level is reached with exactly its number of points: 99 is still the first level, 100
        // is already the second.
        Assert.Equal(reached, alliance.GetCurrentAllianceCacheLevel()!.XpRequired);
        // At 500 points the last level is reached, so there is no next one and the answer is null.
        Assert.Equal(next, alliance.GetNextAllianceCacheLevel()?.XpRequired);
    }

    [Theory]
    [InlineData("crate", true, 5, 0, 7)]
    [InlineData("crate", false, 2, 9, 5)]
    [InlineData("chest", true, 2, 9, 5)]
    public void Caches_of_one_kind_are_stacked_if_the_kind_allows_it(
        string other, bool isStackable, int quantity, long sender, long created)
    {
        // Whether caches stack is decided by the one that receives, as the other never sets
        // Stackable here.
        var cache = new Cache("cache", "crate") { Stackable = isStackable, Quantity = 2, SourcePlayer = 9, CreatedTime = 5 };
        cache.MergeCache(new Cache("cache", other) { Quantity = 3, SourcePlayer = 8, CreatedTime = 7 });
        // Stacked, 2 + 3 give 5, the later time 7 counts, and the sender becomes 0 because 9 and 8
        // differ. If the cache is not stackable or the kinds differ, all three values stay as they
        // were.
        Assert.Equal((quantity, sender, created), (cache.Quantity, cache.SourcePlayer, cache.CreatedTime));
    }

    [Theory]
    [InlineData("Mira", "Mira")]
    [InlineData("Joel", "")]
    public void A_stack_names_who_has_given_all_of_it(string second, string named)
    {
        var cache = new Cache("cache", "crate") { Stackable = true, SourcePlayerName = "Mira" };
        cache.MergeCache(new Cache("cache", "crate") { SourcePlayerName = second });
        // Two different givers leave the name empty, since neither has given the whole stack.
        Assert.Equal(named, cache.SourcePlayerName);
    }

    [Theory]
    [InlineData(99, false, false)]
    [InlineData(100, true, false)]
    [InlineData(101, true, true)]
    public void A_cache_is_over_with_its_last_second_and_an_invitation_after_it(long age, bool isCacheOver, bool isInviteOver)
    {
        game.Configure("""{ "game": { "alliance_invite_timeout": 100 } }""");
        var cache = new Cache("cache", "crate") { CreatedTime = game.Now, Duration = 100 };
        // Without a Duration the cache does not run out at any of the three ages.
        var lasting = new Cache("cache", "crate") { CreatedTime = game.Now };
        var invite = AllianceInvite.Create(8, 7);

        game.Wait(age);

        // At an age of exactly 100 the cache is over and the invitation still holds; one second
        // later both are over.
        Assert.Equal((isCacheOver, false, isInviteOver), (cache.IsExpired(), lasting.IsExpired(), invite.IsExpired()));
    }

    /// <summary>Healing ends at 100.</summary>
    [Theory]
    [InlineData(20, -30, 0)]
    [InlineData(90, 30, 100)]
    [InlineData(150, -30, 120)]
    public void A_node_loses_what_it_is_dealt_and_heals_up_to_its_limit(int health, int change, int expected)
    {
        var node = new TerritoryNode("territory_node", "headquarters") { Health = health, MaxHealth = 100 };

        // The limits are 0 when losing and MaxHealth when healing: 20 - 30 stops at 0 and 90 + 30
        // at 100. A node already above its limit is not pulled down to it, so 150 - 30 gives 120.
        node.AdjustHealth(change);

        // Only a loss records the time. Healing leaves it at 0.
        Assert.Equal((expected, change < 0 ? game.Now : 0), (node.Health, node.LastDamagedTime));
    }

    [Theory]
    [InlineData("12345", true)]
    [InlineData("123456", false)]
    [InlineData("1\t2", false)]
    [InlineData("", false)]
    public void The_message_of_the_day_is_plain_and_as_long_as_the_server_allows(string text, bool valid)
    {
        // The documents of the session set no length for the message, so they are replaced by a
        // set that allows five characters. This has to happen before the check, which reads the
        // installed molds.
        MoldManager.Install(Solvane.Tests.Molds.Server(Molds, """{ "alliance": { "motd": ["str", 0, 5] } }"""), null);

        Assert.Equal(valid, Alliance.IsValidMotd(text));
    }

    [Theory]
    [InlineData(7, 3, "", false, true)]
    [InlineData(8, 3, "", true, true)]
    [InlineData(8, 3, "7", false, false)]
    [InlineData(8, 1, "9", false, false)]
    [InlineData(8, 0, "", false, false)]
    public void Everyone_helps_others_once_while_a_request_is_open(int asking, int limit, string helper, bool canHelp, bool concerned)
    {
        // Without a helper the list in the text below is empty.
        string helpers = helper == "" ? "" : $$"""{ "player": {{helper}} }""";
        var alliance = (Alliance)game.Read<AllianceMold>($$"""
            { "uid": 3, "help_requests": [{ "player": {{asking}}, "limit": {{limit}}, "helpers": [{{helpers}}] }] }
            """);
        game.Player.JoinAlliance(alliance);
        // The own request cannot be helped but still counts as one the player is concerned with. A
        // request is closed once the player has helped or its limit is used up, as with limit 1
        // and helper 9.
        Assert.Equal((canHelp, concerned), (alliance.helpRequests[0].IsValidToHelp(game.Player), alliance.HasHelpRequests(game.Player)));
    }

    [Fact]
    public void Help_is_asked_for_once_and_shows_when_the_server_has_taken_it_up()
    {
        game.Player = (Player)game.Read<PlayerMold>("""
            { "uid": 7, "name": "Mira", "alliance": 3, "_alliance": { "uid": 3 },
              "cities": [{ "subtype": "home", "uid": 1, "structures": [{ "subtype": "farm", "uid": 12, "level": 4 }] }] }
            """);
        Structure farm = game.Player.cities[0].structures[0];
        // Nothing is being built yet, so there is nothing to help with and no request is sent.
        Assert.False(new RequestHelpTask(farm).Execute());
        // With 600 seconds left and alliance help allowed, the farm now qualifies.
        farm.SetUpgradeTimer(new UpgradeTimer(farm, game.Now + 600, 600, allowAllianceHelp: true));

        // An order that is refused has reached nobody.
        Assert.True(new RequestHelpTask(farm).Execute());
        game.Server.Refuse(Error.AllianceRequired);
        // Empties the list, so that the check below sees only the second request.
        _ = game.Server.Sent;

        Assert.True(new RequestHelpTask(farm).Execute());
        // The first request has no answer yet and already blocks another one.
        Assert.False(new RequestHelpTask(farm).Execute());
        Assert.Equal(["/structure/request_help?structure_uid=12"], game.Server.Sent);
        game.Server.Reply("""{ "help_request_id": 5 }""");

        AllianceHelpRequest asked = Assert.Single(game.Player.NetworkAlliance!.helpRequests);
        // The reply brings only the number 5. The kind, the farm and its level 4 are filled in
        // from the building itself.
        Assert.Equal((5, 5, "structure", "farm", 4), (farm.HelpRequestId, asked.Id, asked.subtype, asked.TargetSubtype, asked.Level));
        Assert.Contains(game.Raised,
            one => one.Arguments[0] is AllianceBoostHelpRequestEventArgs { EventType: AllianceEventType.HelpRequested });

        // New allies have not been asked yet.
        game.Player.ExitAlliance();
        // Leaving has set the number of the request back, so the same upgrade can be put before
        // the new alliance.
        game.Player.JoinAlliance((Alliance)game.Read<AllianceMold>("""{ "uid": 4 }"""));
        Assert.True(new RequestHelpTask(farm).Execute());
    }

    [Theory]
    [InlineData(""" "status": 1 """, "leader", AllianceInviteTask.ValidationResult.Success)]
    [InlineData(""" "status": 1 """, "member", AllianceInviteTask.ValidationResult.LacksInvitePermission)]
    [InlineData(""" "status": 0 """, "leader", AllianceInviteTask.ValidationResult.AllianceClosed)]
    [InlineData(""" "status": 1, "realm": 2 """, "leader", AllianceInviteTask.ValidationResult.OtherRegion)]
    [InlineData(""" "status": 1, "invites": [{ "target": 8, "created_ts": now }] """,
        "leader", AllianceInviteTask.ValidationResult.AlreadyInvited)]
    [InlineData(""" "status": 1, "invites": [{ "target": 8, "created_ts": now, "decline_ts": 5 }] """,
        "leader", AllianceInviteTask.ValidationResult.AlreadyInvitedDeclined)]
    [InlineData(""" "status": 1, "invites": [{ "created_ts": now }, { "created_ts": now }] """,
        "leader", AllianceInviteTask.ValidationResult.MaxInvites)]
    [InlineData(""" "status": 1, "invites": [{ "target": 8 }, { "target": 9 }] """, "leader", AllianceInviteTask.ValidationResult.Success)]
    public void Officers_invite_each_player_once_until_the_invitation_is_too_old(
        string alliance, string rank, AllianceInviteTask.ValidationResult expected)
    {
        game.Configure("""{ "game": { "invite_limit": 2 } }""");
        // The case about another region adds realm a second time, and the later value 2 has to win
        // over the 1 written here. The word now is replaced by the session's time to make an
        // invitation fresh.
        var own = (Alliance)game.Read<AllianceMold>($$"""{ "uid": 3, "realm": 1, {{alliance.Replace("now", $"{game.Now}")}} }""");
        game.Player.JoinAlliance(own, rank);
        var target = (Player)game.Read<PlayerMold>("""{ "uid": 8, "home_realm": 1 }""");

        // Two fresh invitations reach the limit of 2. Those without created_ts are too old, so
        // they neither fill the limit nor stand in the way of inviting player 8 again.
        Assert.Equal(expected, AllianceInviteTask.Validation(target, own, checkDeclined: true));
        // The task must agree with the check before it and sends a request only when that
        // succeeds.
        Assert.Equal(expected == AllianceInviteTask.ValidationResult.Success, new AllianceInviteTask(target, own).Execute());
        Assert.Equal(expected == AllianceInviteTask.ValidationResult.Success ? ["/alliance/invite?target_uid=8"] : [], game.Server.Sent);
    }

    [Fact]
    public void The_conversation_that_was_silent_longest_makes_room()
    {
        game.Configure("""{ "game": { "conversation_limit": 3 } }""");
        foreach (var (target, sent) in ((int, int)[])[(1, 50), (2, 20), (3, 30), (4, 10), (5, 60)])
        {
            // The second letter has the same time in every conversation. If it decided the age,
            // all five would be equal, so the newest letter has to count.
            game.Player.AddConversation((Conversation)game.Read<ConversationMold>($$"""
                { "target": {{target}}, "messages": [{ "sent_ts": {{sent}} }, { "sent_ts": 1 }] }
                """));
        }
        // With room for 3, the conversations last active at 10 and 20 have gone, which are 4 and
        // 2.
        Assert.Equal([1, 3, 5], game.Player.conversations.Select(one => one.Target).Order());
    }

    [Fact]
    public void Strangers_who_write_without_end_leave_half_of_the_room_to_those_whom_the_player_answers()
    {
        game.Configure("""{ "game": { "conversation_limit": 4 } }""");
        for (int target = 11; target <= 30; target++)
        {
            // The first four conversations hold a letter from the player, and the sixteen after
            // them only letters from the stranger.
            long sender = target <= 14 ? game.Player.UniqueId : target;
            ConversationRoom.Add(game.Player, (Conversation)game.Read<ConversationMold>($$"""
                { "target": {{target}}, "messages": [{ "sender": {{sender}}, "sent_ts": {{target}} }] }
                """));
        }
        // Half of 4 is 2, so each group keeps its two latest. Without the division the last four
        // strangers would have pushed out everyone the player writes to.
        Assert.Equal([13, 14, 29, 30], game.Player.conversations.Select(one => one.Target).Order());
    }

    [Fact]
    public void Of_strangers_who_write_without_end_only_the_last_letters_are_kept_and_of_others_all()
    {
        game.Configure("""{ "game": { "conversation_limit": 100 } }""");
        Write(sender: 11, partner: 11, count: 1);
        // This conversation has a letter from the player, so its 100 letters are outside the count
        // for strangers.
        Write(game.Player.UniqueId, partner: 12, count: 100);
        for (int stranger = 21; stranger <= 40; stranger++)
            Write(stranger, stranger, count: 100);

        ConversationRoom.MakeRoom(game.Player);

        Dictionary<long, int> kept = game.Player.conversations.ToDictionary(one => one.Target, one => one.messages.Count);
        // The strangers wrote 1 + 20 * 100 = 2,001 letters, of which 300 stay. The single old
        // letter of 11 is among them, so a flood from others does not push out someone who wrote
        // once.
        Assert.Equal((1, 100, 300), (kept[11], kept[12], kept.Where(one => one.Key != 12).Sum(one => one.Value)));
        // Letters are cut from the old end, so the newest one, sent at 100, is still the last.
        Assert.Equal(100, game.Player.conversations[^1].messages[^1].SentTime);

        void Write(long sender, long partner, int count)
        {
            // The conversation's own limit equals the highest count written here, so any loss of
            // letters comes from ConversationRoom.
            var conversation = (Conversation)game.Read<ConversationMold>($$"""{ "target": {{partner}}, "limit": 100 }""");
            for (int sent = 1; sent <= count; sent++)
                conversation.AddMessage(new Message("message", "message") { Sender = sender, SentTime = sent });
            ConversationRoom.Add(game.Player, conversation);
        }
    }

    /// <summary>A long list is sorted in another way than a short one, which keeps equals as they are.</summary>
    [Fact]
    public void Equal_members_keep_their_places_when_they_are_sorted_again()
    {
        Player[] members = [.. Enumerable.Range(1, 80).Select(uid => (Player)game.Read<PlayerMold>($$"""{ "uid": {{uid}} }"""))];
        // Array.Sort does not keep equals in place, so the comparison itself must tell apart
        // members of the same rank and power. The first sort sets the order and the second has to
        // repeat it.
        Array.Sort(members, SharedAllianceUtils.SortPlayerByRankAndPower);
        // Sorting works in place, so without a copy the array would be compared with itself.
        Player[] before = [.. members];
        Array.Sort(members, SharedAllianceUtils.SortPlayerByRankAndPower);
        Assert.Equal(before, members);
    }

    [Fact]
    public void Members_without_a_rank_come_last()
    {
        Player[] members = [Member(0, 900), Member(1, 5), Member(2, 1), Member(0, 1000), Member(1, 50)];
        Array.Sort(members, SharedAllianceUtils.SortPlayerByRankAndPower);
        // The higher position comes first, then the greater power: the leader with 1 stands before
        // members with 50 and 5. Those without a rank follow, though 1000 is the greatest power of
        // all.
        Assert.Equal([1, 50, 5, 1000, 900], members.Select(one => one.GetPower()));

        Player Member(int rank, long power)
        {
            // Both power members get the same number, so it does not matter which of them the
            // comparison reads.
            var member = (Player)game.Read<PlayerMold>($$"""{ "_network_power": {{power}}, "power": {{power}} }""");
            // Molds has no rank at position 0, so these members are left without one.
            member.AllianceRank = AllianceRank.GetRankAtPosition(rank);
            return member;
        }
    }

    /// <summary>
    /// The rejected names are too short, have a double or non-breaking space, have four words, end
    /// in a line break or contain markup. The line break needs its own case because in .NET a
    /// pattern ending in $ also matches before a final one.
    /// </summary>
    [Theory]
    [InlineData("Red Iron 3", true)]
    [InlineData("ab", false)]
    [InlineData("Red  Iron", false)]
    [InlineData("Red\u00A0Iron", false)]
    [InlineData("one two three four", false)]
    [InlineData("Red\n", false)]
    [InlineData("<b>red</b>", false)]
    public void Alliance_names_are_up_to_three_plain_words(string name, bool valid) =>
        Assert.Equal(valid, SharedAllianceUtils.IsValidName(name));
}
