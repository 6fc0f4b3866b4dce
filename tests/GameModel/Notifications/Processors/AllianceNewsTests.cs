/*
 * Plays entries of the alliance's log, written as key=value text, against a player who is an
 * officer of alliance 5, and checks members, ranks, goods, rallies and territory afterwards. The
 * constructor builds the same starting state for each test: the alliance is registered, its
 * container gets three members, and one frame runs. Push then sends an entry through Pushes. Some
 * entries make the client ask the server for players first, so those tests answer with
 * Server.Reply and run another frame before they look at the result. Order matters in several
 * tests, where an entry arrives before or right after such a reply.
 */
namespace Solvane.GameModel.Tests;

/// <summary>What the alliance's log tells of its other members. The player is 7, Mira leads it as 20, and Vex is 21.</summary>
public sealed class AllianceNewsTests : IDisposable
{
    /// <summary>
    /// The numbers below start here: 3 members, 100 of currency4, invites to 22 and 23,
    /// applications of 22 and 24. Player 22 is in both lists, so a single join has to clear both.
    /// The constant hides the type Player in expressions, though not where a type is expected.
    /// </summary>
    private const string Player = """
        "alliance": 5, "alliance_rank": { "subtype": "officer" }, "_challenges": {}, "_alliance": {
          "uid": 5, "name": "Night", "_members_count": 3, "currencies": [{ "subtype": "currency4", "quantity": 100 }],
          "invites": [{ "target": 22 }, { "target": 23, "created_ts": 9999999999 }], "applications": [{ "sender": 22 }, { "sender": 24 }],
          "nap_alliances": [{ "alliance": 6 }], "trials": [{ "subtype": "patrol" }] }
        """;

    private readonly TestSession game = SmallWorld.Open(
        """{ "subtype": "war_room", "uid": 13, "level": 1 }, { "subtype": "medicalbay", "uid": 12, "level": 1 }""", Player);

    private readonly Pushes pushes;

    /// <summary>
    /// xUnit creates a new instance for each test case, so this runs before each one and no test
    /// sees the changes of another. The alliance has to be registered and the members set before
    /// the frame, so that the entries find both.
    /// </summary>
    public AllianceNewsTests()
    {
        pushes = new Pushes(game);
        game.Alliances.AddAlliance(Night);
        Container.SetMembers([Own, Member(20, "leader"), Member(21, "member")]);
        game.Frame();
        // Both values are thrown away, so the read serves only to get the setup's messages and
        // events out of the way before a test looks at its own.
        _ = (game.Log, game.Raised);
    }

    private Player Own => game.Player;

    private Alliance Night => game.Player.NetworkAlliance!;

    private AllianceContainer Container => game.Alliances.GetContainer(5, 300);

    /// <summary>
    /// The pushes work on the session, so they go first.
    /// </summary>
    public void Dispose()
    {
        pushes.Dispose();
        game.Dispose();
    }

    [Fact]
    public void Members_come_and_go()
    {
        Push("join", "player_uid=22");
        // The entry names only the uid of the newcomer, so the client has to look the player up;
        // the join is checked after the reply and a frame.
        Assert.Equal(["/player/lookup_list?lookup_uid=22"], game.Server.Sent);
        game.Server.Reply("""{ "result": { "uid": 22, "alliance": 5 } }""");
        game.Frame();
        Assert.Equal((4, AllianceEventType.MemberJoin), (Night.NetworkMemberCount, Heard()));
        // Joining settles what was open with 22: the invite and the application are both gone, and
        // those of 23 and 24 stay.
        Assert.Equal((23, 24), (Night.invites.Single().TargetUniqueId, Night.applications.Single().Sender));

        Push("leave", "player_uid=22");
        Assert.Equal((3, AllianceEventType.MemberLeave), (Night.NetworkMemberCount, Heard()));
        // In a kick, player_uid is who acts and target_uid is who goes, so 21 leaves the count and
        // not 20.
        Push("kick", "player_uid=20 target_uid=21");
        Assert.Equal((2, AllianceEventType.MemberKicked), (Night.NetworkMemberCount, Heard()));
        Push("decline_invite", "player_uid=23");
        // A declined invite is not removed but gets the time of the refusal, which is why 23 is
        // still in the list further down.
        Assert.Equal((game.Now, AllianceEventType.Invite), (Night.invites.Single().DeclineTime, Heard()));
        Push("invite", "player_uid=20 target_uid=24");
        Assert.Equal([23, 24], Night.invites.Select(one => one.TargetUniqueId));
        // The invite to 24 uses up the application of 24, the last one left.
        Assert.Empty(Night.applications);
    }

    [Fact]
    public void Whoever_applies_while_the_player_invites_them_is_invited_once()
    {
        // The player's own task has written it down already.
        Night.AddInvite(AllianceInvite.Create(25, 7));
        pushes.Event("alliance_application", """{ "alliance_application": { "sender": 25 } }""");
        // The entry comes twice on top of the invite added by hand. Matching has to go by target,
        // or 25 would be listed more than once.
        Push("invite", "player_uid=7 target_uid=25");
        Push("invite", "player_uid=7 target_uid=25");

        Assert.Equal([23, 25], Night.invites.Select(one => one.TargetUniqueId).Where(one => one != 22));
        // The application of 25 is gone as well, and those of 22 and 24 from the setup are
        // untouched.
        Assert.Equal([22, 24], Night.applications.Select(one => one.Sender));
    }

    [Fact]
    public void Ranks_pass_from_one_to_the_other()
    {
        Push("promote", "player_uid=20 target_uid=21 new_rank=officer");
        Push("demote", "player_uid=20 target_uid=7 new_rank=member");
        Assert.Equal(("officer", "member"), (Rank(21), Rank(7)));

        // Handing over leadership changes two ranks at once: the target becomes leader and the
        // former leader an officer. The repeat below must leave both as they are.
        Push("leader", "player_uid=20 target_uid=21");
        Assert.Equal(("leader", "officer"), (Rank(21), Rank(20)));
        // The same again, as after a fresh look at all members.
        Push("leader", "player_uid=20 target_uid=21");
        Assert.Equal(("leader", "officer"), (Rank(21), Rank(20)));

        Push("mutiny_start", "player_uid=20 leader_uid=21");
        Assert.Equal(game.Now, Container.GetCachedPlayer(21)!.AllianceMutinyTime);
        // A mutiny swaps the two ranks back: the leader named by leader_uid, 21, falls to officer
        // and the claimant 20 becomes leader.
        Push("mutiny_claimed", "player_uid=20 leader_uid=21");
        Assert.Equal(("officer", "leader"), (Rank(21), Rank(20)));
        Assert.Empty(game.Log);
    }

    [Fact]
    public void Settings_and_goods_stay_in_step()
    {
        // The number in alliance_setting picks the field: the assertions show 3 reaching the
        // message of the day, which also gets a time of change, and 7 the lowest core level.
        Push("edit", "player_uid=20 alliance_setting=3 value=Attack!");
        Push("edit", "player_uid=20 alliance_setting=7 value=12");
        Push("currency_donation", "player_uid=20 currency_subtype=currency4 currency_quantity=50");
        // The player's own donation must not be added from the log: 100 + 50 from player 20 makes
        // the expected 150, and counting this one too would make 200.
        Push("currency_donation", "player_uid=7 currency_subtype=currency4 currency_quantity=50");
        Push("removed_nap_alliance", "player_uid=20 nap_alliance_uid=6");
        Push("claimed_trial_reward", "player_uid=20 subtype=patrol");
        Night.helpRequests.Add((AllianceHelpRequest)new AllianceHelpRequestMold { player = 21, _player_name = "Vex" });
        // A new name has to reach the cached member as well as the copy of the name inside the
        // help request added just before.
        Push("name_change", "player_uid=21 player_name=Vexa old_name=Vex");

        Assert.Equal(("Attack!", game.Now, 12), (Night.MessageOfTheDay, Night.MessageOfTheDayChangedTime, Night.MinCoreLevel));
        Assert.Equal((150, false), (Night.GetCurrency("currency4")!.Quantity, Night.HasNapAlliance(6)));
        Assert.Equal((true, "Vexa", "Vexa"),
            (Night.trials[0].Claimed, Container.GetCachedPlayer(21)!.Name, Night.helpRequests[^1].PlayerName));
        // Seven entries were pushed and all seven are kept, including the player's own donation,
        // which changes no quantity.
        Assert.Equal(7, Night.notifications.Count);
    }

    [Fact]
    public void Who_is_looked_at_before_the_list_of_members_is_followed_too()
    {
        Container.SetMembers(null);
        Player shown = Member(21, "member");
        // The name needs its namespace here, because plain Player would be the string constant of
        // this class. With the member list emptied, this container is the only place where the
        // entries can find 21.
        GameModel.Data.Player.GetContainer(21)!.SetPlayer(shown);
        Push("name_change", "player_uid=21 player_name=Vexa old_name=Vex");
        Push("promote", "player_uid=20 target_uid=21 new_rank=officer");
        Assert.Equal(("Vexa", "officer"), (shown.Name, shown.AllianceRank!.subtype));
    }

    [Fact]
    public void A_rank_that_is_given_right_after_the_list_of_members_counts()
    {
        Container.ForceMemberRefresh();
        // The list still says member, and the promotion follows it at once. The later entry has to
        // win, so the rank must be set on the players that the list has just brought.
        game.Server.Reply(
            """{ "results": [{ "uid": 21, "alliance": 5, "alliance_rank": { "subtype": "member" } }] }""",
            next: () => Push("promote", "player_uid=20 target_uid=21 new_rank=officer"));
        Assert.Equal("officer", Rank(21));
    }

    [Fact]
    public void Somebody_who_joins_right_after_the_alliance_was_looked_up_is_counted()
    {
        Container.SetMembers(null);
        Container.ForceAllianceRefresh();
        // The reply counts 3 members without the newcomer, so the join has to be added on top of
        // it: 3 + 1 = 4. The member list is empty at this point, so the count can't be taken from
        // there.
        game.Server.Reply("""{ "result": { "uid": 5, "_members_count": 3 } }""", next: () => Push("join", "player_uid=22"));
        Assert.Equal(4, Night.NetworkMemberCount);
    }

    [Fact]
    public void A_rally_is_called_marches_fights_and_is_over()
    {
        AllianceRallyCache rallies = Own.Controller!.GetRallyCache()!;
        Push("rally", """
            player_uid=20 player_name=Mira target_type=location target_name=camp target_x=40 target_y=12 city_uid=200 city_x=20 city_y=12
            capacity=50 seconds=300 realm_uid=3
            """);
        // The rally is listed only after its leader is known. The icon 2 checked below comes from
        // this reply, as the entry carries none.
        game.Server.Reply("""{ "results": [{ "uid": 20, "alliance": 5, "player_icon": 2 }, { "uid": 7, "alliance": 5 }] }""");
        game.Frame();
        Rally rally = rallies.GetBriefingRally(20)!;
        Assert.Equal((300, 50), (rally.GetTimeRemaining(), rally.GetRallyCapacity()));
        Assert.Equal((40, 2), (rally.GetTargetDestinationX(), rally.PlayerIcon));

        March join = game.Send(MarchIntent.JoinRally, 20, 12, units: 10);
        // The join itself is told as news of a march, not of the alliance, so it goes through
        // Notify directly. It moves the 10 units of the player's march into the rally.
        pushes.Notify("march", "interact_join_rally", $"id={join.Id} intent=14 target_owner_uid=20 destination_x=20 destination_y=12");
        Push("rally_start", $"player_uid=20 march_id=4 target_x=40 target_y=12 {Lasts(70)}");
        March march = rally.GetMarch()!;
        // The start names neither troops nor kind of target. The 10 units come from the player's
        // contribution and "camp" from the target_name of the first entry.
        Assert.Equal((4, 10, "camp"), (march.Id, march.GetTotalUnitCount(), march.DestinationSubtype));
        Assert.Equal(70, rally.GetTimeRemaining());
        Push("use_item_march", $"player_uid=21 target_uid=20 target_march_id=4 {Lasts(35)}");
        // This one names march 3, while the rally marches as 4, so its 5 seconds must not replace
        // the 35.
        Push("use_item_march", $"player_uid=21 target_uid=20 target_march_id=3 {Lasts(5)}");
        Assert.Equal(35, rally.GetTimeRemaining());

        long power = Own.Power;
        Push("interact_rally_npc",
            $"player_uid=20 id=4 owner_uid=20 outcome=4 attacker_unit_trooper_7=10 dead_attacker_unit_trooper_7=3 {Lasts(60)}");
        // Three dead troopers cost 6 power, 2 for each. The march turns back and takes its new 60
        // seconds from the same entry.
        Assert.Equal((power - 6, MarchStage.Returning, 60), (Own.Power, march.Stage, rally.GetTimeRemaining()));
        Push("rally_complete", "player_uid=20 target_x=40 target_y=12");
        Assert.Equal((null, false), (rallies.GetDeployedRally(20), Own.HasRalliedUnits()));
        // The order is part of the check. The two speed-ups between start and battle add no rally
        // event.
        Assert.Equal(
            [
                RallyEventType.Created, RallyEventType.UnitsContributed, RallyEventType.Started, RallyEventType.InteractCombat,
                RallyEventType.Completed,
            ],
            game.Raised.Select(one => one.Arguments[0]).OfType<RallyEventArgs>().Select(one => one.eventType));

        // Reads the clock at the time of the call, so Lasts(35) gives a stage that has exactly 35
        // seconds left.
        string Lasts(int seconds) => $"stage_start_ts={game.Now} stage_complete_ts={game.Now + seconds}";
    }

    [Fact]
    public void Who_has_left_the_alliance_sees_how_many_of_the_rally_have_fallen()
    {
        March march = new("march", "march") { owner = Member(20, "leader") };
        march.unitGroups.Add(CreateTroops());
        // CreateTroops is called a second time so that the march and the player's own record hold
        // separate groups; a shared one could lose its dead twice.
        Own.AddRalliedUnits(20, 40, 12, CreateTroops());
        Own.Controller!.GetRallyCache()!.AddRallyToList(new Rally("Mira", 1, 3, null, march));
        Own.ExitAlliance();

        Push("interact_rally_npc", "player_uid=20 id=4 owner_uid=20 outcome=4 attacker_unit_trooper_7=10 dead_attacker_unit_trooper_7=3");
        // Both places have to lose the 3 dead of 10, although the player has left the alliance by
        // then: the player's rallied units and the rally kept in LeftRallies.
        Assert.Equal((7, 7), (Own.GetRalliedUnits(20)!.GetUnitCount(), Own.Controller.LeftRallies.Single().GetUnitCount()));

        UnitGroup CreateTroops()
        {
            var group = new UnitGroup { Owner = Own.UniqueId };
            group.AddUnit(Unit.Create("trooper", Own.UniqueId, 10)!);
            return group;
        }
    }

    [Fact]
    public void The_rally_of_a_leader_who_was_sent_away_takes_troops_along_but_counts_no_more()
    {
        March march = new("march", "march") { owner = Member(21, "member") };
        AllianceRallyCache rallies = Own.Controller!.GetRallyCache()!;
        rallies.AddRallyToList(new Rally("Vex", 1, 3, null, march));
        Assert.Equal(1, rallies.Count);

        Push("kick", "player_uid=20 target_uid=21");
        // Count drops to 0, yet the rally can still be found by its leader. The march has to stay
        // within reach, because it still has troops of others with it.
        Assert.Equal((0, march), (rallies.Count, rallies.GetDeployedRally(21)?.GetMarch()));
    }

    /// <summary>After a lost link all of it comes at once.</summary>
    [Theory]
    [InlineData("rally_cancel")]
    [InlineData("rally_failed")]
    public void A_rally_that_is_over_before_its_leader_is_known_is_not_listed(string end)
    {
        const string Target = "player_uid=20 target_x=40 target_y=12";
        Push("rally", Target + " city_uid=200 capacity=50 seconds=300 realm_uid=3");
        // The end arrives while the lookup of the leader is still unanswered, so it has to strike
        // a rally that isn't in the list yet.
        Push(end, Target + " error=0");
        // The reply does name the leader, so the empty list below is owed to the end of the rally
        // and not to an unknown player.
        game.Server.Reply("""{ "results": [{ "uid": 20, "alliance": 5 }, { "uid": 7, "alliance": 5 }] }""");
        game.Frame();
        Assert.Equal(0, Own.Controller!.GetRallyCache()!.Count);
    }

    /// <summary>Both come with the same frame when the link has stalled for a moment.</summary>
    [Fact]
    public void A_rally_that_is_called_off_right_after_the_list_has_told_of_it_does_not_stay()
    {
        AllianceRallyCache rallies = Own.Controller!.GetRallyCache()!;
        rallies.RequestRallies();
        // With two dollar signs only doubled braces are filled in, which leaves the single braces
        // to the JSON.
        game.Server.Reply(
            $$"""
            { "results": { "players": [{ "uid": 20, "alliance": 5, "cities": [{ "subtype": "home", "uid": 200, "structures": [{
              "subtype": "war_room", "uid": 201, "level": 1, "rally_start_ts": {{game.Now + 60}}, "rally_target_x": 40, "rally_target_y": 12 }] }] }] } }
            """,
            next: () => Push("rally_cancel", "player_uid=20 target_x=40 target_y=12"));
        // HasRallies is true while Count is 0, so the two can't stand in for each other: here the
        // first holds once the list has been answered.
        Assert.Equal((true, 0), (rallies.HasRallies(), rallies.Count));
    }

    /// <summary>
    /// An end counts only if its target is that of the rally. With x = 40 the rally goes and the
    /// war room's start time is cleared; with x = 41 both stay.
    /// </summary>
    [Theory]
    [InlineData(40, 0)]
    [InlineData(41, 1)]
    public void A_rally_is_called_off_if_it_is_the_one_that_is_meant(int targetX, int left)
    {
        Structure room = game.Structure("war_room");
        (room.RallyTargetX, room.RallyTargetY, room.RallyStartTime) = (40, 12, game.Now + 60);
        AllianceRallyCache rallies = Own.Controller!.GetRallyCache()!;
        rallies.AddRallyToList(new Rally("Rex", 1, 3, room, null));
        Push("rally_failed", $"player_uid=7 target_x={targetX} target_y=12 error=0");

        Assert.Equal((left, left > 0), (rallies.Count, room.RallyStartTime > 0));
    }

    [Fact]
    public void An_ally_gives_the_alliance_a_new_name_and_tag()
    {
        Push("use_item", "player_uid=20 subtype=alliance_rename old_name=Night new_name=Dawn old_tag=NGT new_tag=DWN");
        Assert.Equal(("Dawn", "DWN"), (Night.Name, Night.Tag));
    }

    [Fact]
    public void An_ally_speeds_up_the_players_march()
    {
        March march = game.Send(MarchIntent.Gather, 20, 12, units: 10);
        // The stage began 5 seconds ago and ends in 5, so the remaining time has to come from its
        // end and not from its whole length of 10.
        Push("use_item_march", $"""
            player_uid=20 target_uid=7 target_march_id={march.Id} stage_start_ts={game.Now - 5} stage_complete_ts={game.Now + 5}
            """);
        Assert.Equal(5, march.GetStageTimeRemaining());
        Assert.Empty(game.Log);
    }

    [Fact]
    public void The_alliances_ground_is_built_on_fought_over_and_lost()
    {
        Push("node_built", "player_uid=20 uid=50 subtype=headquarters target_x=20 target_y=12");
        Push("node_upgrade", "player_uid=20 uid=50 subtype=headquarters old_level=1 new_level=2");
        Push("node_teleport", "player_uid=20 uid=50 old_x=20 old_y=12 new_x=21 new_y=13");
        // The reinforcement names its node by territory_node_uid and not by uid. It comes after
        // the move, and the node found has to be the same one, now at 21.
        Push("received_reinforce", "player_uid=20 owner_uid=20 owner_name=Mira target_alliance_uid=5 territory_node_uid=50 unit_trooper=8");
        Push("node_demolish_start", "player_uid=20 uid=50 subtype=headquarters");
        TerritoryNode node = Night.nodes.Single();
        Assert.Equal((2, 21, 8, game.Now + 60), (node.Level, node.X, node.unitGroups[0].GetUnitCount(), node.DemolitionCompleteTime));
        // Building it costs 10, its second level 20.
        Assert.Equal((70, 2), (Night.GetCurrency("currency4")!.Quantity, Night.GetCounterQuantity("node_headquarters_level")));

        var other = new TerritoryNode("territory_node", "tower") { UniqueId = 51, Health = 90, MaxHealth = 90 };
        Night.nodes.Add(other);
        Push("territory_node_attacked", "target_alliance_uid=5 territory_node_uid=51 territory_node_life_remaining=40");
        // Only the node named by the uid loses health: the tower falls from 90 to 40 and the
        // headquarters keeps 100.
        Assert.Equal((100, 40), (node.Health, other.Health));
        Push("territory_node_attacked", "target_alliance_uid=6 territory_node_uid=51 territory_node_life_remaining=0");
        // No life left in one of the alliance's own nodes takes it off the list.
        Push("territory_node_attacked", "target_alliance_uid=5 territory_node_uid=51 territory_node_life_remaining=0");
        Assert.Equal([node], Night.nodes);
        Push("node_demolished", "player_uid=20 uid=50 subtype=headquarters target_x=21 target_y=13");
        Assert.Empty(Night.nodes);
    }

    /// <summary>
    /// Gives null for an unknown player or one without a rank, so a failed lookup shows up as a
    /// wrong rank and not as an exception.
    /// </summary>
    private static string? RankOf(Player? player) => player?.AllianceRank?.subtype;

    private string? Rank(long uid) => RankOf(Container.GetCachedPlayer(uid));

    private Player Member(long uid, string rank) =>
        (Player)game.Read<PlayerMold>($$"""{ "uid": {{uid}}, "alliance": 5, "alliance_rank": { "subtype": "{{rank}}" } }""");

    /// <summary>
    /// Last throws if no alliance event was raised, so a silent entry fails the test instead of
    /// passing with a default value.
    /// </summary>
    private AllianceEventType Heard() => game.Raised.Select(one => one.Arguments[0]).OfType<AllianceEventArgs>().Last().EventType;

    private void Push(string source, string data) => pushes.Notify("alliance", source, data);
}
