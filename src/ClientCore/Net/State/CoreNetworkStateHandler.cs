namespace Solvane.ClientCore.Net;

/// <summary>
/// Decides what the player sees when the session with the server has ended, and how the game starts over: at once, or after a box is
/// answered. While a box is open everything else is ignored.
/// </summary>
public abstract class CoreNetworkStateHandler : IDisposable
{
    /// <summary>From the player's click until a box has gone, on a slow machine too.</summary>
    private const double SecondsOfClosing = 2;

    private static readonly TimeSpan pauseOfLoads = TimeSpan.FromMinutes(10);

    private readonly List<(Func<Error, int, bool> Check, Action<Error, int> Handler)> rules = [];
    private readonly GameManager gameManager;
    private ILiving? blockingPanel;
    private ServerSearch? search;
    private long? loadedAgainAt;
    private bool disposed;

    /// <summary>The open box closes by itself, as the server is there again.</summary>
    private bool isFound;

    protected CoreNetworkStateHandler(GameManager gameManager)
    {
        this.gameManager = gameManager;
        NetworkHandler network = gameManager.GetNetworkHandler();
        network.DesyncEvent += OnDesyncEvent;
        network.ServerKickEvent += (_, _) =>
        {
            // Whoever plays on elsewhere is told there what nobody has seen here.
            gameManager.UntoldNews.Forget();
            SendAway(HandleKick);
        };
        network.ServerShutdownEvent += (_, args) => SendAway(() => HandleShutdown(args is ShutdownEventArgs { hasRegionClosed: true }));
    }

    protected IScene? CurrentScene => gameManager.GetSceneManager().GetScene();

    /// <summary>Whether the player has ordered something that the server has not answered, and perhaps never heard.</summary>
    protected bool HasOpenOrders =>
        gameManager.GetNetworkHandler().CommandHandler.ContainsCommand(
            command => command is { Haste: NetCommandHaste.Urgent, IsQuestion: false });

    public bool IsBusy() => !blockingPanel.IsGone();

    /// <summary>Forgets the open box, and what its answer would do.</summary>
    public void Reset()
    {
        search?.Dispose();
        blockingPanel = null;
    }

    public void Dispose()
    {
        disposed = true;
        search?.Dispose();
    }

    /// <summary>Loads again in the loading scene, and from everywhere else goes back to it.</summary>
    public void ReloadGame()
    {
        if (disposed)
            return;
        if (gameManager.GetGameSession() is not { IsDisposed: false } session)
            LogUtils.LogWarning("Unable to reload game, session is disposed.");
        else if (CurrentScene?.GetState() == SceneState.Loading && session.GetLoadingManager() is { } loading)
            loading.Reload();
        else
            RestartGame();
    }

    /// <summary>Adds a rule for some errors; of several that apply the first one counts.</summary>
    protected void AddDesyncHandling(Func<Error, int, bool> check, Action<Error, int> handler) => rules.Add((check, handler));

    /// <summary>Shows a box and blocks until it is answered.</summary>
    protected void Block(IBlockingNotices notices, BlockingNotice notice, Action<NotificationBoxResult> answered)
    {
        isFound = false;
        blockingPanel = notices.Show(notice, result =>
        {
            if (blockingPanel == null)
                return;
            // Whoever presses a button is here, and whoever has just started the game waits for it. A box can also go with a scene or make
            // room for a window, which has the same result as its cross and the key for back.
            bool isByItself = isFound || (result == NotificationBoxResult.Close && Clock.RealTime - Input.LastUse > SecondsOfClosing);
            TcpConnectionStateHandler link = gameManager.GetNetworkHandler().ConnectionHandler;
            link.IsUnattended = isByItself && (link.IsUnattended || CurrentScene?.GetState() != SceneState.Loading);
            Reset();
            answered(result);
        });
    }

    /// <summary>Blocks until the box is answered or the server can be reached again, which counts as an answer.</summary>
    /// <param name="notices">Show the box.</param>
    /// <param name="notice">What it says.</param>
    /// <param name="isInDoubt">The last orders may not have arrived.</param>
    /// <param name="answered">What follows.</param>
    protected void BlockWhileUnreachable(
        IBlockingNotices notices, BlockingNotice notice, bool isInDoubt, Action<NotificationBoxResult> answered)
    {
        Block(notices, notice, answered);
        long shownAt = TimerManager.Clock.GetTimestamp();
        TimeSpan patience = CurrentScene?.GetState() != SceneState.Loading || MayLoadAgain() ? ServerSearch.Pause : pauseOfLoads;
        search = new ServerSearch(gameManager, patience, () =>
        {
            if (!IsBusy())
                return;
            // Nobody may have read what the box has said of them.
            if (isInDoubt)
                NoteDoubt();
            // Whoever has started the game may have gone to another device meanwhile.
            if (TimerManager.Clock.GetElapsedTime(shownAt).TotalSeconds > UntoldNews.SecondsUntilGone)
                gameManager.GetNetworkHandler().ConnectionHandler.IsUnattended = true;
            isFound = true;
            notices.Answer(blockingPanel!);
        });
    }

    /// <summary>What no rule is for.</summary>
    protected abstract void HandleDefaultDesyncError(Error error, int secondsRemaining);

    protected abstract void HandleKick();

    protected abstract void HandleShutdown(bool hasRegionClosed);

    /// <summary>Starts over without a box, where that is possible.</summary>
    protected virtual bool ForceInstantReload()
    {
        if (CurrentScene is not { } scene || scene.GetState() == SceneState.Loading)
            return false;
        if (HasOpenOrders)
            NoteDoubt();
        // An open box goes with its scene, and would take that for an answer.
        Reset();
        gameManager.GetNetworkHandler().ConnectionHandler.IsUnattended = true;
        RestartGame();
        return true;
    }

    protected virtual void RestartGame() => gameManager.RestartGame();

    /// <summary>The game loads anew by itself, and tells then that the last orders may not have arrived.</summary>
    private void NoteDoubt()
    {
        if (gameManager.GetGameSession()?.GetPlayer() is { } player)
            gameManager.UntoldNews.PlayerInDoubt = player.UniqueId;
    }

    /// <summary>A link can break just once. Where only a part of the server answers, the game would load over and over.</summary>
    private bool MayLoadAgain()
    {
        if (loadedAgainAt is { } last && TimerManager.Clock.GetElapsedTime(last) < pauseOfLoads)
            return false;
        loadedAgainAt = TimerManager.Clock.GetTimestamp();
        return true;
    }

    private void SendAway(Action showWhy)
    {
        if (disposed)
            return;
        NetworkHandler network = gameManager.GetNetworkHandler();
        network.Deauthenticate();
        network.ConnectionHandler.DisableTcp();
        if (!IsBusy())
            showWhy();
    }

    private void OnDesyncEvent(object? sender, DesyncEventArgs args)
    {
        if (disposed)
            return;
        string command = string.IsNullOrEmpty(args.Command) ? "" : " command: " + args.Command;
        string debug = command.Length == 0 || string.IsNullOrEmpty(args.ErrorMessage) ? "" : " debug: " + args.ErrorMessage;
        KelmLogger.Log($"Desync: {args.Error}{command}{debug}", LogLevel.Error, KelmCategory.Networking);
        if (args.Error is Error.Sync or Error.FatalSyncError)
            Guarded.Run(() => Disagreement.WriteDown(args.Command, args.ErrorMessage));
        if (!(args.ForceInstantReload && ForceInstantReload()))
            OnDesync(args.Error, args.SecondsRemaining);
    }

    private static Error? FindDiskTrouble() =>
        Application.IsDiskFull ? Error.ClientIODiskSpaceFailure
        : FileUtils.TryFolder(Application.DataFolder) is var result and not FileSaveResult.Success ? ErrorUtils.GetError(result)
        : null;

    private void OnDesync(Error error, int secondsRemaining)
    {
        if (IsBusy())
            return;
        // The server on the player's own machine says only that it could not store anything.
        if (error == Error.DatabaseError)
            error = FindDiskTrouble() ?? error;
        string player = gameManager.GetGameSession()?.GetPlayer() is { } current ? $" player: {current.UniqueId}" : "";
        LogUtils.LogError($"User Desynced: {error}{player}");
        (rules.Find(rule => rule.Check(error, secondsRemaining)).Handler ?? HandleDefaultDesyncError)(error, secondsRemaining);
    }
}
