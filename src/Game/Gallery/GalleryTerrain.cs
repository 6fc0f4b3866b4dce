/*
 * Steps through the terrain files of the content folder and shows each as a realm of its own.
 * HandleStarted registers the pools for cities and locations and then calls OnNext, which picks a
 * file and passes its terrain to Show, at once if it is loaded and otherwise when loading has
 * finished. Show leaves the old world, sets up realm, player and cache, lets Fill add the
 * locations, and enters the new world. Meanwhile HandleFrame describes the tile under the camera.
 * The index chosen ties the file name, the caption and the realm's uid together.
 */
using Terrain = Solvane.GameModel.WorldMap.WorldMap;

namespace Solvane.Game.Gallery;

/// <summary>
/// For developers: shows each terrain file of the content as it is stored, with the places that its documents name and what blocks a tile.
/// It stands beside a <see cref="GalleryCity"/>.
/// </summary>
public sealed class GalleryTerrain : DefaultWorldMapController
{
    private const string TerrainEnding = ".bytes";

    [Wired] private Label terrainText = null!;
    [Wired] private Label tileText = null!;
    [Wired] private GalleryTerrainCity cityTemplate = null!;

    /// <summary>
    /// Sorted, because the file system promises no order and the index into this array decides the
    /// realm's uid.
    /// </summary>
    private readonly string[] names =
        [.. Directory.EnumerateFiles(Path.Combine(Application.ContentFolder, "data"), "*" + TerrainEnding)
            .Select(static file => Path.GetFileNameWithoutExtension(file)).Order()];
    private RealmVectorStruct shownTile = RealmVectorStruct.Invalid;
    /// <summary>
    /// OnNext adds 1 before it reads, so the first call shows index 0. After the last file the
    /// remainder leads back to 0.
    /// </summary>
    private int chosen = -1;

    public override SceneObject? GetLandmark(string landmarkSubtype) => null;

    public override void ShowLoadingUI()
    {
    }

    public override void HideLoadingUI()
    {
    }

    protected override CoreWorldMapEventListener CreateWorldMapEventListener() => new NoNews();

    protected override CoreWorldMapMarchController CreateMarchController() => new WorldMapMarchController(this);

    protected override float GetTerrainHeight(int x, int y) => WorldMapController.ObjectHeight;

    protected override void HandleStarted()
    {
        base.HandleStarted();
        WorldMapObjectPoolManager pools = GetWorldMapObjectPoolManager();
        // Both identifiers are registered before OnNext, since that may show a terrain at once,
        // and its objects need their pools.
        pools.AddIdentifier(new GalleryTerrainPools(pools, RealmLocationType.City, Transform, _ => cityTemplate));
        TileSelectionResources resources = ResourceManager.GetTileInfoPanelResources();
        pools.AddIdentifier(
            new GalleryTerrainPools(pools, RealmLocationType.Location, Transform, one => resources.GetTemplate((Location)one)));
        OnNext();
    }

    protected override void HandleFrame()
    {
        // The text is built again only when the camera has moved to another tile. The pattern also
        // declares tile, which is assigned whenever the method goes on.
        if (!IsActive || GetCameraTile() is var tile && tile == shownTile)
            return;
        shownTile = tile;
        // The kind is stored per cell of tileSize tiles, the blocking is asked per tile: with a
        // tileSize of 2, tile 7, 5 reads the kind of cell 3, 2. Outside the bounds only the
        // position is shown.
        tileText.Text = GetWorldMapView().GetActiveWorldMap() is { } map && map.IsInBounds(tile.x, tile.y)
            ? $"{tile.x}, {tile.y}: kind {map.GetTile(tile.x / map.tileSize, tile.y / map.tileSize)}, {map.GetTileBlocking(tile.x, tile.y)}"
            : $"{tile.x}, {tile.y}";
    }

    /// <summary>Shows the next file.</summary>
    private void OnNext()
    {
        chosen = (chosen + 1) % names.Length;
        WorldMapCache file = SharedPlayerUtils.GetInstanceManager()!.WorldMapCacheManager.GetWorldMapCache(names[chosen]);
        // Drops listeners left from an earlier visit to this file, or Show could run more than
        // once for one load.
        file.WorldMapInit.Clear();
        if (file.WorldMap is { } terrain)
        {
            Show(terrain);
            return;
        }

        file.WorldMapInit.Add((sender, _) => Show((Terrain)sender!));
        file.LoadWorldMap();
    }

    /// <summary>Each file is the ground of a realm of its own.</summary>
    private void Show(Terrain terrain)
    {
        terrainText.Text = $"{names[chosen]}{TerrainEnding}: {terrain.width} x {terrain.height} tiles";
        if (IsActive)
            OnDisableWorld();
        // Uids start at 1: the third file, index 2, becomes realm 3.
        long realmUid = chosen + 1;
        MoldManager molds = MoldManager.Get()!;
        var realm = (Realm)(RealmMold)molds.CloneMold("realm", RealmMold.DefaultRealmMold)!;
        (realm.subtype, realm.Size) = (names[chosen], terrain.width);
        Player player = Player.GetCurrentPlayer()!;
        player.realmUID.SetUniqueId(realmUid);
        (player.GetHome()!.X, player.GetHome()!.Y) = (terrain.width / 2, terrain.height / 2);
        RealmCache cache = RealmController.Get()!.GetRealmCache(realmUid, autoRequestRealm: false);
        // Must come before Fill, which reads the subtype and the uid of the cached realm.
        cache.SetRealm(realm);
        GetWorldMapView().SetViewingRealm(realmUid);
        DisableWorldUpdates();
        Fill(cache, molds);
        OnEnableWorld();
        // Repeated because the world has been enabled since the first call.
        DisableWorldUpdates();
        SnapToHome();
    }

    private void Fill(RealmCache cache, MoldManager molds)
    {
        List<Location> places = [];
        foreach (LocationMold mold in molds.GetMolds<LocationMold>() ?? [])
        {
            // Keeps only molds that name this realm's subtype, which is the file name, and that
            // have a valid tile and can be cloned.
            if (mold.spawn_realm_subtype != cache.Realm!.subtype || mold.GetValidTile() is not { } tile
                || molds.CloneMold<LocationMold>(mold.subtype) is not { } clone)
                continue;
            var place = (Location)clone!;
            (place.X, place.Y) = (tile.x, tile.y);
            places.Add(place);
        }

        // Each grid is handed over once with all its places together; a grid without places is not
        // updated.
        foreach (IGrouping<RealmVectorStruct, Location> grid in places.GroupBy(one => SharedRealmDefines.GetGrid(one.X, one.Y)))
        {
            var data = new RealmGridData(cache.RealmUid, grid.Key.x, grid.Key.y, requestTime: 0);
            data.SetLocations([.. grid]);
            cache.UpdateGridData(data);
        }
    }

    private sealed class NoNews : CoreWorldMapEventListener
    {
        public override void OnEnableWorld()
        {
        }

        public override void OnDisableWorld()
        {
        }
    }
}
