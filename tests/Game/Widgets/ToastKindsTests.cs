/*
 * Checks what the game's toasts say about rewards, alerts, allies' help, caches, premium currency,
 * VIP levels and objectives. A test puts a toast into the shared toast area or raises an event of
 * the player, runs the game for some seconds and reads the screen through Title, Message and
 * Gains. Those seconds matter, because a toast that is still up keeps later ones waiting; some
 * tests show one first for just that reason. The tests of fit go round the queue: ShowFaces clones
 * the card itself, and AssertFits measures it.
 */
namespace Solvane.Game.Tests.Widgets;

/// <summary>What the kinds of toasts say, with the game's own documents and texts.</summary>
public sealed class ToastKindsTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance of the class for each test case, so no toast of one case is left
    /// waiting in the next.
    /// </summary>
    private readonly TestGame game = NewCity.Open();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The list has room for five rows. Five gains fill it and leave the text about the rest
    /// hidden; seven leave 7 - 5 = 2 to be counted there.
    /// </summary>
    [Theory]
    [InlineData(5, 5, 0)]
    [InlineData(7, 5, 2)]
    public void A_long_list_of_gains_ends_with_how_many_more_there_are(int found, int shown, int more)
    {
        // The quantities run from 1 to found, so the rows can be told apart: a single item is
        // written without a number, the second row with "x 2".
        Reward reward = Reward.Create([], [.. Enumerable.Range(1, found).Select(number => Item.Create("boost_1h", number)!)]);
        ToastAreaPanel.Show<ClaimRewardToastPanel>(toast => toast.Init(reward, "news_reward_toast_header"));
        game.Run(1);

        Assert.Equal(LanguageContext.GetText("news_reward_toast_header"), Title);
        Assert.Equal(shown, Gains.Count);
        Assert.Equal(["Speed-Up (1 h)", "Speed-Up (1 h) x 2"], Gains.Take(2));
        Assert.Equal(more > 0, game.IsShown("toastAreaPanel/leftOutText"));
        if (more > 0)
            Assert.Equal(LanguageContext.GetText("more_items_list_element_message", more), game.Text("toastAreaPanel/leftOutText"));
    }

    [Fact]
    public void Shards_are_never_among_what_finds_no_room()
    {
        // One currency and seven items are eight gains for five rows. The shards have to take the
        // first row, or a longer list of items could push them out of sight.
        Reward reward = Reward.Create([new Currency("currency", SharedCurrencyDefines.PremiumCurrencySubtype) { Quantity = 125 }],
            [.. Enumerable.Range(1, 7).Select(number => Item.Create("boost_1h", number)!)]);
        ToastAreaPanel.Show<ClaimRewardToastPanel>(toast => toast.Init(reward, "news_reward_toast_header"));
        game.Run(1);
        Assert.Contains("125", Gains[0]);
    }

    /// <summary>In both looks of a notice: the card, and the line below a window.</summary>
    [Theory]
    [MemberData(nameof(ShippedTexts.Languages), MemberType = typeof(ShippedTexts))]
    public void What_twenty_chests_have_held_can_be_read_in_every_language(string language)
    {
        // The language is loaded before any text is looked up, because the specs below carry
        // finished texts and not keys.
        ShippedTexts.Load(language);
        List<ToastFace> faces = ShowFaces();
        // Chests are recognised by having contents, so a chest that is added to the molds is
        // checked without a change here.
        foreach (Item chest in MoldManager.Get()!.GetMolds<ItemMold>()!.Select(one => Item.Create(one.subtype, 1)!)
            .Where(one => one.contains.Count > 0))
        {
            // Quantities are multiplied before the list is cut to five lines: a content of 3 is
            // measured as 60, which needs more room.
            RewardLines held = RewardLines.Of(Reward.Create(null, chest.contains)).Times(20).Max(5);
            ToastSpec spec = new ToastSpec(LanguageContext.GetServerLanguageEntry(chest.Name)!).Giving(held, line => line.NameAndQuantity);
            AssertFits(faces, spec);
        }
    }

    [Fact]
    public void The_longest_alert_can_be_read_over_a_window()
    {
        // Thirteen times 15 letters and 12 spaces between them make 207 characters.
        string alert = string.Join(" ", Enumerable.Repeat("Defend the silo", 13));
        AssertFits(ShowFaces(), new ToastSpec("Alert from Bartholomew Oakenfield", alert));
    }

    [Fact]
    public void An_alert_of_the_widest_letters_does_not_cover_the_screen()
    {
        // This one character is drawn as wide as a whole phrase, so 200 of them need far more room
        // than 200 letters. The lower bound below also catches a message that has collapsed to
        // nothing.
        GenericToastPanel.ShowToast("Mira", new string('\uFDFD', 200), ToastStyle.Alert);
        game.Run(1);
        Assert.InRange(((UIRect)game.Find("toastAreaPanel/messageText").Transform).Rect.Height, 30, 600);
    }

    [Fact]
    public void The_longest_alert_in_Chinese_can_be_read_to_its_end()
    {
        GenericToastPanel.ShowToast("Mira", new string('\u660E', 200), ToastStyle.Alert);
        game.Run(1);
        Label message = game.Find("toastAreaPanel/messageText").Get<Label>()!;
        // The height has to be kept before MaxLines changes, or the label would be compared with
        // itself. If both heights are equal, the line limit has cut nothing off.
        float height = message.PreferredHeight;
        message.MaxLines = 0;
        Assert.Equal(message.PreferredHeight, height);
    }

    [Fact]
    public void Allies_who_help_with_the_same_work_are_told_together()
    {
        // This toast holds the screen, so the three reports of help have to wait and can be
        // gathered into one.
        GenericToastPanel.ShowToast("shown", "");
        foreach (var (name, helpers) in new[] { ("Mira", 1), ("Tomas", 3), ("Ada", 2) })
            ToastAreaPanel.Show<HelpReceivedToastPanel>(toast => toast.Init(name, Request(helpers)));
        game.Run(5);

        // The title counts the three names. The message says 3 of 10, as in the request that Tomas
        // helped with: neither the last count, 2, nor the sum of all, 6.
        Assert.Equal(LanguageContext.GetText("alliance_help_received_multiple_toast_title", "<b>3</b>"), Title);
        Assert.Equal(LanguageContext.GetText("alliance_help_received_toast_complete_details", 3, 10), Message);

        // A name may hold markup of its own. It has to appear as typed, inside the bold tags that
        // the toast adds, and a single helper gets the title with a name instead of a number.
        ToastAreaPanel.Show<HelpReceivedToastPanel>(toast => toast.Init("<b>Mira", Request(1)));
        game.Run(11);
        Assert.Equal(LanguageContext.GetText("alliance_help_received_toast_title", $"<b>{Label.Escape("<b>Mira")}</b>"), Title);

        static AllianceHelpRequest Request(int helpers)
        {
            // The limit of 10 is the second number in the message. The helpers get the ids 1 to
            // helpers, so their count is the first.
            var request = (AllianceHelpRequest)new AllianceHelpRequestMold { subtype = "structure", limit = 10 };
            request.helpers.AddRange(Enumerable.Range(1, helpers).Select(player => new AllianceHelp(player, null, 0, 1)));
            return request;
        }
    }

    [Fact]
    public void Help_is_told_for_the_work_that_was_meant()
    {
        // Two upgrades run at once with different requests. The help carries id 9, so the message
        // must name the barracks and not just any structure at work.
        foreach (var (subtype, request) in new[] { ("headquarters", 8), ("barracks", 9) })
        {
            Structure raised = game.Home().structures.Get(subtype)!;
            raised.upgradeTimer = new UpgradeTimer(raised, TimerManager.GetServerTimeSeconds() + 3600, 3600, false);
            raised.HelpRequestId = request;
        }

        ToastAreaPanel.Show<HelpReceivedToastPanel>(toast =>
            toast.Init("Mira", (AllianceHelpRequest)new AllianceHelpRequestMold { subtype = "structure",
                target_subtype = "barracks", id = 9 }));
        game.Run(1);
        Assert.Contains("Barracks", Message);
    }

    [Fact]
    public void Items_that_allies_send_are_counted_and_not_the_allies()
    {
        var request = (AllianceHelpRequest)new AllianceHelpRequestMold { subtype = "item", target_subtype = "crafting_steel", limit = 10 };
        // The last argument is what an ally has sent: 5 + 2 = 7 of 10. Counting the allies would
        // give 2.
        request.helpers.AddRange([new AllianceHelp(2, null, 0, 5), new AllianceHelp(3, null, 0, 2)]);
        ToastAreaPanel.Show<HelpReceivedToastPanel>(toast => toast.Init("Mira", request));
        game.Run(1);
        Assert.Equal("Steel: 7/10", Message);
    }

    [Fact]
    public void Caches_that_become_a_stack_meanwhile_are_told_with_their_senders()
    {
        Cache[] caches = [.. new[] { "Mira", "Tomas" }.Select(Send)];
        foreach (Cache cache in caches)
            ToastAreaPanel.Show<CacheReceivedToastPanel>(toast => toast.Init(cache));
        // The merge comes after both toasts were given their caches but before a frame has run.
        // The first must still name Mira, so the sender may not be read from the cache only when
        // the toast comes up.
        caches[0].MergeCache(caches[1]);
        game.Run(1);
        Assert.Equal(LanguageContext.GetText("alliance_toast_cache_received_title", "<b>Mira</b>"), Title);
    }

    [Fact]
    public void Caches_that_come_together_from_several_allies_are_told_without_a_sender()
    {
        Cache stack = Send("Mira");
        // Here the merge comes before the toast is made, so there is no single sender left to
        // name.
        stack.MergeCache(Send("Tomas"));
        ToastAreaPanel.Show<CacheReceivedToastPanel>(toast => toast.Init(stack));
        game.Run(1);
        Assert.Equal("Alliance cache received", Title);
    }

    [Fact]
    public void What_happens_twice_is_told_twice()
    {
        // Nothing may be added up or replaced: 20 and 150 are not told as 170, and level 3 is not
        // dropped for level 4. The four toasts are read at 1, 5, 9 and 13 seconds, which relies on
        // one making way for the next within four seconds.
        foreach (int amount in (int[])[20, 150])
            ToastAreaPanel.Show<PremiumCurrencyToastPanel>(toast => toast.Init(amount));
        foreach (int level in (int[])[3, 4])
            ToastAreaPanel.Show<VIPLevelUpToastPanel>(toast => toast.Init(level));
        game.Run(1);
        Assert.Equal(LanguageContext.GetText("premium_currency_toast_details", 20), Title);
        game.Run(4);
        Assert.Equal(LanguageContext.GetText("premium_currency_toast_details", 150), Title);
        game.Run(4);
        Assert.Equal(LanguageContext.GetText("vip_level_up_text", 3), Message);
        game.Run(4);
        Assert.Equal(LanguageContext.GetText("vip_level_up_text", 4), Message);
    }

    [Fact]
    public void Of_several_objectives_only_the_newest_is_told()
    {
        // While this one is up, both objectives have to wait, so the second finds the first still
        // in the queue and takes its place.
        GenericToastPanel.ShowToast("shown", "");
        foreach (int level in (int[])[3, 4])
        {
            var objective = (Objective)MoldManager.Get()!.GetMold<ObjectiveMold>("objective_headquarters")!;
            ObjectiveRewardCollectedToastPanel.ShowNewest(objective, level, Reward.Create([]));
        }

        game.Run(5);
        Assert.Equal("Headquarters at level 4", Title);
        // The title alone would not show whether level 3 still waits behind level 4; the empty
        // queue does.
        Assert.Equal(0, ToastAreaPanel.GetPanel()!.QueueCount);
    }

    [Fact]
    public void Events_of_the_player_are_told_wherever_they_are()
    {
        // No toast is asked for here. The events alone must bring them up, with no window of their
        // own open.
        CorePlayerEvents hub = CorePlayerEvents.Get()!;
        var shards = Reward.Create([Amount("currency1", 500), Amount("currency4", 9)]);
        Assert.Equal(LanguageContext.GetText("premium_currency_toast_details", 500),
            After(() => hub.InvokePlayerRewardEvent(new PlayerRewardLiteralEventArgs(shards, RewardSource.Unknown))));
        // The same kind of event without premium currency stays silent, while the 9 food below are
        // told because a hero's march has found them.
        Assert.Null(After(() => hub.InvokePlayerRewardEvent(
            new PlayerRewardLiteralEventArgs(Reward.Create([Amount("currency4", 9)]), RewardSource.Unknown))));
        Assert.Equal(
            LanguageContext.GetText("toast_gather_found_currency_title_hero", "Food"),
            After(() => hub.InvokeMarchRewardEvent(
                new MarchRewardEventArgs(MarchRewardEventType.GatherReward, Reward.Create([Amount("currency4", 9)]), isHeroReward: true))));
        Assert.Equal(LanguageContext.GetText("vip_level_up_header"), After(() => game.Player.AddVipPoints(1_000_000)));

        var request = (AllianceHelpRequest)new AllianceHelpRequestMold { subtype = "structure", target_subtype = "barracks" };
        Structure barracks = game.Home().structures.Get("barracks")!;
        // With two members there is somebody to ask; a player alone in the alliance only hears
        // that the request waits. Message is read before the second call, which puts another toast
        // in its place.
        Assert.Equal("Your allies have been told", AskAmong(members: 2));
        Assert.Equal("Construction: Barracks", Message);
        Assert.Equal("Your request waits for allies", AskAmong(members: 1));

        string? AskAmong(int members)
        {
            game.JoinAlliance(6, "member");
            // The alliance is set after joining and under the same id, 6, so that its member count
            // is in place when the event is raised.
            SharedAllianceUtils.GetAllianceContainer(6)!.SetAlliance((Alliance)new AllianceMold { uid = 6, _members_count = members });
            return After(() => hub.InvokeAllianceEvent(
                new AllianceBoostHelpRequestEventArgs(null, AllianceEventType.HelpRequested, request, barracks)));
        }
    }

    private string Title => game.Text("toastAreaPanel/titleText");

    private string Message => game.Text("toastAreaPanel/messageText");

    private List<string> Gains
    {
        get
        {
            // A row's gain is read from the first label among its children. The list is built anew
            // at each access, so it has to be read while the toast is up.
            List<RewardItemPanel> rows = [];
            game.Find("toastAreaPanel").GetAll(rows);
            return [.. rows.Select(row => row.Object.GetInChildren<Label>()!.Text)];
        }
    }

    private static Currency Amount(string subtype, long quantity)
    {
        var currency = (Currency)MoldManager.Get()!.GetMold<CurrencyMold>(subtype)!;
        currency.Quantity = quantity;
        return currency;
    }

    private static List<ToastFace> ShowFaces()
    {
        // The clone hangs in the toast area but never enters the queue, so it stays up while one
        // spec after another is put into it.
        ToastCard toast = SceneObject.Clone(
            UIController.GetUIController()!.mainHudPanel!.toastTemplate!, ToastAreaPanel.GetPanel()!.Transform);
        toast.Object.SetActive(true);
        List<ToastFace> faces = [];
        // The card shows one look at a time, so the hidden one has to be asked for too and then
        // switched on, or it would not be laid out and measured.
        toast.Object.GetAll(faces, inactive: true);
        faces.ForEach(face => face.Object.SetActive(true));
        return faces;
    }

    private void AssertFits(List<ToastFace> faces, ToastSpec spec)
    {
        faces.ForEach(face => face.Show(spec));
        // Widths and fitted sizes are only right after a step has laid out the new texts.
        game.Step();
        foreach (ToastFace face in faces)
        {
            List<Label> labels = [];
            face.Object.GetAll(labels);
            Assert.True(face.UIRect!.Rect.Width < 1920, $"{spec.Title}: {face.UIRect.Rect.Width}");
            // Text may shrink to fit, but has to stay above three quarters of its size: a label of
            // 40 must be drawn larger than 30.
            Assert.All(labels, label => Assert.True(label.FittedSize > 0.75f * label.FontSize, label.Text));
        }
    }

    /// <summary>The title that comes up; null when none does.</summary>
    private string? After(Action happened)
    {
        // Five seconds let an earlier toast leave first. Otherwise its title could be taken for
        // the answer to this event, and a silent event would not give null.
        game.Run(5);
        happened();
        game.Run(1);
        return game.IsShown("toastAreaPanel/titleText") ? Title : null;
    }

    private static Cache Send(string ally)
    {
        var cache = (Cache)MoldManager.Get()!.GetMold<CacheMold>("basic_alliance_cache")!;
        (cache.Quantity, cache.SourcePlayerName) = (1, ally);
        return cache;
    }
}
