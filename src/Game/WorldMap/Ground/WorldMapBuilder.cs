/*
 * Builds the ground of the world map in stages that LoadStage records. BuildWorldMap asks the
 * cache for the terrain, AwaitPictures goes through the terrain pictures one by one, and
 * CreateChunks then sizes the chunk arrays and makes the edge band. After that the chunks are
 * built either by BuildAllChunks, before the map counts as loaded, or by BuildChunks as grids are
 * asked for. Both end in BuildChunk, which skips a chunk that chunkLoaded marks as done until
 * ResetChunks clears the marks.
 */
using Terrain = Solvane.GameModel.WorldMap.WorldMap;

namespace Solvane.Game.WorldMap;

/// <summary>
/// Lays the ground of the world map, in chunks that are built when they first come near the view, and knows where its tiles are.
/// </summary>
public sealed partial class WorldMapBuilder : CoreWorldMapBuilder
{
    private const int ChunksInFrame = 5;

    /// <summary>The map's small pictures share a page, which outlives the scene as they do.</summary>
    private static bool hasPage;

    [Wired] private TerritoryMeshManager? territoryMeshManager;

    /// <summary>Shows the band in which the map's edge fades away.</summary>
    [Wired] private MeshRenderer edgeFade = null!;

    /// <summary>Half the width and height of a tile.</summary>
    [Wired] private float tileWidth = 50;
    [Wired] private float tileHeight = 25;
    [Wired] private int fadeTileWidth = 3;
    [Wired] private float bufferSize = 1;

    /// <summary>Builds chunks when they are needed; else all of them once the terrain is there.</summary>
    [Wired] private bool delayChunkBuilds = true;

    private readonly List<MeshRenderer> woods = [];
    private readonly List<SceneObject> scenery = [];
    /// <summary>
    /// Indexed by chunk x and z, like chunkLoaded. Both are empty until CreateChunks sizes them, so
    /// the bounds test in BuildChunks turns down every grid before then.
    /// </summary>
    private MeshRenderer?[,] worldChunkSceneObjects = new MeshRenderer?[0, 0];
    private bool[,] chunkLoaded = new bool[0, 0];
    private MeshRenderer chunkTemplate = null!;
    private WorldMapChunkBuffer? chunkBuffer;
    private WorldMapWoods? planter;
    private int chunkSize;

    /// <summary>The world can be shown.</summary>
    public EventSlot<EventArgs?> WorldMapLoaded { get; } = new();

    public WorldLoadStage LoadStage { get; private set; }

    /// <summary>Builds all chunks in one frame, if they are not built when they are needed.</summary>
    public bool ForceInitChunks { get; set; }

    public Vector2 TileSize => new(tileWidth, tileHeight);

    public bool IsWorldMapLoaded() => LoadStage == WorldLoadStage.Loaded;

    public override bool DelayChunkBuilding() => delayChunkBuilds;

    /// <summary>All kinds of realms are drawn alike.</summary>
    public override int GetVisibilityPadding(string realmSubtype) => 1;

    public override ITerritoryBuilder? GetTerritoryBuilder() => territoryMeshManager;

    /// <summary>Begins to build the world, once. Before its <see cref="WorldMapLoaded"/> nothing of it can be shown.</summary>
    public void BuildWorldMap()
    {
        if (LoadStage != WorldLoadStage.Unloaded)
            return;
        // Set before any work starts, so a second call returns at once while the terrain is still
        // being read.
        LoadStage = WorldLoadStage.Loading;
        BookmarkManager.Instance?.LoadBookmarksAsync(Player.GetCurrentPlayer());
        if (SharedPlayerUtils.GetInstanceManager()?.WorldMapCacheManager.GetDefaultWorldMapCache() is not { } cache)
            return;
        // Both are read at the same time.
        Resources.terrainPictures.ForEach(static picture => picture.ReadAhead());
        if (cache.WorldMap is { } terrain)
        {
            AwaitPictures(terrain);
            return;
        }

        cache.WorldMapInit.Add(OnTerrain);
        // The cache may outlive this builder, so the handler must not stay with it after
        // destruction.
        WhenDestroyed(() => cache.WorldMapInit.Remove(OnTerrain));
        cache.LoadWorldMap();

        void OnTerrain(object? sender, EventArgs? args)
        {
            cache.WorldMapInit.Remove(OnTerrain);
            AwaitPictures((Terrain)sender!);
        }
    }

    /// <summary>Null until the map is read.</summary>
    public static Terrain? GetTerrain() => SharedPlayerUtils.GetInstanceManager()?.WorldMapCacheManager.GetDefaultWorldMapCache().WorldMap;

    public override void BuildChunks(IReadOnlyList<RealmVectorStruct> grids, IReadOnlyList<RealmVectorStruct> edgeGrids)
    {
        // The terrain can be there before CreateChunks has run, so the lengths of chunkLoaded are
        // tested too.
        if (GetTerrain() is not { } terrain)
            return;
        for (int i = 0; i < grids.Count; i++)
        {
            if (SharedRealmDefines.IsValidCoordinate(int.MaxValue, grids[i].x, grids[i].y)
                && grids[i].x < chunkLoaded.GetLength(0) && grids[i].y < chunkLoaded.GetLength(1))
                BuildChunk(terrain, grids[i].x, grids[i].y);
        }
    }

    /// <summary>Lets go of all chunks. They are built anew when they are needed.</summary>
    public void ResetChunks()
    {
        foreach (MeshRenderer? chunk in worldChunkSceneObjects)
        {
            // Only the mesh goes. The chunk's object stays in the array, and GetChunk hands it out
            // again for the next build.
            chunk?.Mesh?.Dispose();
            chunk?.Mesh = null;
        }

        foreach (MeshRenderer grown in woods)
        {
            grown.Mesh?.Dispose();
            SceneObject.Destroy(grown.Object);
        }

        woods.Clear();
        scenery.ForEach(static target => SceneObject.Destroy(target));
        scenery.Clear();
        // Sets every mark to false, without which BuildChunk would return early and leave the
        // emptied chunks without a mesh.
        Array.Clear(chunkLoaded);
    }

    protected override void HandleDestroyed()
    {
        edgeFade.Mesh?.Dispose();
        ResetChunks();
    }

    private static TileSelectionResources Resources => ResourceManager.GetTileInfoPanelResources();

    /// <summary>
    /// Calls itself from each picture's callback with the next index. With three pictures it passes
    /// 0, 1 and 2, and at 3 it queues CreateChunks; with none it queues it at once.
    /// </summary>
    private void AwaitPictures(Terrain terrain, int known = 0)
    {
        if (known < Resources.terrainPictures.Count)
            Resources.terrainPictures[known].ReadAhead(() => AwaitPictures(terrain, known + 1));
        else
            MessageQueue.InvokeAction(() => CreateChunks(terrain));
    }

    private void CreateChunks(Terrain terrain)
    {
        // The builder may have been destroyed while the pictures were read or the action was
        // queued.
        if (IsDestroyed)
            return;
        if (!hasPage)
            Sprite.BeginPage();
        hasPage = true;
        chunkTemplate = Resources.GetTerrainChunkTemplate();
        chunkSize = SharedRealmDefines.GridSize;
        territoryMeshManager?.InitialiseManager(terrain.tileWidth, terrain.tileHeight, chunkSize, TileSize);
        // Rounds up, so that tiles left over get a chunk of their own: 1000 tiles in chunks of 64
        // give 1063 / 64 = 16 columns, where plain division would give 15.
        int columns = (terrain.tileWidth + chunkSize - 1) / chunkSize;
        int rows = (terrain.tileHeight + chunkSize - 1) / chunkSize;
        worldChunkSceneObjects = new MeshRenderer?[columns, rows];
        chunkLoaded = new bool[columns, rows];

        edgeFade.Mesh = MeshUtils.GenerateMapEdgeFade(terrain.tileWidth, terrain.tileHeight, TileSize, bufferSize, fadeTileWidth);
        if (delayChunkBuilds)
        {
            SetLoaded();
            return;
        }

        LoadStage = WorldLoadStage.Init;
        StartRoutine(BuildAllChunks(terrain));
    }

    private IEnumerator<Wait> BuildAllChunks(Terrain terrain)
    {
        // One index runs through both dimensions, z fastest. With 10 rows, 23 is chunk x 2, z 3.
        for (int i = 0; i < chunkLoaded.Length; i++)
        {
            BuildChunk(terrain, i / chunkLoaded.GetLength(1), i % chunkLoaded.GetLength(1));
            // Pauses after indices 4, 9, 14 and so on, which spreads the work over frames.
            // ForceInitChunks is read anew each time, so setting it midway ends the pauses.
            if (!ForceInitChunks && i % ChunksInFrame == ChunksInFrame - 1)
                yield return Wait.Frame;
        }

        SetLoaded();
    }

    private void SetLoaded()
    {
        // Comes before the event, so that listeners who ask IsWorldMapLoaded get true.
        LoadStage = WorldLoadStage.Loaded;
        WorldMapLoaded.Post(this, null);
    }

    private void BuildChunk(Terrain terrain, int chunkX, int chunkZ)
    {
        if (chunkLoaded[chunkX, chunkZ])
            return;
        chunkLoaded[chunkX, chunkZ] = true;
        // One buffer serves all chunks and has room for a full one. It is made here because
        // chunkSize is not known before CreateChunks.
        chunkBuffer ??= new WorldMapChunkBuffer(chunkSize * chunkSize, Resources.terrainPictures.Count);
        (int firstX, int firstZ) = (chunkX * chunkSize, chunkZ * chunkSize);
        // The last chunks may reach over the edge.
        int width = Math.Min(chunkSize, terrain.tileWidth - firstX);
        // With 1000 tiles and chunks of 64, the last chunk starts at 960 and has 40 tiles.
        int height = Math.Min(chunkSize, terrain.tileHeight - firstZ);
        for (int x = 0; x < width; x++)
        {
            // The terrain is asked by world tile, but the corner is counted from the chunk's first
            // tile, because GetChunk already moves the object there. Using world tiles for both
            // would shift the chunk twice.
            for (int z = 0; z < height; z++)
                chunkBuffer.AddTile(firstX + x, firstZ + z, terrain.GetTile(firstX + x, firstZ + z), GetTileBottom(x, z), TileSize);
        }

        PlaceScenery(terrain, new RealmVectorStruct(chunkX, chunkZ));
        MeshRenderer chunk = GetChunk(chunkX, chunkZ);
        chunkBuffer.MoveTo(chunk.Mesh = new Mesh());
        planter ??= new WorldMapWoods(TileSize);
        // Without plants there is no second object. Otherwise it hangs under the chunk and so
        // shares its place.
        if (planter.Build(terrain, firstX, firstZ, width, height) is not { } plants)
            return;
        MeshRenderer grown = SceneObject.Clone(Resources.woodsChunkTemplate, chunk.Transform);
        grown.Mesh = plants;
        woods.Add(grown);
    }

    private void PlaceScenery(Terrain terrain, RealmVectorStruct chunk)
    {
        foreach (WorldMapTileObject? one in terrain.TileObjects ?? [])
        {
            // Whole division finds the chunk: tile 130 in chunks of 64 lies in chunk 2. Objects of
            // unknown kind are left out.
            if (one == null || new RealmVectorStruct(one.x / chunkSize, one.y / chunkSize) != chunk
                || Resources.GetScenery(one.id) is not { } template)
                continue;
            SpriteRenderer placed = SceneObject.Clone(template, Transform);
            // Twice tileHeight is a whole tile's height, so an offset of 0.5 at a tileHeight of 25
            // moves the object up by 25.
            var aside = new Vector3(0, 0, 2 * tileHeight * (float)one.offset);
            placed.Transform.Position = GetWorldPositionCenter(one.x, one.y, WorldMapController.SceneryHeight) + aside;
            scenery.Add(placed.Object);
        }
    }

    private MeshRenderer GetChunk(int x, int z)
    {
        if (worldChunkSceneObjects[x, z] is { } present)
            return present;
        MeshRenderer chunk = SceneObject.Clone(chunkTemplate, Transform);
        // For chunk (1, 0) of 64 tiles at 50 by 25, this is (3200, 0, 1600) from the builder's
        // place.
        chunk.Transform.LocalPosition = GetTileBottom(x * chunkSize, z * chunkSize);
        return worldChunkSceneObjects[x, z] = chunk;
    }
}
