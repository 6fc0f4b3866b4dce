/*
 * Plays invitations to an alliance and applications for one, from the event or panel that starts
 * them to the command that answers them. A test makes the alliance known, through a lookup the
 * server answers or by filling its container, then clicks and compares the commands sent. Reading
 * those commands empties the list, which is why some tests read it just to discard what opening a
 * window has sent. Changes to the player's alliance are made first and announced by an event
 * afterwards, so that open windows find the new state when they react.
 */
namespace Solvane.Game.Tests.Alliances;

/// <summary>Invitations and applications, as both sides see them.</summary>
public sealed class AllianceInvitationTests : AllianceSeeker
{
    /// <summary>Who invites the player.</summary>
    private const long Sender = 77;

    [Fact]
    public void An_invitation_is_handed_over_and_answered()
    {
        // The notification names the alliance only by its uid, so its name has to come from the
        // server before the window can show it.
        Notification invitation = Entry("social", "source=invite alliance_uid=5 responded=0");
        game.Player.notifications.Add(invitation);
        // The event is raised after the notification has been added to the player's list, and it
        // is what starts the lookup answered below.
        SharedPlayerUtils.Raise(hub => hub.InvokeNotificationEvent(SingleNotificationEventArgs.CreateAdded(invitation)));
        game.Step(2);
        Answer("""{"result": {"uid": 5, "name": "Night Watch", "tag": "NW", "realm": 1, "status": 1}}""");
        game.Run(0.5f);
        Assert.Contains("Night Watch [NW]", game.Text("message"), StringComparison.Ordinal);
        // Discards what was sent while the window opened, so that the next check sees the answer
        // to the invitation alone.
        _ = game.Server.Sent;

        game.Click("acceptButton");
        Assert.Equal(["/alliance/join?alliance_uid=5"], game.Server.Sent);
        Answer("""{"alliance": {"uid": 5, "name": "Night Watch", "tag": "NW", "realm": 1, "status": 1}}""");
        // The notification itself is marked as answered, from 0 to 1, besides the player's change
        // of alliance.
        Assert.Equal((5L, "1"), (game.Player.GetAllianceUid(), invitation.GetData("responded")));
    }

    [Fact]
    public void Whoever_accepts_an_invitation_too_late_is_told_once()
    {
        // This service belongs to the test: with it in place, a second report of the same refusal
        // would show up as another box.
        game.Session.Services.AddService(new NotificationBoxService());
        var inviting = new Alliance(new AllianceMold()) { Name = "Night", Tag = "NW", RealmUid = 1, Status = AllianceStatus.Open };
        inviting.UID.SetUniqueId(5);
        UIController.Window<AllianceInvitePopupPanel>()!.Init(inviting);
        game.Show<AllianceInvitePopupPanel>();
        game.Click("acceptButton");
        Assert.Equal(["/alliance/join?alliance_uid=5"], game.Server.Sent);

        game.Server.Refuse(Error.AllianceFull);
        game.Run(0.5f);
        // Closes the one box that is expected. If the refusal had been told twice, a box would
        // still be shown after the half second that follows.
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
        // The panel asks for the alliance and then for its members, hence two answers. The first
        // also fills the container from which the invitation is built below.
        AllianceJoinPanel.Open(5);
        game.Step(2);
        Answer("""{"result": {"uid": 5, "name": "Night", "tag": "NW", "realm": 1, "status": 1}, "_invited": true}""");
        Answer($$"""{"results": [{{Members}}]}""");
        if (isOfferedAnother)
        {
            // The join panel makes way for an offer of a different alliance, over which the
            // invitation then opens.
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
        // Accepting has to clear away whichever window lay beneath, and leave the information
        // about the joined alliance.
        Assert.Equal((true, false, false), (game.IsShown("AllianceInformationPanel"), game.IsShown("AllianceJoinPanel"),
            game.IsShown("AllianceInviteFakePopupPanel")));
    }

    [Theory]
    [InlineData("decline", true)]
    [InlineData("accept", false)]
    public void A_second_invitation_waits_until_the_first_is_answered_and_is_of_no_use_to_whoever_accepts(string answer, bool isNextShown)
    {
        Invite(5, "Night");
        // Arrives while the first invitation is still open, which must keep showing "Night".
        Invite(6, "Dawn");
        Assert.Contains("Night", game.Text("AllianceInvitePopupPanel/message"), StringComparison.Ordinal);
        game.Click(answer + "Button");
        Assert.Equal([$"/alliance/{(isNextShown ? "decline" : "join")}?alliance_uid=5"], game.Server.Sent);
        // The server has not replied by now, so the window changes on the click and not on the
        // answer. After "decline" the second invitation takes its place; after "accept" it is
        // dropped.
        game.Run(0.5f);
        Assert.Equal(isNextShown, game.IsShown("AllianceInvitePopupPanel"));
        if (isNextShown)
            Assert.Contains("Dawn", game.Text("AllianceInvitePopupPanel/message"), StringComparison.Ordinal);
    }

    [Fact]
    public void An_invitation_from_somebody_blocked_opens_no_window()
    {
        // Invite names Sender as the player behind the invitation, which is what the block is
        // matched with.
        game.Player.blockedPlayers.Add((BlockedPlayer)new BlockedPlayerMold { target = Sender });
        Invite(5, "Night");
        // Not even another kind of window may have opened.
        Assert.False(ActivityManager.HasActivity());
    }

    [Fact]
    public void An_invitation_closes_when_the_player_has_joined_another_alliance_meanwhile()
    {
        UIController.Window<AllianceInvitePopupPanel>()!.Init(new Alliance(new AllianceMold()) { Name = "Night", Tag = "NW" });
        game.Show<AllianceInvitePopupPanel>();
        // Joins alliance 6 without touching the invitation; the event in the next line is what
        // lets the open window notice.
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
        // Ends the requests still pending from the join panel, so that the next answer reaches the
        // lookup made by the invitation.
        game.Server.RefuseAll();
        ActivityManager.Close(false);
        UIController.Window<AllianceInvitePopupPanel>()!.Init(SharedAllianceUtils.GetAllianceContainer(5)!.Alliance.Value!);
        game.Show<AllianceInvitePopupPanel>();
        // The stored alliance has 50 of 50 members, and the invitation shows that until the new
        // lookup is answered.
        Assert.Equal(("Full", false), (game.Text("acceptText"), game.IsEnabled("acceptButton")));

        // The searched text occurs in the members count but not in the maximum, so this becomes 49
        // of 50 and one place is free.
        Answer(Night.Replace("count\": 50", "count\": 49", StringComparison.Ordinal));
        Assert.Equal(("Join", true), (game.Text("acceptText"), game.IsEnabled("acceptButton")));
    }

    [Fact]
    public void Whoever_is_not_invited_can_ask_for_it_and_take_it_back()
    {
        AllianceJoinPanel.Open(5);
        game.Step(2);
        Answer("""{"result": {"uid": 5, "name": "Night Watch", "tag": "NW", "realm": 1, "status": 1}, "_applied": false}""");
        Answer($$"""{"results": [{{Members}}]}""");
        _ = game.Server.Sent;
        // Two rounds on the same button: applying turns it into a withdrawal, and withdrawing
        // turns it back, so the second round ends where the first began.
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

        // Leaves an application open, so that joining another alliance has something to make void.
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
        // The rank decides who may answer applications; "veteran" may, and the end of the test
        // shows that "recruit" may not.
        game.JoinAlliance(5, "veteran");
        game.Player.NetworkAlliance!.applications.AddRange(
            [new AllianceApplication { Sender = 7 }, new AllianceApplication { Sender = 8 }]);
        game.Player.NetworkAlliance.RealmUid = 1;
        // Both applicants are made known beforehand, so their rows need no lookup and the commands
        // below stand alone.
        foreach (long sender in (long[])[7, 8])
            Player.GetContainer(sender)!.SetPlayer((Player)new PlayerMold { uid = sender, name = "Joel", home_realm = 1 });
        game.Show<AllianceApplicationsPanel>();
        _ = game.Server.Sent;
        game.Click("inviteButton");
        Assert.Equal(["/alliance/invite?target_uid=7"], game.Server.Sent);
        Answer("{}");
        // The row is still there, until the server tells that the application is answered.
        Assert.Equal((false, false), (game.IsEnabled("inviteButton"), game.IsEnabled("declineButton")));
        // Without an index the first row is meant, that of player 7; this is the second, that of
        // player 8.
        game.Click("declineButton[2]");
        Assert.Equal(["/alliance/decline_application?target_uid=8"], game.Server.Sent);
        Assert.False(game.IsEnabled("declineButton[2]"));
        // After a refusal the application is still unanswered, so its button has to work again.
        game.Server.Refuse(Error.Sync);
        game.Step(3);
        Assert.True(game.IsEnabled("declineButton[2]"));
        game.Player.NetworkAlliance.applications.Clear();
        // The list is emptied before the event is fired, because the panel draws its rows from the
        // list.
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
        // Player 8 is known from before, while 9, 10 and 11 are not. The lookup of 9 is already
        // under way, so the click sends nothing at once; it goes out after that answer and ahead
        // of the lookup of 10.
        game.Click("declineButton");
        Assert.Equal(["/player/lookup?lookup_uid=9"], game.Server.Sent);
        Answer("""{"result": {"uid": 9, "name": "Odalys"}}""");
        Assert.Equal(["/alliance/decline_application?target_uid=8"], game.Server.Sent);
        Answer("{}");
        Assert.Equal(["/player/lookup?lookup_uid=10"], game.Server.Sent);

        game.Player.AllianceRank = AllianceRank.GetRankBySubtype("recruit");
        // The applications are still in the list, but for a rank that may not answer them none
        // counts as waiting.
        Assert.Empty(AllianceApplicationsPanel.Waiting);
    }

    /// <summary>
    /// Puts the alliance into its container first, so the window can open without a lookup. The
    /// event alone brings the invitation; it is not added to the player's own notifications. The
    /// uid doubles as the notification's id, which keeps two invitations apart.
    /// </summary>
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
}
