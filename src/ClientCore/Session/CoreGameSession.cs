namespace Solvane.ClientCore.Session;

/// <summary>
/// Everything that belongs to one load of the game: the player, the server's configuration, what is known of others, and the loading
/// that fills it. What a reload keeps lives on the <see cref="GameManager"/>.
/// </summary>
public abstract partial class CoreGameSession : IGameSession, IDisposable
{
    private readonly GameManager gameManager;
    private readonly CorePlayerEvents playerEvents;
    private readonly ServicesContainer services = new();
    private readonly SessionCounters sessionCounters = new();
    private readonly Reconciler reconciler = new();
    private readonly GlobalEvents globalEvents = new();
    private readonly AllianceSystemCache allianceSystemCache = new();
    private readonly PlayerSystemCache playerCache = new();
    private readonly TopListSystemCache topListCache = new();
    private readonly RealmController realmController = new();
    private readonly WatcherManager watcherManager;
    private readonly NetworkEventHandler networkEventHandler;
    private readonly NetworkEventsPacketHandler networkEventsPacketHandler;
    private readonly NetProcessor netProcessor = new();
    private readonly WhenReady<Player> playerReady = new();
    private readonly WhenReady<Player> playerSceneReady = new();
    private IChatManager? chatManager;
    private LoadingManager? loadingManager;
    private ResourceProducer? resourceProducer;
    private ServerConfig? serverConfig;
    private Player? player;
    private long pvpDisabledTime;
    private bool sceneInitialised;
    private bool isPlayerInitialised;

    protected CoreGameSession(GameManager gameManager)
    {
        this.gameManager = gameManager;
        playerEvents = CreatePlayerEvents();
        watcherManager = new WatcherManager(gameManager);
        watcherManager.RealmWatcher.SetMaxRealmNodesCached(RealmController.DefaultMaxGrids);
        networkEventHandler = new NetworkEventHandler(gameManager.GetNetworkHandler());
        networkEventsPacketHandler = new NetworkEventsPacketHandler(
            gameManager.GetNetworkHandler(), networkEventHandler, new NetworkEventParser(CreateNotificationParser()));
        networkEventHandler.RegisterPacketHandler(networkEventsPacketHandler);
        networkEventHandler.RegisterPacketHandler(new NetworkRealmEventPacketHandler(networkEventHandler));
        networkEventHandler.RegisterPacketHandler(new NetworkChatEventPacketHandler(networkEventHandler));
        chatManager = CreateChatManager();
        RegisterServices();
        if (chatManager != null)
            services.AddService(chatManager);
    }

    /// <summary>The session that runs; null when the game has not been loaded.</summary>
    public static CoreGameSession? Current => GameClient.Session as CoreGameSession;

    public bool IsDisposed { get; private set; }

    public long PlayerLoadTime { get; private set; }

    public EventSlot<EventArgs?> SceneInitEvent { get; } = new();

    public EventSlot<EventArgs?> PlayerInitEvent { get; } = new();

    /// <summary>The server's configuration has arrived, and the rules know it.</summary>
    public EventSlot<EventArgs?> ServerConfigLoaded { get; } = new();

    public NetworkEventHandler NetworkEventHandler => networkEventHandler;

    public NetProcessor NetProcessor => netProcessor;

    public GlobalEvents GlobalEvents => globalEvents;

    /// <summary>Calls with the player as soon as there is one.</summary>
    public static void OnPlayerInit(Action<Player> callback) =>
        GameManager.OnGameSessionInit(session => session.WhenLive(nameof(OnPlayerInit), session.playerReady, callback));

    /// <summary>Calls with the player as soon as the game scene stands and the player's parts run.</summary>
    public static void OnPlayerSceneInit(Action<Player> callback) =>
        GameManager.OnGameSessionInit(session => session.WhenLive(nameof(OnPlayerSceneInit), session.playerSceneReady, callback));

    public bool WaitForScene(Action<Player> callback)
    {
        OnPlayerSceneInit(callback);
        return true;
    }

    public Player? GetPlayer() => player;

    public CorePlayerEvents? GetPlayerEvents() => playerEvents;

    public ServerConfig? GetServerConfig() => serverConfig;

    public IServicesContainer GetServices() => services;

    public SessionCounters GetSessionCounters() => sessionCounters;

    public Reconciler GetReconciler() => reconciler;

    public LoadingManager? GetLoadingManager() => loadingManager;

    public ResourceProducer? GetResourceProducer() => resourceProducer;

    public PlayerSystemCache GetPlayerCache() => playerCache;

    public AllianceSystemCache GetAllianceSystemCache() => allianceSystemCache;

    public TopListSystemCache GetTopListCache() => topListCache;

    public IRealmController GetRealmController() => realmController;

    public WatcherManager? GetWatcherManager() => watcherManager;

    /// <summary>Null in a game without chats.</summary>
    public IChatManager? GetChatManager() => chatManager;

    public INotificationParser? GetNotificationParser() => networkEventsPacketHandler.GetNotificationParser();

    /// <summary>The server second up to which players may not fight.</summary>
    public long GetPvpDisabledTimestamp() => pvpDisabledTime;

    public bool IsSceneInitialised() => sceneInitialised;

    public bool IsPlayerInitialised() => isPlayerInitialised;

    /// <summary>Called once, by the game manager.</summary>
    public void Init()
    {
        loadingManager = new LoadingManager(gameManager);
        loadingManager.LoadingCompleted.Add(LoadingCompleted);
        TimerManager.SetTimerManager(new TimerManager());
        resourceProducer = new ResourceProducer();
        netProcessor.Init(networkEventHandler);
        RegisterNotificationProcessors(netProcessor);
        gameManager.GetInstanceManager()?.Shop.SetupShop();
        gameManager.GetNetworkStatistics().Attach(gameManager.GetNetworkHandler());
        services.GetService<IPushService>()?.GetPushNotificationManager()?.OnSessionInit();
    }

    protected abstract CorePlayerEvents CreatePlayerEvents();

    protected abstract CorePlayerController CreatePlayerController();

    protected virtual IChatManager? CreateChatManager() => null;

    /// <summary>Lets the player decide how to go on when this device cannot sign in. Then the game is to be loaded again.</summary>
    protected abstract void AskAbout(DeviceIdentity identity, IdentityState state);

    /// <summary>How this client calls its platform before the server.</summary>
    protected abstract string GetPlatformIdentifier();

    /// <summary>Reads the data of inbox entries; without one they are left out.</summary>
    protected abstract INotificationParser? CreateNotificationParser();

    /// <summary>Puts the game's answers to the core's questions into <see cref="GetServices"/>.</summary>
    protected abstract void RegisterServices();

    /// <summary>Adds what applies inbox entries and chat lines.</summary>
    protected abstract void RegisterNotificationProcessors(NetProcessor processor);

    private void WhenLive(string caller, WhenReady<Player> ready, Action<Player> callback)
    {
        if (IsDisposed)
            LogUtils.LogError($"Null session in {caller}!");
        else
            ready.Run(callback);
    }
}
