namespace Solvane.Tests.EndToEnd;

/// <summary>Somebody who has never played follows the arrow, and nothing else.</summary>
public sealed class FirstSessionTests
{
    private const int MostTaps = 150;
    private const int TapsBetweenTroubles = 7;
    private const float LongestFrame = 0.25f;
    private const string Caption = "tutorialSelectPlotWorldCanvas";

    public enum Trouble
    {
        None,
        Restart,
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
        Guided.Enter(game);
        long shards = Quantity(SharedCurrencyDefines.PremiumCurrencySubtype);
        var seen = new List<string>();
        while (TutorialController.ShouldTutorialBeInProgress(Player.GetCurrentPlayer()))
        {
            seen.Add(Guided.Tap(game, seen));
            Assert.True(seen.Count < MostTaps, string.Join('\n', seen));
            game.Run(0.5f);
            if (IsTimeFor(trouble, game, seen))
                Happen(game, trouble);
        }

        game.Run(1);
        if (trouble != Trouble.BackKey)
            Assert.Equal("The city is yours", game.Text("titleText"));
        City home = Player.GetCurrentHome()!;
        Assert.All(
            new[] { StructureType.Headquarters, StructureType.HydroponicFarm,
                StructureType.AlloyRefinery, StructureType.Wall, StructureType.Barracks },
            type => Assert.Single(home.GetStructureListByBuildingType(type)));
        Assert.Equal(2, home.GetStructureLevelByType(StructureType.Headquarters));
        // The chapters pay 200, once, and sell nothing.
        Assert.Equal(200, Quantity(SharedCurrencyDefines.PremiumCurrencySubtype) - shards);
        // Events count and the supply shop is open from the first second on, when there is no headquarters yet.
        Assert.NotNull(Player.GetCurrentPlayer()!.SupplyShop);
        Assert.NotEmpty(Player.GetCurrentPlayer()!.challengeContrib);
        Assert.All(Player.GetCurrentPlayer()!.NetworkChallenges!.activeChallenges,
            one => Assert.NotNull(SharedChallengeUtils.GetChallengeBracket(one)));
        if (trouble == Trouble.None)
            HearOfTheWorld(game, seen);
        if (trouble == Trouble.Restart)
            ReadLastWordsLater(game, seen);
        Assert.Empty(game.Errors);
    }

    /// <summary>On a new device the first card leads to the sign-in. Who has closed it without one reads the card again.</summary>
    [Fact]
    public async Task Whoever_has_a_city_already_goes_on_with_it_at_once()
    {
        await using RunningGame game = await RunningGame.StartNewPlayerAsync(hasTutorial: true);
        long city = game.AddFriend("Mira");
        game.Visit(city, player => player.tutorials.AddRange(MoldManager.Get()!.GetMolds<TutorialMold>()!.Select(one =>
        {
            var known = (Tutorial)one;
            known.Step = known.steps.Count;
            return known;
        })));
        Guided.Enter(game);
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
        game.Until(() => game.OpenedAddresses.Count > 0);
        game.SignIn("Mira");
        game.Until(() => game.IsShown("useButton"));
        game.Run(0.5f);
        game.Click("socialSelected");
        game.Click("useButton");
        game.Until(() => Player.GetCurrentPlayer()?.UniqueId == city);
        Guided.Enter(game);
        Assert.False(game.IsShown("continueButton") || game.IsShown("tutorialMaskButton"));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task The_welcome_gift_comes_as_soon_as_the_guide_has_said_goodbye()
    {
        await using RunningGame game = await RunningGame.StartNewPlayerAsync(hasTutorial: true, isGreeted: true);
        Guided.Enter(game);
        var seen = new List<string>();
        bool hasWaited = false;
        while (TutorialController.ShouldTutorialBeInProgress(Player.GetCurrentPlayer()))
        {
            // The card comes once what was collected has arrived.
            if (seen is [.., "Collect your reward."])
                game.Run(2);
            // What begins to wait while the player reads a chapter's reward does not come before the next chapter.
            if (game.IsShown(nameof(TutorialCompletePanel)))
            {
                DailyGreeting.Queue<DailyRewardGuidePanel>(_ => true);
                hasWaited = true;
            }

            seen.Add(Guided.Tap(game, seen));
            Assert.True(seen.Count < MostTaps, string.Join('\n', seen));
            game.Run(0.5f);
            Assert.False(game.IsShown(nameof(DailyRewardGuidePanel))
                && TutorialController.ShouldTutorialBeInProgress(Player.GetCurrentPlayer()));
        }

        Assert.True(hasWaited);

        for (int cards = 0; cards < 5 && !game.IsShown("NewsPanel"); cards++)
        {
            game.Run(3);
            if (!game.IsShown("NewsPanel"))
                ActivityManager.Close(false);
        }

        game.Until(() => game.IsShown("NewsPanel/claimButton"));
        Assert.Empty(game.Errors);
    }

    /// <summary>Nobody is kept to what cannot be done now, or has been done already.</summary>
    [Fact]
    public async Task The_guide_leads_only_to_what_is_left_to_do()
    {
        await using RunningGame game = await RunningGame.StartNewPlayerAsync();
        Guided.Enter(game);
        Assert.False(IsLedFrom(player => SetGoods(player, 0)), "There is nothing to pay troops with.");
        Assert.True(IsLedFrom(player => SetGoods(player, 10_000)));

        var seen = new List<string>();
        game.Do(new ProduceUnitTask(
            Player.GetCurrentHome()!.GetStructureByBuildingSubtype("barracks")!,
            "tier_1_light_infantry", 1, instant: false, ActionLocation.Structure, timeSkip: false));
        game.Run(1);
        Assert.Equal(["The city is yours", "What comes next?"], [Guided.Tap(game, seen), Guided.Tap(game, seen)]);
        game.Until(() => Player.GetCurrentPlayer()!.GetCounterQuantity("units_produced") > 0, frame: 1);
        Assert.False(IsLedFrom(_ => { }), "Troops have been trained.");

        Assert.False(
            IsLedFrom(player =>
            {
                player.counters.Clear();
                List<Structure> structures = player.GetHome()!.structures;
                structures.RemoveAll(one => one.subtype == "barracks");
                foreach (Structure site in structures.Where(one => one.subtype is "oilrig" or "supplydepot"))
                    site.UpgradeTime = game.Clock.GetUtcNow().ToUnixTimeSeconds() + 3600;
            }),
            "All builders are busy.");
        Assert.Empty(game.Errors);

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
            foreach (Currency one in player.CurrencySet.GetCurrencies().Where(one => !one.Premium))
                one.Quantity = amount;
        }
    }

    /// <summary>Who leaves the building site and selects it again does a step more, which is told like the others.</summary>
    [Fact]
    public async Task What_the_player_has_done_is_reported_step_by_step()
    {
        await using RunningGame game = await RunningGame.StartNewPlayerAsync(hasTutorial: true);
        Guided.Enter(game);
        var stages = new List<string>();
        CorePlayerEvents.Get()!.TutorialEvent.Add((_, args) =>
        {
            if (args is TutorialStageEventArgs { subStages: ["new_player", var stage, ..] })
                stages.Add(stage);
        });
        var seen = new List<string>();
        while (!stages.Contains("ClickConfirmBuild"))
        {
            seen.Add(Guided.Tap(game, seen));
            Assert.True(seen.Count < MostTaps, string.Join('\n', seen));
            game.Run(0.5f);
        }

        CitySelectionController selection = CitySelectionController.GetSelectionController()!;
        SceneObject site = Assert.IsType<SlotInstance>(selection.GetCurrentSelection().GetSlotInstance()).Object;
        selection.Deselect();
        game.Run(0.5f);
        selection.GetCurrentSelection().SetSelectedObject(site, force: false);
        game.Run(0.5f);
        Assert.Equal(
            ["ClickEmptyPlot", "ClickBuildButton", "ClickHQInStructurePanel", "ClickConfirmBuild", "ClickFreeButton", "ClickUpgradingPlot"],
            stages);
        Assert.Empty(game.Errors);
    }

    /// <summary>A tap anywhere means what the arrow points at, which changes with the first half of a double click.</summary>
    [Fact]
    public async Task A_double_click_takes_one_step()
    {
        await using RunningGame game = await RunningGame.StartNewPlayerAsync(hasTutorial: true);
        Guided.Enter(game);
        game.ClickThrough("continueButton", "continueButton");
        game.Until(() => game.IsShown("tutorialMaskButton"));
        game.Run(0.7f);
        Vector2 place = Elements.Reach(game.Find("tutorialMaskButton"));
        game.Click(place);
        game.Run(0.1f);
        Assert.NotNull(SlotSelectionPanel.Shown);
        game.Click(place);
        game.Run(0.5f);
        Assert.False(game.IsShown("BuildStructurePanel"));
        game.Run(0.2f);
        game.Click(place);
        game.Run(0.5f);
        Assert.True(game.IsShown("BuildStructurePanel"));
    }

    [Fact]
    public async Task The_guide_speaks_the_language_that_the_player_has_chosen_meanwhile()
    {
        await using RunningGame game = await RunningGame.StartNewPlayerAsync(hasTutorial: true);
        Guided.Enter(game);
        game.ClickThrough("continueButton", "continueButton");
        game.Until(() => game.IsShown("tutorialHint"));
        Speak("de-DE");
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
            bool? changed = null;
            LanguageSwitch.To(language, success => changed = success);
            game.Until(() => changed != null);
            game.Run(1);
        }
    }

    /// <summary>
    /// The game is closed once at every step. What is begun with one tap is often done with the next, so not
    /// all troubles leave time for it.
    /// </summary>
    private static bool IsTimeFor(Trouble trouble, RunningGame game, List<string> seen) => trouble switch
    {
        Trouble.Restart => seen.IndexOf(seen[^1]) == seen.Count - 1
            && TutorialController.ShouldTutorialBeInProgress(Player.GetCurrentPlayer()),
        Trouble.LostLink or Trouble.BackKey or Trouble.HiddenButton => true,
        Trouble.OtherWindow when game.IsShown(Caption) => true,
        _ => seen.Count % TapsBetweenTroubles == 0,
    };

    private static void Happen(RunningGame game, Trouble trouble)
    {
        switch (trouble)
        {
            case Trouble.Restart:
                game.Restart();
                Guided.Enter(game);
                break;
            case Trouble.LostLink:
                NetworkHandler network = GameManager.Instance.GetNetworkHandler();
                // One that is still opening would end with an error.
                game.Until(() => network.ConnectionHandler.GetConnectionState() == TcpConnectionState.Ready);
                network.TcpHandler.Connection.Disconnect(TcpDisconnectReason.ConnectionDropped);
                break;
            case Trouble.BackKey:
                game.Press(KeyCode.Escape);
                game.Run(0.5f);
                // Nobody wants to quit.
                if (game.IsShown("NotificationBoxButton"))
                    game.Click("NotificationBoxButton");
                break;
            case Trouble.HiddenButton:
                UIController.Part<CollectButtonPanel>()!.GetButton().Object.SetActive(false);
                break;
            case Trouble.WorldMap when !ActivityManager.HasActivity():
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
        Assert.Equal(["The city is yours", "What comes next?"], [Guided.Tap(game, seen), Guided.Tap(game, seen)]);
        game.Run(1);
        Assert.True(game.IsShown(nameof(MissionPanel)));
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
        Guided.Enter(game);
        Assert.Equal("The city is yours", Guided.Tap(game, seen));
        Assert.Equal("What comes next?", game.Text("titleText"));
        game.Restart();
        Guided.Enter(game);
        Assert.Equal("The city is yours", Guided.Tap(game, seen));
        ActivityManager.Close(true);
        game.Restart();
        Guided.Enter(game);
        Assert.Equal("Nadia", Guided.Tap(game, seen));
    }

    private static long Quantity(string currency) => Player.GetCurrentPlayer()!.CurrencySet.Quantity(currency);
}
