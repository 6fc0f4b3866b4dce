namespace Solvane.ClientCore.Session;

/// <content>From the first text to the player whose scene stands.</content>
public abstract partial class CoreGameSession
{
    /// <summary>Begins to load; called by the loading scene.</summary>
    public void LoadGame()
    {
        gameManager.GetGameInformationProvider()!.SetPlatform(GetPlatformIdentifier());
        var identity = new DeviceIdentity(gameManager);
        IdentityState state = identity.Find();
        InitLanguage();
        if (state == IdentityState.Ready)
            loadingManager!.Start();
        else
            AskAbout(identity, state);
    }

    /// <summary>Takes over the configuration, which the rules ask whenever they need it.</summary>
    public void SetServerConfig(ServerConfig? config)
    {
        serverConfig = config;
        ServerConfigLoaded.Post(this, null);
    }

    /// <summary>Makes this the signed-in player.</summary>
    public void SetPlayer(Player newPlayer)
    {
        (sceneInitialised, isPlayerInitialised) = (false, false);
        playerSceneReady.Clear();
        if (player != null)
        {
            LogUtils.LogWarning("Overwriting player");
            // Whatever makes time pass for the old one would go on beside the new one's.
            player.Dispose();
            resourceProducer!.Dispose();
            Array.ForEach(TimerManager.Instance()!.GetTimers(), TimerManager.RemoveTimer);
        }

        player = newPlayer;
        SharedPlayerPrefsUtils.SetLastPlayerUid(newPlayer.UniqueId);
        playerCache.AddPlayer(newPlayer);
        foreach (Realm realm in new[] { newPlayer.NetworkRealm, newPlayer.NetworkHomeRealm }.OfType<Realm>()
            .DistinctBy(one => one.UniqueId))
            realmController.GetRealmCache(realm.UniqueId, autoRequestRealm: false).SetRealm(realm);

        newPlayer.Controller = CreatePlayerController();
        chatManager?.Init();
        if (newPlayer.NetworkAlliance is { } alliance)
            allianceSystemCache.AddAlliance(alliance);
        playerReady.Set(newPlayer);
        if (ServerConfigKeys.KelmLoggingEnabled.Read(serverConfig))
            KelmLogger.Start(newPlayer.UniqueId);
        else
            KelmLogger.Stop();
    }

    /// <summary>A scene has started; the one to play in wakes the player's parts.</summary>
    public void SceneChanged(IScene? scene)
    {
        if (scene != null && !IsDisposed && scene.GetState() == SceneState.Game)
            SceneInit();
    }

    public void OnPlayerInitialised()
    {
        if (isPlayerInitialised)
        {
            LogUtils.LogError("Player was already initialised");
            return;
        }

        isPlayerInitialised = true;
        // Only now all that minutes change is in its place.
        resourceProducer!.Start(PlayerLoadTime);
        PlayerInitEvent.Post(this, null);
        playerSceneReady.Set(player!);
    }

    /// <summary>The first texts, in the language that was chosen or the device's own.</summary>
    private void InitLanguage()
    {
        GameInformation client = gameManager.GetGameInformationProvider()!;
        LanguageContext texts = LanguageContext.Instance;
        if (gameManager.ConfigFile is { Language: "en-US" } device)
            device.Language = texts.GetDefaultLanguageCode();

        var language = new LanguageVersionInfo(client.GetUserLanguageCode(), gameManager.ConfigFile?.GetLanguageVersionNumber() ?? 0);
        if (!texts.LoadLanguageFile(new LanguageLoadRequest(LanguageFileType.ClientInit, language, allowFallback: true)))
            LogUtils.LogError("Unable to load client init language");
    }

    private void LoadingCompleted(object? sender, LoadingStateEvent loaded)
    {
        if (IsDisposed)
            return;
        LoadingStateData state = loaded.state;
        (PlayerLoadTime, pvpDisabledTime) = (state.PlayerRequestTime, state.VersionResponse!.pvp_disabled);
        SetServerConfig(state.Config);
        CountUntold(state.Player!);
        SetPlayer(state.Player!);

        GameSceneManager scenes = gameManager.GetSceneManager();
        if (scenes.GetLoadedScene(SceneState.Game) is { } scene)
        {
            SceneChanged(scene);
            return;
        }

        scenes.SceneStartEvent -= SceneChanged;
        scenes.SceneStartEvent += SceneChanged;
    }

    /// <summary>Windows that told of what nobody has seen are gone, so it counts as having come while the player was away.</summary>
    private void CountUntold(Player loaded)
    {
        loaded.lastSessionEndTs = Math.Min(loaded.lastSessionEndTs, gameManager.UntoldNews.FindStart(loaded.UniqueId));
        if (Application.IsInFront)
            gameManager.UntoldNews.LookAgain(loaded.lastSessionEndTs);
    }

    private void SceneInit()
    {
        if (sceneInitialised)
        {
            LogUtils.Log("Scene was already initialised");
            return;
        }

        gameManager.GetInstanceManager()?.ObjectiveCache?.ResetIndex();
        netProcessor.GameInit(PlayerLoadTime);
        Guarded.Run(PlayerPreferenceUtils.UpdateErrorMessages);
        sceneInitialised = true;
        SceneInitEvent.Post(this, null);
    }
}
