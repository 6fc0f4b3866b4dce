/*
 * Tests the parts that windows are built from: row lists, fetched lists, request buttons, price
 * buttons, tabs and reward lines. Most tests open a TestWindow in a test game, put one part into
 * it, and act as the player by clicking or as the server by replying or refusing. Tasks sent in a
 * test stay open until it answers them, so the states in between can be checked. The small tasks
 * at the end serve only to have something to send.
 */
namespace Solvane.Game.Tests.Widgets;

/// <summary>The small parts that all windows share.</summary>
public sealed class WidgetTests
{
    private const string Molds = """{ "currency": { "_subtypes": { "currency4": { "name": "~currency4" } } } }""";

    [Fact]
    public void A_list_shows_what_fits_and_leaves_out_what_fails()
    {
        using var game = TestGame.With();
        UIRect list = game.Show<TestWindow>().UIRect!;
        var template = Resources.Load<SceneObject>("GalleryRow")!.Get<Component>()!;
        var note = new SceneObject("note", list);
        var rows = new RowList<Component, int> { Maximum = 3, EmptyNote = note };

        // Filling the row for 2 throws. That row is dropped without using up one of the three
        // places, so 1, 3 and 4 are shown. Only 5 counts as left out, not the one that failed.
        rows.Fill(list, template, [1, 2, 3, 4, 5], (_, item) => ArgumentOutOfRangeException.ThrowIfEqual(item, 2));
        Assert.Equal([1, 3, 4], rows.Items);
        Assert.Equal(1, rows.LeftOut);
        Assert.Equal("GalleryRow", rows.Find(4)!.Object.Name);
        Assert.False(note.ActiveSelf);

        Assert.True(rows.Remove(3));
        Assert.False(rows.Remove(3));
        // An empty list is what brings up the note; it was hidden as long as there were rows.
        rows.Fill(list, template, [], (_, _) => { });
        Assert.True(note.ActiveSelf);
    }

    /// <summary>They lie at their new places at once, so that no click meets another row.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Rows_below_one_that_has_gone_are_seen_to_move_up(bool isFilledAnew)
    {
        using var game = TestGame.With();
        UIRect list = game.Show<TestWindow>().UIRect!;
        list.SetSize(Axis.Vertical, 600);
        list.Object.Add<ColumnLayout>();
        var template = Resources.Load<SceneObject>("GalleryRow")!.Get<Component>()!;
        var rows = new RowList<Component, int>();
        Fill(1, 2, 3, 4);
        game.Step();
        // The places are kept before the change, as the positions to which the later offsets are
        // compared.
        float[] before = Places();

        // Both ways must look the same. In a refill, 3 and 4 have to be recognised by their items
        // as rows that were there before.
        if (isFilledAnew)
            Fill(1, 3, 4, 5);
        else
            rows.Remove(2);
        game.Step();
        // The real position changes at once, and only the drawing lags behind. Row 3 now lies at
        // before[1] and is drawn way further on, which is before[2], its old place. Row 1 has not
        // moved and has no offset.
        Assert.Equal(before[1], Places()[1]);
        float way = before[2] - before[1];
        Assert.Equal([0, way, way], rows.Rows.Take(3).Select(row => row.UIRect!.DrawnOffset.Y));
        // After a refill the last row is the new 5, which slides in over the same distance as the
        // others; after a removal it is 4.
        Assert.Equal(way, rows.Rows[^1].UIRect!.DrawnOffset.Y);

        game.Run(0.3f);
        Assert.All(rows.Rows, row => Assert.Equal(0, row.UIRect!.DrawnOffset.Y));

        void Fill(params int[] items) => rows.Fill(list, template, items, (_, _) => { });

        float[] Places() => [.. rows.Rows.Select(row => row.Transform.LocalPosition.Y)];
    }

    [Fact]
    public void A_press_counts_though_its_row_is_made_anew_but_never_for_another_one()
    {
        using var game = TestGame.With();
        TestWindow window = game.Show<TestWindow>();
        var template = new SceneObject("template", window.Transform);
        template.Add<Image>().UIRect!.SizeDelta = new Vector2(200, 60);
        template.Add<Button>();
        new SceneObject("name", template.Transform).Add<Label>();
        // The template is only a model. It is hidden so that it is neither seen nor clicked, and
        // its copies are switched on while they are filled.
        template.SetActive(false);
        var rows = new RowList<Button, object>();
        List<string> clicked = [];
        // The routine calls this delegate anew for each fill, so assigning another one changes the
        // rows from the next frame on.
        Func<int, string> write = _ => "Collect";
        window.StartRoutine(FillInEachFrame());

        game.Step(2);
        // The row is replaced while the click is under way. As the new one says the same, the
        // press carries over to it.
        game.Click("row");
        Assert.Equal(["Collect"], clicked);
        // Now the text differs from frame to frame, so the row that is released is not the one
        // that was pressed. The player must not pay a price that has just changed, and the click
        // is dropped.
        write = frame => $"Pay {frame}";
        game.Click("row");
        Assert.Equal(["Collect"], clicked);

        IEnumerator<Wait> FillInEachFrame()
        {
            for (int frame = 0; ; frame++)
            {
                // A new object equals no earlier item, so the list cannot keep a row for its item
                // and has to make it anew.
                rows.Fill(window.UIRect!, template.Get<Button>()!, [new object()], (row, _) =>
                {
                    // The text is kept in a local, so the handler reports what its own row said
                    // and not what is written later.
                    string text = row.Object.GetInChildren<Label>(inactive: true)!.Text = write(frame);
                    row.Object.Name = "row";
                    row.Object.SetActive(true);
                    row.Clicked.Add(() => clicked.Add(text));
                });
                yield return Wait.Frame;
            }
        }
    }

    [Fact]
    public void A_fetched_list_shows_each_answer_and_only_that_to_its_last_question()
    {
        using var game = TestGame.With();
        // These keys read as their own names, so the notes below can be compared with the keys.
        using var texts = LoadedTexts.Echo("list_refused", "alliance_full_error");
        FetchedList list = SceneObject.Clone(Resources.Load<FetchedList>("FetchedList")!, game.Show<TestWindow>().Transform);
        var template = Resources.Load<SceneObject>("GalleryRow")!.Get<Component>()!;
        var rows = new RowList<Component, string>();

        Ask();
        game.Run(0.5f);
        Assert.True(game.IsShown("waitingRing"));
        game.Server.Reply("""{ "found": ["Mira", "Tom"] }""");
        Assert.Equal((ListFace.Some, 2), (list.Face, rows.Rows.Count));
        Assert.False(game.IsShown("waitingRing"));

        // Two questions are open, and the replies come in the order of asking. The first reply,
        // with one name, belongs to a question that has been replaced, so the two old rows stay;
        // only the second one counts.
        Ask();
        Ask();
        game.Server.Reply("""{ "found": ["Mira"] }""");
        Assert.Equal(2, rows.Rows.Count);
        game.Server.Reply("""{ "found": [] }""");
        game.Step();
        Assert.True(game.IsShown("noneNote"));

        Ask();
        // This error has a text of its own. Retry has not been set yet, and no button to try again
        // is offered.
        game.Server.Refuse(Error.AllianceFull);
        game.Step();
        Assert.Equal(("alliance_full_error", false), (game.Text("refusedNote"), game.IsShown("retryButton")));

        list.Retry = Ask;
        // A Fetched is given a way to make the task instead of a task. An error without its own
        // text falls back to the general note, now with the button.
        list.Ask(new Fetched<List<string>>(() => new ListTask()), Fill);
        game.Server.Refuse(Error.LookupNotFound);
        game.Step();
        Assert.Equal("list_refused", game.Text("refusedNote"));
        game.Click("retryButton");
        Assert.Equal(ListFace.Waiting, list.Face);

        // Nothing can be made of such an answer.
        game.Server.Reply("{}");
        game.Step(2);
        Assert.Equal(ListFace.Refused, list.Face);
        // An unreadable answer has to end in the refused face on this path as well, or the list
        // would wait forever.
        list.Ask(new Fetched<List<string>>(() => new ListTask()), Fill);
        game.Server.Reply("{}");
        game.Step(2);
        Assert.Equal(ListFace.Refused, list.Face);

        void Ask() => list.Ask(new ListTask(), Fill);

        int Fill(List<string> found) => rows.Fill(list.Content, template, found, (_, _) => { });
    }

    [Fact]
    public void A_fetched_list_that_is_asked_for_again_stays_where_the_player_reads_it_and_another_one_begins_at_its_top()
    {
        using var game = TestGame.With();
        FetchedList list = SceneObject.Clone(Resources.Load<FetchedList>("FetchedList")!, game.Show<TestWindow>().Transform);
        var template = Resources.Load<SceneObject>("GalleryRow")!.Get<Component>()!;
        var rows = new RowList<Component, string>();
        ScrollView view = list.Object.GetInChildren<ScrollView>()!;
        // Joined with quotes and commas, this gives "1" to "60", enough rows to scroll. The
        // doubled dollar sign lets the single braces of the JSON stand as they are.
        string answer = $$"""{ "found": ["{{string.Join("\", \"", Enumerable.Range(1, 60))}}"] }""";
        Ask(isReadable: false);
        float place = view.Content.AnchoredPosition.Y + 100;
        view.ScrollTowards(new Vector2(0, place));

        // The list has rows already, so they stay readable without a ring, and the answer must not
        // move the place by more than 1.
        Ask(isReadable: true);
        Assert.Equal(place, view.Content.AnchoredPosition.Y, 1f);

        // Going back to waiting gives up the old rows, so the next answer counts as another list
        // and starts at the top, where the normalized position is 1.
        list.ShowWaiting();
        Ask(isReadable: false);
        Assert.Equal(1, view.VerticalNormalizedPosition, 2);

        void Ask(bool isReadable)
        {
            list.Ask(new ListTask(), found => rows.Fill(list.Content, template, found, (_, _) => { }));
            game.Run(0.5f);
            // While an answer is awaited, either the old rows or the ring is shown, but not both.
            Assert.Equal((isReadable, !isReadable), (game.IsShown("fetchedRows"), game.IsShown("waitingRing")));
            game.Server.Reply(answer);
            game.Step(2);
        }
    }

    [Fact]
    public void A_button_waits_for_the_server_and_is_ready_again_whatever_happens()
    {
        using var game = TestGame.With();
        var window = game.Show<TestWindow>();
        Button button = new SceneObject("button", window.Transform).Add<Button>();
        var spinner = new SceneObject("spinner", window.Transform);
        spinner.SetActive(false);
        var told = new List<string>();

        // The first call sends the task. The second is turned down with false because the first
        // still waits, so a double press sends nothing more.
        Assert.True(Ask());
        Assert.False(Ask());
        // The window looks again meanwhile.
        button.Interactable = true;
        // Setting Interactable from outside has no effect while the request waits; the button
        // stays locked until the answer.
        Assert.Equal((false, true), (button.Interactable, spinner.ActiveSelf));
        game.Server.Reply();
        Assert.Equal((true, false), (button.Interactable, spinner.ActiveSelf));

        Ask();
        game.Server.Refuse(Error.AllianceFull);
        Assert.Equal(["yes", "AllianceFull"], told);

        Ask();
        // The answer comes while the window is hidden. Neither callback runs, so told stays at
        // two, but the button must not remain locked when the window is seen again.
        window.Object.SetActive(false);
        game.Server.Reply();
        window.Object.SetActive(true);
        Assert.Equal((2, true), (told.Count, button.Interactable));

        bool Ask() => window.Request.Run(new PingTask(), button, spinner,
            () => told.Add("yes"), error => told.Add(error.ToString()), Errors.None);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void An_order_that_waits_for_its_answer_is_given_once_wherever_it_is_pressed_again(bool isRefused)
    {
        using var game = TestGame.With();
        var told = new List<string>();
        TestWindow window = Open<TestWindow>(PanelType.Window);
        Assert.True(Ask(window, "Ann"));
        // Hiding the window makes it forget its request, but the order itself is still on its way.
        // Pressing again only joins that order, which is why Run returns true and one command has
        // been sent in all.
        window.Object.SetActive(false);
        window.Object.SetActive(true);
        Assert.True(Ask(window, "Ann"));
        TestWindow other = Open<OtherWindow>(PanelType.Popup);
        Assert.True(Ask(other, "Ann"));
        Assert.Equal((true, true), (window.Request.IsPending, other.Request.IsPending));
        Assert.Single(game.Server.Sent);

        // The callback presses once more between the arrival of the answer and its being told.
        // That press has to join as well: a second order would leave the window pending.
        if (isRefused)
            game.Server.Refuse(Error.AllianceFull, next: PressInLastFrame);
        else
            game.Server.Reply(next: PressInLastFrame);
        // Four presses lead to two notices, one for each window. What the first window asked
        // before it was hidden is not told again.
        Assert.Equal(isRefused ? ["AllianceFull", "AllianceFull"] : ["yes", "yes"], told);
        Assert.Equal((false, false), (window.Request.IsPending, other.Request.IsPending));

        // With the answer told, the same order may be given anew. Another name makes another
        // order, so the reply to Ann leaves Tom's waiting.
        Assert.True(Ask(window, "Ann"));
        Assert.True(Ask(other, "Tom"));
        game.Server.Reply();
        Assert.Equal((false, true), (window.Request.IsPending, other.Request.IsPending));

        // The answer is here, and whoever has pressed before hears it in the next frame.
        void PressInLastFrame()
        {
            FrameworkHost.Frame();
            // Hiding and showing drops the window's own request, so the next press is a new one
            // and not a repeat on a locked button.
            window.Object.SetActive(false);
            window.Object.SetActive(true);
            Assert.True(Ask(window, "Ann"));
        }

        TestWindow Open<T>(PanelType type)
            where T : TestWindow, new()
        {
            var opened = game.Show<T>(type);
            opened.Object.Add<Button>();
            return opened;
        }

        bool Ask(TestWindow from, string name) => from.Request.Run(
            new NameTask(name), from.Object.Get<Button>()!, null, () => told.Add("yes"), error => told.Add(error.ToString()), Errors.None);
    }

    [Fact]
    public void What_cannot_even_be_asked_is_told_at_once()
    {
        using var game = TestGame.With();
        using var texts = LoadedTexts.Echo("recall_refused");
        var window = game.Show<TestWindow>();
        Button button = new SceneObject("button", window.Transform).Add<Button>();

        // There is no march to recall, so Ask returns false. No answer will ever come to unlock
        // the button, so it must stay ready, and the refusal has to be told right here.
        Assert.False(window.Request.Ask(new RecallMarchTask(null, ActionLocation.March), button, null));
        Assert.True(button.Interactable);
        Assert.Equal("recall_refused", game.Text("headerText"));
    }

    [Fact]
    public void A_price_that_cannot_be_paid_says_what_is_missing_and_where_more_comes_from()
    {
        // The player owns 5 of the currency, and the price below is 10.
        using var game = TestGame.With(player: """{ "currencies": [{ "subtype": "currency4", "quantity": 5 }] }""", molds: Molds);
        using var texts = LoadedTexts.Echo("error_not_enough_currency_text", "food_description");
        var window = game.Show<TestWindow>();
        PriceButton price = SceneObject.Clone(Resources.Load<PriceButton>("PriceButton")!, window.Transform);
        int bought = 0;
        price.Show([new Cost("currency", "currency4", 10)], () => bought++);

        game.Click("buyButton");
        Assert.Equal((0, "error_not_enough_currency_text\nfood_description"), (bought, game.Text("messageText")));
        // The message has to be closed first, or it would lie over the button at the next click.
        ActivityManager.Back();
        game.Step();

        // 5 + 5 is exactly the price, which is enough; the button then changes to its look for a
        // price that can be paid.
        game.Player.CurrencySet.Add(Currency.Create("currency4", 5)!, RewardSource.System);
        game.Click("buyButton");
        Assert.Equal((1, "button_price_reg"), (bought, Look()));

        price.ShowOwned("Use", () => { });
        Assert.Equal("button_standard_reg_0", Look());

        string? Look() => price.Button.Object.Get<Image>()!.Sprite?.Name;
    }

    [Fact]
    public void Tabs_are_heard_and_tell_a_new_choice_once_and_closed_ones_stay_closed()
    {
        using var game = TestGame.With();
        // Sounds are only played, and noted in game.Sounds, when there is a manager for them.
        SceneObject.Clone(Resources.Load<SoundManager>("Sounds")!, null);
        var window = game.Show<TestWindow>();
        var row = new SceneObject("tabs", window.Transform);
        ToggleGroup group = row.Add<ToggleGroup>();
        for (int number = 0; number < 3; number++)
        {
            StandardTab tab = SceneObject.Clone(Resources.Load<StandardTab>("Tab")!, row.Transform);
            // The tabs lie 300 apart so that a click meets just one of them. Clicks name them from
            // 1, news and indexes count from 0: "Tab[2]" is index 1.
            tab.UIRect!.AnchoredPosition = new Vector2(300 * number, 0);
            tab.Group = group;
        }

        TabSet tabs = row.Add<TabSet>();
        var news = new List<string>();
        tabs.Selected.Add(index => news.Add("open " + index));
        tabs.ClosedTabClicked.Add(index => news.Add("closed " + index));
        tabs.Tabs[2].SetTabState(TabState.VisuallyDisabled);

        game.Click("Tab[2]");
        Assert.Equal(["ui_tab"], game.Sounds);
        // Clicking the chosen tab again tells nothing, so "open 1" stays single. The closed tab
        // reports every press, by click or by Enter, but never becomes the selected one.
        game.Click("Tab[2]");
        game.Click("Tab[3]");
        // Enter does the same once more.
        game.Press(KeyCode.Return);
        Assert.Equal(["open 1", "closed 2", "closed 2"], news);
        Assert.Equal((1, TabState.EnabledUnselected), (tabs.SelectedIndex, tabs.Tabs[0].GetTabState()));
    }

    [Fact]
    public void A_reward_is_read_in_the_order_of_the_window_and_as_the_player_will_get_it()
    {
        using var game = TestGame.With(molds: """
            {
              "currency": { "_subtypes": { "currency4": { "name": "~currency4" } } },
              "stat": { "_subtypes": { "hero_xp_modifier": { "value": 1.0, "modifier": 0.18 } } }
            }
            """);
        Reward reward = Reward.Create([Currency.Create("currency4", 1500)!]);
        reward.HeroXpGain = 20;

        RewardLines lines = RewardLines.Of(reward).Order(RewardKind.HeroXp, RewardKind.Currency).Times(2).Max(1);

        // Hero experience comes first by the given order, and with the modifier 20 becomes 23.6.
        // Doubled that is 47.2, read as 47; rounding before doubling would give 46 or 48. Max
        // keeps one line, while Total still counts both.
        Assert.Equal((1, 2, 47, 47), (lines.Count, lines.Total, lines.Single().Quantity, lines[0].Quantity));
        // Without an order of its own the currency leads, which shows that Order has made the
        // difference above.
        Assert.Equal("resource_food", RewardLines.Of(reward)[0].SpriteName);
        // Times must work on the lines alone; the reward itself still holds 1500.
        Assert.Equal(1500, reward.currencies[0].Quantity);
    }

    private class TestWindow : WindowPanel
    {
        public TestWindow() => Request = new RequestButton(this);

        public RequestButton Request { get; }
    }

    private sealed class OtherWindow : TestWindow;

    private sealed class ListTask : QueryTask<List<string>>
    {
        protected override NetCommand CreateNetCommand() => TaskCommand.City("list").Build();

        /// <summary>
        /// An answer without "found" cannot be read, which the test of the fetched list uses by
        /// replying with an empty object.
        /// </summary>
        protected override void Read(JsonData? data) => Answer([.. data.Get("found")!.Items.Select(one => one.GetString()!)]);
    }

    /// <summary>
    /// The name is part of the command, so it decides whether two tasks are the same order.
    /// </summary>
    private sealed class NameTask(string name) : AnsweredTask
    {
        public override bool Validate() => true;

        protected override NetCommand CreateNetCommand() => TaskCommand.City("name").Add("name", name).Build();
    }

    private sealed class PingTask : BaseTask
    {
        public override bool Validate() => true;

        protected override bool OnExecute() => true;

        protected override NetCommand CreateNetCommand() => TaskCommand.City("ping").Build();
    }
}
