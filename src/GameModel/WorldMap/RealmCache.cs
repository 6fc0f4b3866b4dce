namespace Solvane.GameModel.WorldMap;

/// <summary>What the client knows of one realm: its record, the grids that were seen last, and the marches in them.</summary>
public partial class RealmCache(long realmUid, int maxGrids = RealmController.DefaultMaxGrids) : IRealmCache
{
    /// <summary>The realm's own record; null until it arrives.</summary>
    public Realm? realm;

    private readonly List<RealmGridData> gridCache = new(maxGrids);
    private readonly RealmMarchCache marchCache = new(realmUid);
    private readonly OneRequest request = new();
    private string? toldMissing;

    /// <summary>The realm's record has come; the cache is the sender.</summary>
    public EventSlot<EventArgs?> RealmUpdateEvent { get; } = new();

    public EventSlot<RealmGridArgs> RealmDataUpdateEvent { get; } = new();

    public EventSlot<TerritoryEventArgs> TerritoryUpdateEvent { get; } = new();

    /// <summary>The grids that the map shows now. They make room for another one only when nothing else is left.</summary>
    public IReadOnlyList<RealmVectorStruct> Shown { get; set; } = [];

    public long RealmUid => realmUid;

    public Realm? Realm => realm;

    /// <summary>
    /// The running session's cache of a realm. A new one asks the server for the realm's record. Null for
    /// players without a place in the world.
    /// </summary>
    public static RealmCache? Get(long realmUid) => realmUid < 1
        ? null
        : RealmController.Get()?.GetRealmCache(realmUid, autoRequestRealm: true);

    public RealmMarchCache GetMarchCache() => marchCache;

    public RealmGridData? GetGridData(int gridX, int gridY) => gridCache.At(GetCacheIndex(gridX, gridY));

    public RealmGridData? GetGridDataFromTile(int tileX, int tileY)
    {
        RealmVectorStruct grid = SharedRealmDefines.GetGrid(tileX, tileY);
        return GetGridData(grid.x, grid.y);
    }

    // A grid would take a tile beyond the realm's left edge for the last one of the row below.
    public TerritoryTile? GetTerritoryFromTile(int tileX, int tileY) =>
        tileX < 0 ? null : GetGridDataFromTile(tileX, tileY)?.GetTerritoryAt(tileX, tileY);

    /// <summary>What is known is out of date: either forgotten, or kept until something newer comes.</summary>
    public void Expire(bool clearCache)
    {
        if (!clearCache)
        {
            gridCache.ForEach(one => one.Expire());
            return;
        }
        gridCache.Clear();
        marchCache.Clear();
    }

    public bool IsRequestingRealm() => request.IsRunning;

    /// <summary>Asks for the record, unless it is here or on its way. What the server has refused once is asked for again.</summary>
    public void LookUpRealm()
    {
        if (realm == null && !IsRequestingRealm())
            RequestRealm();
    }

    /// <summary>Asks the server for the realm's record; null when it could not be asked.</summary>
    public RealmRetrieveTask? RequestRealm()
    {
        if (realm != null)
            LogUtils.LogWarning("Realm was already set, but requesting realm again.");
        var task = new RealmRetrieveTask(realmUid);
        task.RealmReceived.Add((_, received) => SetRealm(received));
        return request.Run(task) ? task : null;
    }

    public void SetRealm(Realm? received)
    {
        if (received == null)
        {
            LogUtils.LogError("Realm was null when retrieving realm: " + realmUid);
            return;
        }
        realm = received;
        // The player can be in a realm before its record is here.
        if (Player.GetCurrentPlayer() is { } player && (player.GetRealmUid() == realmUid || player.HomeRealm == realmUid))
            player.UpdateCachedRealms();
        RealmUpdateEvent.Post(this, null);
    }

    /// <summary>Stores a grid; when there are too many, the one farthest from it goes that nobody looks at.</summary>
    public void UpdateGridData(RealmGridData data)
    {
        int index = GetCacheIndex(data.x, data.y);
        List<Player>? before = gridCache.At(index)?.GetPlayers();
        if (index >= 0)
        {
            gridCache[index] = data;
        }
        else
        {
            if (gridCache.Count == maxGrids)
                gridCache.RemoveAt(GetFurthestGridIndex(data.x, data.y));
            gridCache.Add(data);
        }
        UpdateLocks(data);
        FreeGroundOfGone(before, data);
        marchCache.AddMarches(data.GetPlayers());
        RealmDataUpdateEvent.Post(this, new RealmGridArgs(data));
        TerritoryUpdateEvent.Post(this, new TerritoryEventArgs(data));
    }

    // Everything on the map looks for its grid first: no lambda that holds anything.
    public int GetCacheIndex(int x, int y)
    {
        for (int i = 0; i < gridCache.Count; i++)
        {
            if (gridCache[i].x == x && gridCache[i].y == y)
                return i;
        }
        return -1;
    }

    /// <summary>Of several that are equally far the oldest.</summary>
    public int GetFurthestGridIndex(int x, int y)
    {
        var (furthest, most) = (0, (IsOutOfSight: false, Distance: -1.0));
        for (int i = 0; i < gridCache.Count; i++)
        {
            double dx = gridCache[i].x - x;
            double dy = gridCache[i].y - y;
            (bool, double) place = (!Shown.Contains(new RealmVectorStruct(gridCache[i].x, gridCache[i].y)), (dx * dx) + (dy * dy));
            if (place.CompareTo(most) > 0)
                (furthest, most) = (i, place);
        }
        return furthest;
    }

    /// <summary>The realm's terrain; null while it is not loaded.</summary>
    public WorldMap? GetWorldMap()
    {
        WorldMap? terrain = SharedPlayerUtils.GetInstanceManager()?.WorldMapCacheManager
            .GetWorldMapCache(realm?.subtype ?? RealmMold.DefaultRealmMold).WorldMap;
        if (realm == null)
            TellOnce(LogUtils.LogWarning, "Realm was not loaded, returning default worldmap");
        else if (terrain == null)
            TellOnce(LogUtils.LogError, "World Map not loaded");
        return terrain;
    }

    /// <summary>The grids of an area, column by column.</summary>
    /// <param name="tileA">The corner with the smaller coordinates.</param>
    /// <param name="tileB">The corner with the larger ones.</param>
    public List<RealmVectorStruct> GetVisibleGrids(RealmVectorStruct tileA, RealmVectorStruct tileB)
    {
        int dimension = realm.GetRealmGridDimension();
        RealmVectorStruct first = SharedRealmDefines.GetGrid(tileA.x, tileA.y);
        RealmVectorStruct last = SharedRealmDefines.GetGrid(tileB.x, tileB.y);
        var grids = new List<RealmVectorStruct>();
        for (int x = first.x; x <= last.x; x++)
        {
            for (int y = first.y; y <= last.y; y++)
            {
                if (SharedRealmDefines.IsValidCoordinate(dimension, x, y))
                    grids.Add(new RealmVectorStruct(x, y));
            }
        }
        return grids;
    }

    /// <summary>The first location of the kind in the box around a tile.</summary>
    public Location? GetAdjacentLocation(string? locationSubtype, int tileX, int tileY, int width, int height) =>
        TileArea.Box(tileX, tileY, width, height)
            .Select(tile => GetGridDataFromTile(tile.x, tile.y)?.GetLocationAt(tile.x, tile.y))
            .FirstOrDefault(location => location != null && location.subtype == locationSubtype);

    /// <summary>Whether anything stands in the box around a tile.</summary>
    public bool IsAdjacentToRealmLocation(int tileX, int tileY, int width = 3, int height = 3) =>
        TileArea.Box(tileX, tileY, width, height).Any(tile => GetGridDataFromTile(tile.x, tile.y) is { } grid
            && (grid.GetCityAt(tile.x, tile.y) != null
                || grid.GetLocationAt(tile.x, tile.y) != null
                || grid.GetTerritoryNodeAt(tile.x, tile.y) != null));

    // The terrain is asked for tile by tile.
    private void TellOnce(Action<string> log, string missing)
    {
        if (toldMissing == missing)
            return;
        toldMissing = missing;
        log(missing);
    }
}
