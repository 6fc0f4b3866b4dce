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

    INetworkStateReporter? GetNetworkStateReporter() => null;

    /// <summary>The small record of this device; null where there is none.</summary>
    ConfigFile? ConfigFile => null;
}
