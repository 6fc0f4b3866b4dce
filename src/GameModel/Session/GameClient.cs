namespace Solvane.GameModel.Session;

/// <summary>
/// Where everything finds the running client; or, on a thread that serves one, another player's game. A server, which may run in the same
/// program, has no game but those that it serves.
/// </summary>
public static class GameClient
{
    private static IGameManager? manager;
    private static bool shuttingDown;
    [ThreadStatic] private static IGameManager? served;

    /// <summary>Another manager, or none, has been published.</summary>
    public static event Action<IGameManager?>? ManagerChanged;

    /// <summary>The running session, if there is one.</summary>
    public static IGameSession? Session => GetManager()?.GetGameSession();

    public static bool IsDisposed => GetManager() is { IsDisposed: true };

    /// <exception cref="InvalidOperationException">A server asks outside of any <see cref="ServedGame"/>.</exception>
    public static IGameManager? GetManager() => served ?? ClientOwned.Find(manager);

    /// <summary>Publishes the manager and calls whoever waits for it.</summary>
    public static void SetManager(IGameManager? newManager)
    {
        if (manager != null && newManager != null)
            LogUtils.LogWarning("Game Manager replaced");
        manager = newManager;
        ManagerChanged?.Invoke(newManager);
    }

    public static void SetShuttingDown(bool isShuttingDown) => shuttingDown = isShuttingDown;

    public static bool IsShuttingDown() => shuttingDown;

    /// <summary>Whether this client talks to servers on which nobody plays for real.</summary>
    public static bool IsDevEnvironment() => GetManager()?.GetGameInformationProvider()?.GetServerEnvironment().IsDevEnvironment() == true;

    /// <summary>Gives the calling thread another player's game, or with null the client's again. Returns the other one until now.</summary>
    internal static IGameManager? Serve(IGameManager? game)
    {
        IGameManager? before = served;
        served = game;
        return before;
    }
}
