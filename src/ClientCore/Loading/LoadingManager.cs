namespace Solvane.ClientCore.Loading;

/// <summary>
/// Takes a session from nothing to a loaded player, step by step. A step that fails is tried again a few times; then, and when the link
/// is lost, the run ends in a desync, and whoever handles that begins the next run.
/// </summary>
public sealed class LoadingManager : IDisposable
{
    /// <summary>The steps in their order.</summary>
    private static readonly (LoadingState State, Func<AbstractLoadingProcess> Create)[] steps =
    [
        (LoadingState.Version, () => new RetrieveVersionProcess()),
        (LoadingState.Config, () => new RetrieveConfigProcess()),
        (LoadingState.GetLegalConsent, () => new GetLegalConsentProcess()),
        (LoadingState.Update, () => new UpdateProcess()),
        (LoadingState.SDKInit, () => new SDKInitProcess()),
        (LoadingState.GetAssetDownloadConsent, () => new GetAssetDownloadConsentProcess()),
        (LoadingState.WaitForAssets, () => new WaitForAssetsProcess()),
        (LoadingState.UnpackAssets, () => new UnpackAssetsProcess()),
        (LoadingState.Connect, () => new ConnectProcess()),
        (LoadingState.LoadGameData, () => new LoadGameProcess()),
    ];

    /// <summary>Before these the link may come and go.</summary>
    private static readonly HashSet<LoadingState> needLink =
    [
        LoadingState.WaitForAssets, LoadingState.UnpackAssets, LoadingState.Connect, LoadingState.LoadGameData,
    ];

    private AbstractLoadingProcess? currentProcess;
    private LoadingStateData state;
    private int step;
    private int numRetries;
    private bool disposed;

    public LoadingManager(GameManager gameManager)
    {
        GameManager = gameManager;
        state = new LoadingStateData(this);
    }

    /// <summary>Raised a frame after each step has begun, and with <see cref="LoadingState.Complete"/> at the end.</summary>
    public EventSlot<LoadingStateEvent> LoadingStateChanged { get; } = new();

    /// <summary>Everything is loaded.</summary>
    public EventSlot<LoadingStateEvent> LoadingCompleted { get; } = new();

    public GameManager GameManager { get; }

    private NetworkHandler Network => GameManager.GetNetworkHandler();

    /// <summary>The step that is being done; the first one between two runs.</summary>
    public LoadingState GetCurrentState() => steps[step].State;

    public LoadingStateData GetLoadingStateData() => state;

    /// <summary>How much of a run lies behind it when this step begins, from 0 to 1.</summary>
    public static float ShareDone(LoadingState state) =>
        state == LoadingState.Complete ? 1 : (float)Array.FindIndex(steps, one => one.State == state) / steps.Length;

    /// <summary>Begins a run, and gives up the one before.</summary>
    public void Start()
    {
        Reset();
        if (disposed)
            return;
        // Each run watches the link, also when an earlier one has come to its end.
        Network.ConnectionHandler.StateChangeEvent += OnConnectionChange;
        Execute();
    }

    public void Reload() => Start();

    public void Dispose()
    {
        disposed = true;
        LoadingStateChanged.Clear();
        LoadingCompleted.Clear();
        Reset();
    }

    private void Reset()
    {
        Network.ConnectionHandler.StateChangeEvent -= OnConnectionChange;
        (step, numRetries) = (0, 0);
        currentProcess?.GiveUp();
        currentProcess = null;
        state = new LoadingStateData(this);
    }

    private void Execute()
    {
        currentProcess = steps[step].Create();
        LogUtils.Log($"Set Process [loadingState={GetCurrentState()}]");
        LoadingStateChanged.Post(this, new LoadingStateEvent(GetCurrentState(), state));
        currentProcess.LoadingComplete += OnComplete;
        currentProcess.LoadingAborted += OnAborted;
        currentProcess.Execute(state);
    }

    private void OnComplete()
    {
        numRetries = 0;
        if (++step < steps.Length)
        {
            Execute();
            return;
        }

        step = 0;
        Network.ConnectionHandler.IsUnattended = false;
        var done = new LoadingStateEvent(LoadingState.Complete, state);
        LoadingCompleted.Post(this, done);
        LoadingStateChanged.Post(this, done);
        Reset();
    }

    private void OnAborted()
    {
        if (numRetries < currentProcess!.MaxRetries)
        {
            numRetries++;
            Execute();
            return;
        }

        LogUtils.LogError("Loading failed on stage: " + GetCurrentState());
        Reset();
        Network.ThrowDesync(Error.ClientUnableToConnect);
    }

    private void OnConnectionChange(object? sender, TcpConnectionStateEventArgs args)
    {
        if (args.State != TcpConnectionState.Disconnected || !needLink.Contains(GetCurrentState()))
            return;
        // The player may have begun on another device. Why a link has ended is heard only by a game that has its documents.
        Network.ConnectionHandler.IsUnattended |= GetCurrentState() == LoadingState.LoadGameData;
        LoadingStateChanged.Post(this, new LoadingStateEvent(LoadingState.Connect, state));
        Reset();
        Network.ThrowDesync(args.Reason switch
        {
            TcpDisconnectReason.TimeOut => Error.ClientConnectionTimeout,
            TcpDisconnectReason.UnableToResolveDns => Error.ClientUnableToResolveDns,
            _ => Error.ClientUnableToConnect,
        });
    }
}
