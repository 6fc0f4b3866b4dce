/*
 * Plays through the list of recommended and found alliances, and through the panel that shows a
 * single one. The tests start from the state AllianceSeeker sets up: a player of realm 1 with no
 * request left open. They click or open a panel, then feed it replies with Answer in the order in
 * which it asks: first the alliance, then its members. Reading Server.Sent also empties it, so
 * some tests read it merely to make the next assertion cover new requests alone.
 */
namespace Solvane.Game.Tests.Alliances;

/// <summary>Finding an alliance, and what can be done about one that is not the player's own.</summary>
public sealed class AllianceSearchTests : AllianceSeeker
{
    [Fact]
    public void Whoever_has_no_alliance_is_shown_some_and_can_search()
    {
        game.Click("allianceHUDPanel/hudButton");
        game.Run(0.5f);
        Assert.Equal(["/alliance/recommend"], game.Server.Sent);
        Answer("""
            {"results": [
              {"uid": 1, "name": "Full", "_power": 900, "_members_count": 50, "max_members": 50},
              {"uid": 2, "name": "Strong", "_power": 800, "_members_count": 2, "max_members": 50},
              {"uid": 3, "name": "Crowd", "_power": 100, "_members_count": 9, "max_members": 50},
              {"uid": 4, "name": "Empty", "_members_count": 0, "max_members": 50}]}
            """);
        // The order is not that of the reply: Full has the greatest power but comes last because
        // nobody can enter it. The others go by power, with Empty, whose power is missing, behind
        // them and dashes in place of its numbers.
        Assert.Equal(["Strong 800 2/50", "Crowd 100 9/50", "Empty - -", "Full 900 50/50"], Listed());

        InputField field = game.Find("searchField").Get<InputField>()!;
        // Length alone does not decide: two characters are too few and three are enough, yet "a b
        // c d" with its seven is turned down.
        foreach ((string text, bool isPossible) in ((string, bool)[])[("NW", false),
            ("NWT", true), ("Ninth Watch", true), ("a b c d", false)])
        {
            field.Text = text;
            Assert.Equal(isPossible, game.IsEnabled("searchButton"));
        }

        field.Text = "Ninth Watch ";
        game.Click("searchButton");
        // The space at the end is cut from the request but not from the field. A search without a
        // result leaves the text as it was typed, so the same button can send it again; one that
        // finds something empties the field.
        Assert.Equal(["/alliance/search?realm_uid=1&alliance_name_tag_search=Ninth Watch"], game.Server.Sent);
        Answer("""{"results": []}""");
        Assert.True(game.IsShown("noneNote"));
        Assert.Equal("Ninth Watch ", field.Text);
        game.Click("searchButton");
        Answer("""{"results": [{"uid": 9, "name": "Ninth Watch", "_power": 5, "_members_count": 1, "max_members": 50}]}""");
        Assert.Equal(("", "Ninth Watch 5 1/50"), (field.Text, Assert.Single(Listed())));

        // The same button closes what it has opened.
        AllianceRecommendedPanel.OnAllianceButtonClick();
        game.Run(0.5f);
        Assert.False(ActivityManager.HasActivity());
    }

    /// <summary>
    /// The list must keep its search result while the panel of one alliance lies over it, and
    /// forget it once the windows are closed.
    /// </summary>
    [Fact]
    public void What_a_search_has_found_is_still_there_after_a_look_at_one_of_them()
    {
        game.Click("allianceHUDPanel/hudButton");
        game.Run(0.5f);
        Answer("""{"results": []}""");
        game.Find("searchField").Get<InputField>()!.Text = "Ninth Watch";
        game.Click("searchButton");
        Answer("""{"results": [{"uid": 9, "name": "Ninth Watch", "_power": 5, "_members_count": 1, "max_members": 50}]}""");
        game.Click("ScrollElementAlliance");
        game.Run(0.5f);
        Assert.True(game.IsShown("AllianceJoinPanel"));
        Answer("""{"result": {"uid": 9, "name": "Ninth Watch", "tag": "NW", "realm": 1}}""");
        Answer("""{"results": []}""");
        // Drops the requests of the join panel, so that the empty list below proves that going
        // back asks the server for nothing.
        _ = game.Server.Sent;

        ActivityManager.Back();
        game.Run(0.5f);
        Assert.Empty(game.Server.Sent);
        Assert.Equal("Ninth Watch 5 1/50", Assert.Single(Listed()));

        // Opened anew it begins with what is recommended.
        ActivityManager.Close(false);
        game.Run(0.5f);
        game.Click("allianceHUDPanel/hudButton");
        game.Run(0.5f);
        Assert.Equal(["/alliance/recommend"], game.Server.Sent);
    }

    [Theory]
    [InlineData("Open", false)]
    [InlineData("InviteOnly", true)]
    public void Whoever_goes_back_to_the_list_while_they_join_an_alliance_sees_the_new_one(string status, bool isInvited)
    {
        game.Click("allianceHUDPanel/hudButton");
        game.Run(0.5f);
        Answer("""{"results": [{"uid": 5, "name": "Night", "_power": 5, "_members_count": 1, "max_members": 50}]}""");
        // With two dollar signs single braces stay JSON and doubled ones insert a value. The
        // status goes out as the number of the enum, and the same text serves as the alliance
        // looked at and as the one joined.
        string joined = $$"""{"uid": 5, "name": "Night", "tag": "NW", "realm": 1, "status": {{(int)Enum.Parse<AllianceStatus>(status)}}}""";
        game.Click("ScrollElementAlliance");
        game.Run(0.5f);
        Answer($$"""{"result": {{joined}}, "_invited": {{(isInvited ? "true" : "false")}}}""");
        Answer($$"""{"results": [{{Members}}]}""");
        _ = game.Server.Sent;
        game.Click("joinButton");
        Assert.Equal(["/alliance/join?alliance_uid=5"], game.Server.Sent);
        // The player leaves the join panel before the server has answered. The reply then arrives
        // while the list is in front, and the list has to give way to the information panel of the
        // new alliance.
        ActivityManager.Back();
        game.Run(0.5f);
        Assert.True(game.IsShown("AllianceRecommendedPanel"));
        Answer($$"""{"alliance": {{joined}}}""");
        game.Run(0.5f);
        Assert.Equal((true, false), (game.IsShown("AllianceInformationPanel"), game.IsShown("AllianceRecommendedPanel")));
    }

    /// <summary>
    /// One request to enter an alliance is under way, for founding or for joining alliance 6, when
    /// the player clicks to join alliance 5.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_is_about_to_enter_an_alliance_hears_that_another_one_has_to_wait(bool isFounding)
    {
        game.Player.CurrencySet.SetCurrency("currency1", 1000, RewardSource.Unknown);
        AllianceJoinPanel.Open(5);
        game.Step(2);
        Answer("""{"result": {"uid": 5, "name": "Night", "tag": "NW", "realm": 1, "status": 2}}""");
        Answer("""{"results": []}""");
        // Emptied here so that Assert.Single below counts the request of the first task. A second
        // entry would mean that the click had sent one of its own.
        _ = game.Server.Sent;
        var first = new Alliance(new AllianceMold()) { RealmUid = 1, Status = AllianceStatus.Open };
        first.UID.SetUniqueId(6);
        // The task is left unanswered on purpose: the note appears just as long as the first
        // request is pending.
        Assert.True(isFounding
            ? new AllianceCreateTask("SRD", "Salt Way", AllianceStatus.Open, 2).ExecuteOnce()
            : new AllianceJoinTask(first).ExecuteOnce());

        game.Click("joinButton");
        Assert.Single(game.Server.Sent);
        Assert.Contains("still on its way", game.Text("noteText"), StringComparison.Ordinal);
    }

    /// <summary>
    /// Rank in an own alliance, or - for none; status, members of 50 and * for an invitation; what the button says and whether it acts.
    /// </summary>
    [Theory]
    [InlineData("-", "Open 3", "Join", true)]
    [InlineData("-", "Open 50", "Full", false)]
    [InlineData("-", "Closed 3", "Join", false)]
    [InlineData("-", "InviteOnly 3*", "Accept invitation", true)]
    [InlineData("-", "InviteOnly 3*", "Accept invitation", false, 2)]
    [InlineData("-", "InviteOnly 3", "Write to the leader", true)]
    [InlineData("-", "InviteOnly 50*", "Full", false)]
    [InlineData("recruit", "Open 3", "Join", false)]
    [InlineData("leader", "Closed 50", "Make a pact", true)]
    public void The_button_of_another_alliance_offers_what_is_possible(
        string rank, string alliance, string text, bool isPossible, int realm = 1)
    {
        // The player's own alliance has uid 6, so alliance 5 remains a foreign one whatever the
        // rank.
        if (rank != "-")
            game.JoinAlliance(6, rank);
        // "InviteOnly 3*" becomes status InviteOnly and 3 members, and the star turns into
        // _invited in the reply. The player is in realm 1, so realm 2 disables the button while
        // its text stays the same.
        string[] parts = alliance.TrimEnd('*').Split(' ');
        AllianceJoinPanel.Open(5);
        game.Step(2);
        Answer($$"""
            {"result": {"uid": 5, "name": "Night <b>", "tag": "NW", "realm": {{realm}}, "status": {{(int)Enum.Parse<AllianceStatus>(parts[0])}},
              "_members_count": {{parts[1]}}, "max_members": 50}, "_invited": {{(alliance.EndsWith('*') ? "true" : "false")}}}
            """);

        Assert.Equal((text, isPossible), (game.Text("joinButtonText"), game.IsEnabled("joinButton")));
        // The name holds markup, which must appear as plain characters and not change how the
        // label looks.
        Assert.Equal(Label.Escape("Night <b> (NW)"), game.Text("allianceName"));
    }

    [Fact]
    public void Whoever_cannot_write_to_a_leader_yet_reads_which_headquarters_it_takes()
    {
        game.Session.Services.AddService(new RemoteConfigService());
        AllianceJoinPanel.Open(5);
        game.Step(2);
        Answer($$"""{"result": {"uid": 5, "name": "Night", "tag": "NW", "status": {{(int)AllianceStatus.InviteOnly}}, "realm": 1} }""");
        Assert.Equal("Write to the leader", game.Text("joinButtonText"));
        // The button can be clicked although the headquarters is too low; the click then explains
        // what is missing instead of opening a message.
        game.Click("joinButton");
        Assert.Contains("level 10", game.Text("noteText"), StringComparison.Ordinal);

        game.Home().GetStructureByBuildingSubtype("headquarters")!.Level = 10;
        // The panel is closed and opened anew to take in the new level. No reply follows this
        // time, so the button has to work from what is already known of alliance 5.
        ActivityManager.Close(false);
        AllianceJoinPanel.Open(5);
        game.Step(2);
        Assert.True(game.IsEnabled("joinButton"));
    }

    [Fact]
    public void Nobody_is_asked_any_more_about_a_pact_that_another_leader_has_made()
    {
        // The limit of 5 leaves room for the pact that is about to be offered.
        game.Session.Configure("""{ "game": { "nap_alliance_limit": 5 } }""");
        game.JoinAlliance(6, "leader");
        AllianceJoinPanel.Open(5);
        game.Step(2);
        Answer("""{"result": {"uid": 5, "name": "Night", "tag": "NW", "realm": 1, "status": 2, "_members_count": 3, "max_members": 50} }""");
        game.Click("joinButton");
        game.Wait(2);
        Assert.Equal("Pact with [NW]?", game.Text("NotificationBox/headerText"));

        // The pact is entered straight into the player's alliance, as if another leader had been
        // quicker. It names uid 5, the alliance the open question is about, so the question must
        // vanish while the panel beneath it stays.
        game.Player.NetworkAlliance!.AddNapAlliance(5, "Night", "NW", 1, 0, 0);
        game.Wait(2);
        Assert.False(game.IsShown(nameof(NotificationBox)));
        Assert.True(game.IsShown(nameof(AllianceJoinPanel)));
    }

    [Fact]
    public void The_members_of_the_next_alliance_begin_at_the_top()
    {
        // Two rounds are needed: the first leaves the list scrolled to its end, and the second
        // shows whether that position is carried over to the next alliance.
        foreach (long uid in (long[])[5, 6])
        {
            AllianceJoinPanel.Open(uid);
            game.Step(2);
            Answer($$"""{"result": {"uid": {{uid}}, "name": "Night", "tag": "NW", "realm": 1, "status": 2} }""");
            // The thirty members of crowd do not fit into the window; with fewer there would be
            // nothing to scroll.
            Answer($$"""{"results": [{{crowd}}]}""");
            game.Run(0.5f);
            ScrollView list = game.Find("memberList").GetInChildren<ScrollView>()!;
            // 1 is the top and 0 the bottom; the last argument compares to two decimals.
            Assert.Equal(1, list.VerticalNormalizedPosition, 2);
            list.VerticalNormalizedPosition = 0;
            ActivityManager.Close(false);
            game.Run(0.5f);
        }
    }

    /// <summary>Old invitations and rankings lead there, too.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_looks_at_an_alliance_that_is_no_more_reads_so(bool isRemembered)
    {
        // An alliance the client still remembers must not keep its name on the panel once the
        // server refuses the lookup. Trying again would not help, so the retry button stays hidden
        // in both cases.
        if (isRemembered)
            SharedAllianceUtils.GetAllianceContainer(5)!.SetAlliance(
                (Alliance)game.Session.Read<AllianceMold>("""{"uid": 5, "name": "Night Watch", "tag": "NW", "realm": 1, "status": 2}"""));
        AllianceJoinPanel.Open(5);
        game.Step(2);
        game.Server.RefuseAll();
        game.Run(0.5f);
        Assert.Equal(("", "This alliance is no more."), (game.Text("allianceName"), game.Text("refusedText")));
        Assert.Equal((false, false), (game.IsEnabled("joinButton"), game.IsShown("retryButton")));
    }

    [Fact]
    public void Whoever_is_refused_by_an_alliance_sees_what_has_become_of_it()
    {
        AllianceJoinPanel.Open(5);
        game.Step(2);
        Answer("""{"result": {"uid": 5, "name": "Night Watch", "tag": "NW", "realm": 1, "status": 1}}""");
        Answer($$"""{"results": [{{Members}}]}""");
        game.Click("applyButton");
        // The refusal makes the panel ask for the alliance again. The reply brings status 0 in
        // place of 1, and with it the button to apply disappears.
        game.Server.Refuse(Error.AllianceClosed);
        Answer("""{"result": {"uid": 5, "name": "Night Watch", "tag": "NW", "realm": 1, "status": 0}}""");
        Assert.False(game.IsShown("applyButton"));

        // The members are asked for each minute.
        game.Run(61);
        game.Server.RefuseAll();
        game.Run(0.5f);
        // What is asked for after the first refusal is refused as well, and the panel ends with
        // the note that the alliance is gone.
        game.Server.RefuseAll();
        game.Run(0.5f);
        Assert.Equal("This alliance is no more.", game.Text("refusedText"));
    }

    private List<string> Listed() => Rows<ScrollElementAlliance>("allianceList", "allianceName", "alliancePower", "allianceNumMembers");
}
