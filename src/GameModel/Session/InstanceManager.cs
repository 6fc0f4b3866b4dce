namespace Solvane.GameModel.Session;

/// <summary>
/// Keeps what is built from the design documents for as long as the documents stay the same, across all sessions. When they change, the
/// loading thread builds all of it aside and puts it in place whole.
/// </summary>
public sealed class InstanceManager : IInstanceManager
{
    private readonly MoldManager moldManager;
    private readonly MoldManager clientMoldManager;
    private readonly Func<string?> objectiveOrder;
    private readonly Func<string, int> locationCategory;
    private readonly Shop shop = new();
    private volatile Views views;

    /// <param name="moldManager">The server's documents.</param>
    /// <param name="clientMoldManager">The documents that only the client knows.</param>
    /// <param name="objectiveOrder">Reads the file with the order of objectives; null when there is none.</param>
    /// <param name="locationCategory">The game's number for the category of a location; 0 for none.</param>
    /// <param name="readTerrain">Reads a file with the ground of a kind of realm; null when there is none.</param>
    public InstanceManager(
        MoldManager moldManager, MoldManager clientMoldManager, Func<string?> objectiveOrder, Func<string, int> locationCategory,
        Func<string, byte[]?> readTerrain)
    {
        (this.moldManager, this.clientMoldManager) = (moldManager, clientMoldManager);
        (this.objectiveOrder, this.locationCategory) = (objectiveOrder, locationCategory);
        WorldMapCacheManager = new WorldMapCacheManager(readTerrain);
        views = new Views(locationCategory);
        moldManager.MoldsUpdatedEvent += OnMoldsReloaded;
    }

    public StructureCache StructureCache => views.Structures;

    public LocationCache LocationCache => views.Locations;

    public GameInstanceCache<Research, ResearchMold> ResearchCache => views.Research;

    public PlayerDataCache PlayerDataCache => views.Player;

    public UnitCache UnitCache => views.Units;

    public ObjectiveCache ObjectiveCache => views.Objectives;

    public WorldMapCacheManager WorldMapCacheManager { get; }

    public Shop Shop => shop;

    IPlayerDataCache IInstanceManager.PlayerDataCache => PlayerDataCache;

    IShop IInstanceManager.Shop => shop;

    IObjectiveCache IInstanceManager.ObjectiveCache => ObjectiveCache;

    public LevelTable<StructureLevel> GetStructureLevels(string structureSubtype) => StructureCache.GetStructureLevels(structureSubtype);

    public LevelTable<CarrierLevel>? GetCarrierLevels(string carrierSubtype) => PlayerDataCache.GetCarrierLevels(carrierSubtype);

    public IReadOnlyList<AllianceCacheLevel> GetAllianceCacheLevels() => views.Alliance.GetAllianceCacheLevels();

    public void Reset() => WorldMapCacheManager.Reset();

    private void OnMoldsReloaded(object? sender, EventArgs args)
    {
        var next = new Views(locationCategory);
        foreach (IDataCache cache in next.All)
            cache.Init(moldManager, clientMoldManager);
        if (objectiveOrder() is { } order)
            next.Objectives = new ObjectiveCache(moldManager, order);
        else
            LogUtils.LogError("Failed to load objectives");
        views = next;
        shop.Init(moldManager, clientMoldManager);
    }

    private sealed class Views(Func<string, int> locationCategory)
    {
        public readonly StructureCache Structures = new();
        public readonly LocationCache Locations = new(locationCategory);
        public readonly GameInstanceCache<Research, ResearchMold> Research = new();
        public readonly PlayerDataCache Player = new();
        public readonly AllianceDataCache Alliance = new();
        public readonly UnitCache Units = new();

        public ObjectiveCache Objectives { get; set; } = new();

        public IEnumerable<IDataCache> All => [Structures, Locations, Research, Player, Alliance, Units];
    }
}
