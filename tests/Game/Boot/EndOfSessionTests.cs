/*
 * Throws network errors at a game manager and checks what the player is shown, how often the game
 * restarts and when it loads again by itself. The class is itself the IBlockingNotices through
 * which EngineNetworkStateHandler shows its boxes: Show records the notice and keeps the callback,
 * and a test invokes answer to press the button. A notice comes some frames after ThrowDesync, so
 * tests run frames until it is there. Notices and DeploymentSettings.Current are static, so
 * Dispose sets both back.
 */
namespace Solvane.Game.Tests.Boot;

public sealed class EndOfSessionTests : IDisposable, IBlockingNotices
{
    private readonly GameManager manager = new();
    private readonly IBlockingNotices before = EngineNetworkStateHandler.Notices;
    private readonly List<BlockingNotice> shown = [];
    /// <summary>
    /// These texts echo their keys, so the tests can compare keys instead of translations.
    /// </summary>
    private readonly LoadedTexts texts = LoadedTexts.Echo(
        "reconnect", "desync_message", "suspended_duration_message", "player_maintenance_duration_message",
        "status_maintenance_window_title", "status_maintenance_content", "client_version_mismatch", "server_version_mismatch",
        "suspended_error");
    private readonly EngineNetworkStateHandler handler;
    private Action<NotificationBoxResult>? answer;
    /// <summary>
    /// Questions about support go to the real notices, so the support cases test their behaviour
    /// and not a stub's.
    /// </summary>
    private readonly IBlockingNotices pages = new BlockingNotices();

    public EndOfSessionTests()
    {
        // Set before the handler is made, so that none of its boxes can go to the earlier notices.
        EngineNetworkStateHandler.Notices = this;
        handler = new EngineNetworkStateHandler(manager);
    }

    public void Dispose()
    {
        handler.Dispose();
        EngineNetworkStateHandler.Notices = before;
        DeploymentSettings.Current = new DeploymentSettings();
        texts.Dispose();
        manager.Dispose();
    }

    [Theory]
    [InlineData(Error.Suspended, "reconnect", "reconnect", "suspended_duration_message")]
    [InlineData(Error.PlayerMaintenance, "reconnect", "reconnect", "player_maintenance_duration_message")]
    [InlineData(Error.Maintenance, "status_maintenance_window_title", "reconnect", null)]
    [InlineData(Error.UpdateRequired, "reconnect", "reconnect", null)]
    [InlineData(Error.Sync, "reconnect - #", "reconnect", null)]
    public void Each_reason_has_its_message(Error error, string title, string button, string? countdown)
    {
        manager.GetNetworkHandler().ThrowDesync(error);
        FrameworkHost.FramesUntil(() => shown.Count > 0);
        BlockingNotice notice = shown.Single();
        // A title that ends in # gets the error's number added, so the expected text follows the
        // enum's value.
        Assert.Equal(title + (title.EndsWith('#') ? (int)error : ""), notice.Title);
        Assert.Equal((button, countdown), (notice.ButtonKey, notice.CountdownFormat));
    }

    /// <summary>What a deployment does not have is not promised, and what it has is one press away.</summary>
    [Theory]
    [InlineData(Error.UpdateRequired, null, "reconnect", "client_version_mismatch")]
    [InlineData(Error.InvalidVersion, null, "reconnect", "server_version_mismatch")]
    [InlineData(Error.UpdateRequired, "https://solvane.test/new", "button_ok", "client_version_mismatch download_offer")]
    [InlineData(Error.Suspended, null, "reconnect", "suspended_error")]
    [InlineData(Error.Suspended, "https://solvane.test/help", "open_support_button", "suspended_error support_offer")]
    public void Players_are_sent_where_they_are_helped(Error error, string? page, string button, string message)
    {
        using var host = HeadlessHost.Start();
        // Both pages get the same address, so it is the error that decides whether a download or
        // support is offered.
        DeploymentSettings.Current = new DeploymentSettings { DownloadPage = page, SupportPage = page };
        int restarts = 0;
        manager.SetCustomReloadGameHandler(() => restarts++);
        manager.SetGameSessionHandler(new GameSessionHandler());
        manager.StartGame();

        manager.GetNetworkHandler().ThrowDesync(error);
        FrameworkHost.FramesUntil(() => shown.Count > 0);
        Assert.Equal((button, message), (shown.Single().ButtonKey, shown.Single().Message));
        answer!(NotificationBoxResult.Ok);
        // With a page, the button opens it; without one, nothing is opened. The game restarts once
        // in either case.
        Assert.Equal(page == null ? [] : [page], host.Platform.OpenedAddresses);
        Assert.Equal(1, restarts);
    }

    [Fact]
    public void Only_the_first_reason_is_shown_until_it_is_answered()
    {
        manager.GetNetworkHandler().ThrowDesync(Error.Sync);
        // Comes while the first error is unanswered, so it is dropped and not kept for later.
        manager.GetNetworkHandler().ThrowDesync(Error.Maintenance);
        FrameworkHost.FramesUntil(() => shown.Count > 0);
        // One more frame gives a wrong second box the chance to appear.
        FrameworkHost.Frame();
        Assert.Single(shown);
        answer!(NotificationBoxResult.Ok);
        // The error that was dropped before is shown now, so it was the answer that made room for
        // it.
        manager.GetNetworkHandler().ThrowDesync(Error.Maintenance);
        FrameworkHost.FramesUntil(() => shown.Count > 1);
    }

    [Fact]
    public void What_goes_wrong_is_counted_once_in_every_session()
    {
        manager.SetGameSessionHandler(new GameSessionHandler());
        for (int session = 1; session <= 2; session++)
        {
            manager.StartGame();
            manager.GetNetworkHandler().ThrowDesync(Error.Sync);
            FrameworkHost.FramesUntil(() => shown.Count == session);
            // The count runs on over the sessions: 1 after the first, 2 after the second. An error
            // counted twice would already give 2 in the first.
            Assert.Equal(session, manager.GetNetworkStatistics().GetDesyncs());
            answer!(NotificationBoxResult.Ok);
            manager.GetGameSession()!.PreDispose();
        }
    }

    [Fact]
    public void A_box_that_goes_with_its_scene_starts_the_game_over_no_second_time()
    {
        int restarts = 0;
        manager.SetCustomReloadGameHandler(() => restarts++);
        manager.SetGameSessionHandler(new GameSessionHandler());
        manager.StartGame();
        manager.GetSceneManager().SetScene(FakeService.Of<IScene>((nameof(IScene.GetState), SceneState.Game)));
        manager.GetNetworkHandler().ThrowDesync(Error.Sync);
        FrameworkHost.FramesUntil(() => shown.Count > 0);

        // The instant reload restarts the game while the first box is still open.
        manager.GetNetworkHandler().ThrowDesync(Error.ClientSessionTimeout, instantReload: true);
        FrameworkHost.FramesUntil(() => restarts > 0);
        // The old box closes with its scene and still calls back; that must not count as a second
        // restart.
        answer!(NotificationBoxResult.Close);
        Assert.Equal(1, restarts);
    }

    /// <summary>The server answers, but not with a player. A link may have broken once; else the game would load over and over.</summary>
    [Fact]
    public void A_game_that_cannot_load_is_loaded_again_without_an_answer_only_now_and_then()
    {
        using var framework = new FrameworkHost();
        var transport = new FakeTransport();
        manager.GetNetworkHandler().SetHttpHandler(transport);
        manager.SetGameInformationProvider(new GameInformation(new ServerEnvironment(ServerType.Dev, "http://server", "dev", "1")));
        manager.GetSceneManager().SetScene(FakeService.Of<IScene>((nameof(IScene.GetState), SceneState.Loading)));

        Fail();
        AssertLoadsAgainAfter(TimeSpan.FromSeconds(5));

        // The second failure follows soon after the first, so the wait grows: after five seconds
        // the first time, but now nothing is sent after five minutes, and only after ten in all is
        // a request made.
        Fail();
        framework.Clock.Advance(TimeSpan.FromMinutes(5));
        FrameworkHost.Frame();
        Assert.Empty(transport.Waiting);
        Assert.True(handler.IsBusy());
        // Nobody may look until the morning.
        AssertLoadsAgainAfter(TimeSpan.FromMinutes(5));

        void AssertLoadsAgainAfter(TimeSpan time)
        {
            framework.Clock.Advance(time);
            FrameworkHost.FramesUntil(() => transport.Waiting.Count > 0);
            transport.Answer("{}");
            Assert.False(handler.IsBusy());
        }

        void Fail()
        {
            // The error leads to a request, which is answered without a player. It has to be
            // answered here, or it would still be waiting when the test looks for the next one.
            manager.GetNetworkHandler().ThrowDesync(Error.ClientUnableToConnect);
            FrameworkHost.FramesUntil(() => transport.Waiting.Count > 0);
            transport.Answer("{}");
        }
    }

    ILiving IBlockingNotices.Show(BlockingNotice notice, Action<NotificationBoxResult> answered)
    {
        shown.Add(notice);
        answer = answered;
        return new Box();
    }

    void IBlockingNotices.Answer(ILiving box) => answer!(NotificationBoxResult.Ok);

    bool IBlockingNotices.HasSupport => pages.HasSupport;

    bool IBlockingNotices.OpenSupport(Action closed) => pages.OpenSupport(closed);

    private sealed class Box : ILiving
    {
        /// <summary>
        /// The box does not go away by itself, so a notice stays open until a test answers it.
        /// </summary>
        public bool IsDestroyed => false;
    }
}
