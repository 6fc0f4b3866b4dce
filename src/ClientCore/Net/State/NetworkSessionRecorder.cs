namespace Solvane.ClientCore.Net;

/// <summary>The texts between one game and the server.</summary>
public sealed class NetworkSession
{
    public NetworkHistory networkHistory { get; } = new();

    /// <summary>In ticks of UTC.</summary>
    public long sessionCreated { get; } = TimerManager.Clock.GetUtcNow().Ticks;
}

/// <summary>Keeps what goes over the link, game by game, from when a developer starts it until it is stopped.</summary>
public sealed class NetworkSessionRecorder
{
    private readonly List<NetworkSession> sessions = [];
    private readonly GameManager gameManager;

    private NetworkSessionRecorder(GameManager gameManager)
    {
        this.gameManager = gameManager;
        gameManager.OnSessionInitEvent += OnSessionInit;
        currentSession = Begin();
    }

    /// <summary>Null while nothing is recorded.</summary>
    public static NetworkSessionRecorder? Instance { get; private set; }

    public NetworkSession currentSession { get; private set; }

    /// <summary>From the first to the current one.</summary>
    public IReadOnlyList<NetworkSession> networkSessions => sessions;

    public static NetworkSessionRecorder Start(GameManager gameManager) => Instance ??= new NetworkSessionRecorder(gameManager);

    /// <summary>Forgets everything that was recorded.</summary>
    public static void Stop()
    {
        if (Instance is not { } recorder)
            return;
        Instance = null;
        recorder.gameManager.OnSessionInitEvent -= recorder.OnSessionInit;
        recorder.sessions.ForEach(session => session.networkHistory.Detach());
    }

    private void OnSessionInit(CoreGameSession session)
    {
        currentSession.networkHistory.Detach();
        currentSession = Begin();
    }

    private NetworkSession Begin()
    {
        var session = new NetworkSession();
        session.networkHistory.Attach(gameManager.GetNetworkHandler());
        sessions.Add(session);
        return session;
    }
}
