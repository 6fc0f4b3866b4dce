/*
 * Tests the windows in which a player edits, renames or leaves their alliance. Join puts the
 * player into alliance 5 with a given rank and should come before a window is opened, and Own
 * reads that alliance afresh from the current player. Open clicks a line of the settings menu,
 * while Settle hands back what was sent and lets the server agree. Several tests hold back the
 * reply or refuse it, to see what the windows show in between and afterwards.
 */
namespace Solvane.Game.Tests.Alliances;

/// <summary>Changing the player's alliance, and leaving it.</summary>
public sealed class AllianceSettingsTests : IDisposable
{
    private readonly TestGame game = NewCity.Open();

    public AllianceSettingsTests()
    {
        game.Session.ServerMolds.SetSchema(SchemaParser.Parse(NewCity.Read("schema")), 1);
        // The requests of the start are refused and then dropped from Sent, so that assertions on
        // it see what the test itself causes.
        game.Server.RefuseAll();
        _ = game.Server.Sent;
    }

    /// <summary>
    /// Needs Join first: without an alliance this is null in spite of the exclamation marks, and
    /// the first access to a member fails.
    /// </summary>
    private static Alliance Own => Player.GetCurrentPlayer()!.NetworkAlliance!;

    public void Dispose() => game.Dispose();

    [Fact]
    public void Each_setting_is_changed_in_its_own_window()
    {
        Join("leader");
        game.Show<AllianceSettingsMenuPanel>();

        Open("editDescriptionButton");
        Assert.Equal("Old words", game.Find("descriptionInput").Get<InputField>()!.Text);
        game.Find("descriptionInput").Get<InputField>()!.Text = "";
        // An empty description does not count as valid input.
        Assert.False(game.IsShown("validInputImage"));
        game.Find("descriptionInput").Get<InputField>()!.Text = "New\nwords";
        game.Click("confirmButton");
        // Collects the requests step by step, because Settle empties Sent; the whole list is
        // compared at the end. The line break in the description is sent as a space.
        List<string> sent = [.. Settle()];
        Open("allianceJoinSettingsButton");
        game.Find("statusTypeDropdown").Get<Dropdown>()!.Index = 1;
        game.Click("confirmButton");
        sent.AddRange(Settle());
        Open("allianceEmblemButton");
        Assert.Equal("Current emblem", game.Text("currentlySelectedLabel"));
        // The path counts from one and the icon from zero, so element 5 is saved as icon 4.
        game.Click("EmblemElement[5]/emblemButton");
        Assert.Equal("Choose a new emblem", game.Text("currentlySelectedLabel"));
        game.Click("saveButton");
        sent.AddRange(Settle());

        Assert.Equal(("New words", AllianceStatus.InviteOnly, 4), (Own.Description, Own.Status, Own.Icon));
        Assert.Equal(
            ["/alliance/edit_text?setting=2&setting_text=New words",
                "/alliance/edit?setting=0&setting_value=1", "/alliance/edit?setting=1&setting_value=4"],
            sent);
        Assert.True(game.IsShown("AllianceSettingsMenuPanel"));
    }

    [Fact]
    public void What_another_officer_changes_meanwhile_is_where_one_begins()
    {
        Join("leader");
        game.Show<AllianceSettingsMenuPanel>();
        Open("allianceEmblemButton");
        // Changes the alliance directly, without a request, as a change by someone else would
        // arrive.
        Own.Icon = 3;
        Tell(AllianceSetting.Icon);
        Assert.Equal("Current emblem", game.Text("currentlySelectedLabel"));
        Assert.Equal(3, game.Find("emblems").Get<EmblemChoice>()!.Index);
        ActivityManager.Back(false);
        game.Run(0.5f);

        Open("allianceJoinSettingsButton");
        Own.Status = AllianceStatus.InviteOnly;
        Tell(AllianceSetting.Status);
        Assert.Equal((int)AllianceStatus.InviteOnly, game.Find("statusTypeDropdown").Get<Dropdown>()!.Index);

        // The same under another window.
        ActivityManager.Show(UIController.Window<VipPanel>()!, false);
        Own.Status = AllianceStatus.Closed;
        Tell(AllianceSetting.Status);
        ActivityManager.Back(false);
        game.Run(0.5f);
        Assert.Equal((int)AllianceStatus.Closed, game.Find("statusTypeDropdown").Get<Dropdown>()!.Index);

        void Tell(AllianceSetting setting)
        {
            // The last argument is 0 even where icon 3 is expected, so the windows have to read
            // the value from Own. Set it before calling Tell.
            CorePlayerEvents.FireAllianceEvent(new AllianceIntSettingEventArgs(Own, AllianceEventType.SettingChanged, setting, 0));
            game.Run(0.5f);
        }
    }

    [Fact]
    public void A_window_that_is_opened_again_does_not_go_on_with_what_is_refused_then()
    {
        Join("leader");
        // Read before the click, because the choice is applied at once and Own.Status would then
        // no longer tell the old value.
        AllianceStatus former = Own.Status;
        game.Show<AllianceSettingsMenuPanel>();
        Open("allianceJoinSettingsButton");
        game.Find("statusTypeDropdown").Get<Dropdown>()!.Index = (int)AllianceStatus.Closed;
        game.Click("confirmButton");
        game.Run(0.5f);
        // The request is still open, and the window that is opened again shows Closed as if it had
        // been granted. When the refusal arrives, that same window must fall back to the former
        // status.
        Open("allianceJoinSettingsButton");
        Assert.Equal((int)AllianceStatus.Closed, game.Find("statusTypeDropdown").Get<Dropdown>()!.Index);

        game.Server.Refuse(Error.SecurityLimit);
        game.Step(2);
        Assert.Equal((int)former, game.Find("statusTypeDropdown").Get<Dropdown>()!.Index);
    }

    [Fact]
    public void Words_that_the_server_refuses_leave_the_board_and_wait_to_be_changed()
    {
        Join("leader");
        Own.MessageOfTheDay = "March at dawn";
        AllianceInformationPanel.OpenOwn(animate: false);
        game.Run(0.5f);
        // It asks for the members, for what is new of the alliance, and for its rallies.
        _ = Settle();
        _ = Settle();
        _ = Settle();
        game.Click("motdEdit");
        game.Run(0.5f);
        // Another officer is quicker.
        Own.MessageOfTheDay = "March at noon";
        // The field was opened with the older message, so these words are saved over one the
        // player has not seen.
        game.Find("inputField").Get<InputField>()!.Text = "Unwanted words";
        game.Click("saveButton");
        game.Run(0.5f);
        Assert.Equal("Unwanted words", game.Text("motdText"));

        // Drops the request to save, which leaves the lookup as the sole entry below.
        _ = game.Server.Sent;
        game.Server.Refuse(Error.SwearFilterFailure);
        game.Step(2);
        // After the refusal the board cannot simply return to the words it had before, since they
        // may be out of date; it asks the server which message holds now.
        Assert.Equal(["/alliance/lookup?lookup_uid=5"], game.Server.Sent);
        game.Server.Reply("""{ "result": { "uid": 5, "motd": "March at noon" } }""");
        game.Step(2);
        Assert.Equal("March at noon", game.Text("motdText"));

        // The refused words are gone from the board but kept as a draft, so the player can change
        // them without typing them again.
        game.Click("motdEdit");
        game.Run(0.5f);
        Assert.Equal("Unwanted words", game.Find("inputField").Get<InputField>()!.Text);
    }

    [Fact]
    public void The_longest_message_is_whole_and_as_large_as_others()
    {
        Join("leader");
        // Fifteen times 18 characters make 270, cut to 256.
        Own.MessageOfTheDay = string.Concat(Enumerable.Repeat("We march at dawn. ", 15))[..256];
        AllianceInformationPanel.OpenOwn(animate: false);
        game.Run(0.5f);
        Label message = game.Find("motdText").Get<Label>()!;
        // Equal sizes mean that the text was not shrunk to fit, and the height check that no line
        // is cut off.
        Assert.Equal((message.FontSize, true), (message.FittedSize, message.PreferredHeight <= message.UIRect!.Rect.Height));
    }

    /// <summary>
    /// The message may be saved at both times, but after 240 seconds it goes out with push=0 and
    /// after 360 with push=1, so the limit lies between the two.
    /// </summary>
    [Theory]
    [InlineData(240, false)]
    [InlineData(360, true)]
    public void Members_are_not_alerted_twice_in_a_row(int secondsSinceChange, bool isPushed)
    {
        Join("officer");
        Own.MessageOfTheDayChangedTime = TimerManager.GetServerTimeSeconds() - secondsSinceChange;
        // Init hands the window its alliance and has to come before Show.
        UIController.Window<AllianceEditBulletinBoardPanel>()!.Init(Own);
        game.Show<AllianceEditBulletinBoardPanel>();
        // Nothing has been written yet, so a box appears in place of a request.
        game.Click("saveButton");
        Assert.Empty(game.Server.Sent);
        Assert.Equal("Write a message first.", game.Text("NotificationBox/messageText"));
        ActivityManager.Back(false);
        game.Run(0.5f);

        game.Find("inputField").Get<InputField>()!.Text = "March\nat dawn";
        game.Click("saveButton");
        Assert.Equal([$"/alliance/edit_text?setting=3&setting_text=March at dawn&push={(isPushed ? 1 : 0)}"], game.Server.Sent);
        game.Run(0.5f);
        Assert.False(ActivityManager.HasActivity());
    }

    [Fact]
    public void Writing_begins_with_what_the_members_read_now()
    {
        Join("officer");
        // Added for the keys that are pressed and typed below, which the other tests do without.
        game.Find("screen").Add<BaseInputController>();
        Own.MessageOfTheDay = "March at dawn";
        Assert.Equal("March at dawn", Open());
        game.Click("inputField");
        game.Press(KeyCode.End);
        game.Type(", or at noon");
        Leave();
        // Leaving with Escape keeps the unsaved text as a draft for the next time. It lasts as
        // long as the message it started from: once Own holds a different one, the field begins
        // with that instead.
        Assert.Equal("March at dawn, or at noon", Open());
        // Another officer was quicker; their words must not be replaced by older ones.
        Leave();
        Own.MessageOfTheDay = "We stay at home";
        Assert.Equal("We stay at home", Open());

        // Within this test the name hides the Open that clicks a line of the settings menu.
        string Open()
        {
            UIController.Window<AllianceEditBulletinBoardPanel>()!.Init(Own);
            game.Show<AllianceEditBulletinBoardPanel>();
            return game.Find("inputField").Get<InputField>()!.Text;
        }

        void Leave()
        {
            game.Press(KeyCode.Escape);
            game.Run(0.5f);
            Assert.False(ActivityManager.HasActivity());
        }
    }

    [Fact]
    public void A_new_tag_keeps_the_name_and_is_bought_where_none_is_left()
    {
        Join("leader");
        game.Player.CurrencySet.SetCurrency("currency1", 100_000, RewardSource.Unknown);
        game.Show<AllianceRenamePanel>();
        // Tag and name are still the present ones, so the click earns a hint and costs nothing.
        game.Click("buyItemButton/buyButton");
        Assert.Contains("already", game.Text("renameHint"), StringComparison.Ordinal);
        Assert.Empty(game.Server.Sent);

        game.Find("allianceTagInput").Get<InputField>()!.Text = "nwt";
        game.Click("buyItemButton/buyButton");
        // The player has no item for renaming, so the click first buys one. Once Settle has
        // answered that, the second request uses the item, with the tag in capitals and the
        // unchanged name beside it.
        Assert.StartsWith("/player/buy?item_subtype=alliance_rename", Assert.Single(Settle()), StringComparison.Ordinal);
        Assert.Equal(["/alliance/item?item_subtype=alliance_rename&alliance_tag=NWT&alliance_name=Night Watch"], Settle());
        Assert.Equal(("NWT", false, false), (Own.Tag, game.Player.Inventory.HasItem("alliance_rename"), ActivityManager.HasActivity()));
    }

    [Fact]
    public void Whoever_loses_their_rank_in_an_open_window_reads_so_and_pays_nothing()
    {
        Join("officer");
        game.Player.CurrencySet.SetCurrency("currency1", 100_000, RewardSource.Unknown);
        game.Show<AllianceRenamePanel>();
        game.Find("allianceTagInput").Get<InputField>()!.Text = "nwt";
        // The rank is lost while the window is open and the new tag already typed, so the check
        // has to happen at the click. The second window is opened after the loss and must refuse
        // as well; the empty Sent at the end covers both.
        game.Player.AllianceRank = AllianceRank.Create("member");
        game.Click("buyItemButton/buyButton");
        Assert.Contains("rank", game.Text("renameHint"), StringComparison.Ordinal);

        game.Show<AllianceChangeStatusPanel>();
        game.Click("confirmButton");
        Assert.Contains("rank", game.Text("NotificationBox/messageText"), StringComparison.Ordinal);
        Assert.Empty(game.Server.Sent);
    }

    /// <summary>The rank, how many members there are, and what the player reads last when they want to leave.</summary>
    [Theory]
    [InlineData("recruit", 2, "not collected yet.")]
    [InlineData("leader", 2, "hand over the lead first.")]
    [InlineData("leader", 1, "its headquarters vanishes.")]
    public void Leaving_asks_first(string rank, int members, string fate)
    {
        Join(rank);
        // The player counts as the first member and the rest get uids from 7 on: 2 gives one
        // other, 1 gives none. The number matters for a leader, who must hand over the lead while
        // others remain but ends the alliance when alone.
        SharedAllianceUtils.GetAllianceContainer(5)!.SetMembers(
            [game.Player, .. Enumerable.Range(7, members - 1).Select(uid => (Player)new PlayerMold { uid = uid })]);
        game.Show<AllianceSettingsMenuPanel>();
        Assert.Equal(rank == "leader", game.IsEnabled("editDescriptionButton/lineButton"));
        // The bag leads to another name only whom the settings do.
        Assert.Equal(rank == "leader", ItemPlaces.CanLead(Item.Create("alliance_rename", 1)!));
        game.Click("leaveAllianceButton");
        game.Run(0.5f);
        Assert.Equal("Leave the alliance?", game.Text("NotificationBox/headerText"));
        Assert.EndsWith(fate, game.Text("NotificationBox/messageText"), StringComparison.Ordinal);
        // The first button backs out and sends nothing, the second confirms. Both are tried in
        // turn to show that the question can be asked again.
        game.Click("NotificationBoxButton[1]/button");
        Assert.Empty(game.Server.Sent);
        game.Run(0.5f);

        game.Click("leaveAllianceButton");
        game.Run(0.5f);
        game.Click("NotificationBoxButton[2]/button");
        Assert.Equal(["/alliance/leave"], game.Server.Sent);
        game.Server.Reply();
        game.Run(0.5f);
        Assert.False(game.Player.HasAlliance());
        Assert.False(game.IsShown("AllianceSettingsMenuPanel"));
        Assert.Equal("You have left", game.Text("NotificationBox/headerText"));
    }

    [Fact]
    public void Whoever_leaves_reads_that_marches_at_work_come_home_and_so_they_do()
    {
        Join("recruit");
        SharedAllianceUtils.GetAllianceContainer(5)!.SetMembers([game.Player, (Player)new PlayerMold { uid = 7 }]);
        March march = March.Create(game.Home(), game.Player, 110, 120, MarchIntent.Gather);
        long now = TimerManager.GetServerTimeSeconds();
        // The work lasts an hour, far longer than the test runs, so the march cannot come home by
        // itself.
        march.SetInteracting(now, now + 3600);
        game.Player.AddMarch(march);
        game.Show<AllianceSettingsMenuPanel>();
        game.Click("leaveAllianceButton");
        game.Run(0.5f);
        Assert.EndsWith("Your marches at work are called back.", game.Text("NotificationBox/messageText"), StringComparison.Ordinal);
        game.Click("NotificationBoxButton[2]/button");
        // The march is called back once the server has agreed to the leave.
        Settle();
        Assert.Equal(MarchStage.Returning, march.Stage);
    }

    [Theory]
    [InlineData(null)]
    [InlineData("editDescriptionButton")]
    public void Whoever_looks_at_something_else_while_they_leave_is_told_all_the_same(string? opened)
    {
        Join("leader");
        SharedAllianceUtils.GetAllianceContainer(5)!.SetMembers([game.Player]);
        game.Show<AllianceSettingsMenuPanel>();
        game.Click("leaveAllianceButton");
        game.Run(0.5f);
        game.Click("NotificationBoxButton[2]/button");
        game.Run(0.5f);
        // The request to leave is still unanswered here. The player either closes the settings or
        // opens the description window over them, and the message must reach them in both cases.
        if (opened == null)
            ActivityManager.Back(false);
        else
            Open(opened);
        Assert.Equal(["/alliance/leave"], Settle());
        game.Run(0.5f);
        Assert.Equal("You have left", game.Text("NotificationBox/headerText"));
        game.Click("NotificationBoxButton/button");
        game.Run(0.5f);
        // The window opened meanwhile belongs to an alliance the player has left, so it must be
        // gone too.
        Assert.False(ActivityManager.HasActivity());
    }

    [Fact]
    public void Whoever_is_sent_away_while_they_leave_does_not_read_that_this_takes_an_alliance()
    {
        Join("recruit");
        SharedAllianceUtils.GetAllianceContainer(5)!.SetMembers([game.Player, (Player)new PlayerMold { uid = 7 }]);
        game.Show<AllianceSettingsMenuPanel>();
        game.Click("leaveAllianceButton");
        game.Run(0.5f);
        game.Click("NotificationBoxButton[2]/button");
        game.Run(0.5f);
        // The server answers that an alliance is required, because the player lost theirs while
        // the request was under way. They wanted to leave anyway, so no complaint is shown.
        game.Server.Refuse(Error.AllianceRequired);
        game.Run(0.5f);
        Assert.False(game.IsShown("NotificationBox") || game.IsShown("noteText"));
    }

    [Fact]
    public void Who_asks_to_leave_hears_when_nobody_tells_who_would_stay()
    {
        Join("recruit");
        game.Show<AllianceSettingsMenuPanel>();
        game.Click("leaveAllianceButton");
        // Unlike the tests above, this one sets no members. They have to be asked for before the
        // question can be put, and when that is refused a box says so instead of the click seeming
        // to do nothing.
        game.Server.RefuseAll();
        game.Run(0.5f);
        Assert.Contains("did not go through", game.Text("NotificationBox/messageText"), StringComparison.Ordinal);
    }

    /// <summary>What was sent, which the server agrees to.</summary>
    private string[] Settle()
    {
        // Taken before the reply, so that requests the reply sets off are left for the next call.
        string[] sent = game.Server.Sent;
        game.Server.Reply();
        game.Run(0.5f);
        return sent;
    }

    private void Open(string line)
    {
        game.Click(line + "/lineButton");
        game.Run(0.5f);
    }

    private void Join(string rank)
    {
        var joined = new Alliance(new AllianceMold()) { Name = "Night Watch",
            Tag = "NW", Description = "Old words", Status = AllianceStatus.Open };
        // The uid must match the 5 under which the container is looked up below.
        joined.UID.SetUniqueId(5);
        game.Player.JoinAlliance(joined, rank);
        // Player and container receive the same object, as windows may look the alliance up by its
        // uid instead of asking the player.
        SharedAllianceUtils.GetAllianceContainer(5)!.SetAlliance(joined);
    }
}
