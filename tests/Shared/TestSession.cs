namespace Solvane.Tests;

/// <summary>
/// A signed-in player in stepped time, over small documents. It is the whole client as far as model and rules see it.
/// <code>using var game = new TestSession(designDocuments, """{ "currencies": [{ "subtype": "gold", "quantity": 5 }] }""");</code>
/// </summary>
public sealed class TestSession : IGameManager, IPlayerListsHolder, IGameSession, IInstanceManager, IDisposable
{
    private static readonly DateTimeOffset start = new(2026, 1, 15, 12, 0, 0, TimeSpan.Zero);

    private readonly FrameworkHost framework = new();
    private readonly TimerManager timers = new();
    private FakeServer? server;

    /// <param name="molds">The design documents.</param>
    /// <param name="player">What the server sends of the player.</param>
    /// <param name="clientMolds">The documents that only the client knows.</param>
    /// <param name="schema">The limits of the documents' keys.</param>
    public TestSession(string molds = "{}", string player = "{}", string clientMolds = "{}", string? schema = null)
    {
        LogUtils.SetLogger(framework);
        framework.Clock.SetUtcNow(start);
        TimerManager.SetTimerManager(timers);
        timers.SetServerTime(start.ToUnixTimeSeconds());
        ServerMolds = Molds.Server(molds, schema);
        MoldManager.Install(ServerMolds, Molds.Client(clientMolds));
        foreach (IDataCache cache in new IDataCache[] { StructureCache, ResearchCache,
            PlayerDataCache, LocationCache, AllianceDataCache, UnitCache })
            cache.Init(ServerMolds, MoldManager.GetClient());
        GameClient.SetManager(this);
        Func<object?[], object?> itemsOf = category => ItemsOf((string)category[0]!);
        Func<object?[], object?> itemsFor = asked =>
            ((IEnumerable<string>)asked[1]!).SelectMany(one => ItemsOf(one) ?? [])
                .Where(one => one.CanPurchaseWith((string)asked[0]!)).ToList();
        Shop = FakeService.Of<IShop>((nameof(IShop.GetItemsByCategory), itemsOf), (nameof(IShop.GetItemsByCurrency), itemsFor));
        Player = (Player)Read<PlayerMold>(player);
        _ = Log;
    }

    public MoldManager ServerMolds { get; }

    public Player Player { get; set; }

    public ServicesContainer Services { get; } = new();

    public PlayerSystemCache Players { get; } = new();

    public AllianceSystemCache Alliances { get; } = new();

    public TopListSystemCache TopLists { get; } = new();

    public ServerConfig? Config { get; set; }

    /// <summary>Keeps every event that is raised; see <see cref="Raised"/>.</summary>
    public RecordingEvents Events { get; } = new();

    public IShop Shop { get; set; }

    /// <summary>The kind of server that the client believes to talk to.</summary>
    public ServerType ServerType { get; set; } = ServerType.Dev;

    public IObjectiveCache? ObjectiveCache { get; set; }

    public IRealmController? Realms { get; set; }

    public NetworkStateReporter Reporter { get; } = new(null!);

    /// <summary>Gets the commands of tasks and answers them.</summary>
    public FakeServer Server => server ??= new FakeServer();

    /// <summary>Produces when its time has come; see <see cref="Wait"/>.</summary>
    public ResourceProducer Producer { get; } = new();

    public EventSlot<EventArgs?> SceneInitEvent { get; } = new();

    public EventSlot<EventArgs?> PlayerInitEvent { get; } = new();

    public bool IsDisposed { get; set; }

    public StructureCache StructureCache { get; } = new();

    public LocationCache LocationCache { get; set; } = new(_ => 0);

    public UnitCache UnitCache { get; } = new();

    public GameInstanceCache<Research, ResearchMold> ResearchCache { get; } = new();

    public PlayerDataCache PlayerDataCache { get; } = new();

    public AllianceDataCache AllianceDataCache { get; } = new();

    public WorldMapCacheManager WorldMapCacheManager { get; } = new(TerrainFiles.Read);

    /// <summary>Of this session only; nothing is stored.</summary>
    public BookmarkManager Bookmarks { get; } = new();

    /// <inheritdoc cref="Bookmarks"/>
    public LoadoutManager Loadouts { get; } = new();

    public INotificationParser NotificationParser { get; } = new NotificationParser();

    IPlayerDataCache IInstanceManager.PlayerDataCache => PlayerDataCache;

    public long Now => TimerManager.GetServerTimeSeconds();

    /// <summary>What was logged since the last look, as in <see cref="FrameworkHost.Log"/>.</summary>
    public string[] Log => framework.Log;

    /// <summary>The events that were raised on the hub since the last look.</summary>
    public (string Name, object?[] Arguments)[] Raised => Events.Raised;

    /// <summary>A document as the server sends it.</summary>
    public T Read<T>(string json)
        where T : JsonGameMold, new() => JsonData.Parse(json).ParseBaseObject<T>(ServerMolds)!;

    /// <summary>What the server's configuration says.</summary>
    public void Configure(string config)
    {
        Config = new ServerConfig();
        SharedJsonConfig.Parse(Config, JsonData.Parse(config)!);
    }

    /// <summary>Lets server time pass, ends the timers that are due at its end, and does what follows from it.</summary>
    public void Wait(long seconds)
    {
        framework.Clock.Advance(TimeSpan.FromSeconds(seconds));
        timers.EndWhatIsDue();
        // A minute is produced in the frame after what ends with it.
        Frame();
        Frame();
    }

    public void Frame() => FrameworkHost.Frame();

    public Player? GetPlayer() => Player;

    public CorePlayerEvents? GetPlayerEvents() => Events;

    public ResourceProducer? GetResourceProducer() => Producer;

    public void OnPlayerInitialised() => PlayerInitEvent.Post(this, null);

    public ServerConfig? GetServerConfig() => Config;

    public INotificationParser? GetNotificationParser() => NotificationParser;

    public IServicesContainer GetServices() => Services;

    public PlayerSystemCache GetPlayerCache() => Players;

    public AllianceSystemCache GetAllianceSystemCache() => Alliances;

    public TopListSystemCache GetTopListCache() => TopLists;

    public IRealmController GetRealmController() => Realms!;

    public IGameSession? GetGameSession() => this;

    public NetworkHandler? GetNetworkHandler() => Server.Network;

    public BookmarkManager? GetBookmarkManager() => Bookmarks;

    public LoadoutManager? GetLoadoutManager() => Loadouts;

    public IGameInformationProvider? GetGameInformationProvider() => FakeService.Of<IGameInformationProvider>(
        (nameof(IGameInformationProvider.GetServerEnvironment), new ServerEnvironment(ServerType, "http://server", "dev", "1")));

    public INetworkStateReporter? GetNetworkStateReporter() => Reporter;

    public IInstanceManager? GetInstanceManager() => this;

    public LevelTable<StructureLevel>? GetStructureLevels(string structureSubtype) => StructureCache.GetStructureLevels(structureSubtype);

    public LevelTable<CarrierLevel>? GetCarrierLevels(string carrierSubtype) => PlayerDataCache.GetCarrierLevels(carrierSubtype);

    public IReadOnlyList<AllianceCacheLevel>? GetAllianceCacheLevels() => AllianceDataCache.GetAllianceCacheLevels();

    public void Reset()
    {
    }

    public void Dispose()
    {
        server?.Dispose();
        Producer.Dispose();
        GameClient.SetManager(null);
        MoldManager.Install(null, null);
        LogUtils.SetLogger(null);
        framework.Dispose();
    }

    private List<Item>? ItemsOf(string category)
    {
        List<Item> items = [.. (ServerMolds.GetMolds<ItemMold>() ?? []).Where(one => one.category?.subtype == category)
            .Select(one => (Item)one)];
        return items.Count > 0 ? items : null;
    }
}
