namespace Solvane.ClientCore.Session;

/// <summary>Makes the sessions of one game.</summary>
public interface IGameSessionHandler
{
    CoreGameSession CreateGameSession(GameManager gameManager);
}

/// <summary>
/// The root of the running client, made once by the boot component. It holds what outlives a reload: the link, the design documents,
/// the files of the device. Sessions come and go beneath it.
/// </summary>
public sealed class GameManager : IGameManager, IPlayerListsHolder, IDisposable
{
    private readonly NetworkHandler networkHandler = new();
    private readonly NetworkStateReporter networkStateReporter;
    private readonly NetworkStatistics networkStatistics = new();
    private readonly BookmarkManager bookmarkManager = new();
    private readonly LoadoutManager loadoutManager = new();
    private readonly GameSceneManager sceneManager = new();
    private readonly WhenReady<CoreGameSession> sessionReady = new();
    private IGameSessionHandler? gameSessionHandler;
    private CoreGameSession? gameSession;
    private GameInformation? gameInformation;
    private ILegalConsentProvider? legalConsentProvider;
    private MoldManager? moldManager;
    private MoldManager? clientMoldManager;
    private IInstanceManager? instanceManager;
    private IAssetBundleManager? assetBundleManager;
    private Action? customReloadGameHandler;

    static GameManager() => GameClient.ManagerChanged += manager =>
    {
        if (manager is GameManager whole)
            Ready.Set(whole);
        else
            Ready.Clear();
    };

    public GameManager()
    {
        SetLogger(new ConsoleLogger());
        networkStateReporter = new NetworkStateReporter(this);
        networkStateReporter.Attach();
    }

    /// <summary>Raised with each new session, as soon as it is set up.</summary>
    public event Action<CoreGameSession>? OnSessionInitEvent;

    /// <summary>The published manager; there must be one.</summary>
    public static GameManager Instance => Current ?? throw new ArgumentNullException(nameof(Instance), "There is no game manager yet.");

    /// <summary>The same where there may be none.</summary>
    public static GameManager? Current => GameClient.GetManager() as GameManager;

    /// <summary>The published manager, for those who may have to wait for it.</summary>
    internal static WhenReady<GameManager> Ready { get; set; } = new();

    public bool IsDisposed { get; private set; }

    /// <summary>The small record of this device; null until a session has read it or an update has made it.</summary>
    public ConfigFile? ConfigFile { get; set; }

    public UntoldNews UntoldNews { get; } = new();

    /// <summary>Calls at once when there is a session, else once when the next one starts.</summary>
    public static void OnGameSessionInit(Action<CoreGameSession> callback) =>
        GameClient.OnManagerInit(manager => manager.sessionReady.Run(callback));

    public NetworkHandler GetNetworkHandler() => networkHandler;

    public NetworkStateReporter GetNetworkStateReporter() => networkStateReporter;

    public NetworkStatistics GetNetworkStatistics() => networkStatistics;

    public GameSceneManager GetSceneManager() => sceneManager;

    public BookmarkManager GetBookmarkManager() => bookmarkManager;

    public LoadoutManager GetLoadoutManager() => loadoutManager;

    public CoreGameSession? GetGameSession() => gameSession;

    public GameInformation? GetGameInformationProvider() => gameInformation;

    public ILegalConsentProvider? GetLegalConsentProvider() => legalConsentProvider;

    public MoldManager? GetMoldManager() => moldManager;

    public MoldManager? GetClientMoldManager() => clientMoldManager;

    public IInstanceManager? GetInstanceManager() => instanceManager;

    public IAssetBundleManager? GetAssetBundleManager() => assetBundleManager;

    public ILogger? GetLogger() => LogUtils.Get();

    public void SetLogger(ILogger newLogger) => LogUtils.SetLogger(newLogger);

    public void SetGameSessionHandler(IGameSessionHandler handler) => gameSessionHandler = handler;

    public void SetLegalConsentProvider(ILegalConsentProvider? provider) => legalConsentProvider = provider;

    public void SetMoldManager(MoldManager manager) => moldManager = manager;

    public void SetClientMoldManager(MoldManager manager) => clientMoldManager = manager;

    public void SetInstanceManager(IInstanceManager manager) => instanceManager = manager;

    public void SetAssetBundleManager(IAssetBundleManager? manager) => assetBundleManager = manager;

    /// <summary>Replaces the usual way to start over.</summary>
    public void SetCustomReloadGameHandler(Action? handler) => customReloadGameHandler = handler;

    public void SetGameInformationProvider(GameInformation provider)
    {
        gameInformation = provider;
        networkHandler.SetGameInformationProvider(provider);
        bookmarkManager.SetGameInformationProvider(provider);
    }

    /// <summary>Ends the current session and begins a new one.</summary>
    public void StartGame()
    {
        sessionReady.Clear();
        gameSession?.Dispose();
        gameSession = (gameSessionHandler ?? throw new InvalidOperationException("Nobody makes game sessions.")).CreateGameSession(this);
        gameSession.Init();
        OnSessionInitEvent?.Invoke(gameSession);
        sessionReady.Set(gameSession);
    }

    /// <summary>Throws the running game away and starts over in the loading scene.</summary>
    public void RestartGame() => (customReloadGameHandler ?? CommonEngineUtils.RestartGame)();

    public void QuitGame() => Dispose();

    public void Dispose()
    {
        if (IsDisposed)
            return;
        IsDisposed = true;
        gameSession?.Dispose();
        networkHandler.Dispose();
        networkStateReporter.Detach();
        networkStatistics.Detach();
        LogUtils.SetLogger(null);
    }

    IGameSession? IGameManager.GetGameSession() => gameSession;

    INetworkStateReporter? IGameManager.GetNetworkStateReporter() => networkStateReporter;

    IGameInformationProvider? IGameManager.GetGameInformationProvider() => gameInformation;
}
