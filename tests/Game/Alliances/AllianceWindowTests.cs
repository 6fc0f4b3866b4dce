/*
 * Drives a test game through its alliance windows and checks what a member reads there while
 * joining, while ranks and members change, and after being sent away. A test clicks, or changes
 * the player and the alliance in memory and then fires the event that tells the windows about it.
 * Requests to the server are answered by hand, one after another, so the order of the answers
 * matters. Frames have to run, by Step or Run, before a changed text is read. Join brings several
 * tests to the same start: the player is in alliance 5 and the list of its members is open.
 */
namespace Solvane.Game.Tests.Alliances;

/// <summary>What members see of their alliance, until they are sent away.</summary>
public sealed class AllianceWindowTests : AllianceSeeker
{
    [Fact]
    public void Whoever_has_joined_sees_their_new_alliance()
    {
        AllianceJoinPanel.Open(5);
        game.Step(2);
        // The panel needs two answers, first the alliance and then its members; the 2 in "2/50"
        // comes from the second.
        Answer("""{"result": {"uid": 5, "name": "Night Watch", "tag": "NW", "realm": 1, "status": 2}}""");
        Answer($$"""{"results": [{{Members}}]}""");
        Assert.Equal("2/50", game.Text("allianceNumMembers"));
        // Reading Sent also empties it, so the check below sees only what the clicks on the button
        // have asked.
        _ = game.Server.Sent;
        game.Click("joinButton");
        // The second press comes before any answer and must not send a second request.
        game.Click("joinButton");
        Assert.Equal(["/alliance/join?alliance_uid=5"], game.Server.Sent);
        // The message of the day holds markup on purpose: it has to be shown as text, not obeyed,
        // hence Label.Escape in the expected value.
        Answer("""{"alliance": {"uid": 5, "name": "Night Watch", "tag": "NW", "realm": 1, "status": 2, "motd": "March <i>at dawn"}}""");
        Answer(MembersWithPlayer());

        Assert.Equal(("Night Watch [NW]", Label.Escape("March <i>at dawn"), "3/50"),
            (game.Text("allianceName"), game.Text("motdText"), game.Text("allianceNumMembers")));
        // Rows stand by rank, leader before member before recruit, and the player's own row says
        // "You" in place of a name.
        Assert.Equal([Label.Escape("Mira <b>") + " Leader", "You Member", "Odalys Recruit"], Allies());
    }

    /// <summary>It is news of the region, and of no alliance.</summary>
    [Fact]
    public void The_list_of_members_shows_at_once_who_has_got_a_title()
    {
        Join();
        Assert.False(game.IsShown("memberList/titleIcon"));
        // The event comes through the hub and not as an event of the alliance. The list has to ask
        // for its members again because of it, or the next answer would have no request to meet.
        SharedPlayerUtils.Raise(hub => hub.InvokeTitleEvent(new TitleChatEventArgs(TitleEventType.ChatGranted, 7)));
        // The title is put in behind the value true in the JSON of the members, so this depends on
        // that word being there.
        Answer(MembersWithPlayer().Replace("true", "true, \"title\": {\"subtype\": \"realm_leader\"}", StringComparison.Ordinal));
        Assert.True(game.IsShown("memberList/titleIcon"));
    }

    [Fact]
    public void What_the_player_s_rank_allows_stands_beside_what_one_does_for_any_ally()
    {
        Join();
        // Numbers in brackets count from one among the objects found.
        game.Click("memberList/menuButton[2]");
        game.Run(0.5f);
        Answer("""{"result": {"uid": 8, "name": "Odalys", "alliance": 5, "alliance_rank": {"subtype": "recruit"}}}""");
        Assert.Equal(("Odalys", "Recruit", true),
            (game.Text("menuHeader"), game.Text("AllianceMemberMenuPanel/allianceRank"), game.IsShown("adminPanel")));
        Assert.Equal(4, Rows<PlayerProfileCompactButton>("AllianceMemberMenuPanel/buttonRows", "buttonText").Count);

        // The rank is changed before the event is fired, because the event only says that
        // something has changed and the open menu then reads the player again.
        game.Player.AllianceRank = AllianceRank.Create("recruit");
        CorePlayerEvents.FireAllianceEvent(
            new AllianceMemberEventArgs(game.Player.NetworkAlliance, AllianceEventType.MemberDemote, game.Player));
        game.Step(2);
        Assert.False(game.IsShown("adminPanel"));

        // Once uid 8 has left, the menu asks for the profile anew. The answer below names no
        // alliance, which is why the third button then gives a hint instead of acting.
        CorePlayerEvents.FireAllianceEvent(
            new AlliancePlayerUidEventArgs(game.Player.NetworkAlliance, AllianceEventType.MemberLeave, 8));
        game.Run(0.5f);
        Answer("""{"result": {"uid": 8, "name": "Odalys"}}""");
        game.Click("AllianceMemberMenuPanel/buttonRows/PlayerProfileCompactButton[3]/button");
        Assert.Equal("You are not allies.", game.Text("PlayerProfileCompactButton[3]/hintText"));
    }

    [Fact]
    public void The_list_of_members_follows_who_rises_and_who_goes()
    {
        Join();
        // This is the list that the game itself keeps, not a copy: what is changed in it here is
        // what the window reads after the next event.
        List<Player> known = SharedAllianceUtils.GetAllianceContainer(5)!.Members.Value!;
        Player odalys = known.Find(one => one.UniqueId == 8)!;
        odalys.AllianceRank = AllianceRank.GetRankBySubtype("veteran");
        CorePlayerEvents.FireAllianceEvent(
            new AllianceMemberEventArgs(game.Player.NetworkAlliance, AllianceEventType.MemberPromote, odalys));
        game.Step(2);
        // The promotion moves Odalys from the last row to the second, since a veteran stands above
        // a member.
        Assert.Equal([Label.Escape("Mira <b>") + " Leader", "Odalys Veteran", "You Member"], Allies());

        known.Remove(odalys);
        CorePlayerEvents.FireAllianceEvent(
            new AlliancePlayerSourceTargetUidEventArgs(game.Player.NetworkAlliance, AllianceEventType.MemberKicked, 8, 7));
        game.Step(2);
        Assert.Equal((2, "2/50"), (Allies().Count, game.Text("allianceNumMembers")));

        // What allies find in their caches makes room for more.
        game.Player.NetworkAlliance!.NetworkMaxMemberCount = 50;
        // Experience from caches raises the limit without touching the network's own maximum: 50
        // places and 2 more for 2000 give "2/52". The test fires no event for this.
        game.Player.NetworkAlliance.SetCacheXp(2000);
        game.Step(2);
        Assert.Equal("2/52", game.Text("allianceNumMembers"));
    }

    /// <summary>They have neither a structure for rallies nor looked at the map, which both would have asked.</summary>
    [Fact]
    public void A_new_member_sees_how_many_rallies_of_others_wait_for_troops()
    {
        game.JoinAlliance(5, "member");
        AllianceInformationPanel.OpenOwn(animate: false);
        game.Run(0.5f);
        // Opening the panel asks for several things. Each round takes the new requests and answers
        // with an empty object until the last one asked is that for rallies. If a round brings no
        // new request, asked[^1] throws, so the loop cannot hang.
        for (string[] asked = [.. game.Server.Sent]; asked[^1] != "/alliance/rallies"; asked = [.. game.Server.Sent])
            Answer("{}");
        Assert.False(game.IsShown("ralliesBadge"));

        // The rally belongs to uid 8 and starts far in the future, so it is still waiting for
        // troops when the badge counts it.
        Answer("""
            {"results": {"players": [{"uid": 8, "name": "Odalys", "realm": 1, "alliance": 5, "cities": [
              {"subtype": "home", "uid": 80, "x": 20, "y": 10, "structures": [
                {"subtype": "war_room", "uid": 81, "level": 1, "rally_capacity": 100, "rally_start_ts": 9999999999}]}]}]}}
            """);
        game.Step(2);

        Assert.Equal("1", game.Text("ralliesBadge"));
    }

    [Fact]
    public void The_button_counts_what_is_new()
    {
        game.JoinAlliance(5, "member");
        Assert.False(game.IsShown("allianceHUDPanel/badge"));
        // The same log grows from case to case: 99 is still shown as it is, while 100 and 150 get
        // a plus.
        foreach ((int count, string text) in ((int, string)[])[(1, "1"), (99, "99"), (100, "100+"), (150, "150+")])
        {
            List<Notification> log = game.Player.NetworkAlliance!.notifications;
            while (log.Count < count)
                log.Add(Entry("alliance", "source=join"));
            // Entries are added straight to the list, without an event, so the panel has to be
            // told to count.
            UIController.Part<AllianceHUDPanel>()!.UpdateUnreadCounter();
            Assert.Equal(text, game.Text("allianceHUDPanel/badge"));
            // The longest texts must still fit: the width that the label would like may not exceed
            // the width it has.
            Label shown = game.Find("allianceHUDPanel/badge").GetInChildren<Label>()!;
            Assert.True(shown.PreferredWidth <= shown.UIRect!.Rect.Width, $"{text} is cut.");
        }

        // The server's clock is a second ahead.
        game.Show<AllianceLogPanel>();
        game.Run(1);
        ActivityManager.Close(false);
        game.Run(0.5f);
        // Having looked at the log is enough to mark all 150 entries as read; none was removed.
        Assert.False(game.IsShown("allianceHUDPanel/badge"));

        // Without an alliance nobody can open caches.
        game.Player.caches.Add(new Cache("cache", "cache") { Quantity = 5 });
        UIController.Part<AllianceHUDPanel>()!.UpdateUnreadCounter();
        // One stack with a quantity of 5 counts as five, and the entries already read add nothing.
        Assert.Equal("5", game.Text("allianceHUDPanel/badge"));
        game.Player.ExitAlliance();
        UIController.Part<AllianceHUDPanel>()!.UpdateUnreadCounter();
        Assert.False(game.IsShown("allianceHUDPanel/badge"));
    }

    /// <summary>Rows that are far from view are empty, but not those that have just come.</summary>
    [Fact]
    public void News_that_come_while_a_member_looks_at_a_full_log_can_be_read()
    {
        const int FullLog = 150;
        game.JoinAlliance(5, "member");
        List<Notification> log = game.Player.NetworkAlliance!.notifications;
        log.AddRange(Enumerable.Range(0, FullLog).Select(_ => Entry("alliance", "source=join")));
        game.Show<AllianceLogPanel>();
        // The entries are read beside the frames.
        for (int seconds = 0; seconds < 10 && game.Find("AllianceLogPanel/scrollView").Transform.Children.Count < FullLog; seconds++)
            game.Run(1);
        Assert.Equal(FullLog, game.Find("AllianceLogPanel/scrollView").Transform.Children.Count);

        // Each round is one step of a full log: a new entry comes in and the oldest goes, so the
        // number of entries stays the same while the rows shift. Two rounds show that this also
        // works the second time.
        foreach (string name in (string[])["Lea", "Joel"])
        {
            Notification left = Entry("alliance", "source=leave player_name=" + name), oldest = log[0];
            left.category = oldest.category = NotificationCategory.Alliance;
            log.Remove(oldest);
            // The new entry is announced before the old one goes, so for a moment the window has
            // one more than a full log.
            CorePlayerEvents.FireNotificationEvent(SingleNotificationEventArgs.CreateAdded(left));
            CorePlayerEvents.FireNotificationEvent(SingleNotificationEventArgs.CreateRemoved(oldest));
        }

        game.Run(0.5f);
        // The first row found has to be the newest entry, and its text must be filled in although
        // it has only just come.
        Assert.Contains("Joel", game.Text("AllianceLogPanel/scrollView/info"), StringComparison.Ordinal);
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
        // Fifty senders leave ten toasts waiting at most. For a delivery the title is the same for
        // all of them, so repeats are not told by the title alone.
        Assert.Equal(10, Send(number => $"Ally{number}"));

        // Fires fifty notifications at once and returns how many toasts still wait. What the first
        // call leaves in the queue would count in the second, which is why the first must give 0.
        int Send(Func<int, string> sender)
        {
            for (int i = 0; i < 50; i++)
                CorePlayerEvents.FireNotificationEvent(
                    SingleNotificationEventArgs.CreateAdded(Entry("march", $"source={source} owner_name={sender(i)}")));
            game.Step(2);
            return ToastAreaPanel.GetPanel()!.QueueCount;
        }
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
            // Every round ends with the player outside the alliance, so each window needs a new
            // start.
            game.JoinAlliance(5, "leader");
            // Some windows need data before they are shown. A cast to the wrong type gives null,
            // so each of the calls below reaches only the window it is meant for.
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
            // The player leaves first and the event follows with null for the alliance, so no
            // window may rely on the event to learn which alliance it was.
            game.Player.ExitAlliance();
            CorePlayerEvents.FireAllianceEvent(new AlliancePlayerUidEventArgs(null, AllianceEventType.Kicked, game.Player.UniqueId));
            game.Run(0.5f);
            Assert.False(panel.IsActiveAndEnabled, window);
            Assert.True(game.IsShown("NotificationBoxButton"), window);
            // Going back through all that is still open must not bring the window up again, which
            // matters most when another one covered it. It also leaves nothing open for the next
            // round.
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
        // The window stays open and only the event tells it to write the losses anew.
        CorePlayerEvents.FireAllianceEvent(new AlliancePlayerUidEventArgs(null, AllianceEventType.Kicked, game.Player.UniqueId));
        game.Run(0.5f);
        Assert.DoesNotContain("alliance", game.Text("losses"), StringComparison.Ordinal);
    }

    /// <summary>The player joins, and looks at the alliance and its members.</summary>
    private void Join()
    {
        AllianceJoinPanel.Open(5);
        game.Step(2);
        Answer("""{"result": {"uid": 5, "name": "Night Watch", "tag": "NW", "realm": 1, "status": 2}}""");
        Answer($$"""{"results": [{{Members}}]}""");
        game.Click("joinButton");
        Answer("""{"alliance": {"uid": 5, "name": "Night Watch", "tag": "NW", "realm": 1, "status": 2}}""");
        Answer(MembersWithPlayer());
        // Requests left over from joining are refused, so that the next Answer of a test meets a
        // request that the test itself has caused.
        game.Server.RefuseAll();
    }

    /// <summary>
    /// Three dollar signs are needed because the JSON has two closing braces in a row, which would
    /// end an insertion marked by only two.
    /// </summary>
    private string MembersWithPlayer() =>
        $$$"""{"results": [{{{Members}}}, {"uid": {{{game.Player.UniqueId}}}, "alliance": 5, "alliance_rank": {"subtype": "member"}}]}""";

    private List<string> Allies() => Rows<ScrollElementAllianceMember>("memberList", "playerName", "playerRank");
}
