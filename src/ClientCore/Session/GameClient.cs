namespace Solvane.ClientCore.Session;

/// <summary>Where everything finds the running client.</summary>
public static partial class GameClient
{
    private static IGameManager? manager;

    public static IGameManager? GetManager() => manager;

    public static void SetManager(IGameManager? newManager) => manager = newManager;
}
