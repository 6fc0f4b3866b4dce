namespace Solvane.ClientCore.Session;

/// <summary>Where everything finds the running client.</summary>
public static partial class GameClient
{
    private static IGameManager? manager;

    /// <summary>The running session, if there is one.</summary>
    public static IGameSession? Session => manager?.GetGameSession();

    public static bool IsDisposed => manager is { IsDisposed: true };

    public static IGameManager? GetManager() => manager;

    public static void SetManager(IGameManager? newManager) => manager = newManager;
}
