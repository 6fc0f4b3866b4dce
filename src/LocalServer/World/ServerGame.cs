namespace Solvane.LocalServer.World;

/// <summary>The server's side of the game as rules see it. They must never ask the client that may run in the same program.</summary>
/// <param name="design">The documents, the configuration and the services of all players.</param>
public abstract class ServerGame(GameDesign design) : IGameManager, IGameSession
{
    protected readonly GameDesign design = design;

    public bool IsDisposed => false;

    public EventSlot<EventArgs?> SceneInitEvent { get; } = new();

    public EventSlot<EventArgs?> PlayerInitEvent { get; } = new();

    protected PlayerSystemCache Players { get; } = new();

    protected AllianceSystemCache Alliances { get; } = new();

    protected RealmController Realms { get; } = new();

    public abstract Player? GetPlayer();

    public virtual CorePlayerEvents? GetPlayerEvents() => null;

    public virtual ResourceProducer? GetResourceProducer() => null;

    public void OnPlayerInitialised()
    {
    }

    public ServerConfig? GetServerConfig() => design.Config;

    public IServicesContainer GetServices() => design.Services;

    public PlayerSystemCache GetPlayerCache() => Players;

    public AllianceSystemCache GetAllianceSystemCache() => Alliances;

    public TopListSystemCache GetTopListCache() => throw new NotSupportedException();

    public IRealmController GetRealmController() => Realms;

    public IGameSession? GetGameSession() => this;

    public NetworkHandler? GetNetworkHandler() => null;

    public IInstanceManager? GetInstanceManager() => design.Instances;

    public IGameInformationProvider? GetGameInformationProvider() => null;

    /// <summary>Time passes only when the server says so.</summary>
    protected sealed class StoppedClock : TimeProvider
    {
        public override long GetTimestamp() => 0;
    }
}
