/*
 * Plays through the inbox window as a player would: records are put into the player's list, the
 * window is opened, tabs and buttons are clicked, and rows, badges and the commands sent to the
 * server are checked. Entries are parsed beside the frames, so Settle has to follow whatever makes
 * a tab load before its rows are looked at. The server answers when a test tells it to, which lets
 * a test look at the state in between. CountCommands also answers the command it counts, and
 * several tests call it just to get that command out of the way.
 */
namespace Solvane.Game.Tests.Inbox;

public sealed class NotificationsPanelTests : IDisposable
{
    private readonly TestGame game = NewCity.Open();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Rows come in batches of ten. Reaching the end of the list fetches the next batch: 10, then
    /// 20, then the 25 there are.
    /// </summary>
    [Fact]
    public void A_long_list_grows_as_the_player_nears_its_end()
    {
        AddLevels(25);
        NotificationsPanel inbox = Open();
        Assert.Equal(10, CountRows(inbox));
        // The level added last is 25, so finding it in the first row shows that the newest entry
        // stands on top.
        Assert.Contains("25", game.Text("ComponentPanelBasicNotification/info"));

        // Position 0 is the lower end of the list. The third turn expects 25 again, so reaching
        // the end with nothing left to fetch must not repeat rows.
        foreach (int expected in (int[])[20, 25, 25])
        {
            game.Find("scrollRegion").Get<ScrollView>()!.VerticalNormalizedPosition = 0;
            game.Run(0.3f);
            Assert.Equal(expected, CountRows(inbox));
        }

        // Nobody has seen it before.
        Assert.True(game.IsShown("ComponentPanelBasicNotification[24]/newIndicator"));
    }

    /// <summary>
    /// The tab the window opens with counts as read at once, the others when they are clicked. The
    /// badge, the command and the rows have to agree on that.
    /// </summary>
    [Fact]
    public void A_tab_is_read_once_it_was_opened_and_the_server_hears_of_it_once()
    {
        AddLevels(12);
        Add("misc march_nuked target_x=1 target_y=2");
        Open();
        Assert.Equal("1", game.Text("generalTab/tabBadge"));
        Assert.False(game.IsShown("progressTab/tabBadge"));
        // This one command is for the progress tab, which is open already. It covers twelve
        // entries, though a first batch has ten rows, and the tab shows no badge any more.
        Assert.Equal(1, CountCommands());

        // General has one unread entry and sends one command. Going back to progress or general
        // sends none, nor does the hostile tab, which is empty.
        foreach (var (tab, commands) in ((string, int)[])[("generalTab", 1), ("progressTab", 0), ("generalTab", 0), ("hostileTab", 0)])
        {
            game.Click(tab);
            Settle();
            Assert.Equal(commands, CountCommands());
        }

        Assert.True(game.IsShown("noNotificationsText"));
    }

    /// <summary>
    /// Three of the progress entries cannot be made into rows and must not stop the good ones
    /// around them, two before and two after.
    /// </summary>
    [Fact]
    public void An_entry_that_makes_no_sense_costs_only_its_own_row()
    {
        _ = game.Session.Log;
        AddLevels(2);
        Add("progress mutiny");
        Add("progress structure_levelup subtype=nonsense");
        Add("progress gossip");
        Add("gossip create");
        AddLevels(2);
        Assert.Equal(4, CountRows(Open()));
        // The record with the unknown subtype "gossip" is counted under the general tab, though it
        // has no row there.
        Assert.Equal("1", game.Text("generalTab/tabBadge"));
        game.Click("generalTab");
        Settle();
        // Opening the tab must clear the entries without a row as well, or the player would keep
        // an unread count that nothing in the window explains.
        Assert.Equal(0, game.Player.GetNotificationUnreadCount());
    }

    /// <summary>The shop has told of them. Older news must be reached all the same.</summary>
    [Fact]
    public void Purchases_leave_no_gap_in_the_list()
    {
        // Twelve purchases are more than one batch of ten, and none of them gets a row. The window
        // has to read on past a batch that yields nothing.
        for (int i = 0; i < 12; i++)
            Add("misc purchase purchase_subtype=shards_500");
        NotificationsPanel inbox = Open();
        game.Click("generalTab");
        Settle();
        Assert.True(game.IsShown("noNotificationsText"));

        // Add puts the record at the end, where the newest belong, and Insert puts the same record
        // at the front as well. With the twelve purchases between them the later copy has index
        // 13. Once that is removed, the entry is older than every purchase.
        game.Player.notifications.Insert(0, Add("misc march_nuked target_x=1 target_y=2"));
        game.Player.notifications.RemoveAt(13);
        ((CorePlayerController)game.Player.Controller!).GetNotificationCache().GetNotificationCache(NotificationCategory.General).Clear();
        // The tab is loaded anew now that its cache is empty. One row and no "nothing here" text
        // mean that the search went beyond the purchases.
        inbox.ActivateTab(NotificationCategory.General);
        Settle();
        Assert.Equal((1, false), (CountRows(inbox), game.IsShown("noNotificationsText")));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void What_comes_meanwhile_stands_at_the_top_and_is_not_told_again_below()
    {
        AddLevels(15);
        NotificationsPanel inbox = Open();
        // Add only changes the player's list, and the open window learns of the record through the
        // event. The category is set by hand before the event is fired.
        Notification news = Add("progress vip_levelup level=99");
        news.category = NotificationCategory.Progress;
        CorePlayerEvents.FireNotificationEvent(SingleNotificationEventArgs.CreateAdded(news));
        game.Run(0.2f);
        Assert.Contains("99", game.Text("ComponentPanelBasicNotification/info"));
        // The list stands at its top in the open tab, so the new entry is in sight and counts as
        // read at once.
        Assert.True(news.Read);

        game.Find("scrollRegion").Get<ScrollView>()!.VerticalNormalizedPosition = 0;
        game.Run(0.3f);
        // Fifteen and the new one make 16. The entry reached the window by the event and is in the
        // player's list too, so reading the next batch must not add it again.
        Assert.Equal(16, CountRows(inbox));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_comes_meanwhile_moves_nothing_that_is_read_further_down_and_is_new_until_it_was_seen(bool isAtTop)
    {
        AddLevels(9);
        NotificationsPanel inbox = Open();
        ScrollView list = game.Find("scrollRegion").Get<ScrollView>()!;
        // 1 is the upper end of the list, and 0.4 leaves the newest entries out of sight above.
        list.VerticalNormalizedPosition = isAtTop ? 1 : 0.4f;
        game.Run(0.3f);
        // The row itself is kept, not its place in the list, because the new entry will shift the
        // numbers.
        UIRect read = game.Find("ComponentPanelBasicNotification[5]").Get<NotificationRow>()!.UIRect!;
        float place = FindPlace();

        Notification news = Add("progress vip_levelup level=99");
        news.category = NotificationCategory.Progress;
        CorePlayerEvents.FireNotificationEvent(SingleNotificationEventArgs.CreateAdded(news));
        game.Run(0.3f);

        // At the top the new row pushes the others down, so the centre drops by more than one
        // unit. Further down the row being read has to stay where it was.
        Assert.Equal(isAtTop, FindPlace() < place - 1);
        Assert.True(IsNewestNew());

        // Showing the tab again takes the marker off an entry that was in sight. One that arrived
        // above the visible part has not been seen and keeps it.
        inbox.ActivateTab(NotificationCategory.Progress);
        Settle();
        Assert.Equal(!isAtTop, IsNewestNew());

        bool IsNewestNew() => game.IsShown("ComponentPanelBasicNotification/newIndicator");

        // Asks the scroll view where the row lies, so that both a shift of the rows and a movement
        // of the list show up in the result.
        float FindPlace() => list.UIRect!.Cover(read).Centre.Y;
    }

    [Fact]
    public void Unseen_battles_are_shown_first()
    {
        NotificationsPanel inbox = TestGame.Make<NotificationsPanel>();
        // The flag is set on the window before it is shown, since the tab is chosen on opening.
        // Tab 2 is the one for battles.
        inbox.SetUnreadHostileNofications(true);
        Open();
        Assert.Equal(2, game.Find("tabs").Get<TabSet>()!.SelectedIndex);
    }

    /// <summary>It stands among the marches, and nothing new waits among the battles.</summary>
    [Fact]
    public void A_battle_against_a_camp_is_announced_until_it_was_seen()
    {
        TestGame.Make<NotificationsPanel>().SetUnreadHostileNofications(true);
        Add("march interact_attack_npc intent=5 outcome=1 subtype=black_ops_sector_3");
        Open();
        // The flag speaks of battles, but the unread entry stands under tab 3, so that tab has to
        // win over tab 2.
        Assert.Equal(3, game.Find("tabs").Get<TabSet>()!.SelectedIndex);

        ActivityManager.Close(false);
        Open();
        // The entry has been seen by now, and the flag must not pull the window over to the empty
        // battle tab the second time.
        Assert.Equal(3, game.Find("tabs").Get<TabSet>()!.SelectedIndex);
    }

    /// <summary>
    /// The first entry is marked as read and must not draw the window to its tab. The tab with the
    /// unread entry opens instead: 3 for marches, 1 for progress.
    /// </summary>
    [Theory]
    [InlineData("march return intent=8", 3)]
    [InlineData("progress vip_levelup level=3", 1)]
    public void The_inbox_opens_where_something_new_waits(string news, int tab)
    {
        Add("misc march_nuked target_x=1 target_y=2").Read = true;
        Add(news);
        Open();
        Assert.Equal(tab, game.Find("tabs").Get<TabSet>()!.SelectedIndex);
    }

    [Fact]
    public void Whoever_comes_back_from_a_report_finds_the_inbox_as_they_left_it()
    {
        Add("misc march_nuked target_x=1 target_y=2");
        Add("march received_assist owner_uid=80 owner_name=Mira intent=6 unit_tier_1_light_infantry=400");
        Open();
        game.Click("passiveTab");
        Settle();
        Assert.True(game.IsShown("marchUnitsContainer"));
        // The units are unfolded at first, so this click folds them. The button stays in sight
        // either way.
        game.Click("expandButton");
        game.Show<BattleReportPanel>();
        // The way back must restore the tab and the folded row. A row built afresh without that
        // memory would show its units again.
        ActivityManager.Back(false);
        Settle();
        Assert.Equal(3, game.Find("tabs").Get<TabSet>()!.SelectedIndex);
        Assert.True(game.IsShown("expandButton"));
        Assert.False(game.IsShown("marchUnitsContainer"));
    }

    [Fact]
    public void An_attack_is_told_from_the_defenders_side()
    {
        // An attack goes to the hostile tab by its intent, and the list of such intents comes from
        // the configuration. Without 15 in it the entry below would not be found there.
        game.Session.Configure("""{ "combat": { "hostile_intents": [15] } }""");
        string me = $"{game.Player.UniqueId}";
        // The same battle is written down for both sides: player 7 lost 3 of 50, this player 40 of
        // 90. The name contains a tag on purpose.
        Add($"march attacked intent=15 outcome=4 owner_name=V<b>x alliance_tag=RUST owner_uid=7 target_owner_uid={me} "
            + $"attacker_unit_tier_1_light_infantry_7=50 dead_attacker_unit_tier_1_light_infantry_7=3 "
            + $"defender_unit_tier_1_light_infantry_{me}=90 dead_defender_unit_tier_1_light_infantry_{me}=40");
        Open();
        game.Click("hostileTab");
        Settle();
        Assert.Equal("Defeat", game.Text("ComponentPanelBattleNotification/title"));
        Assert.Contains("40", game.Text("troopsLost"));
        Assert.Contains("3", game.Text("enemyTroopsDestroyed"));
        // The name has to appear as typed, with its tag escaped, while the colour around the
        // alliance tag is real markup.
        Assert.Equal($"Attacked by a rally of {Label.Escape("V<b>x")} <color=#FF2717>[RUST]</color>!",
            game.Text("ComponentPanelBattleNotification/info"));
    }

    [Fact]
    public void An_invitation_stays_open_until_the_server_has_taken_the_answer()
    {
        SharedAllianceUtils.GetAllianceContainer(5)!.SetAlliance(
            (Alliance)game.Session.Read<AllianceMold>($$"""{ "uid": 5, "status": 2, "realm": {{game.Player.GetHomeRealmUid()}} }"""));
        Notification record = Add("social invite alliance_uid=5 alliance_name=Dawn responded=0", sent: TimerManager.GetServerTimeSeconds());
        Open();
        game.Click("generalTab");
        Settle();
        // The count is of no interest here. The call answers the command that marks the tab as
        // read, so that the refusal and the reply below meet the answer to the invitation.
        CountCommands();

        game.Click("declineButton");
        Assert.Contains(game.Server.Sent, one => one.Contains("decline"));
        game.Server.Refuse(Error.AllianceAlreadyInvited);
        game.Run(0.2f);
        // A refusal leaves the record unanswered, so the player can click again. It becomes "1"
        // only when the server has accepted.
        Assert.Equal("0", record.GetData("responded"));

        game.Click("declineButton");
        game.Run(0.2f);
        game.Server.Reply();
        game.Run(0.2f);
        Assert.Equal("1", record.GetData("responded"));
        Assert.False(game.IsEnabled("declineButton"));
        Assert.False(game.IsEnabled("joinButton"));
    }

    [Fact]
    public void Invitations_that_are_answered_in_another_window_ask_no_more()
    {
        SharedAllianceUtils.GetAllianceContainer(5)!.SetAlliance(
            (Alliance)game.Session.Read<AllianceMold>($$"""{ "uid": 5, "status": 2, "realm": {{game.Player.GetHomeRealmUid()}} }"""));
        // Two invitations of the same alliance, because one answer has to settle both.
        for (int times = 0; times < 2; times++)
            Add("social invite alliance_uid=5 alliance_name=Dawn responded=0", sent: TimerManager.GetServerTimeSeconds());
        Open();
        game.Click("generalTab");
        Settle();
        CountCommands();
        Assert.True(game.IsEnabled("declineButton[2]"));

        // The task is run directly and not by a button of the inbox, so the rows can learn of it
        // only from outside.
        new AllianceInviteDeclineTask(5).Execute();
        game.Server.Reply();
        game.Run(0.2f);
        foreach (string button in (string[])["declineButton", "joinButton", "declineButton[2]", "joinButton[2]"])
            Assert.False(game.IsEnabled(button));
    }

    [Fact]
    public void An_invitation_asks_whether_an_alliance_that_was_closed_still_is()
    {
        string Describe(AllianceStatus status) =>
            $$"""{ "uid": 5, "status": {{(int)status}}, "realm": {{game.Player.GetHomeRealmUid()}} }""";
        var closed = (Alliance)game.Session.Read<AllianceMold>(Describe(AllianceStatus.Closed));
        SharedAllianceUtils.GetAllianceContainer(5)!.SetAlliance(closed);
        Add("social invite alliance_uid=5 alliance_name=Dawn responded=0", sent: TimerManager.GetServerTimeSeconds());
        Open();
        game.Click("generalTab");
        Settle();
        CountCommands();
        // Answers the question that the row has sent about an alliance last known as closed. The
        // button to join follows the fresh answer and not the cached state.
        game.Server.Reply($$"""{ "result": {{Describe(AllianceStatus.Open)}} }""");
        game.Run(0.2f);
        Assert.True(game.IsEnabled("joinButton"));
    }

    [Fact]
    public void An_invitation_says_when_its_alliance_is_no_more()
    {
        Add("social invite alliance_uid=5 alliance_name=Dawn responded=0", sent: TimerManager.GetServerTimeSeconds());
        Open();
        game.Click("generalTab");
        Settle();
        CountCommands();
        // This alliance was never put into its container, so the row has to ask the server. All
        // its questions are refused, and a click then explains why nobody can join.
        game.Server.RefuseAll();
        game.Run(0.2f);

        game.Click("joinButton");
        Assert.Equal("This alliance is no more.", game.Text("noteText"));
    }

    [Fact]
    public void Who_has_joined_an_alliance_need_not_answer_another_one()
    {
        SharedAllianceUtils.GetAllianceContainer(5)!.SetAlliance(
            (Alliance)game.Session.Read<AllianceMold>($$"""{ "uid": 5, "status": 2, "realm": {{game.Player.GetHomeRealmUid()}} }"""));
        Add("social invite alliance_uid=5 alliance_name=Dawn responded=0", sent: TimerManager.GetServerTimeSeconds());
        Open();
        game.Click("generalTab");
        Settle();
        Assert.True(game.IsEnabled("declineButton"));

        // The player's alliance uid is still unset during both events. The row must trust the news
        // of joining, and the unrelated event after it must not open the buttons again.
        foreach (AllianceEventType happened in (AllianceEventType[])[AllianceEventType.Join, AllianceEventType.CacheXpChanged])
        {
            CorePlayerEvents.FireAllianceEvent(new AllianceEventArgs(null, happened));
            game.Run(0.2f);
            Assert.False(game.IsEnabled("declineButton"));
        }

        // With a uid in place, a click on the closed button gives the reason in a note.
        game.Player.allianceUID.SetUniqueId(6);
        CorePlayerEvents.FireAllianceEvent(new AllianceEventArgs(null, AllianceEventType.CacheXpChanged));
        game.Run(0.2f);
        game.Click("declineButton");
        Assert.Equal("You are in an alliance already.", game.Text("noteText"));

        game.Player.allianceUID.Reset();
        // The event names this player as the one who left, and the invitation can be answered
        // again.
        CorePlayerEvents.FireAllianceEvent(new AlliancePlayerUidEventArgs(null, AllianceEventType.Leave, game.Player.UniqueId));
        game.Run(0.2f);
        Assert.True(game.IsEnabled("declineButton"));

        // No event is fired this time. The rows have to look at the player's alliance themselves
        // when the tab is shown again.
        game.Player.allianceUID.SetUniqueId(5);
        game.Click("progressTab");
        game.Click("generalTab");
        Settle();
        Assert.False(game.IsEnabled("declineButton"));
    }

    [Fact]
    public void A_battle_is_shown_to_the_alliance_once_for_each_touch()
    {
        game.Session.Configure("""{ "combat": { "hostile_intents": [2] } }""");
        // Sharing needs an alliance to share with, which the last check confirms: the button
        // disappears after the player has left.
        game.Player.JoinAlliance((Alliance)game.Session.Read<AllianceMold>("""{ "uid": 1 }"""));
        Add("march attacked intent=2 outcome=1");
        Open();
        game.Click("hostileTab");
        Settle();
        CountCommands();

        game.Click("shareButton");
        Assert.Single(game.Server.Sent, one => one.Contains("chat_notification"));
        // The button stays closed until the server replies, so a second touch in the meantime
        // cannot send the battle twice.
        Assert.False(game.IsEnabled("shareButton"));
        game.Server.Reply("""{ "content": "{}", "id": 3 }""");
        game.Run(0.2f);
        Assert.True(game.IsEnabled("shareButton"));

        game.Player.ExitAlliance();
        CorePlayerEvents.FireAllianceEvent(new AlliancePlayerUidEventArgs(null, AllianceEventType.Leave, game.Player.UniqueId));
        game.Run(0.2f);
        Assert.False(game.IsShown("shareButton"));
    }

    /// <summary>
    /// 7,260 seconds are two hours (7,200) and one minute (60). An age of 30 seconds is still
    /// "now".
    /// </summary>
    [Theory]
    [InlineData(30, "now")]
    [InlineData(7_260, "2h 1m ago")]
    public void Entries_tell_their_age(long age, string text)
    {
        Add("progress vip_levelup level=2", TimerManager.GetServerTimeSeconds() - age);
        Open();
        Assert.Equal(text, game.Text("timeLabel"));
    }

    [Fact]
    public void Entries_grow_old_while_they_are_read()
    {
        Add("progress vip_levelup level=2", TimerManager.GetServerTimeSeconds());
        Open();
        game.Session.Wait(125);
        // 125 seconds are two full minutes, and the 5 left over are dropped. The window is not
        // opened again, so the label must have been renewed while it stood there.
        game.Run(1.2f);
        Assert.Equal("2m ago", game.Text("timeLabel"));
    }

    private static int CountRows(NotificationsPanel inbox)
    {
        var rows = new List<NotificationRow>();
        inbox.Object.GetAll(rows);
        return rows.Count;
    }

    /// <summary>
    /// Sent no longer holds the command after the reply, so each call counts what has come since
    /// the last one. With nothing to count it sends no reply, which might otherwise answer another
    /// request.
    /// </summary>
    private int CountCommands()
    {
        int count = game.Server.Sent.Count(one => one.Contains("mark_notifications_read"));
        if (count > 0)
            game.Server.Reply();
        return count;
    }

    private NotificationsPanel Open()
    {
        NotificationsPanel inbox = game.Show<NotificationsPanel>();
        Settle();
        return inbox;
    }

    /// <summary>Entries are read beside the frames.</summary>
    private void Settle()
    {
        PlayerNotificationCache cache = ((CorePlayerController)game.Player.Controller!).GetNotificationCache();
        // Waits until no category is being parsed, then lets frames run so that the rows are built
        // from the result. Reading rows earlier would make the tests depend on timing.
        game.Until(() => !Enum.GetValues<NotificationCategory>().Any(category => cache.GetNotificationCache(category).IsParsing()));
        game.Run(0.3f);
    }

    private void AddLevels(int count)
    {
        for (int level = 1; level <= count; level++)
            Add($"progress vip_levelup level={level}");
    }

    /// <summary>
    /// Reads "subtype source name=value ...", so values can hold neither blanks nor equals signs.
    /// The id follows the length of the list, and the record is returned so that a test can change
    /// it or look at it later.
    /// </summary>
    private Notification Add(string text, long sent = 0)
    {
        string[] words = text.Split(' ');
        var record = new Notification(new NotificationMold
        {
            subtype = words[0],
            id = game.Player.notifications.Count + 1,
            sent_ts = sent,
            data = [new DataMold { key = "source", value = words[1] }, .. words[2..].Select(word => word.Split('='))
                .Select(pair => new DataMold { key = pair[0], value = pair[1] })],
        });
        game.Player.notifications.Add(record);
        return record;
    }
}
