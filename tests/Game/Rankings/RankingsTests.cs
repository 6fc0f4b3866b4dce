/*
 * Drives the rankings panel against a fake server: a test opens the panel through Open, answers
 * the request with hand-written JSON, steps the game so that the answer reaches the widgets, and
 * then reads texts and visibility by widget path. Replies go to the oldest unanswered request, so
 * their order in a test matters. The constructor sets up the player of realm 1 on whom the own-row
 * checks depend.
 */
namespace Solvane.Game.Tests.Rankings;

public sealed class RankingsTests : IDisposable
{
    private readonly TestGame game = NewCity.Open();

    public RankingsTests()
    {
        var realms = new RealmController();
        game.Session.Realms = realms;
        game.Player.realmUID.SetUniqueId(1);
        // Entry 4 of the first test carries this uid, which is how its row comes to be the
        // player's own.
        game.Player.UniqueId = 4;
        // Whatever was asked before the test must be out of the way, or the first Reply would
        // answer that instead of the ranking.
        game.Server.RefuseAll();
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_ranking_shows_medals_changes_and_the_players_own_place()
    {
        game.Player.counters.Add((Counter)new CounterMold { subtype = "player_combat_victories", quantity = 600 });
        Open(RealmTopListType.PlayerCombatWins);
        Assert.Equal("/realm/toplist?toplist=7&realm_uid=1", game.Server.Sent[0]);
        // The top-level position counts from 0, so 3 means fourth place, while the weekly
        // positions count from 1.
        game.Server.Reply(
            $$"""{ "position": 3, "results": [{{Entry(1, 900, 3)}}, {{Entry(2, 800, 2)}}, {{Entry(3, 700, 1)}}, {{Entry(4, 600, null)}}] }""");
        game.Step(2);

        // Row 1 was third and row 3 was first, so both moved by 2, and the text carries no sign;
        // row 2 stayed where it was and shows dashes.
        Assert.Equal(["2", "--", "2"], Enumerable.Range(1, 3).Select(row => game.Text($"LeaderboardRankPlayer[{row}]/rankChangeValue")));
        // The first three places show a medal instead of a number; the fourth shows the number.
        Assert.Equal(
            [(true, false), (true, false), (true, false), (false, true)],
            Enumerable.Range(1, 4).Select(row => (
                game.IsShown($"LeaderboardRankPlayer[{row}]/medalImage"), game.IsShown($"LeaderboardRankPlayer[{row}]/rankText"))));
        Assert.Equal(("4", "600"), (game.Text("LeaderboardRankPlayer[4]/rankText"), game.Text("LeaderboardRankPlayer[4]/valueText")));
        // Entry 4 has no weekly position, which makes it a new entrant.
        Assert.True(game.IsShown("LeaderboardRankPlayer[4]/ownMark") && game.IsShown("LeaderboardRankPlayer[4]/newEntrantIndicator"));
        Assert.False(game.IsShown("LeaderboardRankPlayer[1]/ownMark"));
        Assert.Contains(">4<", game.Text("rankingHeader/nameText"), StringComparison.Ordinal);
    }

    [Fact]
    public void The_players_own_row_tells_what_they_have_by_now_like_the_head_above_it()
    {
        Open(RealmTopListType.PlayerPower);
        game.Server.Reply("""{ "position": 0, "results": [{ "subtype": "player", "uid": 4, "name": "Four", "_network_power": 900 }] }""");
        game.Step(2);
        // Without this check the next one would also pass if both places merely repeated the
        // server's 900.
        Assert.NotEqual("900", game.Text("rankingHeader/powerValue"));
        Assert.Equal(game.Text("rankingHeader/powerValue"), game.Text("LeaderboardRankPlayer[1]/valueText"));
    }

    [Fact]
    public void A_refused_ranking_can_be_asked_for_again_and_an_empty_one_is_none()
    {
        Open(RealmTopListType.AllianceTerritory);
        game.Server.Refuse(Error.LookupNotFound);
        game.Step(2);
        Assert.True(game.IsShown("refusedNote"));

        game.Click("retryButton");
        // A position of -1 means unranked, and an empty result is a valid answer, unlike the
        // refusal before it.
        game.Server.Reply("""{ "position": -1, "results": [] }""");
        game.Step(2);
        Assert.True(game.IsShown("noneNote"));
        Assert.Equal("Unranked", game.Text("rankingHeader/nameText"));

        // It is known now, so nobody has to wait.
        _ = game.Server.Sent;
        Open(RealmTopListType.AllianceTerritory);
        Assert.True(game.IsShown("noneNote"));
        Assert.Empty(game.Server.Sent);
    }

    [Fact]
    public void Whoever_changes_their_alliance_is_not_shown_the_place_of_the_former_one()
    {
        game.Player.allianceUID.SetUniqueId(7);
        Open(RealmTopListType.AlliancePower);
        game.Server.Reply("""{ "position": 1, "results": [{ "uid": 5, "name": "Iron" }, { "uid": 7, "name": "Salt" }] }""");
        game.Step(2);
        Assert.True(game.IsShown("LeaderboardRankAlliance[2]/ownMark"));
        game.Server.RefuseAll();

        // Sent away while they look at it.
        game.Player.allianceUID.SetUniqueId(0);
        CorePlayerEvents.FireAllianceEvent(new AllianceEventArgs(null, AllianceEventType.Kicked));
        game.Step(2);
        Assert.Contains("/realm/toplist?toplist=1&realm_uid=1", game.Server.Sent);
        // Alliance 7 is still in the list, so only the player's present alliance can decide about
        // the mark.
        game.Server.Reply("""{ "position": -1, "results": [{ "uid": 5, "name": "Iron" }, { "uid": 7, "name": "Salt" }] }""");
        game.Step(2);
        Assert.False(game.IsShown("LeaderboardRankAlliance[2]/ownMark"));
        Assert.Equal("Unranked", game.Text("rankingHeader/nameText"));
    }

    [Fact]
    public void Ground_that_the_alliance_has_won_since_the_start_counts_for_its_own_place_too()
    {
        game.Player.allianceUID.SetUniqueId(7);
        game.Player.NetworkAlliance = new Alliance(new AllianceMold()) { Name = "Salt", Territory = 121 };
        Open(RealmTopListType.AllianceTerritory);
        game.Server.Reply("""{ "position": 0, "results": [{ "uid": 7, "name": "Salt", "territory": 145 }] }""");
        game.Step(2);
        // The local 121 and the server's 145 differ on purpose; the test asks only that row and
        // head agree, not which figure they show.
        Assert.Equal(game.Text("LeaderboardRankAlliance[1]/valueText"), game.Text("rankingHeader/powerValue"));
    }

    [Fact]
    public void What_allies_have_gained_since_the_player_last_looked_counts_for_the_alliance_too()
    {
        game.Player.allianceUID.SetUniqueId(7);
        game.Player.NetworkAlliance = (Alliance)new AllianceMold { uid = 7, hasUid = true, name = "Salt" };
        SharedAllianceUtils.GetAllianceContainer(7)!.SetMembers([new Player(new PlayerMold { _network_power = 500 })]);
        Open(RealmTopListType.AlliancePower);
        game.Server.Reply("""{ "position": 0, "results": [{ "uid": 7, "name": "Salt", "_power": 900 }] }""");
        game.Step(2);
        // The 500 of the one known member does not pull the ranking's 900 down; the 950 answered
        // below does raise it.
        Assert.Equal("900", game.Text("rankingHeader/powerValue"));
        // The region was asked for before them.
        game.Server.Refuse(Error.LookupNotFound);
        game.Server.Reply("""{ "results": [{ "uid": 8, "power": 950 }] }""");
        game.Step(2);
        Assert.Equal("950", game.Text("rankingHeader/powerValue"));
    }

    /// <summary>
    /// The value's key and the weekly entry both name toplist 7, so this fits the combat wins
    /// ranking only. The optional part brings its own leading comma, which keeps the JSON valid
    /// when it is left out.
    /// </summary>
    private static string Entry(int uid, int value, int? before) => $$"""
        { "subtype": "player", "uid": {{uid}}, "name": "Player {{uid}}", "toplist7_cached_value": {{value}}
          {{(before == null ? "" : $$""", "weekly_positions": [{ "toplist": 7, "position": {{before}} }] """)}} }
        """;

    private void Open(RealmTopListType type)
    {
        TestGame.Make<RankingsPanel>().Init(1, type);
        game.Show<RankingsPanel>();
    }
}
