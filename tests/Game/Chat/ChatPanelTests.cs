/*
 * Fills the chat of the HUD with lines made by hand and checks what can be read, scrolled,
 * translated, written and sent. The constructor gives the player a region and unfolds the panel,
 * because the tests work on its list of regional chat. Lines come in through HandleChatPoll or
 * AddChat, a few steps let the list lay them out, and Rows reads the texts from top to bottom.
 * Tests that need the folded panel fold it themselves.
 */
namespace Solvane.Game.Tests.Chats;

/// <summary>The unfolded chat of the HUD, filled by hand.</summary>
public sealed class ChatPanelTests : IDisposable
{
    private readonly TestGame game = NewCity.Open();

    public ChatPanelTests()
    {
        game.Server.RefuseAll();
        game.Player.realmUID.SetUniqueId(1);
        ChatUtils.Panel!.ShowChatPanel();
        ChatUtils.Panel!.ExpandChatPanel();
        game.Step(2);
    }

    /// <summary>
    /// Looked up at each use through the static panel, so it belongs to the game that the current
    /// test has opened.
    /// </summary>
    private static ChatExpandedTextAreaPanel List => ChatUtils.Panel!.chatPanelExpanded.realmChatPanel;

    private static ScrollView View => List.Object.GetInChildren<ScrollView>()!;

    public void Dispose() => game.Dispose();

    [Fact]
    public void Ten_thousand_lines_need_no_more_rows_than_ten()
    {
        // The remainder by 90 gives the lines between 0 and 89 extra letters, so the rows have
        // different heights and no fixed height can be assumed.
        List.HandleChatPoll(Enumerable.Range(1, 10_000).Select(id => Line(id, 7, $"Line {id} " + new string('x', id % 90))));
        game.Step(3);
        // Without any scrolling the list stands at its end, with the newest line last.
        Assert.StartsWith("Line 10000 ", Rows()[^1]);
        Assert.InRange(Rows().Length, 4, 14);

        foreach (float place in new[] { 1, 0.4f, 0.7f })
        {
            // A position of 1 is the top and 0 the end. Jumping about must not leave more and more
            // rows behind, which the count of children below would show.
            View.VerticalNormalizedPosition = place;
            game.Step(3);
        }

        Assert.InRange(View.Content.Children.Count, 4, 30);
    }

    [Fact]
    public void What_others_say_leaves_the_reader_alone_and_the_own_line_shows_the_end()
    {
        List.HandleChatPoll(Enumerable.Range(1, 50).Select(id => Line(id, 7, "Line " + id)));
        game.Step(3);
        View.VerticalNormalizedPosition = 0.5f;
        game.Step(3);
        string[] read = Rows();
        // The reader stands in the middle, so a line from somebody else must not move the text,
        // nor may folding and unfolding the panel.
        List.AddChat(Line(51, 7, "Much later"));
        game.Step(3);
        Assert.Equal(read, Rows());
        ChatUtils.Panel!.CollapseChatPanel();
        game.Step(3);
        ChatUtils.Panel!.ExpandChatPanel();
        game.Step(3);
        Assert.Equal(read, Rows());

        // The sender is the player, and for the own line the list does go to its end.
        List.AddChat(Line(52, game.Player.UniqueId, "My own"));
        game.Step(3);
        Assert.Equal(["Much later", "My own"], Rows()[^2..]);
        View.VerticalNormalizedPosition = 1;
        game.Step(3);
        // Of 52 lines the third is now the oldest: the first two have made room, and 50 are left.
        Assert.Equal("Line 3", Rows()[0]);
    }

    [Theory]
    [InlineData(ChatDisplayType.Regular, 200, "LETTERS")]
    [InlineData(ChatDisplayType.System, 512, """{ "source": "motd", "motd": "LETTERS" }""")]
    public void One_line_of_the_widest_letters_does_not_push_all_others_away(ChatDisplayType display, int letters, string content)
    {
        // The letter is a single character that is drawn as wide as a whole phrase, so a limit on
        // the number of letters does not limit the room they take. The height of the content has
        // to stay bounded all the same.
        List.HandleChatPoll([Line(1, 7, content.Replace("LETTERS", new string('\uFDFD', letters)), display)]);
        game.Step(3);
        Assert.InRange(View.Content.Rect.Height, 100, 850);
    }

    /// <summary>Those that are known when the game begins come before the HUD has its size.</summary>
    [Fact]
    public void Lines_get_the_room_that_they_need_when_the_list_gets_another_width()
    {
        List.HandleChatPoll([Line(1, 7, "Who has seen the saucers over the oil fields last night?")]);
        game.Step(3);
        float before = View.Content.Rect.Height;
        // Taking 400 from the right edge makes the list narrower. The same line must then wrap
        // more often, so the content has to be measured again and grow.
        List.UIRect!.OffsetHigh -= new Vector2(400, 0);
        game.Step(3);
        Assert.True(View.Content.Rect.Height > before);
    }

    [Theory]
    [InlineData("Widow Achterby", "realm_leader")]
    [InlineData("WWWWWWWW WWWWWWW", "realm_buff_unit_production")]
    public void Whatever_is_known_of_a_player_leaves_room_for_the_time(string name, string title)
    {
        Chat line = Line(1, 7, "Good morning", ChatDisplayType.Alert);
        (line.SenderName, line.TitleSubtype, line.AllianceTag, line.VipLevel, line.Admin) = (name, title, "WWWW", 12, true);
        List.HandleChatPoll([line]);
        game.Step(3);
        var parts = (UIRect)game.Find("nameLine").Transform;
        // All seven parts of the name line are in use here, which is the tightest case for the
        // room.
        Assert.Equal(7, parts.Children.Count(one => one.Object.ActiveSelf));
        // Each part must end inside the name line, with one unit allowed for rounding, and keep a
        // width of at least 28, so that nothing fits merely by shrinking to nothing.
        Assert.All(parts.Children.Cast<UIRect>(), part => Assert.True(
            part.LocalPosition.X + part.Rect.High.X <= parts.Rect.High.X + 1 && part.Rect.Width >= 28, part.Object.Name));
        var time = (UIRect)game.Find("timeLabelText").Transform;
        // Both positions are local, so the comparison holds as long as the two have the same
        // parent.
        Assert.True(parts.LocalPosition.X + parts.Rect.High.X <= time.LocalPosition.X + time.Rect.Low.X);
    }

    [Theory]
    [InlineData("""{ "source": "join", "player_name": "Mira <b>" }""", "Mira <b> has joined. Say hello!", false)]
    [InlineData("""{ "source": "join", "player_uid": OWN, "player_name": "Mira" }""", "You have joined. Say hello!", false)]
    [InlineData("""{ "source": "territory_lost", "player_name": "Joel", "alliance_tag": "TIN", "target_x": 1, "target_y": 2 }""",
        "Joel [TIN] has driven us from our land at [1, 2].", false)]
    [InlineData("""{ "source": "capturable_lost", "capturable": "brenholt", "player_name": "Mira", "march_player_name": "Joel", "march_alliance_tag": "TIN" }""", "Joel [TIN] has taken Brenholt from Mira.", false)]
    [InlineData("""{ "source": "capturable_lost", "capturable": "mothership", "player_name": "Ash", "march_player_name": "Rust" }""",
        "Rust has taken Solvane Citadel from Ash.", false)]
    [InlineData("""{ "source": "capturable_taken", "capturable": "missile_silo", "target_x": 507, "target_y": 55, "player_name": "Ash" }""",
        "Ash now holds Southeast Silo.", false)]
    [InlineData("""{ "source": "capital_threatened", "player_name": "Joel", "alliance_tag": "TIN" }""",
        "Joel [TIN] gathers points beside our citadel. Drive those troops away!", false)]
    [InlineData("""{ "source": "rally", "player_name": "Joel", "target_x": 1, "target_y": 2 }""",
        "Joel has called a rally against [1, 2].", false)]
    [InlineData("""{ "source": "rally", "player_name": "Joel", "target_x": 1, "target_y": 2, "target_type": "home", "target_name": "Mira" }""", "Joel has called a rally against Mira at [1, 2].", false)]
    [InlineData("""{ "source": "rally", "player_name": "Joel", "target_x": 1, "target_y": 2, "target_type": "location", "target_name": "farm_3" }""", "Joel has called a rally against Farmland at [1, 2].", false)]
    [InlineData("""{ "source": "nuke", "alliance_name": "Ash", "from_x": 9, "from_y": 9, "target_x": 1, "target_y": 2 }""",
        "Ash  has fired a missile from the (9, 9): [9, 9] to [1, 2].", false)]
    [InlineData("""{ "subtype": "march", "data": { "source": "attacked", "target_owner_name": "Mira", "owner_name": "Joel", "alliance_tag": "ASH", "start_x": "3", "start_y": "4" } }""", "Mira was attacked by Joel [ASH] from [3, 4].", true)]
    [InlineData("""{ "source": "leave" }""", null, false)]
    [InlineData("""{ "source": "a later version's news" }""", null, false)]
    [InlineData("no JSON", null, false)]
    public void News_of_the_server_are_told_in_the_readers_words(string content, string? told, bool hasReport)
    {
        // The ordinary line before shows that the list works when the news is left out. OWN
        // becomes the player's id, which turns "Mira has joined" into "You have joined".
        List.HandleChatPoll([Line(1, 7, "Before"), Line(2, 0, content.Replace("OWN", $"{game.Player.UniqueId}"), ChatDisplayType.System)]);
        game.Step(3);
        // News without a text, of an unknown source or without valid JSON leaves no row at all.
        // Names are escaped, so a "<b>" in one is read as letters.
        Assert.Equal(told == null ? ["Before"] : ["Before", Label.Escape(told)], Rows());
        Assert.Equal(hasReport, game.IsShown("combatResultsButton"));
    }

    /// <summary>
    /// The source tells the battle from one side. If the player is on the other one it is turned
    /// round: "attacked" with the player as owner of the march becomes an attack on a city, or on a
    /// march if the target has a march id. The last case already fits and stays.
    /// </summary>
    [Theory]
    [InlineData("attacked", "owner_uid", "city_uid", NotificationSource.InteractAttackCity)]
    [InlineData("attacked", "owner_uid", "target_march_id", NotificationSource.InteractAttackMarch)]
    [InlineData("interact_attack_city", "target_owner_uid", "city_uid", NotificationSource.Attacked)]
    [InlineData("interact_attack_city", "owner_uid", "city_uid", NotificationSource.InteractAttackCity)]
    public void Whoever_was_in_a_shared_battle_reads_of_it_from_the_own_side(
        string source, string role, string target, NotificationSource told)
    {
        game.Player.UniqueId = 12;
        string content =
            $$"""{ "subtype": "march", "data": { "id": "3", "source": "{{source}}", "{{role}}": "{{game.Player.UniqueId}}", "{{target}}": "5" } }""";
        Assert.Equal(told, SystemStory.ReadReport(content)!.source);
        // The report holds only a few fields, and reading it must not log an error for the others.
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void A_rally_can_be_joined_from_its_line_until_it_leaves()
    {
        game.Player.JoinAlliance((Alliance)new AllianceMold { uid = 5 });
        var leader = (Player)new PlayerMold { uid = 20 };
        City home = City.Create(City.HomeSubtype)!;
        leader.AddCity(home);
        var room = (Structure)MoldManager.Get()!.CloneMold<StructureMold>("war_room")!;
        (room.City, room.RallyTargetX, room.RallyTargetY) = (home, 1, 2);
        (room.RallyCapacity, room.RallyDuration, room.RallyStartTime) = (4000, 900, TimerManager.GetServerTimeSeconds() + 540);
        var rally = new Rally("Nerys", 3, game.Player.GetRealmUid(), room, null);
        // The line has no id of a rally, only the leader's name and the target. Both are the same
        // as in the rally made above, so the two can be matched.
        List.HandleChatPoll(
            [Line(1, 0, """{ "source": "rally", "player_name": "Nerys", "target_x": 1, "target_y": 2 }""", ChatDisplayType.System)]);
        game.Step(3);
        // The line alone offers nothing, as the player's cache does not know the rally yet.
        Assert.False(game.IsShown("rallyButton"));
        // Whoever was away can tell by it whether the news are old.
        Assert.Equal(TimeUtils.GetMomentText(1, game.Player.GetUserLanguage()), game.Text("timeLabelText"));

        game.Player.Controller!.GetRallyCache()!.AddCreatedRally(rally);
        game.Run(0.1f);
        Assert.True(game.IsShown("rallyButton"));
        // Once the troops have left nobody can join, so the button has to go although the line
        // stays.
        rally.Start(new March("march", "march") { owner = leader });
        game.Run(0.1f);
        Assert.False(game.IsShown("rallyButton"));
    }

    [Fact]
    public void Lines_tell_times_as_they_read_when_the_player_comes_back()
    {
        Chat line = Line(1, 7, "Good morning");
        // Line dates its chats near the start of the epoch, so today's time must be set here to
        // get a clock time with a colon.
        line.SentTime = TimerManager.GetServerTimeSeconds();
        List.HandleChatPoll([line]);
        game.Step(3);
        Assert.Contains(':', game.Text("timeLabelText"));

        game.Display.Focused = false;
        game.Step(2);
        // Instead of waiting two days the line is made two days older while the window has no
        // focus. The label can only change if the return of the focus writes the times again.
        line.SentTime -= 2 * CommonTimeUtils.SecondsPerDay;
        game.Display.Focused = true;
        game.Step(2);
        Assert.DoesNotContain(':', game.Text("timeLabelText"));
    }

    [Fact]
    public void Whoever_reads_another_language_now_is_offered_a_translation_into_it()
    {
        Chat line = Line(1, 7, "Guten Morgen");
        game.Session.Configure("""{ "client": { "supported_languages": ["en-US", "de-DE", "fr-FR"] } }""");
        (line.Language, game.Player.Language) = ("de-DE", "en-US");
        // The line carries a translation for the first language but none for French. So it is
        // shown translated at first, with a button back to the original, and later in German with
        // an offer to translate.
        line.Translations.Add(new Translation("translation", "translation") { Language = "en-US", Content = "Good morning" });
        List.HandleChatPoll([line]);
        game.Step(3);
        Assert.Equal(("Good morning", "Original"), (Rows()[0], game.Text("translateButtonText")));

        ChatUtils.Panel!.CollapseChatPanel();
        // The language changes while the panel is folded, so unfolding must write the rows anew.
        game.Player.Language = "fr-FR";
        ChatUtils.Panel!.ExpandChatPanel();
        game.Step(3);
        Assert.Equal(("Guten Morgen", "Translate"), (Rows()[0], game.Text("translateButtonText")));
    }

    [Fact]
    public void Windows_that_open_by_themselves_wait_for_whoever_writes()
    {
        bool isDisturbed = false;
        game.Click("chatField");
        game.Type("Wait for");
        // The callback only notes that its turn has come. It must still wait after the line has
        // been sent, because the writer may go on, and runs once the chat is folded.
        ActivityQueue.ShowActivityQueued(() => isDisturbed = true);
        game.Click("sendButton");
        game.Run(2);
        Assert.False(isDisturbed);

        ChatUtils.Panel!.CollapseChatPanel();
        game.Run(1);
        Assert.True(isDisturbed);
    }

    /// <summary>
    /// The first text consists of a space and characters without a visible shape, so there is
    /// nothing to send. The second also holds an invisible joiner, but between two emoji, so the
    /// text as a whole can be seen.
    /// </summary>
    [Theory]
    [InlineData(" \u200B\u2060\u2800", false)]
    [InlineData("\U0001F468\u200D\U0001F469", true)]
    public void Only_what_others_can_see_is_said(string text, bool isSaid)
    {
        game.Find("chatField").Get<InputField>()!.Text = text;
        Assert.Equal(isSaid, game.IsEnabled("sendButton"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_refused_line_leads_back_to_the_chat_only_for_whoever_is_still_there(bool hasLeft)
    {
        game.Click("chatField");
        game.Type("Hello");
        game.Click("sendButton");
        game.Run(0.2f);
        // The refusal reaches a player who has already opened another window. Closing the message
        // must then not bring the chat back.
        if (hasLeft)
            game.Show<VipPanel>();
        game.Server.Refuse(Error.SecurityLimit);
        game.Run(0.5f);
        game.Click("NotificationBox/closeButton");
        game.Run(0.5f);
        Assert.Equal(!hasLeft, game.IsShown("chatPanelExpanded"));
    }

    [Theory]
    [InlineData(1920, 1080)]
    [InlineData(1280, 800)]
    [InlineData(1024, 768)]
    public void The_unfolded_chat_cuts_through_no_timer(int width, int height)
    {
        // The panel is folded while the size changes, so the first check covers unfolding at a
        // given size and the second a change while unfolded.
        ChatUtils.Panel!.CollapseChatPanel();
        game.Display.Size = new Vector2(width, height);
        game.Step(2);
        ChatUtils.Panel!.ExpandChatPanel();
        AssertReachesTimers();
        // The window gets another size while the chat is unfolded.
        game.Display.Size = new Vector2(1600, 1100);
        AssertReachesTimers();

        void AssertReachesTimers()
        {
            game.Run(0.5f);
            var screen = (UIRect)game.Find("uiController").Transform;
            // Both edges are converted to the screen's own coordinates, as the panels have
            // different parents.
            float top = screen.Cover((UIRect)game.Find("chatPanelExpanded").Transform).High.Y;
            // The chat must reach at least to the top of the timers, so that its edge does not run
            // through one, yet leave 200 units free at the top of the screen.
            Assert.InRange(top, screen.Cover((UIRect)game.Find("timerPanel").Transform).High.Y, screen.Rect.High.Y - 200);
        }
    }

    /// <summary>Letters beside the field would open windows.</summary>
    [Fact]
    public void Whoever_clicks_a_line_or_presses_Enter_twice_goes_on_writing()
    {
        List.AddChat(Line(1, 7, "Good morning"));
        game.Run(0.5f);
        game.Click("realmChatPanel/linesView");
        game.Run(0.2f);
        // No click on the field comes before this, so the letters arrive only if the click on the
        // lines has put the cursor there.
        game.Type("Hi");
        game.Press(KeyCode.Return);
        game.Run(0.2f);
        // The first Enter has sent the text and the field is empty. A second one must not take the
        // cursor away, or the next letters would be lost.
        game.Press(KeyCode.Return);
        game.Run(0.2f);
        game.Type("How are you");
        Assert.Equal("How are you", game.Find("chatField").Get<InputField>()!.Text);
    }

    [Fact]
    public void Without_an_alliance_its_room_leads_to_one()
    {
        game.Click("chatPanelExpanded/allianceButton");
        game.Run(0.5f);
        Assert.Equal("You need an alliance for this. Join one, or found your own.", game.Text("NotificationBox/messageText"));
        // The second button of the message is the one that leads to the alliances.
        game.Click("NotificationBoxButton[2]");
        game.Run(0.5f);
        Assert.True(game.IsShown("AllianceRecommendedPanel"));
    }

    /// <summary>
    /// The id also serves as the time of sending, in seconds, so lines with higher ids are newer
    /// and all of them are very old. Tests that need a recent time set it afterwards.
    /// </summary>
    private static Chat Line(long id, long sender, string content, ChatDisplayType display = ChatDisplayType.Regular) =>
        new("chat", "chat") { Id = id, Sender = sender, SenderName = "Joel", Content = content, Display = display, SentTime = id };

    /// <summary>The texts in sight, from above.</summary>
    private static string[] Rows()
    {
        List<Label> labels = [];
        List.Object.GetAll(labels);
        // The order of the rows in the tree need not be the order on the screen, so they are
        // sorted by height, measured in the list's own coordinates with the highest first.
        return
        [
            .. labels.Where(one => one.Object.Name == "contentText")
                .OrderByDescending(one => List.Transform.ToLocal(one.Transform.ToWorld(default)).Y).Select(one => one.Text),
        ];
    }
}
