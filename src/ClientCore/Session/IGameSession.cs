namespace Solvane.ClientCore.Session;

/// <summary>What belongs to one load of the game.</summary>
public interface IGameSession
{
    bool IsDisposed { get; }

    Player? GetPlayer();

    CorePlayerEvents? GetPlayerEvents();

    /// <summary>Null until the server has sent it.</summary>
    ServerConfig? GetServerConfig();

    IServicesContainer GetServices();

    PlayerSystemCache GetPlayerCache();

    AllianceSystemCache GetAllianceSystemCache();

    IRealmController GetRealmController();
}
