/*
 * Wires up the client and reacts to the program's pauses. InitGame builds the GameManager and
 * gives it its documents, network handler and providers before GameClient gets to see it.
 * HandleStarted then attaches what needs a live game or the player's consent to tracking.
 * HandlePaused notes the time of a pause in lastPauseTime, and WakeUp compares against it to
 * choose between going on and loading anew. Log errors reach KelmLogger only after consent has led
 * to InitKelmLogging.
 */
namespace Solvane.Game.Boot;

/// <summary>Builds this game's client in the first scene and keeps it running until the program ends.</summary>
public sealed class EngineLoader : CoreEngineLoader
{
    /// <summary>
    /// The limit itself counts as long: after 119 seconds the session goes on, after 120 the city
    /// is loaded anew.
    /// </summary>
    private const int PauseTimeOutSeconds = 120;

    private static readonly StandInService onlineServices = new("The engine's online service");

    /// <summary>
    /// Holds Clock.RealTime of the last pause. HandleStarted sets it too, so a wake-up without an
    /// earlier pause is measured from the start and not from zero.
    /// </summary>
    private double lastPauseTime;

    /// <summary>Gives the game its two registries of documents, still empty, and the views of them.</summary>
    public static (MoldManager Server, MoldManager Own) InstallDocuments(GameManager manager, Func<string?> objectiveOrder)
    {
        // Both registries must be the same objects everywhere: the static installation, the
        // manager and the InstanceManager all receive this one pair.
        MoldManager server = MoldManagerInit.Init();
        MoldManager own = MoldManagerInit.ClientInit();
        MoldManager.Install(server, own);
        manager.SetMoldManager(server);
        manager.SetClientMoldManager(own);
        manager.SetInstanceManager(
            new InstanceManager(server, own, objectiveOrder,
                subtype => (int)EnumUtils.FindWorldLocationBaseType(subtype), TerrainFiles.Read));
        return (server, own);
    }

    protected override void InitGame()
    {
        // Comes first so that a failure in any later step of the setup is still written to the
        // crash file.
        CrashReports.Start();
        FrameworkLogger.Instance().SetLogger(new EngineLogger());
        NetLogger.LogLevel = LogLevel.Warning;
        CoreAnalyticsEventsManager.SetInstance(new AnalyticsEventsManager());
        foreach (string page in DeploymentSettings.Current.MissingPages)
            FrameworkLogger.Warning($"{DeploymentSettings.FileName} names no {page}, so players who need it are not offered one.");
        var manager = new GameManager();
        manager.SetLogger(new EngineLogger());
        manager.UntoldNews.ToldElsewhere += UnseenPrize.HandleToldElsewhere;

        SocialLinkFactory.RegisterAll();
        FacebookLibrary.Instance = new BrowserFacebook();
        var client = new GameInformationEngine(GameBuildInfo.serverEnvironment);
        client.SetSDKInitProcesses([new FacebookInitProcess(), new GooglePlayGamesInitProcess(), new SteamInitProcess()]);
        client.SetPreferenceKeyPrefix("SLV.");
        client.SetGameManager(manager);
        manager.SetGameInformationProvider(client);
        manager.SetGameSessionHandler(new GameSessionHandler());
        // Must precede the purchasing setup below, which takes its Shop from the InstanceManager
        // installed here. In the other order it would be handed null.
        InstallDocuments(manager, () => FileUtils.ReadTextFile(Path.Combine(Application.ContentFolder, "data", "objectives.json")));
        PurchasingManager.Instance.Init(new PurchasingHandlerFactory(), (manager.GetInstanceManager() as InstanceManager)?.Shop);
        manager.GetNetworkHandler().SetHttpHandler(engineHttpHandler);
        manager.SetLegalConsentProvider(consentProvider);
        InitLanguages(client);
        SolvanePanelPresenterProvider.Install();
        // Set after the parts above are in place, so that code reaching the manager through
        // GameClient finds it equipped.
        GameClient.SetManager(manager);
        HandleDeeplinks(client);
    }

    protected override void HandleStarted()
    {
        if (!IsLive)
            return;
        NetworkStateHandler = new EngineNetworkStateHandler(Manager!);
        lastPauseTime = Clock.RealTime;
        onlineServices.Start();
        // These three are handed over as callbacks instead of being called, so that they depend on
        // the consent to data tracking.
        EngineLegalConsentProvider.OnDataTrackingConsent(InitKelmLogging);
        EngineLegalConsentProvider.OnDataTrackingConsent(() => AttributionService.Instance.Start());
        EngineLegalConsentProvider.OnDataTrackingConsent(() => AppServicesManager.Instance.Start());
        consentProvider?.LegalConsentRevoked += HandleConsentRevoked;
    }

    /// <summary>The computer went to sleep, or woke up. After a long sleep the city is loaded anew, since the world has gone on.</summary>
    protected override void HandlePaused(bool paused)
    {
        if (!IsLive || Manager is not { } manager || manager.GetGameSession() is not { } session)
            return;
        NetworkHandler network = manager.GetNetworkHandler();
        // What belongs to others and lies over the game is no reason to leave the session.
        bool isElsewhere = PurchasingManager.Instance.IsAnyPurchaseInProgress() || AdManager.Instance.IsVideoShowing;
        // During a purchase or a video the packet handler is not paused, since the player is
        // expected back in the same session. A wake-up passes false in either case.
        network.TcpHandler.PacketHandler.SetPaused(paused && !isElsewhere);
        if (!paused)
        {
            WakeUp(manager, session, isElsewhere);
            return;
        }

        // Only a pause reaches this point. The time is taken before the server is told, and
        // polling stops before the pause message goes out.
        lastPauseTime = Clock.RealTime;
        network.CommandHandler.DisablePoll();
        Tell(network, WireWords.Pause);
    }

    private void WakeUp(GameManager manager, CoreGameSession session, bool wasElsewhere)
    {
        NetworkHandler network = manager.GetNetworkHandler();
        AdManager.Instance.ResetMediationFlags();
        network.CommandHandler.EnablePoll();
        // The stopwatch that counts the server's time on may have slept, too.
        network.JsonResponseHandler.TriggerTimeSync();
        // With a pause at 1000 and a wake-up at 1130, the difference of 130 reaches the limit of
        // 120 and the sleep counts as long.
        bool isLong = Clock.RealTime - lastPauseTime >= PauseTimeOutSeconds;
        // A long sleep forces a reload only in the game scene and only without a purchase or video
        // in progress. Otherwise the connection below decides.
        if (isLong && !wasElsewhere && manager.GetSceneManager().GetScene()?.GetState() == SceneState.Game)
        {
            manager.UntoldNews.LookAway(LastTick);
            network.ThrowDesync(Error.ClientSessionTimeout, instantReload: true);
            return;
        }

        TimerManager.Instance()?.OnTick();
        // While the game loads, its steps find out themselves that the link is lost.
        if (network.TcpHandler.IsConnected())
        {
            Tell(network, WireWords.Unpause);
            network.ConnectionHandler.Probe();
        }
        else if (session.GetPlayer() != null)
            network.ThrowDesync(Error.ClientSessionTimeout, instantReload: true);
    }

    /// <summary>The system starts the program with the address of a link that leads here.</summary>
    private static void HandleDeeplinks(GameInformation client)
    {
        // Other program arguments are skipped; GameStart.IsDeepLink compares the scheme without
        // regard to case.
        foreach (string link in Application.Arguments.Where(GameStart.IsDeepLink))
        {
            LogUtils.Log("Deep Link: " + link);
            client.AddDeepLink(link);
        }
    }

    private static void InitLanguages(GameInformation client)
    {
        LanguageContext texts = LanguageContext.Instance;
        var loader = new EngineLanguageLoader(Path.Combine(Application.ContentFolder, "languages"), client.PersistentDataPath);
        // Developers want to see the texts that they have just written.
        loader.SetClientLanguageLoadType(client.GetServerEnvironment().GetServerType() == ServerType.Dev
            ? ClientLanguageLoadType.LoadFromLocalThenRemote
            : ClientLanguageLoadType.LoadFromRemoteThenLocal);
        texts.LanguageLoader = loader;
        texts.SetDefaultLanguageCode("en-US");
    }

    /// <summary>The game goes on, but nothing leaves it about the player until they agree again.</summary>
    private void HandleConsentRevoked()
    {
        KelmLogger.Stop();
        // Registered again so that a renewed consent starts the logging once more after the stop
        // above.
        EngineLegalConsentProvider.OnDataTrackingConsent(InitKelmLogging);
        if (Player.GetCurrentPlayer() is { } player)
            AdManager.Instance.SetViewer(player);
    }

    private void InitKelmLogging()
    {
        bool isDev = GameClient.IsDevEnvironment();
        // The deployment's own diagnostics address wins; without one, the entries go to the game
        // server's network destination. The address is set before Init.
        KelmLogger.EntryAddress =
            (DeploymentSettings.Current.Diagnostics ?? GameBuildInfo.serverEnvironment.GetNetworkDestination()) + "/entry";
        KelmLogger.Init(isDev ? "solvane_dev" : "solvane", HostPlatform.Current.PlatformWord,
            GameBuildInfo.buildVersion, isDev, engineHttpHandler);
        // This method can run again after a renewed consent. Removing the callback first keeps it
        // subscribed once, so an error is not sent twice.
        ProgramLog.Written -= OnLogCallback;
        ProgramLog.Written += OnLogCallback;
    }

    private static void OnLogCallback(LogLevel level, string text, string? stack)
    {
        // Warnings and messages are not sent. An error with a stack is reported as an exception,
        // one without as a plain error.
        if (level == LogLevel.Error && KelmLogger.IsInitialized())
            KelmLogger.Log($"{text}\n{stack}", stack == null ? LogLevel.Error : LogLevel.Exception, KelmCategory.Diagnostics);
    }
}
