namespace Solvane.Game.Tests.Alliances;

/// <summary>The way to an alliance, and the windows about one.</summary>
public sealed class AllianceWindowTests : IDisposable
{
    private const string Members = """
        {"uid": 7, "name": "Mira <b>", "realm": 1, "power": 900, "_online": true, "alliance": 5, "alliance_rank": {"subtype": "leader"}},
        {"uid": 8, "name": "Odalys", "realm": 1, "power": 2000, "alliance": 5, "alliance_rank": {"subtype": "recruit"}}
        """;

    /// <summary>Who invites the player.</summary>
    private const long Sender = 77;

    private static readonly string crowd = string.Join(
        ',', Enumerable.Range(10, 30).Select(uid => $$"""{"uid": {{uid}}, "name": "Ally {{uid}}", "power": 5}"""));

    private readonly TestGame game = NewCity.Open();

    public AllianceWindowTests()
    {
        game.Player.realmUID.SetUniqueId(1);
        (game.Player.HomeRealm, game.Player.Name) = (1, "You");
        game.Session.ServerMolds.SetSchema(SchemaParser.Parse(NewCity.Read("schema")), 1);
        game.Server.RefuseAll();
        _ = game.Server.Sent;
    }

    public void Dispose() => game.Dispose();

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
        Assert.Equal(["Strong 800 2/50", "Crowd 100 9/50", "Empty - -", "Full 900 50/50"], Listed());

        InputField field = game.Find("searchField").Get<InputField>()!;
        foreach ((string text, bool isPossible) in ((string, bool)[])[("NW", false),
            ("NWT", true), ("Ninth Watch", true), ("a b c d", false)])
        {
            field.Text = text;
            Assert.Equal(isPossible, game.IsEnabled("searchButton"));
        }

        field.Text = "Ninth Watch ";
        game.Click("searchButton");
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

    [Fact]
    public void Whoever_accepts_an_invitation_too_late_is_told_once()
    {
        game.Session.Services.AddService(new NotificationBoxService());
        var inviting = new Alliance(new AllianceMold()) { Name = "Night", Tag = "NW", RealmUid = 1, Status = AllianceStatus.Open };
        inviting.UID.SetUniqueId(5);
        UIController.Window<AllianceInvitePopupPanel>()!.Init(inviting);
        game.Show<AllianceInvitePopupPanel>();
        game.Click("acceptButton");
        Assert.Equal(["/alliance/join?alliance_uid=5"], game.Server.Sent);

        game.Server.Refuse(Error.AllianceFull);
        game.Run(0.5f);
        game.Click("NotificationBoxButton/button");
        game.Run(0.5f);
        Assert.False(game.IsShown("NotificationBox"));
        // Windows that show the alliance have its members counted anew.
        Assert.Equal("/alliance/lookup?lookup_uid=5", game.Server.Sent[^1]);
    }

    /// <summary>Invited players have often asked for it, and wait where they did, or are just being offered another one.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_accepts_an_invitation_while_looking_for_an_alliance_sees_the_new_one(bool isOfferedAnother)
    {
        AllianceJoinPanel.Open(5);
        game.Step(2);
        Answer("""{"result": {"uid": 5, "name": "Night", "tag": "NW", "realm": 1, "status": 1}, "_invited": true}""");
        Answer($$"""{"results": [{{Members}}]}""");
        if (isOfferedAnother)
        {
            ActivityManager.Close(false);
            AllianceInviteFakePopupPanel offer = UIController.Window<AllianceInviteFakePopupPanel>()!;
            offer.Init(new Alliance(new AllianceMold()) { Name = "Dawn", Tag = "DN" }, "join_alliance_message_one");
            ActivityManager.Show(offer, PanelType.Popup, true);
            game.Run(0.5f);
        }

        AllianceInvitePopupPanel invitation = UIController.Window<AllianceInvitePopupPanel>()!;
        invitation.Init(SharedAllianceUtils.GetAllianceContainer(5)!.Alliance.Value!);
        ActivityManager.Show(invitation, PanelType.Popup, true);
        game.Run(0.5f);
        game.Click("acceptButton");
        Answer("""{"alliance": {"uid": 5, "name": "Night", "tag": "NW", "realm": 1, "status": 1}}""");
        game.Run(0.5f);
        Assert.Equal((true, false, false), (game.IsShown("AllianceInformationPanel"), game.IsShown("AllianceJoinPanel"),
            game.IsShown("AllianceInviteFakePopupPanel")));
    }

    /// <summary>They have neither a structure for rallies nor looked at the map, which both would have asked.</summary>
    [Fact]
    public void A_new_member_sees_how_many_rallies_of_others_wait_for_troops()
    {
        game.JoinAlliance(5, "member");
        AllianceInformationPanel.OpenOwn(animate: false);
        game.Run(0.5f);
        for (string[] asked = [.. game.Server.Sent]; asked[^1] != "/alliance/rallies"; asked = [.. game.Server.Sent])
            Answer("{}");
        Assert.False(game.IsShown("ralliesBadge"));

        Answer("""
            {"results": {"players": [{"uid": 8, "name": "Odalys", "realm": 1, "alliance": 5, "cities": [
              {"subtype": "home", "uid": 80, "x": 20, "y": 10, "structures": [
                {"subtype": "war_room", "uid": 81, "level": 1, "rally_capacity": 100, "rally_start_ts": 9999999999}]}]}]}}
            """);
        game.Step(2);

        Assert.Equal("1", game.Text("ralliesBadge"));
    }

    [Theory]
    [InlineData("Open", false)]
    [InlineData("InviteOnly", true)]
    public void Whoever_goes_back_to_the_list_while_they_join_an_alliance_sees_the_new_one(string status, bool isInvited)
    {
        game.Click("allianceHUDPanel/hudButton");
        game.Run(0.5f);
        Answer("""{"results": [{"uid": 5, "name": "Night", "_power": 5, "_members_count": 1, "max_members": 50}]}""");
        string joined = $$"""{"uid": 5, "name": "Night", "tag": "NW", "realm": 1, "status": {{(int)Enum.Parse<AllianceStatus>(status)}}}""";
        game.Click("ScrollElementAlliance");
        game.Run(0.5f);
        Answer($$"""{"result": {{joined}}, "_invited": {{(isInvited ? "true" : "false")}}}""");
        Answer($$"""{"results": [{{Members}}]}""");
        _ = game.Server.Sent;
        game.Click("joinButton");
        Assert.Equal(["/alliance/join?alliance_uid=5"], game.Server.Sent);
        ActivityManager.Back();
        game.Run(0.5f);
        Assert.True(game.IsShown("AllianceRecommendedPanel"));
        Answer($$"""{"alliance": {{joined}}}""");
        game.Run(0.5f);
        Assert.Equal((true, false), (game.IsShown("AllianceInformationPanel"), game.IsShown("AllianceRecommendedPanel")));
    }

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
        _ = game.Server.Sent;
        var first = new Alliance(new AllianceMold()) { RealmUid = 1, Status = AllianceStatus.Open };
        first.UID.SetUniqueId(6);
        Assert.True(isFounding
            ? new AllianceCreateTask("SRD", "Salt Way", AllianceStatus.Open, 2).ExecuteOnce()
            : new AllianceJoinTask(first).ExecuteOnce());

        game.Click("joinButton");
        Assert.Single(game.Server.Sent);
        Assert.Contains("still on its way", game.Text("noteText"), StringComparison.Ordinal);
    }

    [Theory]
    [InlineData("decline", true)]
    [InlineData("accept", false)]
    public void A_second_invitation_waits_until_the_first_is_answered_and_is_of_no_use_to_whoever_accepts(string answer, bool isNextShown)
    {
        Invite(5, "Night");
        Invite(6, "Dawn");
        Assert.Contains("Night", game.Text("AllianceInvitePopupPanel/message"), StringComparison.Ordinal);
        game.Click(answer + "Button");
        Assert.Equal([$"/alliance/{(isNextShown ? "decline" : "join")}?alliance_uid=5"], game.Server.Sent);
        game.Run(0.5f);
        Assert.Equal(isNextShown, game.IsShown("AllianceInvitePopupPanel"));
        if (isNextShown)
            Assert.Contains("Dawn", game.Text("AllianceInvitePopupPanel/message"), StringComparison.Ordinal);
    }

    [Fact]
    public void An_invitation_from_somebody_blocked_opens_no_window()
    {
        game.Player.blockedPlayers.Add((BlockedPlayer)new BlockedPlayerMold { target = Sender });
        Invite(5, "Night");
        Assert.False(ActivityManager.HasActivity());
    }

    [Fact]
    public void An_invitation_closes_when_the_player_has_joined_another_alliance_meanwhile()
    {
        UIController.Window<AllianceInvitePopupPanel>()!.Init(new Alliance(new AllianceMold()) { Name = "Night", Tag = "NW" });
        game.Show<AllianceInvitePopupPanel>();
        game.JoinAlliance(6, "recruit");
        CorePlayerEvents.FireAllianceEvent(new AllianceEventArgs(game.Player.NetworkAlliance, AllianceEventType.Join));
        game.Run(0.5f);
        Assert.False(game.IsShown("AllianceInvitePopupPanel"));
    }

    [Fact]
    public void An_alliance_that_was_full_is_asked_again_before_its_invitation_says_so()
    {
        const string Night =
            """{"result": {"uid": 5, "name": "Night", "tag": "NW", "realm": 1, "status": 1, "_members_count": 50, "max_members": 50}, "_invited": true}""";
        AllianceJoinPanel.Open(5);
        game.Step(2);
        Answer(Night);
        game.Server.RefuseAll();
        ActivityManager.Close(false);
        UIController.Window<AllianceInvitePopupPanel>()!.Init(SharedAllianceUtils.GetAllianceContainer(5)!.Alliance.Value!);
        game.Show<AllianceInvitePopupPanel>();
        Assert.Equal(("Full", false), (game.Text("acceptText"), game.IsEnabled("acceptButton")));

        Answer(Night.Replace("count\": 50", "count\": 49", StringComparison.Ordinal));
        Assert.Equal(("Join", true), (game.Text("acceptText"), game.IsEnabled("acceptButton")));
    }

    [Fact]
    public void Whoever_cannot_write_to_a_leader_yet_reads_which_headquarters_it_takes()
    {
        game.Session.Services.AddService(new RemoteConfigService());
        AllianceJoinPanel.Open(5);
        game.Step(2);
        Answer($$"""{"result": {"uid": 5, "name": "Night", "tag": "NW", "status": {{(int)AllianceStatus.InviteOnly}}, "realm": 1} }""");
        Assert.Equal("Write to the leader", game.Text("joinButtonText"));
        game.Click("joinButton");
        Assert.Contains("level 10", game.Text("noteText"), StringComparison.Ordinal);

        game.Home().GetStructureByBuildingSubtype("headquarters")!.Level = 10;
        ActivityManager.Close(false);
        AllianceJoinPanel.Open(5);
        game.Step(2);
        Assert.True(game.IsEnabled("joinButton"));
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
        if (rank != "-")
            game.JoinAlliance(6, rank);
        string[] parts = alliance.TrimEnd('*').Split(' ');
        AllianceJoinPanel.Open(5);
        game.Step(2);
        Answer($$"""
            {"result": {"uid": 5, "name": "Night <b>", "tag": "NW", "realm": {{realm}}, "status": {{(int)Enum.Parse<AllianceStatus>(parts[0])}},
              "_members_count": {{parts[1]}}, "max_members": 50}, "_invited": {{(alliance.EndsWith('*') ? "true" : "false")}}}
            """);

        Assert.Equal((text, isPossible), (game.Text("joinButtonText"), game.IsEnabled("joinButton")));
        Assert.Equal(Label.Escape("Night <b> (NW)"), game.Text("allianceName"));
    }

    [Fact]
    public void Nobody_is_asked_any_more_about_a_pact_that_another_leader_has_made()
    {
        game.Session.Configure("""{ "game": { "nap_alliance_limit": 5 } }""");
        game.JoinAlliance(6, "leader");
        AllianceJoinPanel.Open(5);
        game.Step(2);
        Answer("""{"result": {"uid": 5, "name": "Night", "tag": "NW", "realm": 1, "status": 2, "_members_count": 3, "max_members": 50} }""");
        game.Click("joinButton");
        game.Wait(2);
        Assert.Equal("Pact with [NW]?", game.Text("NotificationBox/headerText"));

        game.Player.NetworkAlliance!.AddNapAlliance(5, "Night", "NW", 1, 0, 0);
        game.Wait(2);
        Assert.False(game.IsShown(nameof(NotificationBox)));
        Assert.True(game.IsShown(nameof(AllianceJoinPanel)));
    }

    [Fact]
    public void The_members_of_the_next_alliance_begin_at_the_top()
    {
        foreach (long uid in (long[])[5, 6])
        {
            AllianceJoinPanel.Open(uid);
            game.Step(2);
            Answer($$"""{"result": {"uid": {{uid}}, "name": "Night", "tag": "NW", "realm": 1, "status": 2} }""");
            Answer($$"""{"results": [{{crowd}}]}""");
            game.Run(0.5f);
            ScrollView list = game.Find("memberList").GetInChildren<ScrollView>()!;
            Assert.Equal(1, list.VerticalNormalizedPosition, 2);
            list.VerticalNormalizedPosition = 0;
            ActivityManager.Close(false);
            game.Run(0.5f);
        }
    }

    /// <summary>Who is online is asked for again each minute.</summary>
    [Fact]
    public void Whoever_looks_for_an_ally_to_send_goods_to_is_not_thrown_back_to_the_top()
    {
        var own = new Alliance(new AllianceMold());
        own.UID.SetUniqueId(5);
        game.Show<TradePanel>();
        game.Step(2);
        Assert.True(game.IsShown("noAlliancePanel"));
        game.Player.JoinAlliance(own, "member");
        CorePlayerEvents.FireAllianceEvent(new AllianceEventArgs(own, AllianceEventType.Join));
        game.Step(3);
        Answer($$"""{"results": [{{crowd}}]}""");
        game.Run(0.5f);
        ScrollView list = game.Find("selectAllyPanel").GetInChildren<ScrollView>()!;
        list.VerticalNormalizedPosition = 0.4f;
        _ = game.Server.Sent;

        game.Session.Wait(60);
        game.Run(1.5f);
        Assert.Contains("/alliance/lookup_members?lookup_uid=5", game.Server.Sent);
        Answer($$"""{"results": [{{crowd}}, {"uid": 50, "name": "Odalys"}]}""");
        game.Run(0.5f);
        Assert.Contains("Odalys", Rows<ScrollElementAllianceMemberTrade>("selectAllyPanel", "playerName"));
        Assert.Equal(0.4f, list.VerticalNormalizedPosition, 0.05f);
    }

    [Fact]
    public void Whoever_takes_the_goods_back_while_the_ally_is_looked_up_sends_nothing()
    {
        var own = new Alliance(new AllianceMold());
        own.UID.SetUniqueId(5);
        game.Player.JoinAlliance(own, "member");
        game.Player.CurrencySet.SetCurrency("currency4", 10_000, default);
        game.Player.BuffManager.AddBuff(
            Buff.CreateBuff("march_currency_capacity", (BuffSourceType)1, 5000, 0, 3600, permanent: false), 1);
        game.Show<TradePanel>();
        game.Step(3);
        Answer($$"""{"results": [{{Members}}]}""");
        game.Run(0.5f);
        game.Click("ScrollElementAllianceMemberTrade");
        game.Click("nextButton");
        game.Run(0.5f);
        MarchTradeSelectionPanel food = game.Find("sliderController").GetInChildren<MarchTradeSelectionPanel>()!;
        food.SetAmount(1000);
        food.OnSliderModified();
        game.Step();
        game.Click("continueButton");
        Assert.False(game.IsShown("NotificationBox"));

        game.Click("resetButton");
        Answer("""{"result": {"uid": 7, "name": "Mira", "realm": 1, "cities": [{"uid": 70, "x": 9, "y": 9}]}}""");
        game.Run(0.5f);
        Assert.True(game.IsShown("NotificationBox"));
        Assert.True(game.IsShown("TradePanel"));
    }

    [Fact]
    public void Joining_leads_to_the_own_alliance_where_members_come_and_go()
    {
        AllianceJoinPanel.Open(5);
        game.Step(2);
        Answer("""{"result": {"uid": 5, "name": "Night Watch", "tag": "NW", "realm": 1, "status": 2}}""");
        Answer($$"""{"results": [{{Members}}]}""");
        Assert.Equal("2/50", game.Text("allianceNumMembers"));
        _ = game.Server.Sent;
        game.Click("joinButton");
        game.Click("joinButton");
        Assert.Equal(["/alliance/join?alliance_uid=5"], game.Server.Sent);
        Answer("""{"alliance": {"uid": 5, "name": "Night Watch", "tag": "NW", "realm": 1, "status": 2, "motd": "March <i>at dawn"}}""");
        Answer(
            $$$"""{"results": [{{{Members}}}, {"uid": {{{game.Player.UniqueId}}}, "alliance": 5, "alliance_rank": {"subtype": "member"}}]}""");

        Assert.Equal(("Night Watch [NW]", Label.Escape("March <i>at dawn"), "3/50"),
            (game.Text("allianceName"), game.Text("motdText"), game.Text("allianceNumMembers")));
        Assert.Equal([Label.Escape("Mira <b>") + " Leader", "You Member", "Odalys Recruit"], Allies());

        // Whose title comes or goes is news of the region, and of no alliance.
        Assert.False(game.IsShown("memberList/titleIcon"));
        game.Server.RefuseAll();
        SharedPlayerUtils.Raise(hub => hub.InvokeTitleEvent(new TitleChatEventArgs(TitleEventType.ChatGranted, 7)));
        Answer($$$"""
            {"results": [{{{Members.Replace("true", "true, \"title\": {\"subtype\": \"realm_leader\"}")}}},
              {"uid": {{{game.Player.UniqueId}}}, "alliance": 5, "alliance_rank": {"subtype": "member"}}]}
            """);
        Assert.True(game.IsShown("memberList/titleIcon"));

        // What the player's rank allows stands beside what one does for any ally.
        game.Server.RefuseAll();
        game.Click("memberList/menuButton[2]");
        game.Run(0.5f);
        Answer("""{"result": {"uid": 8, "name": "Odalys", "alliance": 5, "alliance_rank": {"subtype": "recruit"}}}""");
        Assert.Equal(("Odalys", "Recruit", true),
            (game.Text("menuHeader"), game.Text("AllianceMemberMenuPanel/allianceRank"), game.IsShown("adminPanel")));
        Assert.Equal(4, Rows<PlayerProfileCompactButton>("AllianceMemberMenuPanel/buttonRows", "buttonText").Count);
        game.Player.AllianceRank = AllianceRank.Create("recruit");
        CorePlayerEvents.FireAllianceEvent(
            new AllianceMemberEventArgs(game.Player.NetworkAlliance, AllianceEventType.MemberDemote, game.Player));
        game.Step(2);
        Assert.False(game.IsShown("adminPanel"));
        CorePlayerEvents.FireAllianceEvent(
            new AlliancePlayerUidEventArgs(game.Player.NetworkAlliance, AllianceEventType.MemberLeave, 8));
        game.Run(0.5f);
        Answer("""{"result": {"uid": 8, "name": "Odalys"}}""");
        game.Click("AllianceMemberMenuPanel/buttonRows/PlayerProfileCompactButton[3]/button");
        Assert.Equal("You are not allies.", game.Text("PlayerProfileCompactButton[3]/hintText"));
        game.Player.AllianceRank = AllianceRank.Create("member");
        game.Click("AllianceMemberMenuPanel/closeButton");
        game.Run(0.5f);

        List<Player> known = SharedAllianceUtils.GetAllianceContainer(5)!.Members.Value!;
        Player odalys = known.Find(one => one.UniqueId == 8)!;
        odalys.AllianceRank = AllianceRank.GetRankBySubtype("veteran");
        CorePlayerEvents.FireAllianceEvent(
            new AllianceMemberEventArgs(game.Player.NetworkAlliance, AllianceEventType.MemberPromote, odalys));
        game.Step(2);
        Assert.Equal([Label.Escape("Mira <b>") + " Leader", "Odalys Veteran", "You Member"], Allies());
        known.Remove(odalys);
        CorePlayerEvents.FireAllianceEvent(
            new AlliancePlayerSourceTargetUidEventArgs(game.Player.NetworkAlliance, AllianceEventType.MemberKicked, 8, 7));
        game.Step(2);
        Assert.Equal((2, "2/50"), (Allies().Count, game.Text("allianceNumMembers")));
        // What allies find in their caches makes room for more.
        game.Player.NetworkAlliance!.NetworkMaxMemberCount = 50;
        game.Player.NetworkAlliance.SetCacheXp(2000);
        game.Step(2);
        Assert.Equal("2/52", game.Text("allianceNumMembers"));

        game.Player.ExitAlliance();
        CorePlayerEvents.FireAllianceEvent(new AlliancePlayerUidEventArgs(null, AllianceEventType.Kicked, game.Player.UniqueId));
        game.Run(0.5f);
        Assert.False(game.IsShown("AllianceInformationPanel"));
        Assert.True(game.IsShown("NotificationBoxButton"));
    }

    [Fact]
    public void An_alliance_is_founded_only_with_a_name_that_it_can_have()
    {
        game.Player.CurrencySet.SetCurrency("currency1", 999, RewardSource.Unknown);
        (game.Player.UniqueId, game.Player.Name) = (12, "12");
        game.Player.Inventory.AddItem(SharedItemDefines.PlayerRenameItem, 1, ignoreMax: true);
        UIController.Show<AllianceCreatePanel>();
        game.Step();
        game.Click("createButton");
        Assert.Contains("more shards", game.Text("costHint"), StringComparison.Ordinal);

        // Why a name is marked as wrong is told at once, also to those for whom the button has another answer.
        Write("Ninth Watch", "NWT");
        game.Find("allianceNameInput").Get<InputField>()!.EndEdit.Raise(new EndOfEdit("Ninth Watch", true));
        Assert.Equal(["/alliance/check_name?alliance_name=Ninth Watch"], game.Server.Sent);
        Answer("""{"exists": true}""");
        Assert.Contains("Another alliance", game.Text("nameHint"), StringComparison.Ordinal);

        game.Player.CurrencySet.SetCurrency("currency1", 1000, RewardSource.Unknown);
        foreach ((string name, string tag, string hint, string problem) in ((string, string, string, string)[])
            [("Salt  Road", "SRD", "nameHint", "3 to 16"),
                ("a b c d", "SRD", "nameHint", "3 to 16"), ("Salt Road", "ab", "tagHint", "3 or 4")])
        {
            Write(name, tag);
            game.Click("createButton");
            Assert.Contains(problem, game.Text(hint), StringComparison.Ordinal);
        }

        Write("Salt Road", "srd1");
        game.Find("allianceNameInput").Get<InputField>()!.EndEdit.Raise(new EndOfEdit("Salt Road", true));
        game.Click("createButton");
        Assert.Equal(["/alliance/check_name?alliance_name=Salt Road"], game.Server.Sent);
        Answer("""{"exists": true}""");
        game.Click("createButton");
        Assert.Contains("Another alliance", game.Text("nameHint"), StringComparison.Ordinal);

        // Whoever writes on while the server judges one of the two has not finished, though the button was pressed before.
        foreach (string judged in (string[])["Name", "Tag"])
        {
            Write("Salt", "srd");
            InputField field = game.Find($"alliance{judged}Input").Get<InputField>()!;
            field.EndEdit.Raise(new EndOfEdit(field.Text, true));
            game.Click("createButton");
            _ = game.Server.Sent;
            game.Find(judged == "Name" ? "allianceTagInput" : "allianceNameInput").Get<InputField>()!.Text += "1";
            Answer("""{"exists": false}""");
            Assert.Empty(game.Server.Sent);
        }

        Write("Salt Way", "srd1");
        game.Click("EmblemElement[3]/emblemButton");
        game.Click("createButton");
        Assert.Equal(
            ["/alliance/create?alliance_tag=SRD1&alliance_name=Salt Way&alliance_icon=2&alliance_status=2&alliance_description=..."],
            game.Server.Sent);
        game.Server.Refuse(Error.AllianceTagTaken);
        game.Step(2);
        Assert.True(game.IsEnabled("createButton"));

        game.Click("createButton");
        Answer("""{"uid": 5, "channel_uid": 6, "headquarters": {"uid": 7, "x": 3, "y": 4, "territory": 81}}""");
        Assert.Equal(("Salt Way [SRD1]", "81 sectors"), (game.Text("allianceName"), game.Text("allianceSectors")));

        // Those who still have their first name are asked for a better one, once they have looked around.
        ActivityManager.Close(false);
        game.Run(1);
        Assert.True(game.IsShown("TutorialCharacterNamePanel"));
    }

    [Fact]
    public void The_button_counts_what_is_new()
    {
        game.JoinAlliance(5, "member");
        Assert.False(game.IsShown("allianceHUDPanel/badge"));
        foreach ((int count, string text) in ((int, string)[])[(1, "1"), (99, "99"), (100, "100+"), (150, "150+")])
        {
            List<Notification> log = game.Player.NetworkAlliance!.notifications;
            while (log.Count < count)
                log.Add(Entry("alliance", "source=join"));
            UIController.Part<AllianceHUDPanel>()!.UpdateUnreadCounter();
            Assert.Equal(text, game.Text("allianceHUDPanel/badge"));
            Label shown = game.Find("allianceHUDPanel/badge").GetInChildren<Label>()!;
            Assert.True(shown.PreferredWidth <= shown.UIRect!.Rect.Width, $"{text} is cut.");
        }

        // The server's clock is a second ahead.
        game.Show<AllianceLogPanel>();
        // The entries are read beside the frames.
        for (int seconds = 0; seconds < 10 && game.Find("AllianceLogPanel/scrollView").Transform.Children.Count < 150; seconds++)
            game.Run(1);
        Assert.Equal(150, game.Find("AllianceLogPanel/scrollView").Transform.Children.Count);
        // The log is full. Rows that are far from view are empty, but not those that have just come.
        foreach (string name in (string[])["Lea", "Joel"])
        {
            Notification left = Entry("alliance", "source=leave player_name=" + name), oldest = game.Player.NetworkAlliance!.notifications[0];
            left.category = oldest.category = NotificationCategory.Alliance;
            game.Player.NetworkAlliance.notifications.Remove(oldest);
            CorePlayerEvents.FireNotificationEvent(SingleNotificationEventArgs.CreateAdded(left));
            CorePlayerEvents.FireNotificationEvent(SingleNotificationEventArgs.CreateRemoved(oldest));
        }

        game.Run(0.5f);
        Assert.Contains("Joel", game.Text("AllianceLogPanel/scrollView/info"), StringComparison.Ordinal);
        ActivityManager.Close(false);
        game.Run(0.5f);
        Assert.False(game.IsShown("allianceHUDPanel/badge"));

        // Without an alliance nobody can open caches.
        game.Player.caches.Add(new Cache("cache", "cache") { Quantity = 5 });
        UIController.Part<AllianceHUDPanel>()!.UpdateUnreadCounter();
        Assert.Equal("5", game.Text("allianceHUDPanel/badge"));
        game.Player.ExitAlliance();
        UIController.Part<AllianceHUDPanel>()!.UpdateUnreadCounter();
        Assert.False(game.IsShown("allianceHUDPanel/badge"));
    }

    /// <summary>Old invitations and rankings lead there, too.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_looks_at_an_alliance_that_is_no_more_reads_so(bool isRemembered)
    {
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
        game.Server.Refuse(Error.AllianceClosed);
        Answer("""{"result": {"uid": 5, "name": "Night Watch", "tag": "NW", "realm": 1, "status": 0}}""");
        Assert.False(game.IsShown("applyButton"));

        // The members are asked for each minute.
        game.Run(61);
        game.Server.RefuseAll();
        game.Run(0.5f);
        game.Server.RefuseAll();
        game.Run(0.5f);
        Assert.Equal("This alliance is no more.", game.Text("refusedText"));
    }

    [Fact]
    public void An_invitation_is_handed_over_and_answered()
    {
        Notification invitation = Entry("social", "source=invite alliance_uid=5 responded=0");
        game.Player.notifications.Add(invitation);
        SharedPlayerUtils.Raise(hub => hub.InvokeNotificationEvent(SingleNotificationEventArgs.CreateAdded(invitation)));
        game.Step(2);
        Answer("""{"result": {"uid": 5, "name": "Night Watch", "tag": "NW", "realm": 1, "status": 1}}""");
        game.Run(0.5f);
        Assert.Contains("Night Watch [NW]", game.Text("message"), StringComparison.Ordinal);
        _ = game.Server.Sent;

        game.Click("acceptButton");
        Assert.Equal(["/alliance/join?alliance_uid=5"], game.Server.Sent);
        Answer("""{"alliance": {"uid": 5, "name": "Night Watch", "tag": "NW", "realm": 1, "status": 1}}""");
        Assert.Equal((5L, "1"), (game.Player.GetAllianceUid(), invitation.GetData("responded")));
    }

    [Theory]
    [InlineData("received_delivery", "Shipment received")]
    [InlineData("received_assist", "Reinforcements from Mira have arrived")]
    [InlineData("received_join_rally", "Mira has joined your rally")]
    public void What_an_ally_sends_is_told_as_it_arrives(string source, string told)
    {
        CorePlayerEvents.FireNotificationEvent(SingleNotificationEventArgs.CreateAdded(Entry("march", $"source={source} owner_name=Mira")));
        game.Run(0.5f);
        Assert.Equal(told, game.Text("toastAreaPanel/titleText"));

        // Whoever sends a little again and again is told of once, and dozens would be told of for minutes.
        Assert.Equal(0, Send(_ => "Mira"));
        Assert.Equal(10, Send(number => $"Ally{number}"));

        int Send(Func<int, string> sender)
        {
            for (int i = 0; i < 50; i++)
                CorePlayerEvents.FireNotificationEvent(
                    SingleNotificationEventArgs.CreateAdded(Entry("march", $"source={source} owner_name={sender(i)}")));
            game.Step(2);
            return ToastAreaPanel.GetPanel()!.QueueCount;
        }
    }

    [Fact]
    public void Whoever_is_not_invited_can_ask_for_it_and_take_it_back()
    {
        AllianceJoinPanel.Open(5);
        game.Step(2);
        Answer("""{"result": {"uid": 5, "name": "Night Watch", "tag": "NW", "realm": 1, "status": 1}, "_applied": false}""");
        Answer($$"""{"results": [{{Members}}]}""");
        _ = game.Server.Sent;
        foreach ((string command, string next) in ((string, string)[])[("apply", "Withdraw your application"),
            ("withdraw_application", "Ask to join")])
        {
            game.Click("applyButton");
            Assert.Equal([$"/alliance/{command}?alliance_uid=5"], game.Server.Sent);
            Answer("{}");
            Assert.Equal(next, game.Text("applyButtonText"));
            // The second half of a double click does not undo the first.
            game.ClickAgain();
            Assert.Empty(game.Server.Sent);
        }

        game.Click("applyButton");
        Answer("{}");
        // With another alliance the question has lapsed.
        game.JoinAlliance(6, "member");
        CorePlayerEvents.FireAllianceEvent(new AllianceEventArgs(game.Player.NetworkAlliance, AllianceEventType.Join));
        game.Step(2);
        Assert.False(game.IsShown("applyButton"));
    }

    [Fact]
    public void Those_who_may_invite_answer_applications()
    {
        game.JoinAlliance(5, "veteran");
        game.Player.NetworkAlliance!.applications.AddRange(
            [new AllianceApplication { Sender = 7 }, new AllianceApplication { Sender = 8 }]);
        game.Player.NetworkAlliance.RealmUid = 1;
        foreach (long sender in (long[])[7, 8])
            Player.GetContainer(sender)!.SetPlayer((Player)new PlayerMold { uid = sender, name = "Joel", home_realm = 1 });
        game.Show<AllianceApplicationsPanel>();
        _ = game.Server.Sent;
        game.Click("inviteButton");
        Assert.Equal(["/alliance/invite?target_uid=7"], game.Server.Sent);
        Answer("{}");
        // The row is still there, until the server tells that the application is answered.
        Assert.Equal((false, false), (game.IsEnabled("inviteButton"), game.IsEnabled("declineButton")));
        game.Click("declineButton[2]");
        Assert.Equal(["/alliance/decline_application?target_uid=8"], game.Server.Sent);
        Assert.False(game.IsEnabled("declineButton[2]"));
        game.Server.Refuse(Error.Sync);
        game.Step(3);
        Assert.True(game.IsEnabled("declineButton[2]"));
        game.Player.NetworkAlliance.applications.Clear();
        CorePlayerEvents.FireAllianceEvent(
            new AllianceApplicationEventArgs(game.Player.NetworkAlliance, null, AllianceApplicationEventType.Remove));
        game.Step(2);
        Assert.True(game.IsShown("nobodyNote"));

        // However many are unknown, an answer to one of them does not wait for the others.
        game.Player.NetworkAlliance.applications.AddRange(
            [.. new long[] { 8, 9, 10, 11 }.Select(sender => new AllianceApplication { Sender = sender })]);
        CorePlayerEvents.FireAllianceEvent(
            new AllianceApplicationEventArgs(game.Player.NetworkAlliance, null, AllianceApplicationEventType.Submitted));
        game.Step(2);
        game.Click("declineButton");
        Assert.Equal(["/player/lookup?lookup_uid=9"], game.Server.Sent);
        Answer("""{"result": {"uid": 9, "name": "Odalys"}}""");
        Assert.Equal(["/alliance/decline_application?target_uid=8"], game.Server.Sent);
        Answer("{}");
        Assert.Equal(["/player/lookup?lookup_uid=10"], game.Server.Sent);

        game.Player.AllianceRank = AllianceRank.GetRankBySubtype("recruit");
        Assert.Empty(AllianceApplicationsPanel.Waiting);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_is_sent_away_is_told_so_and_has_no_window_of_the_alliance_left(bool isCovered)
    {
        foreach (string window in (string[])
            ["AllianceInformationPanel", "AllianceLogPanel", "AllianceCachesPanel", "AllianceCacheRewardsPanel",
                "AllianceStoreCategoryPanel", "AllianceStorePanel", "AllianceAssistsPanel",
            "AllianceMyAssistsRequestPanel", "AllianceAssistAlliesPanel", "AllianceSettingsMenuPanel", "AllianceRenamePanel",
            "AllianceApplicationsPanel", "AllianceKickConfirmationPanel", "MultipleBuyItemPanel", "WonderTitleApplicationPanel"])
        {
            game.JoinAlliance(5, "leader");
            Panel panel = UIController.Window(window)!;
            (panel as AllianceInformationPanel)?.SetAlliance(5);
            // It waits for an answer.
            (panel as AllianceCacheRewardsPanel)?.Init();
            (panel as MultipleBuyItemPanel)?.SetItem(Item.Create("boost_3m", 1)!, CurrencyType.Alliance);
            ActivityManager.Show(panel, PanelType.Window, false);
            game.Step(2);
            Assert.True(panel.IsActiveAndEnabled, window);
            if (isCovered)
                ActivityManager.Show(UIController.Window<BuffPanel>(), false);
            game.Player.ExitAlliance();
            CorePlayerEvents.FireAllianceEvent(new AlliancePlayerUidEventArgs(null, AllianceEventType.Kicked, game.Player.UniqueId));
            game.Run(0.5f);
            Assert.False(panel.IsActiveAndEnabled, window);
            Assert.True(game.IsShown("NotificationBoxButton"), window);
            for (; ActivityManager.HasActivity(); game.Run(0.1f))
            {
                ActivityManager.Back(false);
                Assert.False(panel.IsActiveAndEnabled, window);
            }
        }
    }

    [Fact]
    public void Whoever_is_sent_away_while_they_think_of_a_move_has_no_alliance_to_lose()
    {
        game.JoinAlliance(5, "member");
        UIController.Window<RelocatePanel>()!.Init(2, new RealmVector(3, 4));
        game.Show<RelocatePanel>();
        Assert.Contains("alliance", game.Text("losses"), StringComparison.Ordinal);
        game.Player.ExitAlliance();
        CorePlayerEvents.FireAllianceEvent(new AlliancePlayerUidEventArgs(null, AllianceEventType.Kicked, game.Player.UniqueId));
        game.Run(0.5f);
        Assert.DoesNotContain("alliance", game.Text("losses"), StringComparison.Ordinal);
    }

    private static Notification Entry(string family, string data) => new(new NotificationMold
    {
        subtype = family,
        sent_ts = TimerManager.GetServerTimeSeconds() + 1,
        data = [.. data.Split(' ').Select(pair => pair.Split('=')).Select(pair => new DataMold { key = pair[0], value = pair[1] })],
    });

    private void Write(string name, string tag) =>
        (game.Find("allianceNameInput").Get<InputField>()!.Text, game.Find("allianceTagInput").Get<InputField>()!.Text) = (name, tag);

    private void Invite(long uid, string name)
    {
        var inviting = new Alliance(new AllianceMold()) { Name = name, Tag = "TAG", RealmUid = 1, Status = AllianceStatus.InviteOnly };
        inviting.UID.SetUniqueId(uid);
        SharedAllianceUtils.GetAllianceContainer(uid)!.SetAlliance(inviting);
        CorePlayerEvents.FireNotificationEvent(SingleNotificationEventArgs.CreateAdded(Notification.ParseNotification(JsonData.Parse(
            $$"""
            { "subtype": "social", "id": {{uid}}, "data": [
              { "key": "source", "value": "invite" }, { "key": "alliance_uid", "value": "{{uid}}" },
              { "key": "player_uid", "value": "{{Sender}}" }] }
            """)!)));
        game.Run(0.5f);
    }

    private void Answer(string data)
    {
        game.Server.Reply(data);
        game.Step(3);
    }

    private List<string> Listed() => Rows<ScrollElementAlliance>("allianceList", "allianceName", "alliancePower", "allianceNumMembers");

    private List<string> Allies() => Rows<ScrollElementAllianceMember>("memberList", "playerName", "playerRank");

    /// <summary>What the rows of a list say in these labels.</summary>
    private List<string> Rows<T>(string list, params string[] labels)
        where T : Component
    {
        List<T> rows = [];
        game.Find(list).GetAll(rows);
        return [.. rows.Select(row =>
        {
            List<Label> texts = [];
            row.Object.GetAll(texts);
            return string.Join(' ', labels.Select(label => texts.Find(text => text.Object.Name == label)!.Text));
        })];
    }
}
