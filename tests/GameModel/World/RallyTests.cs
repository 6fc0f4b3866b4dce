/*
 * Checks how an alliance's rallies are listed, counted, started, paid for and sped up, with a
 * scripted server standing behind a game session. Tests start from Open, except the two that need
 * only a configuration or a currency. A test typically sends a question, answers it with
 * Server.Reply or Server.Refuse, runs a Frame so that the answer takes effect, and then reads the
 * cache that GetRallyCache returns. Reading Server.Sent or Log also empties it, so a bare read
 * into a discard marks the point from which entries count.
 */
namespace Solvane.GameModel.Tests;

public class RallyTests
{
    /// <summary>
    /// A rally_start_ts far ahead of the session's clock, so that the war_room counts as gathering.
    /// The first test gives player 21 a start of 1 instead, which has long passed, and that room
    /// yields no rally.
    /// </summary>
    private const long Later = 9999999999;

    [Fact]
    public void The_alliances_rallies_are_those_that_gather_or_march()
    {
        using TestSession game = Open();
        // Open has entered the city, which already asked for the rallies. The explicit request
        // comes on top of an unanswered one and must not send a second command, hence the single
        // entry in Sent.
        AllianceRallyCache cache = game.Player.Controller!.GetRallyCache()!;
        cache.RequestRallies();
        Assert.Equal(["/alliance/rallies"], game.Server.Sent);

        // Player 20 both gathers and has a march of intent 15 out, yet gets one entry, the
        // gathering one. Player 22 is listed for the march alone, and 23 is left out because the
        // player's alliance is 5, not 6. Of the marches of 21 only id 1 counts towards the rally
        // of 20: it heads for that home at (20, 10) and is at stage 1, while id 2 goes to (30, 10)
        // and id 3 is at stage 3.
        game.Server.Reply($$"""
            { "results": { "players": [
              { "uid": 20, "alliance": 5, "cities": [{{Home(20, 20, Later)}}], "marches": [{ "id": 1, "intent": 15, "stage": 1 }] },
              { "uid": 21, "alliance": 5, "cities": [{{Home(21, 30, 1)}}], "marches": [
                { "id": 1, "intent": 14, "stage": 1, "destination_x": 20, "destination_y": 10, "units": [{ "subtype": "trooper", "quantity": 30 }] },
                { "id": 2, "intent": 14, "stage": 1, "destination_x": 30, "destination_y": 10 },
                { "id": 3, "intent": 14, "stage": 3, "destination_x": 20, "destination_y": 10, "units": [{ "subtype": "trooper", "quantity": 50 }] }] },
              { "uid": 22, "alliance": 5, "marches": [{ "id": 3, "intent": 15, "stage": 1 }] },
              { "uid": 23, "alliance": 6, "marches": [{ "id": 4, "intent": 15, "stage": 1 }] }] } }
            """);
        game.Frame();

        Assert.Equal([(20, false), (22, true)],
            cache.GetRallies()!.Select(one => (one.GetOwnerUid(), one.GetState() == Rally.RallyState.Deployed)));
        Rally gathering = cache.GetBriefingRally(20)!;
        // Those who still go home from the leader's last rally take no room.
        Assert.Equal((100, 30, 70), (gathering.GetRallyCapacity(), gathering.GetJoinUnitCount(), gathering.GetRemainingRallyCapacity()));
        // The 30 troopers of 21 now stand in the room, so their march must no longer count as
        // joining. Counting them twice would leave 40 places; the room left stays 100 - 30 = 70.
        gathering.GetSituationRoom()!.AddUnitGroups(21, 210, [Unit.Create("trooper", 21, 30)!]);
        Assert.Equal((0, 70), (gathering.GetJoinUnitCount(), gathering.GetRemainingRallyCapacity()));
        gathering.RemoveUnitGroup(21);
        Assert.Equal((2, 2), (SharedRallyUtils.GetRallyCountCached(), SharedRallyUtils.GetRallyLimit(game.Player)));
        Assert.Equal(game.Now, cache.LastUpdated);

        // The news of a rally may come after the list that tells of it; another rally of the same leader begins with nobody.
        foreach (long start in new[] { Later, Later + 1 })
        {
            // The freshly read home names no marches, so the 30 who are joining must be carried
            // over from what the list told. That holds only while rally_start_ts is the same:
            // Later + 1 marks a different rally, and its count begins at 0.
            var leader = (Player)game.Read<PlayerMold>($$"""{ "uid": 20, "cities": [{{Home(20, 20, start)}}] }""");
            cache.AddCreatedRally(new Rally("Mira", 1, 3, leader.GetHome()!.structures[0], null));
            Assert.Equal(start == Later ? 30 : 0, cache.GetBriefingRally(20)!.GetJoinUnitCount());
        }
    }

    /// <summary>The list is asked for again every few seconds, while somebody may be about to join one of them.</summary>
    [Fact]
    public void Rallies_keep_their_places_when_one_of_their_leaders_joins_another()
    {
        using TestSession game = Open();
        AllianceRallyCache cache = game.Player.Controller!.GetRallyCache()!;
        // Leaders 20, 21 and 24 gather at home and 22 and 23 are on the march, so the order is
        // checked across both kinds of rally.
        string[] leaders =
        [
            $$"""{ "uid": 20, "alliance": 5, "cities": [{{Home(20, 20, Later)}}] }""",
            $$"""{ "uid": 21, "alliance": 5, "cities": [{{Home(21, 30, Later)}}] }""",
            """{ "uid": 22, "alliance": 5, "marches": [{ "id": 3, "intent": 15, "stage": 1 }] }""",
            """{ "uid": 23, "alliance": 5, "marches": [{ "id": 3, "intent": 15, "stage": 1 }] }""",
            $$"""{ "uid": 24, "alliance": 5, "cities": [{{Home(24, 40, Later)}}] }""",
        ];
        // The second reply puts the newcomer 24 first and names the others as 21, 23, 22, 20.
        // Those already known must stay where they were and 24 must go to the end, whatever order
        // the server uses.
        foreach (int[] order in (int[][])[[0, 1, 2, 3], [4, 1, 3, 2, 0]])
        {
            cache.RequestRallies();
            game.Server.Reply($$"""{ "results": { "players": [{{string.Join(',', order.Select(i => leaders[i]))}}] } }""");
            game.Frame();
        }

        Assert.Equal([20, 21, 22, 23, 24], cache.GetRallies()!.Select(one => one.GetOwnerUid()));
    }

    [Fact]
    public void Whoever_leads_a_rally_finds_their_own_march_in_the_list()
    {
        using TestSession game = Open();
        // The reply below describes this same march by its id, 7. The cache has to hand out the
        // instance in the player's own marches rather than one built from the reply, or two
        // objects would stand for one march and could drift apart.
        var own = new March("march", "march") { Id = 7, Intent = MarchIntent.Rally, owner = game.Player };
        game.Player.marches.Add(own);
        AllianceRallyCache cache = game.Player.Controller!.GetRallyCache()!;
        cache.RequestRallies();
        game.Server.Reply($$"""
            { "results": { "players": [
              { "uid": {{game.Player.UniqueId}}, "alliance": 5, "marches": [{ "id": 7, "intent": 15, "stage": 1 }] }] } }
            """);
        game.Frame();
        Assert.Same(own, cache.GetDeployedRally(game.Player.UniqueId)!.GetMarch());
    }

    [Fact]
    public void A_refused_question_leaves_what_is_known_and_can_be_asked_again()
    {
        using TestSession game = Open();
        AllianceRallyCache cache = game.Player.Controller!.GetRallyCache()!;
        cache.AddCreatedRally(new Rally("Mira", 1, 3, null, new March("march", "march") { owner = game.Player }));

        // This refuses the question that Open sent on entering the city. The frame after it lets
        // the cache learn that nothing is pending any more; otherwise the next request would be
        // held back as a duplicate.
        game.Server.Refuse(Error.LookupNotFound);
        game.Frame();
        cache.RequestRallies();

        Assert.Equal(1, cache.Count);
        // Someone wants to know the alliance too, and commands wait for each other.
        game.Server.Refuse(Error.LookupNotFound);
        // Sent has not been read before in this test, so the two entries are the question from
        // Open and the one asked after the refusal.
        Assert.Equal(2, game.Server.Sent.Count(one => one == "/alliance/rallies"));
    }

    [Fact]
    public void The_player_sees_where_their_troops_march_also_when_leader_and_player_are_no_allies_any_more()
    {
        using TestSession game = Open();
        AllianceRallyCache cache = game.Player.Controller!.GetRallyCache()!;
        var rally = new Rally("Mira", 1, 3, null,
            new March("march", "march") { owner = (Player)game.Read<PlayerMold>("""{ "uid": 20 }""") });
        cache.AddRallyToList(rally);
        // Units of the player under leader 20 are what ties the player to the rally. They keep it
        // in the list although the reply below names no players at all.
        game.Player.AddRalliedUnits(20, 20, 10, new UnitGroup("unit_group", "unit_group") { Owner = game.Player.UniqueId });

        // Somebody else has sent the leader away.
        cache.RequestRallies();
        game.Server.Reply("""{ "results": { "players": [] } }""");
        game.Frame();
        Assert.Equal([rally], cache.GetRallies());

        // Leaving the alliance moves the rally to LeftRallies, because the player's units are
        // still with it. It goes from there once RemoveRalliedUnits takes those units away from
        // leader 20.
        game.Player.ExitAlliance();
        Assert.Equal([rally], game.Player.Controller!.LeftRallies);
        game.Player.RemoveRalliedUnits(20);
        Assert.Empty(game.Player.Controller.LeftRallies);
    }

    [Fact]
    public void A_rally_leaves_once_and_is_full_from_then_on()
    {
        using TestSession game = Open();
        Structure room = game.Structure("war_room");
        (room.RallyCapacity, room.RallyStartTime, room.RallyTargetX) = (50, game.Now + 60, 40);
        // With 15 troopers inside a capacity of 50, the remaining capacity asserted below is 35.
        room.AddUnitGroups(20, 200, [Unit.Create("trooper", 20, 15)!]);
        var rally = new Rally(null, 0, 3, room, null);
        Assert.Equal((60, 40, 35, true), (
            rally.GetTimeRemaining(), rally.GetTargetDestinationX(), rally.GetRemainingRallyCapacity(), rally.IsInProgress()));
        Assert.True(game.Player.HasRallyInProgress());
        // The wait brings the clock exactly to RallyStartTime, and from that moment on the rally
        // no longer counts as in progress.
        game.Wait(60);
        Assert.False(game.Player.HasRallyInProgress());

        March march = game.Send(MarchIntent.Rally, 40, 10);
        march.AddUnitGroups(room.unitGroups);
        // Empties the log, so that the assertion at the end sees only what the calls to Start
        // write.
        _ = game.Log;
        // Only the second of the three calls deploys the rally: without a march there is nothing
        // to start, and a deployed rally refuses to start again. Once it is deployed, the capacity
        // is no longer the room's 50 but the 15 units that march, which is why it counts as full.
        rally.Start(null);
        rally.Start(march);
        rally.Start(march);

        Assert.Equal((15, true, game.Player.UniqueId), (rally.GetRallyCapacity(), rally.IsFull(), rally.GetOwnerUid()));
        Assert.Equal(["E Cannot start rally without a march", "E Unable to start rally as it's already deployed"], game.Log);
    }

    /// <summary>
    /// The duration picks an entry of rally_seconds: short takes the first, 300, and medium the
    /// second, 900. Long would need a third entry, and -1 reports that there is none.
    /// </summary>
    [Theory]
    [InlineData(BriefingDuration.BriefingShort, 300)]
    [InlineData(BriefingDuration.BriefingMedium, 900)]
    [InlineData(BriefingDuration.BriefingLong, -1)]
    public void A_rally_gathers_as_long_as_the_server_allows(BriefingDuration duration, int seconds)
    {
        using TestSession game = SmallWorld.Open(config: """{ "game": { "rally_seconds": [300, 900] } }""");

        Assert.Equal(seconds, SharedRallyUtils.GetBriefingDurationSeconds(duration));
    }

    /// <summary>The player (7) and two others share 10; the leader is listed among them.</summary>
    [Theory]
    [InlineData(7, 4)]
    [InlineData(20, 3)]
    public void A_reward_is_shared_evenly_and_the_rest_is_the_leaders(long leader, long expected)
    {
        using TestSession game = SmallWorld.Open();
        // 10 shared by three gives 3 each with 1 left over. The player therefore gets 3 + 1 = 4 as
        // leader and 3 when player 20 leads.
        Reward reward = Reward.Create([Currency.Create("currency4", 10)!]);

        Assert.Equal(expected, SharedRallyUtils.GetMyRewardSplit(game.Player, reward, [7, 20, 21], leader).currencies.Single().Quantity);
    }

    /// <summary>A rally costs 50 food; the alliance may have two at a time.</summary>
    [Theory]
    [InlineData(50, 1, BriefingDuration.BriefingShort, true)]
    [InlineData(49, 1, BriefingDuration.BriefingShort, false)]
    [InlineData(50, 2, BriefingDuration.BriefingShort, false)]
    [InlineData(50, 1, BriefingDuration.BriefingLong, false)]
    public void A_rally_is_called_when_there_is_room_and_money_for_it(long food, int others, BriefingDuration duration, bool expected)
    {
        using TestSession game = Open(food);
        AllianceRallyCache cache = game.Player.Controller!.GetRallyCache()!;
        // Fills the alliance's places with rallies of other leaders. With one of them a place is
        // free under the limit of two; with two the call must fail although there is food enough.
        for (int i = 0; i < others; i++)
        {
            var leader = (Player)game.Read<PlayerMold>($$"""{ "uid": {{20 + i}} }""");
            cache.AddRallyToList(new Rally("Mira", 1, 3, null, new March("march", "march") { owner = leader }));
        }
        Structure room = game.Structure("war_room");

        Assert.Equal(expected, new CreateRallyTask(room, null, new RallyTarget(40, 10, "camp", "Camp", 0), duration).Execute());

        // A call that succeeds takes the 50 food and writes the duration and capacity into the
        // room. A refused one must leave the food and both fields untouched.
        Assert.Equal(expected ? (0, 300, 12) : (food, 0, 0), (game.Food(), room.RallyDuration, room.RallyCapacity));
        Assert.Equal(expected, game.Player.HasRallyInProgress());
        // Calling again fails in either case: after a success the room already has its rally and
        // the food is spent, and after a refusal the reason for it still holds. Cancelling, in
        // turn, is valid only if the first call went through.
        Assert.False(new CreateRallyTask(room, null, new RallyTarget(40, 10, "camp", "Camp", 0), duration).Execute());
        Assert.Equal(expected, new CancelRallyTask(room).Validate());
    }

    /// <summary>The marches of two leaders can have the same number.</summary>
    [Theory]
    [InlineData(21, "rally_50_percent_boost", true)]
    [InlineData(22, "rally_50_percent_boost", false)]
    [InlineData(21, "march_50_percent_boost", false)]
    public void Members_speed_up_the_rally_of_the_leader_they_mean(long leader, string item, bool expected)
    {
        using TestSession game = Open();
        AllianceRallyCache cache = game.Player.Controller!.GetRallyCache()!;
        // Both marches carry id 4 and differ only in their owner, so the task can tell them apart
        // by the leader's uid alone. Leader 22 has no march here, and a march boost is not
        // accepted for a rally.
        March[] marches = [.. new[] { 20, 21 }.Select(uid => new March("march", "march")
        {
            Id = 4, Intent = MarchIntent.Rally, Stage = MarchStage.Marching, AllianceUid = 5,
            owner = (Player)game.Read<PlayerMold>($$"""{ "uid": {{uid}} }"""),
        })];
        Array.ForEach(marches, march => cache.AddRallyToList(new Rally("Mira", 1, 3, null, march)));
        game.Player.Inventory.AddItem(item, 1, ignoreMax: true);
        // Clears away what Open set going, so that the item command does not wait behind it and is
        // the only entry found in Sent.
        game.Server.RefuseAll();

        Assert.Equal(expected, new UseAllianceMarchItemTask(item, 4, ActionLocation.Default, leader).Execute());
        if (!expected)
            return;
        Assert.Equal([$"/alliance/item_march?item_subtype={item}&march_id=4&target_uid=21"], game.Server.Sent);
        game.Server.Reply("""{ "march": { "stage_start_ts": 100, "stage_complete_ts": 200 } }""");
        // The reply names no owner, so the new times have to go to the march the task was meant
        // for. The march of 20, which has the same id, keeps its 0.
        Assert.Equal([0, 200], marches.Select(one => one.StageCompleteTime));
    }

    [Theory]
    [InlineData(Error.RallyMinimum, 0)]
    [InlineData(Error.LocationMismatch, 50)]
    [InlineData(Error.TargetIsAlly, 50)]
    [InlineData(Error.TargetNotAlly, 50)]
    public void The_call_is_paid_back_if_the_target_or_the_leaders_alliance_is_gone(Error reason, int paidBack)
    {
        using TestSession game = Open();
        using var pushes = new Pushes(game);
        // No rally was paid for in this session, so the amount given back comes from the
        // configured cost of 50 and not from a remembered payment. A rally that fails for
        // RallyMinimum gets nothing back.
        pushes.Notify("alliance", "rally_failed", $"player_uid={game.Player.UniqueId} error={(int)reason}");
        Assert.Equal(paidBack, game.Player.CurrencySet.Quantity("currency4"));
    }

    /// <summary>Whoever marches with it needs to know when it comes home.</summary>
    [Fact]
    public void The_list_is_asked_for_again_as_soon_as_a_rally_turns_around()
    {
        using TestSession game = Open();
        using var pushes = new Pushes(game);
        game.Player.AddRalliedUnits(20, 30, 10, new UnitGroup { Owner = game.Player.UniqueId });
        // Drops the question asked on entering the city, so that the one found below is known to
        // come from the recall. The units under leader 20 make the player one of those who march
        // with it.
        _ = game.Server.Sent;
        pushes.Notify("march", "recall", $"owner_uid=20 id=1 intent={(int)MarchIntent.Rally}");
        Assert.Equal(["/alliance/rallies"], game.Server.Sent);
    }

    /// <summary>
    /// Opens a session with a war_room, alliance 5 and the given food. It leaves an unanswered
    /// question for the rallies behind, so the first Reply or Refuse in a test answers that one
    /// unless the test has cleared it.
    /// </summary>
    private static TestSession Open(long food = 0)
    {
        TestSession game = SmallWorld.Open(
            """{ "subtype": "war_room", "level": 1 }""",
            "\"alliance\": 5," + SmallCity.Purse(food),
            """
            { "carriers": { "optional": true },
              "game": { "rally_seconds": [300, 900], "rally_start_cost_currency": "currency4", "rally_start_cost_quantity": 50 } }
            """);
        // Whoever has the structure asks for the rallies on entering the city.
        game.EnterCity();
        return game;
    }

    /// <summary>
    /// Builds a home whose uids follow from the owner: 20 gives home 200 and war_room 201, so homes
    /// of different owners don't clash. The y is fixed at 10, which marches in the replies must use
    /// as destination_y to reach it.
    /// </summary>
    private static string Home(long owner, int x, long start) => $$"""
        { "subtype": "home", "uid": {{owner * 10}}, "x": {{x}}, "y": 10,
          "structures": [{ "subtype": "war_room", "uid": {{(owner * 10) + 1}}, "level": 1, "rally_capacity": 100, "rally_start_ts": {{start}} }] }
        """;
}
