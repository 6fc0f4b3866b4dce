namespace Solvane.GameModel.Session;

/// <summary>The root of the running client, as model, rules and tasks see it.</summary>
public interface IGameManager
{
    /// <summary>The program is shutting down.</summary>
    bool IsDisposed { get; }

    IGameSession? GetGameSession();

    /// <summary>The way to the server; null where nothing can be sent.</summary>
    NetworkHandler? GetNetworkHandler();

    IInstanceManager? GetInstanceManager();

    IGameInformationProvider? GetGameInformationProvider();

    NetworkStateReporter? GetNetworkStateReporter();

    /// <summary>The places that players have marked; null where nobody plays.</summary>
    BookmarkManager? GetBookmarkManager() => null;

    /// <summary>The marches and gear that players have put together; null where nobody plays.</summary>
    LoadoutManager? GetLoadoutManager() => null;
}
