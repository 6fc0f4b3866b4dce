/*
 * Disturbs the way into the game with damaged documents, a missing, silent or failing server, lost
 * replies, sleep, a change of day or season, and being sent away. Most tests wait with Until for a
 * certain moment of loading, cause the trouble there and then check what the player reads and
 * whether the city opens. Notices stay in their list after they are answered, so the counts run
 * over the whole test. Time is that of the game's own clock, which the tests move on with Run,
 * Wait, Sleep and Restart.
 */
using System.Collections.Concurrent;
using System.Text;
using Solvane.LocalServer;

namespace Solvane.Tests.EndToEnd;

/// <summary>What goes wrong on the way into the game, and how it goes on.</summary>
public sealed class LoadingTroubleTests
{
    [Fact]
    public async Task Documents_that_have_changed_or_were_damaged_come_again_and_no_others()
    {
        await using RunningGame game = await RunningGame.StartAsync();
        game.Until(() => GameScene.Get() != null);
        string device = GameInformation.Get()!.PersistentDataPath;
        string molds = Path.Combine(game.DesignFolder, "molds.json");
        // Each document on the device gets a state of its own: this one is cut off, schema.json is
        // readable but wrong, molds.json will be out of date, and client_schema.json stays good.
        File.WriteAllText(Path.Combine(device, "client_molds.json"), "{ \"purchase\": ");
        File.WriteAllText(Path.Combine(device, "schema.json"), "{ }");
        DateTime old = File.GetLastWriteTimeUtc(Path.Combine(device, "client_schema.json"));

        CoreGameSession before = GameSession.GetCurrentSession()!;
        // Gives the purchase "starter" another sku and adds a purchase "new". Replace changes
        // nothing if the text is not found exactly so, and then the check for "better" fails.
        await game.WithoutServer(() => File.WriteAllText(molds,
            File.ReadAllText(molds).Replace("\"sku\": \"starter\" }", "\"sku\": \"better\" }, \"new\": { \"sku\": \"new\" }")));
        // The old scene may still stand for a moment, so the session has to be another one as
        // well.
        game.Until(() => GameSession.GetCurrentSession() != before && GameScene.Get() != null);
        Assert.Equal("better", GameManager.Instance.GetInstanceManager()!.Shop.GetPurchase("starter")!.Sku);
        foreach (string name in new[] { "molds.json", "client_molds.json", "schema.json" })
            Assert.Equal(File.ReadAllText(Path.Combine(game.DesignFolder, name)), File.ReadAllText(Path.Combine(device, name)));
        // An unchanged time of writing shows that the good document was not fetched again.
        Assert.Equal(old, File.GetLastWriteTimeUtc(Path.Combine(device, "client_schema.json")));

        string? price = null;
        // Both callbacks set the price, so the wait ends either way, and "not sold" then fails the
        // check for a dollar price.
        PurchasingManager.Instance.GetPrice(
            GameManager.Instance.GetInstanceManager()!.Shop.GetPurchase("new"),
            null, (text, _, _) => price = text, () => price = "not sold");
        game.Until(() => price != null);
        Assert.StartsWith("$", price, StringComparison.Ordinal);
    }

    /// <summary>Only a server that has them checked finds damaged ones before they are read.</summary>
    [Fact]
    public async Task Documents_that_cannot_be_read_come_again_with_the_next_attempt()
    {
        await using RunningGame game = await RunningGame.StartAsync();
        game.Until(() => GameScene.Get() != null);
        string config = Path.Combine(game.DesignFolder, "server_config.json");
        // Settings that are already there are kept, and only the check of the hashes is switched
        // off.
        JsonData settings = File.Exists(config) ? JsonData.Parse(File.ReadAllText(config))! : JsonData.NewObject();
        ServerConfigKeys.ValidateMd5.Write(settings, false);
        await game.WithoutServer(() => File.WriteAllText(config, settings.ToJson()));
        string molds = Path.Combine(GameInformation.Get()!.PersistentDataPath, "molds.json");

        game.Restart(meanwhile: () => File.WriteAllText(molds, "{ \"purchase\": "));
        // The cut document is noticed only when it is read, which ends this attempt with a notice.
        // The answer begins the next one, which fetches the document again.
        game.Until(() => game.Notices.Count > 0);
        game.Answer();
        game.Until(() => GameScene.Get() != null);
        Assert.Equal(File.ReadAllText(Path.Combine(game.DesignFolder, "molds.json")), File.ReadAllText(molds));
    }

    /// <summary>Until then the server repeats nothing that it has sent.</summary>
    [Fact]
    public async Task A_computer_that_has_slept_while_the_game_loads_tells_the_server_that_it_is_awake()
    {
        await using RunningGame game = await RunningGame.StartAsync();
        game.Until(() => GameClient.GetManager() != null);
        NetworkHandler network = GameManager.Instance.GetNetworkHandler();
        // A concurrent queue, so that it does not matter on which thread the packets are reported.
        var told = new ConcurrentQueue<string>();
        network.TcpHandler.PacketWriter.PacketSent += (_, args) => told.Enqueue(Encoding.UTF8.GetString(args.Packet!.Data));
        game.Until(() => network.ConnectionHandler.GetConnectionState() == TcpConnectionState.Ready);
        // Makes sure that the game is still loading; with a player present this would be the
        // ordinary sleep of a running game.
        Assert.Null(Player.GetCurrentPlayer());
        game.Sleep(60);
        game.Until(() => GameScene.Get() != null);
        // Just one pause and one unpause, in this order; all other packets are left out of the
        // comparison.
        Assert.Equal([WireWords.Pause, WireWords.Unpause], told.Where(one => one is WireWords.Pause or WireWords.Unpause));
    }

    [Fact]
    public async Task Without_a_server_the_player_reads_so_and_gets_in_as_soon_as_it_is_back()
    {
        await using RunningGame game = await RunningGame.StartAsync();
        game.Until(() => GameScene.Get() != null);
        await game.WithoutServer(() =>
        {
            // It may be back in a moment.
            game.Wait(25);
            // After 25 seconds there is only the small sign of a broken link and no notice yet.
            // The sign must cover neither the warning of marches nor the head and text of a
            // window.
            Assert.True(game.IsShown("ConnectionIndicator"));
            Assert.False(IsUnderSign(game, "marchWarningHUDPanel"));
            ActivityManager.Show(UIController.Window<DailyRewardGuidePanel>()!, false);
            game.Run(1);
            Assert.False(IsUnderSign(game, "DailyRewardGuidePanel/headerText") || IsUnderSign(game, "DailyRewardGuidePanel/body"));
            ActivityManager.Close(false);
            Assert.Empty(game.Notices);
            // The wait for the notice is long, so it goes in coarse frames of a quarter of a
            // second.
            game.Until(() => game.Notices.Count == 1, frame: 0.25f);
            game.Answer();
            game.Until(() => game.Notices.Count == 2);
            // The second notice is left unanswered, and still new failures are logged: the game
            // goes on trying behind it. That is why it gets in below without another answer.
            int failures = CountFailures(game);
            game.Until(() => CountFailures(game) > failures);
        });
        game.Until(() => GameScene.Get() != null);
        Assert.All(game.Notices, notice => Assert.Equal("reconnect", notice.ButtonKey));
        // Nothing was ordered.
        Assert.All(game.Notices,
            notice => Assert.DoesNotContain(LanguageContext.GetText("last_orders_lost"), notice.Message, StringComparison.Ordinal));
    }

    /// <summary>It may have come back in the night, while nobody looks.</summary>
    [Fact]
    public async Task A_game_whose_link_breaks_while_it_loads_tries_again_by_itself()
    {
        await using RunningGame game = await RunningGame.StartAsync();
        // Loading passes through this state quickly, and a frame of the usual length could step
        // over it.
        game.Until(() => GameSession.GetCurrentSession()?.GetLoadingManager()?.GetCurrentState() == LoadingState.LoadGameData
            && GameManager.Instance.GetNetworkHandler().TcpHandler.IsConnected(), frame: 0.001f);
        game.CutLink();
        game.Until(() => GameScene.Get() != null);
        // The one notice is never answered, so the game can only have come back by itself.
        Assert.Single(game.Notices);
    }

    [Fact]
    public async Task A_server_that_takes_the_connection_and_then_says_nothing_is_given_up_with_a_word()
    {
        await using RunningGame game = await RunningGame.StartAsync();
        game.Until(() => GameScene.Get() != null);
        // What the player sends arrives at once, but each reply takes an hour: the connection
        // stands and nothing is heard on it.
        game.Server.Switches.Link = new SlowLink(up: TimeSpan.Zero, down: TimeSpan.FromHours(1));
        game.Restart();
        // During a restart the manager or its network handler may not exist yet, hence the null
        // checks on the way to the state.
        game.Until(
            () => GameClient.GetManager()?.GetNetworkHandler()?.ConnectionHandler.GetConnectionState() == TcpConnectionState.Connected);
        DateTimeOffset start = game.Clock.GetUtcNow();
        game.Wait(12);
        Assert.Equal(LanguageContext.GetText("loading_slow"), game.Text("statusText"));

        game.Until(() => game.Notices.Count > 0);
        // Counted from the moment of connecting, the game gives up after 30 seconds, give or take
        // one. The 12 seconds waited above are part of that.
        Assert.InRange((game.Clock.GetUtcNow() - start).TotalSeconds, 29, 31);
        Assert.Equal(LanguageContext.GetText("client_connection_timeout"), game.Notices.Single().Message);

        // The link has to be quick again before the answer, or the next attempt would end in the
        // same silence.
        game.Server.Switches.Link = null;
        game.Answer();
        game.Until(() => GameScene.Get() != null);
    }

    [Theory]
    [InlineData(true, "client_file_diskspace_save_error")]
    [InlineData(false, "internal_server_error")]
    public async Task A_server_that_can_store_nothing_says_so(bool isDiskHere, string message)
    {
        await using RunningGame game = await RunningGame.StartAsync();
        game.Until(() => GameScene.Get() != null);
        game.IsDiskFull = isDiskHere;
        // The error is the same in both cases. The words depend on whether the disk of this device
        // is full: only then is the player told about space, otherwise about the server.
        GameManager.Instance.GetNetworkHandler().ThrowDesync(Error.DatabaseError);
        game.Until(() => game.Notices.Count > 0);
        Assert.Equal(LanguageContext.GetText(message), game.Notices.Single().Message);
    }

    [Fact]
    public async Task Who_waits_for_a_lost_reply_is_told_long_before_it_is_asked_for_again()
    {
        await using RunningGame game = await RunningGame.StartAsync();
        game.Server.Switches.RepliesToLose = 1;
        // The switch counts down as replies are lost, so zero means that the loss has happened and
        // the waiting begins.
        game.Until(() => game.Server.Switches.RepliesToLose == 0);

        game.Wait(12);
        Assert.Equal(LanguageContext.GetText("loading_slow"), game.Text("statusText"));

        // With the 12 seconds before, 37 have passed since the loss. The request is repeated
        // without a notice, and the player only ever saw the line about slow loading.
        game.Wait(25);
        game.Until(() => GameScene.Get() != null);
        Assert.Empty(game.Notices);
    }

    [Fact]
    public async Task Who_waits_over_midnight_for_the_city_finds_what_it_has_made_and_a_new_day()
    {
        await using RunningGame game = await RunningGame.StartSamplePlayerAsync();
        game.Prepare(player => player.dailyTrials.ForEach(one => one.Claimed = true));
        game.Server.Switches.RepliesToLose = 1;
        // Moves the clock to 15 seconds before midnight: with an hour left, 3600 - 15 = 3585
        // seconds pass. The wait of 35 seconds for the lost reply then reaches into the new day.
        game.Restart(seconds: CommonTimeUtils.GetMidnight() - TimerManager.GetServerTimeSeconds() - 15);
        game.Until(() => game.Server.Switches.RepliesToLose == 0, frame: 0.001f);
        game.Wait(35);
        game.EnterCity();
        // The missions were loaded for the day that has just ended, so they must count as expired
        // as soon as the city is open.
        Assert.True(Player.GetCurrentPlayer()!.Controller!.GetMissionController().IsExpired());

        game.Sleep(118);
        game.EnterCity();
        Assert.Empty(game.Notices);
    }

    /// <summary>The design documents, which know the calendar's days, were asked for in the last season.</summary>
    [Fact]
    public async Task A_season_that_begins_while_the_game_loads_has_its_calendar()
    {
        await using RunningGame game = await RunningGame.StartNewPlayerAsync(isGreeted: true);
        // Stops in the short state before the connection stands, hence the tiny frames. The clock
        // then jumps by 14 days, into another season than the one in which the documents were
        // asked for.
        game.Until(() => GameSession.GetCurrentSession()?.GetLoadingManager()?.GetCurrentState() == LoadingState.Connect, frame: 0.0005f);
        game.Clock.Advance(TimeSpan.FromDays(14));
        game.Until(() => game.IsShown("SpecialDailyRewardsPanel"));
        game.Run(0.5f);
        // How many days can be claimed depends on where the jump lands, so the number is read here
        // and compared after the claim.
        int opened = SpecialDailyRewardsPanel.GetClaimableAmount();
        Assert.InRange(opened, 1, 2);
        game.Click("claimButton");
        game.Settle();
        Assert.Equal(opened, SpecialDailyRewardsPanel.GetCurrentSpecialDayIndex());
        Assert.Empty(game.Notices);
    }

    /// <summary>The game opens when both the loading and the splash are over, and much can happen between the two.</summary>
    [Theory]
    [InlineData(5)]
    [InlineData(0)]
    public async Task Who_is_sent_away_during_the_splash_reads_why_and_starts_as_if_for_the_first_time(float secondsToRead)
    {
        await using RunningGame game = await RunningGame.StartAsync();
        // The player exists before the scene does, and this gap is where the kick has to fall.
        game.Until(() => GameSession.GetCurrentSession()?.GetPlayer() != null, frame: 0.0005f);
        Player first = GameSession.GetCurrentSession()!.GetPlayer()!;
        game.Server.Kick();
        game.Until(() => game.Notices.Count > 0, frame: 0.0005f);
        // Read for five seconds, the notice stands while loading and splash go on; read for none,
        // it is answered at once. In both cases the scene must stay closed until the answer.
        game.Run(secondsToRead);
        Assert.Null(GameScene.Get());

        Player? entered = null;
        CoreGameSession.OnPlayerSceneInit(player => entered = player);
        game.Answer();
        game.Until(() => GameManager.Instance.GetNetworkHandler().ConnectionHandler.IsEnabled(), frame: 0.0005f);
        game.Run(5);
        game.Until(() => entered != null);
        // The second start has to bring a player of its own, and the first must have lost its
        // controller. Otherwise two would live side by side, which the line sought in the log
        // would also betray.
        Assert.NotSame(first, entered);
        Assert.Null(first.Controller);
        game.Run(1);
        Assert.DoesNotContain("Player was already initialised", game.Log);
    }

    /// <summary>The last pictures are there, and in the same frame comes the news.</summary>
    [Fact]
    public async Task Who_is_sent_away_in_the_moment_in_which_the_game_opens_reads_why_first()
    {
        await using RunningGame game = await RunningGame.StartAsync();
        game.Until(() => GameScene.Get() != null);
        CoreGameSession before = GameSession.GetCurrentSession()!;
        game.Server.Kick();
        game.Until(() => game.Notices.Count == 1);
        game.Answer();
        // The handler below belongs to the loading manager of one session, so it has to be added
        // as soon as the new session exists and before its loading completes.
        game.Until(() => GameSession.GetCurrentSession() != before, frame: 0.0005f);

        string[] awaited = ["0_0", "1_0", "2_0", "0_1", "1_1", "2_1"];
        int left = awaited.Length;
        // When loading completes, the six parts of the ground are read ahead. Each one that is
        // ready lowers the count, and the last fires the kick within its own callback, just as the
        // game could open.
        GameSession.GetCurrentSession()!.GetLoadingManager()!.LoadingCompleted.Add((_, _) =>
            Array.ForEach(awaited, part => Resources.Load<Sprite>($"city_ground_{part}High")!.ReadAhead(() =>
            {
                if (--left == 0)
                    GameManager.Instance.GetNetworkHandler().FireKickEvent(null, null);
            })));
        // The notice of the first kick is still in the list, so the second makes two.
        game.Until(() => game.Notices.Count == 2);
        game.Run(1);
        Assert.Null(GameScene.Get());
        game.Answer();
        game.Until(() => GameScene.Get() != null);
    }

    /// <summary>
    /// Tells whether the sign of the broken link overlaps the named element. The sign's rectangle
    /// goes through Cover first, so that both are compared in the element's own terms.
    /// </summary>
    private static bool IsUnderSign(RunningGame game, string name)
    {
        var place = (UIRect)game.Find(name).Transform;
        return place.Rect.Overlaps(place.Cover((UIRect)game.Find("ConnectionIndicator").Transform));
    }

    /// <summary>
    /// Counts the failed requests in the log, under the lock so that no line is added during the
    /// count.
    /// </summary>
    private static int CountFailures(RunningGame game)
    {
        lock (game.Log)
            return game.Log.Count(one => one.Contains("Http Error", StringComparison.Ordinal));
    }
}
