
/*
 * Takes the client from its start to a player shown in the game, and through what can come in
 * between: the terms, a consent taken back, a kick, maintenance, a long sleep and a changed clock.
 * The tests cause these through game.Server, game.Clock, game.Sleep or a click, and wait with
 * Until for a scene, a notice or a session. Whether the session is still the same object tells a
 * game that went on from one that was loaded anew. Videos takes the place of the advertising
 * service and remembers the consent it was given.
 */
namespace Solvane.Tests.EndToEnd;

public sealed class StartTests
{
    [Fact]
    public async Task A_new_device_fetches_the_content_signs_in_and_shows_its_player_in_the_game()
    {
        await using RunningGame game = await RunningGame.StartAsync();
        game.Until(() => GameScene.Get() != null);

        GameSession session = GameSession.GetCurrentSession()!;
        Assert.Equal("Mira", session.GetPlayer()!.Name);
        // The assertions around here each read another part of what was loaded, such as player,
        // configuration, shop or language, so a failure points to the part that is missing.
        Assert.Equal(7000, ServerConfigKeys.SpinCost.Value);
        Assert.Equal("currency2", SharedCurrencyDefines.PremiumCurrencySubtype);
        Assert.Equal("starter", GameManager.Instance.GetInstanceManager()!.Shop.GetPurchase("starter")!.Sku);
        Assert.NotEqual("", LanguageContext.GetScriptLanguageEntry("button_ok", ""));

        // The value of the key must not reach the log. Only the end of the line is compared, so
        // the logger may put something in front.
        FrameworkLogger.Exception(new IOException("Refused: login_key=mine"));
        Assert.Contains(game.Log, line => line.EndsWith("Refused: login_key=***", StringComparison.Ordinal));
    }

    [Fact]
    public async Task A_new_player_of_the_real_game_gets_a_city()
    {
        await using RunningGame game = await RunningGame.StartNewPlayerAsync();
        game.Until(() => GameScene.Get() != null);
        Assert.NotEmpty(Player.GetCurrentHome()!.structures);
        game.Run(2);
        Assert.Empty(game.Errors);

        // It has no place in the world until the player wants to see it there.
        City home = Player.GetCurrentHome()!;
        Assert.True(RealmUIStateController.CanPlace());
        MapJump.To(home);
        game.Until(() => HudStateManager.GetHudState() == HudState.WorldMap);
        game.Run(0.5f);
        // The jump gives the city its place, so X and Y are read only now, from the same City
        // object as before.
        Assert.Equal(new RealmVectorStruct(home.X, home.Y), WorldMapController.Get()!.GetCameraTile());
    }

    [Fact]
    public async Task The_first_start_waits_until_the_player_has_accepted_the_terms()
    {
        await using RunningGame game = await RunningGame.StartAsync();
        StoredSettings.ConsentVersion.Value = 1;
        int granted = 0;
        game.Until(() => game.IsShown("agree"));
        Assert.False(EngineLegalConsentProvider.GetCurrentConsent()!.dataTracking);
        // Counts the grants: Return is pressed twice below, but the consent may be given only
        // once.
        EngineLegalConsentProvider.OnConsentProvided(_ => granted++);

        game.Run(3);
        // Nothing has been ticked yet, so accepting must leave the window open.
        game.Click("acceptButton");
        Assert.True(game.IsShown("agree"));
        game.Click("privacyButton");
        Assert.Contains("ui_button", game.Sounds);
        Assert.Contains("random number", game.Text("legalText"));
        game.Click("closeButton");
        game.Click("agree");
        // The terms alone are not enough: this first Return grants nothing, and only the one after
        // the question about ads does.
        game.Press(KeyCode.Return);
        Assert.Equal(0, granted);
        // Two clicks leave the box as it was, so the consent below has dataTracking true but
        // adTracking false.
        game.Click("agreeAds");
        game.Click("agreeAds");
        game.Press(KeyCode.Return);

        Assert.Equal(1, granted);
        Assert.Equal(new LegalConsentInfo(adTracking: false, dataTracking: true, ageProvided: true, 18),
            EngineLegalConsentProvider.GetCurrentConsent());
        game.Until(() => GameScene.Get() != null);
        // Even who has kept their data from ads can take back the rest.
        SettingsPanel.Open(SettingsPanel.SettingsTab.Account);
        game.Run(0.5f);
        Assert.True(game.IsShown("adTrackingButton"));
        // The terms are not clicked again after this restart, so the game is reached only if the
        // answer was kept.
        game.Restart();
        game.Until(() => GameScene.Get() != null);
    }

    [Fact]
    public async Task Nothing_is_reported_about_who_takes_back_their_consent_until_they_agree_again()
    {
        await using RunningGame game = await RunningGame.StartSamplePlayerAsync();
        StoredSettings.AdTrackingAllowed.Value = true;
        var videos = new Videos();
        AdManager.Instance.Use(videos);
        // Videos learns of the consent only through its viewer, so the manager needs both the
        // service and the player before HasConsent can be true.
        AdManager.Instance.SetViewer(Player.GetCurrentPlayer()!);
        Assert.True(videos.HasConsent);
        // It gives up where nobody takes its reports.
        KelmLogger.Init("solvane", "desktop", "1", developmentMode: true, httpHandler: null);
        StoredSettings.TermsAccepted.Value = true;
        AppServicesManager.Instance.Start();
        SettingsPanel.Open(SettingsPanel.SettingsTab.Account);
        game.Run(0.5f);
        int measured = Measure();
        Assert.True(measured > 0);

        game.Click("adTrackingButton");
        Assert.Equal((false, false), (KelmLogger.IsInitialized(), videos.HasConsent));
        // Measure has just set the user once more, so an unchanged count means that nothing was
        // written.
        Assert.Equal(measured, Measure());

        // The kick sends the player through the start again, where the terms have to be accepted
        // anew.
        game.Server.Kick();
        game.Until(() => game.Notices.Count > 0);
        game.Answer();
        game.ClickThrough("agree", "acceptButton", "agreeAds", "acceptButton");
        Assert.True(KelmLogger.IsInitialized());
        Assert.True(Measure() > measured);
        // The manager is shared, so the service of this test is taken out again.
        AdManager.Instance.Use(null);

        // Provokes a record by setting the user, then counts the lines of the file; a missing file
        // counts as 0. The call may itself add lines, so two results can only be compared with
        // that in mind.
        static int Measure()
        {
            AppServicesManager.Instance.SetUserId("1");
            string file = Path.Combine(Application.DataFolder, MeasurementFile.FileName);
            return File.Exists(file) ? File.ReadAllLines(file).Length : 0;
        }
    }

    [Fact]
    public async Task Who_is_sent_away_reads_why_and_comes_back_without_fetching_anything_again()
    {
        await using RunningGame game = await RunningGame.StartAsync();
        game.Until(() => GameScene.Get() != null);
        CoreGameSession first = GameSession.GetCurrentSession()!;
        // Planned before the kick, so that the empty list afterwards shows that being sent away
        // withdraws it.
        SharedPushNotificationUtils.ScheduleNotification("Mission", "It has ended.", 60);

        game.Server.Kick();
        game.Until(() => game.Notices.Count > 0);
        Assert.Empty(SharedPushNotificationUtils.Planned);
        Assert.Equal("reconnect", game.Notices.Single().ButtonKey);
        Assert.Equal(LanguageContext.GetScriptLanguageEntry("kick_message"), game.Notices.Single().Message);
        // Without an answer nothing goes on: the old session stays until the player presses the
        // button.
        game.Run(1);
        Assert.Same(first, GameSession.GetCurrentSession());

        // Cleared so that the lines counted below come from the second start alone.
        game.Log.Clear();
        game.Answer();
        game.Until(() => GameSession.GetCurrentSession() != first && GameScene.Get() != null);
        Assert.Equal(2, game.Log.Count(line => line == "Molds are up to date"));
        Assert.DoesNotContain("Version is not the same.", game.Log);
        Assert.Equal("Mira", GameSession.GetCurrentSession()!.GetPlayer()!.Name);
        Assert.Single(game.Notices);
    }

    [Fact]
    public async Task Maintenance_keeps_the_player_out_until_it_is_over()
    {
        await using RunningGame game = await RunningGame.StartAsync();
        game.Server.Switches.Maintenance = true;
        game.Until(() => game.Notices.Count == 1);
        // The answer leads to another try, which is refused in the same way, hence a second notice
        // with the same text.
        game.Answer();
        game.Until(() => game.Notices.Count == 2);
        Assert.All(game.Notices,
            notice => Assert.Equal(LanguageContext.GetScriptLanguageEntry("status_maintenance_content"), notice.Message));

        // Twenty seconds without an answer must not pile up further notices.
        game.Run(20);
        Assert.Equal(2, game.Notices.Count);

        // Nobody has to be there for the game to go on.
        game.Server.Switches.Maintenance = false;
        game.Until(() => GameScene.Get() != null);
    }

    [Fact]
    public async Task After_a_long_sleep_the_city_is_loaded_anew_without_a_question()
    {
        await using RunningGame game = await RunningGame.StartAsync();
        game.Until(() => GameScene.Get() != null);
        CoreGameSession first = GameSession.GetCurrentSession()!;
        // A sleep of 60 seconds leaves the session alone, while the one of 130 below replaces it
        // without any notice.
        game.Sleep(60);
        game.Run(1);
        Assert.Same(first, GameSession.GetCurrentSession());

        game.Sleep(130);
        game.Until(() => GameSession.GetCurrentSession() != first && GameScene.Get() != null);
        Assert.Empty(game.Notices);
    }

    [Fact]
    public async Task Whoever_sets_the_computers_clock_ahead_sees_at_once_how_late_it_is_in_the_world()
    {
        await using RunningGame game = await RunningGame.StartAsync();
        game.Until(() => GameScene.Get() != null);
        game.Run(1);
        CoreGameSession session = GameSession.GetCurrentSession()!;
        long before = TimerManager.GetServerTimeSeconds();

        game.Clock.Set(TimeSpan.FromHours(3));
        game.Run(2);
        // Three hours are 10,800 seconds; the ten above leave room for the time that passes while
        // the game runs.
        Assert.InRange(TimerManager.GetServerTimeSeconds() - before, 10_800, 10_810);

        game.Clock.Set(TimeSpan.Zero);
        game.Run(2);
        // Setting the clock back must not turn back the time of the world, which stays three hours
        // ahead in the same session.
        Assert.InRange(TimerManager.GetServerTimeSeconds() - before, 10_800, 10_810);
        Assert.Same(session, GameSession.GetCurrentSession());
    }

    /// <summary>Knows what the viewer has agreed to.</summary>
    private sealed class Videos : IRewardedVideos
    {
        public bool HasConsent { get; private set; }

        public EventSlot<bool> AvailabilityChanged { get; } = new();

        /// <summary>
        /// No video is ever on offer, and Start and Show never call back; only the consent matters
        /// here.
        /// </summary>
        public bool IsVideoAvailable => false;

        public bool IsPlacementCapped(string placement) => false;

        /// <summary>
        /// The only place where HasConsent changes, so a consent taken back is seen only if the
        /// manager passes on the viewer again.
        /// </summary>
        public void SetViewer(VideoViewer viewer) => HasConsent = viewer.HasConsent;

        public void Start(Action<bool>? started)
        {
        }

        public void Show(string placement, Action<VideoResult> ended)
        {
        }
    }
}
