namespace Solvane.ClientCore.Session;

/// <summary>The root of the running client.</summary>
public interface IGameManager
{
    IGameSession? GetGameSession();

    IInstanceManager? GetInstanceManager();

    IGameInformationProvider? GetGameInformationProvider();

    NetworkStateReporter? GetNetworkStateReporter();
}
