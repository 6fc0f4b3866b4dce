/*
 * Plays a running game through the guided start of a new player and through the lessons that come
 * later, and checks the texts on screen, the city and the list of errors. Enter waits after each
 * start or restart until scene and player are there; steps taken earlier would find nothing to
 * click. Tap then does one step of the guide, a card or the arrow, and returns its text. The tests
 * collect these texts in a list that bounds their loops, explains a failure and, in the first
 * test, decides when a trouble is due. Lessons are made due again by removing their records from
 * the player with Prepare.
 */
namespace Solvane.Tests.EndToEnd;

/// <summary>Somebody who has never played follows the arrow, and nothing else.</summary>
public sealed class FirstSessionTests
{
    /// <summary>
    /// Bounds the loops that end only when the guide does. The count is checked after each tap is
    /// added, so the 150th tap fails the test and prints all texts seen so far.
    /// </summary>
    private const int MostTaps = 150;
    /// <summary>
    /// Tap runs the game for 0.1 seconds between looks, so 300 looks give the guide about 30
    /// seconds to show a card or an arrow.
    /// </summary>
    private const int MostLooks = 300;
    /// <summary>
    /// Troubles without a rule of their own in IsTimeFor come after tap 7, 14, 21 and so on.
    /// </summary>
    private const int TapsBetweenTroubles = 7;
    /// <summary>
    /// A quarter has an exact binary form, so adding it up in a float does not drift: 420 seconds
    /// are exactly 1680 frames.
    /// </summary>
    private const float LongestFrame = 0.25f;
    /// <summary>
    /// The caption that stands beside the hint while a plot is to be chosen. Its presence also
    /// tells IsTimeFor that another window can now be opened over the guide.
    /// </summary>
    private const string Caption = "tutorialSelectPlotWorldCanvas";

    /// <summary>
    /// What goes wrong between two taps. IsTimeFor decides after each tap whether it is due, and
    /// Happen brings it about; each value is one run of the same test, which has to reach the same
    /// city.
    /// </summary>
    public enum Trouble
    {
        None,
        /// <summary>
        /// Comes only after a text that is new in the list. With the texts A, B, A the last one is
        /// first found at index 0 and not at 2, so a step repeated after a restart does not cause
        /// another restart, and the loop can end.
        /// </summary>
        Restart,
        /// <summary>
        /// Comes after every tap. The game itself keeps running, so it has to connect again while
        /// the guide goes on.
        /// </summary>
        LostLink,

        /// <summary>The player presses Escape, and does not want to quit.</summary>
        BackKey,

        /// <summary>The player has gone to the world map, or back.</summary>
        WorldMap,

        /// <summary>The player reads something else in between.</summary>
        OtherWindow,

        /// <summary>There is nothing to collect any more, so the HUD takes its button away.</summary>
        HiddenButton,
    }

    /// <summary>
    /// Taps until the player's tutorials are no longer due, with the trouble in between, and then
    /// compares the city with what the guide should have led to. A step lost or done twice because
    /// of the trouble shows up in the buildings, the level or the shards.
    /// </summary>
    [Theory]
    [InlineData(Trouble.None)]
    [InlineData(Trouble.Restart)]
    [InlineData(Trouble.LostLink)]
    [InlineData(Trouble.BackKey)]
    [InlineData(Trouble.WorldMap)]
    [InlineData(Trouble.OtherWindow)]
    [InlineData(Trouble.HiddenButton)]
    public async Task The_arrow_leads_from_empty_ground_to_the_first_troops(Trouble trouble)
    {
        await using RunningGame game = await RunningGame.StartNewPlayerAsync(hasTutorial: true);
        Enter(game);
        // Read before the first tap, so that the difference at the end is what the chapters have
        // paid.
        long shards = Quantity(SharedCurrencyDefines.PremiumCurrencySubtype);
        var seen = new List<string>();
        // The player is fetched anew on each turn, because a restart in the loop loads the game
        // again.
        while (TutorialController.ShouldTutorialBeInProgress(Player.GetCurrentPlayer()))
        {
            // Tap gets the list as it was before this step and uses it only to explain a failure.
            seen.Add(Tap(game, seen));
            Assert.True(seen.Count < MostTaps, string.Join('\n', seen));
            // What the tap has set off gets half a second before a trouble strikes.
            game.Run(0.5f);
            if (IsTimeFor(trouble, game, seen))
                Happen(game, trouble);
        }

        game.Run(1);
        // Escape is pressed after every tap, also after the last one, and can have closed the
        // final card already.
        if (trouble != Trouble.BackKey)
            Assert.Equal("The city is yours", game.Text("titleText"));
        City home = Player.GetCurrentHome()!;
        // Single fails on none as well as on two, so a building order that was interrupted and
        // then repeated would be noticed.
        Assert.All(
            new[] { StructureType.Headquarters, StructureType.HydroponicFarm, StructureType.AlloyRefinery, StructureType.Wall, StructureType.Barracks },
            type => Assert.Single(home.GetStructureListByBuildingType(type)));
        // The headquarters is built at level 1 and raised once on the way.
        Assert.Equal(2, home.GetStructureLevelByType(StructureType.Headquarters));
        // The chapters pay 200, once, and sell nothing.
        Assert.Equal(200, Quantity(SharedCurrencyDefines.PremiumCurrencySubtype) - shards);
        // Events count and the supply shop is open from the first second on, when there is no headquarters yet.
        Assert.NotNull(Player.GetCurrentPlayer()!.SupplyShop);
        Assert.NotEmpty(Player.GetCurrentPlayer()!.challengeContrib);
        Assert.All(Player.GetCurrentPlayer()!.NetworkChallenges!.activeChallenges, one => Assert.NotNull(SharedChallengeUtils.GetChallengeBracket(one)));
        // Both sequels begin with the final card still open, since the check of its title has only
        // read it.
        if (trouble == Trouble.None)
            HearOfTheWorld(game, seen);
        if (trouble == Trouble.Restart)
            ReadLastWordsLater(game, seen);
        // Comes last so that errors from the sequels count, too.
        Assert.Empty(game.Errors);
    }

    /// <summary>On a new device the first card leads to the sign-in. Who has closed it without one reads the card again.</summary>
    [Fact]
    public async Task Whoever_has_a_city_already_goes_on_with_it_at_once()
    {
        await using RunningGame game = await RunningGame.StartNewPlayerAsync(hasTutorial: true);
        long city = game.AddFriend("Mira");
        // Puts each tutorial of the old city behind its last step: with three steps, Step becomes
        // 3. Otherwise the guide could speak there as well, and the last check would fail.
        game.Visit(city, player => player.tutorials.AddRange(MoldManager.Get()!.GetMolds<TutorialMold>()!.Select(one =>
        {
            var known = (Tutorial)one;
            known.Step = known.steps.Count;
            return known;
        })));
        Enter(game);
        // Twice, because the card must come back after every visit to the settings and not just
        // after the first.
        for (int tries = 0; tries < 2; tries++)
        {
            game.Click("signInButton");
            game.Run(0.5f);
            game.Click("SettingsPanel/closeButton");
            game.Run(0.5f);
            Assert.Equal("Welcome, Commander", game.Text("titleText"));
        }

        game.Click("signInButton");
        game.Run(0.5f);
        game.Click("accountRows/button");
        // The sign-in page has to be opened by the game before the test can answer it.
        game.Until(() => game.OpenedAddresses.Count > 0);
        game.SignIn("Mira");
        game.Until(() => game.IsShown("useButton"));
        game.Run(0.5f);
        game.Click("socialSelected");
        game.Click("useButton");
        // While the game changes from the new player to the old one there may be no current
        // player, hence the null check.
        game.Until(() => Player.GetCurrentPlayer()?.UniqueId == city);
        // The other city is loaded like a fresh start, so its scene and player have to be awaited
        // again.
        Enter(game);
        // The guide shows itself either by a card or by the arrow, so both must be missing.
        Assert.False(game.IsShown("continueButton") || game.IsShown("tutorialMaskButton"));
        Assert.Empty(game.Errors);
    }

    /// <summary>
    /// The greeting is queued again and again while a chapter's reward is on screen, and must stay
    /// away until the whole tutorial is over. After that, the windows in front are closed one by
    /// one until the news with the gift appears.
    /// </summary>
    [Fact]
    public async Task The_welcome_gift_comes_as_soon_as_the_guide_has_said_goodbye()
    {
        await using RunningGame game = await RunningGame.StartNewPlayerAsync(hasTutorial: true, isGreeted: true);
        Enter(game);
        var seen = new List<string>();
        bool hasWaited = false;
        while (TutorialController.ShouldTutorialBeInProgress(Player.GetCurrentPlayer()))
        {
            // What begins to wait while the player reads a chapter's reward does not come before the next chapter.
            if (game.IsShown(nameof(TutorialCompletePanel)))
            {
                // The condition is true at any time, so nothing but the tutorial itself can hold
                // the panel back.
                DailyGreeting.Queue<DailyRewardGuidePanel>(_ => true);
                hasWaited = true;
            }

            seen.Add(Tap(game, seen));
            Assert.True(seen.Count < MostTaps, string.Join('\n', seen));
            game.Run(0.5f);
            // The panel alone is no mistake: after the last chapter it may appear within this same
            // half second.
            Assert.False(game.IsShown(nameof(DailyRewardGuidePanel)) && TutorialController.ShouldTutorialBeInProgress(Player.GetCurrentPlayer()));
        }

        // Without a reward panel nothing would have been queued, and the check in the loop would
        // have proved nothing.
        Assert.True(hasWaited);

        // Up to five other windows may come before the news. Each gets three seconds to appear and
        // is then closed; the news itself is left open.
        for (int cards = 0; cards < 5 && !game.IsShown("NewsPanel"); cards++)
        {
            game.Run(3);
            if (!game.IsShown("NewsPanel"))
                ActivityManager.Close(false);
        }

        game.Until(() => game.IsShown("NewsPanel/claimButton"));
        Assert.Empty(game.Errors);
    }

    /// <summary>Later the guide comes back for what is new: here for the laboratory, and once for a first medical bay.</summary>
    [Fact]
    public async Task The_first_laboratory_brings_the_first_research()
    {
        await using RunningGame game = await RunningGame.StartNewPlayerAsync();
        Enter(game);
        game.Prepare(player =>
        {
            // Without its record a tutorial counts as not yet done, so these three become due
            // together and have to take turns.
            player.tutorials.RemoveAll(one => one.subtype is Tutorial8ResearchLab.tutorial8ServerString or "18_medical_bay" or "31_items");
            // An existing medical bay would keep the one built below from being the first.
            player.GetHome()!.structures.RemoveAll(one => one.subtype == "medicalbay");
            BuildLaboratory(player);
        });

        var seen = new List<string>();
        // Holds while the record is missing as well as while it is unfinished: a missing one gives
        // null, which is not true either.
        while (Player.GetCurrentPlayer()!.tutorials.Get(Tutorial8ResearchLab.tutorial8ServerString)?.IsComplete() != true)
        {
            seen.Add(Tap(game, seen));
            Assert.True(seen.Count < MostTaps, string.Join('\n', seen));
            game.Run(0.5f);
        }

        Assert.Equal(ResearchState.Learning, ResearchUtils.GetState("offensivescouting"));
        // The elements are evaluated from left to right, so the two taps read the two remaining
        // cards in this order. The first title was already collected by the loop.
        Assert.Equal(["The lab is open", "In a hurry?", "The lab is at work"], [seen[0], Tap(game, seen), Tap(game, seen)]);
        // What was due at the same moment has waited for its turn.
        game.Until(() => game.IsShown("continueButton"));
        Assert.Equal("Nadia", game.Text("titleText"));
        game.Click("closeButton");
        // Ordered without the build menu, so the card must come from the new building and not from
        // a tap in a window.
        Assert.True(new BuildStructureTaskSLV("medicalbay", SlotController.GetSlotController()!.Get(SlotType.Interior, 4), false, ActionLocation.Structure).Execute());
        Assert.Equal("Nobody is left behind", Tap(game, seen));
        game.Run(3);
        Assert.False(game.IsShown("continueButton"));
        Assert.Empty(game.Errors);
    }

    /// <summary>The guide speaks of its own research only, and only while there is something to pay it with.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task Whoever_looks_at_something_else_is_left_alone(bool canPay)
    {
        await using RunningGame game = await RunningGame.StartNewPlayerAsync();
        Enter(game);
        // The last cost of the first level. Setting just this currency to its price or to zero
        // decides whether the research can be paid.
        Cost price = SharedUpgradeUtils.GetResearchLevel("offensivescouting", 1)!.costs[^1];
        game.Prepare(player =>
        {
            player.tutorials.RemoveAll(one => one.subtype == Tutorial8ResearchLab.tutorial8ServerString);
            BuildLaboratory(player);
            player.CurrencySet.SetCurrency(price.TargetSubtype, canPay ? price.Quantity : 0, RewardSource.Unknown);
        });
        game.Until(() => game.IsShown("continueButton"));
        game.Click("continueButton");
        game.Run(1);
        // The card comes in both cases, but the arrow follows only if the research can be paid.
        Assert.Equal(canPay, game.IsShown("tutorialMaskButton"));

        Structure farm = Player.GetCurrentHome().GetStructureByBuildingType(StructureType.HydroponicFarm)!;
        BaseConfirmPanel window = UIController.Window<BaseConfirmPanel>()!;
        // The window needs its slot before it opens, for it shows the building that stands there.
        window.SetSlot(Player.GetCurrentHome()!, SlotController.GetSlotController()!.Get(farm)!);
        ActivityManager.NewActivity(window, false);
        game.Run(1);
        // The arrow belongs to the laboratory and must not point into the farm's window.
        Assert.False(game.IsShown("tutorialMaskButton"));
        game.Click("BaseConfirmPanel/closeButton");
        game.Run(1);
        Assert.False(farm.IsUpgrading());
        // Once the window is closed the arrow returns, but only where it was before.
        Assert.Equal(canPay, game.IsShown("tutorialMaskButton"));
        Assert.Empty(game.Errors);
    }

    /// <summary>Nobody is kept to what cannot be done now, or has been done already.</summary>
    [Fact]
    public async Task The_guide_leads_only_to_what_is_left_to_do()
    {
        await using RunningGame game = await RunningGame.StartNewPlayerAsync();
        Enter(game);
        Assert.False(IsLedFrom(player => SetGoods(player, 0)), "There is nothing to pay troops with.");
        // The same player with goods is led, which shows that the missing goods alone made the
        // difference. The lesson stays active for the next step.
        Assert.True(IsLedFrom(player => SetGoods(player, 10_000)));

        var seen = new List<string>();
        // The troops are ordered directly and not by following the arrow. The lesson has then
        // reached its aim, and only its last two cards are left.
        game.Do(new ProduceUnitTask(
            Player.GetCurrentHome()!.GetStructureByBuildingSubtype("barracks")!, "tier_1_light_infantry", 1, instant: false, ActionLocation.Structure, timeSkip: false));
        game.Run(1);
        Assert.Equal(["The city is yours", "What comes next?"], [Tap(game, seen), Tap(game, seen)]);

        Assert.False(
            IsLedFrom(player =>
            {
                List<Structure> structures = player.GetHome()!.structures;
                structures.RemoveAll(one => one.subtype == "barracks");
                // An end one hour ahead on the game's own clock keeps both sites under
                // construction during the check.
                foreach (Structure site in structures.Where(one => one.subtype is "oilrig" or "supplydepot"))
                    site.UpgradeTime = game.Clock.GetUtcNow().ToUnixTimeSeconds() + 3600;
            }),
            "All builders are busy.");
        Assert.Empty(game.Errors);

        // Makes the barracks lesson due again under changed conditions and tells whether the guide
        // takes it up within a second. The record must be removed on each call, since an earlier
        // call may have begun or finished the lesson.
        bool IsLedFrom(Action<Player> change)
        {
            game.Prepare(player =>
            {
                player.tutorials.RemoveAll(one => one.subtype == Tutorial6Barracks.tutorial6ServerString);
                change(player);
            });
            game.Run(1);
            return TutorialController.IsTutorialActive();
        }

        static void SetGoods(Player player, long amount)
        {
            // Premium currency is left alone, so the amount speaks of ordinary goods only.
            foreach (Currency one in player.CurrencySet.GetCurrencies().Where(one => !one.Premium))
                one.Quantity = amount;
        }
    }

    /// <summary>The guide goes on with what was built out of turn, and then lets go of the player.</summary>
    [Fact]
    public async Task Who_has_built_the_laboratory_before_the_barracks_hears_of_it_after_them()
    {
        await using RunningGame game = await RunningGame.StartNewPlayerAsync();
        Enter(game);
        game.Prepare(player =>
        {
            // Both lessons are due at once, but the barracks are missing while the laboratory
            // already stands.
            player.tutorials.RemoveAll(one => one.subtype is Tutorial6Barracks.tutorial6ServerString or Tutorial8ResearchLab.tutorial8ServerString);
            player.GetHome()!.structures.RemoveAll(one => one.subtype == "barracks");
            BuildLaboratory(player);
        });

        var seen = new List<string>();
        // Ends when the guide lets go. Had she never begun, the list would stay empty and the
        // check of the titles would fail.
        while (TutorialController.IsTutorialActive())
        {
            seen.Add(Tap(game, seen));
            Assert.True(seen.Count < MostTaps, string.Join('\n', seen));
            game.Run(0.5f);
            // There the guide leads with her last words.
            if (game.IsShown(nameof(MissionPanel)))
                ActivityManager.Close(false);
        }

        // Intersect keeps the order of the list it is called on, so this checks the order in which
        // the cards were seen. The order of the titles in the argument has no effect.
        Assert.Equal(["The city is yours", "What comes next?", "The lab is open"], seen.Intersect(["The lab is open", "What comes next?", "The city is yours"]));
        Assert.Equal(ResearchState.Learning, ResearchUtils.GetState("offensivescouting"));
        Assert.Empty(game.Errors);
    }

    /// <summary>There was nothing to pay the first research with, and then the laboratory was raised.</summary>
    [Fact]
    public async Task Who_has_raised_the_laboratory_needs_no_lesson()
    {
        await using RunningGame game = await RunningGame.StartNewPlayerAsync();
        Enter(game);
        Cost price = SharedUpgradeUtils.GetResearchLevel("offensivescouting", 1)!.costs[^1];
        game.Prepare(player =>
        {
            player.tutorials.RemoveAll(one => one.subtype == Tutorial8ResearchLab.tutorial8ServerString);
            BuildLaboratory(player);
            player.CurrencySet.SetCurrency(price.TargetSubtype, 0, RewardSource.Unknown);
            // The goods for the research are gone, but there is plenty to raise the laboratory
            // with.
            player.CurrencySet.SetCurrency(SharedCurrencyDefines.PremiumCurrencySubtype, 100_000, RewardSource.Unknown);
        });
        game.ClickThrough("continueButton");
        game.Do(new UpgradeStructureTask(Player.GetCurrentHome()!.GetStructureByBuildingSubtype("researchlab")!, true, ActionLocation.Structure, skipTime: false, -1));
        // Only now can the research be paid, after the laboratory was raised. If the lesson were
        // still waiting for goods, its arrow would appear in the next five seconds.
        game.Prepare(player => player.CurrencySet.SetCurrency(price.TargetSubtype, price.Quantity, RewardSource.Unknown));
        game.Run(5);
        Assert.False(game.IsShown("tutorialMaskButton"));
        Assert.Empty(game.Errors);
    }

    /// <summary>
    /// Changes the language twice: once while hint and caption are on screen, once while a card
    /// lies behind the settings. Texts that are already shown must change in place, without the
    /// step being started again.
    /// </summary>
    [Fact]
    public async Task The_guide_speaks_the_language_that_the_player_has_chosen_meanwhile()
    {
        await using RunningGame game = await RunningGame.StartNewPlayerAsync(hasTutorial: true);
        Enter(game);
        game.ClickThrough("continueButton", "continueButton");
        game.Until(() => game.IsShown("tutorialHint"));
        Speak("de-DE");
        // The expected text is looked up after the change, so it is in the new language.
        Assert.Equal(LanguageContext.GetText("tutorial_hint_headquarters"), game.Text("tutorialHint"));
        Assert.Equal(LanguageContext.GetText("tutorial_1_headquarters_plot"), game.Text(Caption));

        // A card that waits behind the settings.
        SettingsPanel.Open(SettingsPanel.SettingsTab.Account);
        UIController.Window<TutorialCharacterNamePanel>()!.ShowTutorialBasePanel();
        Speak("fr-FR");
        Assert.Equal(LanguageContext.GetText("tutorial_character_name_panel_text"), game.Text("TutorialCharacterNamePanel/info"));
        Assert.Empty(game.Errors);

        void Speak(string language)
        {
            // Stays null until the callback has come. Either answer ends the waiting; the texts
            // compared afterwards show whether the change worked.
            bool? changed = null;
            LanguageSwitch.To(language, success => changed = success);
            game.Until(() => changed != null);
            game.Run(1);
        }
    }

    /// <summary>
    /// The lesson must wait until the map has really been looked at, must then point at a suitable
    /// camp, and must not return on the next visit.
    /// </summary>
    [Fact]
    public async Task The_world_is_explained_when_it_is_seen()
    {
        await using RunningGame game = await RunningGame.StartNewPlayerAsync();
        Enter(game);
        game.Prepare(player => player.tutorials.RemoveAll(one => one.subtype == Tutorial13WorldAndCombat.tutorialServerString));

        // Who looks at something else and goes home has not seen much of it.
        game.Click("worldButton");
        game.Until(() => HudStateManager.GetHudState() == HudState.WorldMap);
        // The window covers the map for three seconds, and this time must not count as having seen
        // the world.
        ActivityManager.NewActivity(UIController.Window<HelpPanel>()!, false);
        game.Run(3);
        HudStateManager.Get()!.ShowCity();
        game.Run(2);
        Assert.False(game.IsShown("continueButton"));

        game.Click("worldButton");
        game.Until(() => HudStateManager.GetHudState() == HudState.WorldMap);
        // Directly after the arrival there is no card yet; it comes after a moment of undisturbed
        // looking.
        Assert.False(game.IsShown("continueButton"));
        game.Until(() => game.IsShown("continueButton"));
        Assert.Equal("This is the world", game.Text("titleText"));
        // The card must not speak over an empty map: at least one city has to be drawn by then.
        Assert.NotNull(WorldMapController.Get()!.GetWorldMapObjectPools().SelectMany(pool => pool.ActiveObjects).OfType<CityCanvas>().FirstOrDefault());

        // The guide leads to an enemy whom the first troops can beat.
        game.Click("continueButton");
        game.Run(1);
        // The tap on the card has made the guide select a place, and the selection is turned into
        // a target to learn what stands there.
        RealmVector camp = WorldSelectionController.GetSelectionController()!.selection.GetSelection()!;
        Assert.Equal("scavengers_sector_1", new WorldTarget(Player.GetCurrentPlayer()!.GetRealmUid(), camp, March: null).Location?.subtype);
        HudStateManager.Get()!.ShowCity();
        game.Run(1);
        HudStateManager.Get()!.ShowWorld();
        game.Run(2);
        Assert.False(game.IsShown("continueButton"));
        Assert.Empty(game.Errors);
    }

    /// <summary>A tutorial that only documents describe. It does not come back to those who did not want it.</summary>
    [Theory]
    [InlineData("continueButton")]
    [InlineData("closeButton")]
    [InlineData(null)]
    public async Task Who_has_speed_ups_is_shown_where_they_are(string? answer)
    {
        await using RunningGame game = await RunningGame.StartNewPlayerAsync();
        Enter(game);
        game.Prepare(player => player.tutorials.RemoveAll(one => one.subtype == "31_items"));
        game.Until(() => game.IsShown("continueButton"));
        Assert.Equal("Nadia", game.Text("titleText"));
        if (answer == "continueButton")
        {
            var seen = new List<string>();
            // The card, the arrow to the items, and one step more inside the inventory. Only the
            // first two texts are compared below.
            for (int taps = 0; taps < 3; taps++)
            {
                seen.Add(Tap(game, seen));
                game.Run(0.5f);
            }

            Assert.Equal(["Nadia", "Click “Items”."], seen[..2]);
            Assert.True(game.IsShown(nameof(InventoryPanel)));
        }
        else if (answer != null)
        {
            game.Click(answer);
        }
        else
        {
            // The case without a button: Escape has to count as an answer like the other two.
            game.Press(KeyCode.Escape);
            game.Run(1);
        }

        // After a restart the answer can come only from what was stored, not from the memory of
        // the running game.
        game.Restart();
        Enter(game);
        game.Run(5);
        Assert.False(game.IsShown("continueButton") || game.IsShown("tutorialMaskButton"));
        Assert.True(Player.GetCurrentPlayer()!.tutorials.Get("31_items")!.IsComplete());
        // The preference keeps the mark in all three cases, also when the player has followed the
        // guide.
        Assert.Contains("later", Player.GetCurrentPlayer()!.GetPreference("tutorial")!.Value);
        Assert.Empty(game.Errors);
    }

    /// <summary>The thanks are for the answer: both bring the same.</summary>
    [Theory]
    [InlineData("rateNowButton")]
    [InlineData("laterButton")]
    public async Task Who_has_built_for_long_is_asked_once_what_they_think(string answer)
    {
        await using RunningGame game = await RunningGame.StartNewPlayerAsync();
        Enter(game);
        // Set before the lesson's record is removed, so that the number of logins is already there
        // when the question becomes due.
        StoredSettings.AfterTutorialLogins.Value = 5;
        game.Prepare(player =>
        {
            player.Name = $"{player.UniqueId}";
            player.tutorials.RemoveAll(one => one.subtype == "26_rate_the_game");
            player.GetHome()!.GetStructureByBuildingSubtype("headquarters")!.Level = 10;
        });
        game.Run(1);
        Assert.False(ActivityManager.HasActivity(), "The city is seen first.");
        game.Until(() => game.IsShown(nameof(TutorialCharacterNamePanel)));
        ActivityManager.Close(false);
        game.Until(() => game.IsShown(nameof(RateUsRewardedPanel)));
        long shards = Player.GetCurrentPlayer()!.CurrencySet.Quantity("currency1");
        // Escape must not take the panel away, because the answer is clicked after it.
        game.Press(KeyCode.Escape);
        game.Run(0.5f);
        game.Click(answer);
        game.Run(0.5f);
        Assert.Equal(shards + 50, Player.GetCurrentPlayer()!.CurrencySet.Quantity("currency1"));

        game.Restart();
        Enter(game);
        game.Run(5);
        Assert.False(game.IsShown(nameof(RateUsRewardedPanel)));
        // The sum is still the old one plus 50, so the restart has not paid the thanks again.
        Assert.Equal(shards + 50, Player.GetCurrentPlayer()!.CurrencySet.Quantity("currency1"));
        Assert.Empty(game.Errors);
    }

    /// <summary>The game is closed once at every step. What is begun with one tap is often done with the next, so not all troubles leave time for it.</summary>
    private static bool IsTimeFor(Trouble trouble, RunningGame game, List<string> seen) => trouble switch
    {
        Trouble.Restart => seen.IndexOf(seen[^1]) == seen.Count - 1 && TutorialController.ShouldTutorialBeInProgress(Player.GetCurrentPlayer()),
        Trouble.LostLink or Trouble.BackKey or Trouble.HiddenButton => true,
        Trouble.OtherWindow when game.IsShown(Caption) => true,
        _ => seen.Count % TapsBetweenTroubles == 0,
    };

    /// <summary>
    /// A trouble whose condition is not met does nothing and waits for the next time it is due: the
    /// map, for example, is left alone while a window is open. None has no case and so passes
    /// through without effect.
    /// </summary>
    private static void Happen(RunningGame game, Trouble trouble)
    {
        switch (trouble)
        {
            case Trouble.Restart:
                game.Restart();
                Enter(game);
                break;
            case Trouble.LostLink:
                GameManager.Instance.GetNetworkHandler().TcpHandler.Connection.Disconnect(TcpDisconnectReason.ConnectionDropped);
                break;
            case Trouble.BackKey:
                game.Press(KeyCode.Escape);
                // Escape may close something or ask whether to quit, and the question needs a
                // moment to appear.
                game.Run(0.5f);
                // Nobody wants to quit.
                if (game.IsShown("NotificationBoxButton"))
                    game.Click("NotificationBoxButton");
                break;
            case Trouble.HiddenButton:
                // Hidden directly, whatever there is to collect, so the guide must cope even if it
                // was just pointing there.
                UIController.Part<CollectButtonPanel>()!.GetButton().Object.SetActive(false);
                break;
            case Trouble.WorldMap when !ActivityManager.HasActivity():
                // Toggle changes between city and map, so one trouble leads out and the next one
                // home.
                HudStateManager.Get()!.Toggle();
                game.Run(1);
                break;
            case Trouble.OtherWindow when UIController.Window<HelpPanel>() is { } window:
                ActivityManager.NewActivity(window, true);
                game.Run(0.5f);
                Assert.False(game.IsShown(Caption) || game.IsShown("tutorialHint"), "The guide speaks of what the window covers.");
                game.Click("closeButton");
                break;
        }
    }

    /// <summary>Some minutes later, once the player looks at the city and at nothing else.</summary>
    private static void HearOfTheWorld(RunningGame game, List<string> seen)
    {
        Assert.Equal(["The city is yours", "What comes next?"], [Tap(game, seen), Tap(game, seen)]);
        game.Run(1);
        Assert.True(game.IsShown(nameof(MissionPanel)));
        // Seven minutes behind an open window bring no card, but 61 seconds after it is closed do.
        // The time must therefore pass in this order.
        Wait(420);
        Assert.False(game.IsShown("continueButton"));
        ActivityManager.Close(false);
        Wait(61);
        Assert.Equal("There is more out there", game.Text("titleText"));

        void Wait(int seconds)
        {
            for (float time = 0; time < seconds; time += LongestFrame)
                game.Pass(LongestFrame);
        }
    }

    /// <summary>The game was closed over the last cards, so they come back, and not once more after that.</summary>
    private static void ReadLastWordsLater(RunningGame game, List<string> seen)
    {
        game.Restart();
        Enter(game);
        Assert.Equal("The city is yours", Tap(game, seen));
        // The second card is only looked at, not read, so the next restart has to begin with the
        // first one again.
        Assert.Equal("What comes next?", game.Text("titleText"));
        game.Restart();
        Enter(game);
        Assert.Equal("The city is yours", Tap(game, seen));
        // Closing the second card ends the last words for good. After the next restart the first
        // card to come belongs to another lesson.
        ActivityManager.Close(true);
        game.Restart();
        Enter(game);
        Assert.Equal("Nadia", Tap(game, seen));
    }

    /// <summary>
    /// Puts a laboratory of level 1 into the city without building time or cost. The city must have
    /// a headquarters, and the id 900 is fixed, so call it once for each city.
    /// </summary>
    private static void BuildLaboratory(Player player)
    {
        player.GetHome()!.GetStructureByBuildingSubtype("headquarters")!.Level = 2;
        var lab = (Structure)MoldManager.Get()!.CloneMold<StructureMold>("researchlab")!;
        (lab.Level, lab.Position) = (1, 3);
        lab.uniqueId.SetUniqueId(900);
        player.GetHome()!.AddStructure(lab);
    }

    private static void Enter(RunningGame game)
    {
        // While the session is missing or of another kind, the cast gives null and the condition
        // stays false instead of failing.
        game.Until(() => GameScene.Get() != null && (GameClient.Session as CoreGameSession)?.IsPlayerInitialised() == true);
        game.Run(1);
    }

    private static long Quantity(string currency) => Player.GetCurrentPlayer()!.CurrencySet.Quantity(currency);

    /// <summary>Reads a card, or taps where the arrow points.</summary>
    private static string Tap(RunningGame game, List<string> seen)
    {
        // Looks until a card or the arrow is there, since the guide may need time between two
        // steps.
        for (int looks = 0; !game.IsShown("continueButton") && !game.IsShown("tutorialMaskButton"); looks++)
        {
            GameUI ui = GameUI.Get()!;
            // The message is put together on every look, not just on failure, so what it reads
            // must cope with a screen without windows.
            Assert.True(looks < MostLooks, $"""
                Nothing leads on in {ui.tutorialController!.GetCurrentTutorial()}.
                Open: {ActivityManager.GetActivityManager().GetActivity()?.GetCurrentPanel()}, {(game.IsShown("notificationBox") ? game.Text("notificationBox") : "")}
                {string.Join('\n', [.. seen, .. game.Errors])}
                """);
            game.Run(0.1f);
            game.Settle();
        }

        // A card goes first if both are shown. Its title is read before the click, which may
        // already bring the next card.
        if (game.IsShown("continueButton"))
        {
            string title = game.Text("titleText");
            game.Click("continueButton");
            return title;
        }

        string text = game.Text("tutorialHint");
        // A sign that is still moving may cross some words, so an overlap has ten looks, about one
        // second, to pass before it counts.
        string covered = FindCovered(game);
        for (int looks = 0; covered != "" && looks < 10; looks++)
        {
            game.Run(0.1f);
            covered = FindCovered(game);
        }

        Assert.True(covered == "", covered);
        // What the arrow pointed at can have ended by itself.
        if (game.IsShown("tutorialMaskButton"))
            game.Click("tutorialMaskButton");
        return text;
    }

    /// <summary>The words of the window in front, or of the HUD, that the arrow or the hint covers.</summary>
    private static string FindCovered(RunningGame game)
    {
        GameUI screen = GameUI.Get()!;
        // Gives null if the panel in front is no window or there is none; then the labels of the
        // HUD are searched instead.
        var window = ActivityManager.GetCurrentPanel() as WindowPanel;
        var labels = new List<Label>();
        (window?.Object ?? screen.Object).GetAll(labels);
        // Parts of the HUD that lie over the window's background are visible as well, so their
        // words count, too.
        foreach (SceneObject part in window?.GetMainHudBGOverlapObjects() ?? [])
            part.GetAll(labels);
        // Compares the area of each sign shown with the visible part of each label's words. The
        // guide's own labels are left out, or the hint would cover itself. A label without a
        // visible part gives null and does not count. Words on buttons count for the hint but not
        // for the pointer.
        IEnumerable<string> covered =
            from name in new[] { "pointer", "tutorialHint" }
            where game.IsShown(name)
            let sign = screen.UIRect!.Cover((UIRect)game.Find(name).Transform)
            from label in labels
            where label.Text != "" && !label.Transform.IsWithin(screen.tutorialController!.Transform)
            // Between the buttons of a list there is no room for the arrow.
            where name != "pointer" || label.Object.GetInParents<Button>() == null
            where screen.UIRect!.CoverVisible(label.UIRect!, label.Words)?.Overlaps(sign) == true
            select $"{name} covers {label.Object.Name}: {label.Text}";
        // The query runs only here. No overlap gives the empty text, which Tap takes as a free
        // view.
        return string.Join('\n', covered);
    }
}
