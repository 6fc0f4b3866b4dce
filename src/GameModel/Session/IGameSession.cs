namespace Solvane.GameModel.Session;

/// <summary>What belongs to one load of the game.</summary>
public interface IGameSession
{
    bool IsDisposed { get; }

    /// <summary>The game scene stands. The player's controller starts the player's parts from it.</summary>
    EventSlot<EventArgs?> SceneInitEvent { get; }

    /// <summary>The player's parts run; tutorials and news may start.</summary>
    EventSlot<EventArgs?> PlayerInitEvent { get; }

    /// <summary>
    /// The server second in which the player was as loaded. What has changed by the clock since then is made up for; below 1 nothing has.
    /// </summary>
    long PlayerLoadTime => 0;

    Player? GetPlayer();

    CorePlayerEvents? GetPlayerEvents();

    ResourceProducer? GetResourceProducer();

    /// <summary>The player's controller has started everything.</summary>
    void OnPlayerInitialised();

    /// <summary>Null until the server has sent it.</summary>
    ServerConfig? GetServerConfig();

    IServicesContainer GetServices();

    PlayerSystemCache GetPlayerCache();

    AllianceSystemCache GetAllianceSystemCache();

    TopListSystemCache GetTopListCache();

    IRealmController GetRealmController();

    /// <summary>Reads inbox entries; null where they are left out.</summary>
    INotificationParser? GetNotificationParser() => null;

    /// <summary>Small counts that live as long as the session; null where nobody counts.</summary>
    SessionCounters? GetSessionCounters() => null;

    /// <summary>Keeps the player the same on both sides; null where nobody can be asked, as on a server.</summary>
    Reconciler? GetReconciler() => null;

    /// <summary>
    /// Calls with the player as soon as the game scene stands. False where there is no scene to wait for, such as on a server.
    /// </summary>
    bool WaitForScene(Action<Player> callback) => false;

    /// <summary>Asks the server for news of realms and channels; null where nobody listens.</summary>
    WatcherManager? GetWatcherManager() => null;
}
