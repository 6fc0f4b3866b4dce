/*
 * Places the objects that stand on the terrain, and the edge around it. Objects of one grid belong
 * to the chunk that shows this grid and go when the chunk is cleared; global ones belong to the
 * builder and stay until the world is disabled or changed. Templates are handed to callbacks that
 * may run late, so the callbacks that place objects first check that the terrain or chunk they
 * were meant for is still there. Global objects need an active map: if OnEnableWorld finds none,
 * the next BuildChunks tries again.
 */
using Terrain = Solvane.GameModel.WorldMap.WorldMap;

namespace Solvane.ClientCore.WorldMap;

/// <content>What stands on the terrain and beyond its edge.</content>
public abstract partial class DefaultWorldMapBuilder<TTile>
{
    private readonly List<SceneObject> globalObjects = [];
    private readonly List<WorldMap3DEdgeChunk> edges = [];
    private SceneObject? mapEdgeRoot;
    private bool globalObjectsInit;

    /// <summary>Something was placed that is always shown.</summary>
    public event Action<SceneObject, WorldMapTileObject>? GlobalObjectAdded;

    public override void OnEnableWorld()
    {
        mapEdgeRoot ??= CreateMapEdge();
        InitGlobalObjects();
    }

    public override void OnDisableWorld()
    {
        ClearGlobalObjects();
        DeactivateChunks(toggleTiles: true);
        SceneObject.Destroy(mapEdgeRoot);
        // Null lets the next OnEnableWorld make an edge again; ??= would keep a reference to a
        // destroyed one.
        mapEdgeRoot = null;
    }

    public override void OnWorldChanged()
    {
        // The tiles stay visible until BuildChunks gives them the new terrain or hides them, so
        // the ground does not vanish in between.
        DeactivateChunks(toggleTiles: false);
        // The cache is keyed by tile id alone, so records of the former terrain would be taken for
        // tiles of the new one.
        ResetTileCache();
        ClearGlobalObjects();
        SceneObject.Destroy(mapEdgeRoot);
        mapEdgeRoot = CreateMapEdge();
    }

    public override void RefreshWorldObjects()
    {
        foreach (LandmarkWorldObject landmark in Landmarks<LandmarkWorldObject>())
            landmark.Refresh();
    }

    /// <summary>
    /// Null while no active chunk holds such a landmark, be it out of view or its template still on
    /// the way. Global objects are not searched, as they are in no chunk.
    /// </summary>
    public TLandmark? GetLandmark<TLandmark>(string landmarkSubtype)
        where TLandmark : LandmarkWorldObject =>
        Landmarks<TLandmark>().FirstOrDefault(one => one.LandmarkType == LandmarkTypeConverter.Get(landmarkSubtype));

    /// <summary>What lies around the whole terrain; null for nothing.</summary>
    protected abstract SceneObject? CreateMapEdge();

    /// <summary>The edge is made for each grid beyond the border that comes into view.</summary>
    protected virtual bool IsMapEdgeDynamic() => false;

    /// <summary>Makes such a piece, at once or later.</summary>
    protected virtual void CreateMapEdge(RealmVectorStruct grid, Action<SceneObject?> onSuccess)
    {
    }

    private IEnumerable<TLandmark> Landmarks<TLandmark>()
        where TLandmark : LandmarkWorldObject =>
        activeChunks.SelectMany(static chunk => chunk.CustomWorldObjects).Where(static target => !target.IsDestroyed)
            .Select(static target => target.Get<TLandmark>()).OfType<TLandmark>();

    private void BuildMapEdge(IReadOnlyList<RealmVectorStruct> grids)
    {
        // FindAll returns a list of its own, which allows removing from edges within the loop.
        foreach (WorldMap3DEdgeChunk gone in edges.FindAll(edge => !grids.Contains(edge.grid)))
        {
            SceneObject.Destroy(gone.edgeObject);
            edges.Remove(gone);
        }

        foreach (RealmVectorStruct grid in grids)
        {
            if (edges.Exists(edge => edge.grid == grid))
                continue;
            CreateMapEdge(grid, made =>
            {
                // Nothing is noted when no piece was made, so the next BuildMapEdge asks for this
                // grid again.
                if (made != null)
                    edges.Add(new WorldMap3DEdgeChunk(made, grid));
            });
        }
    }

    private void SpawnCustomObjects(Terrain map, IWorldMapResourceManager resources, WorldMap3DChunk<TTile> chunk)
    {
        foreach (WorldMapTileObject one in map.TileObjects?.OfType<WorldMapTileObject>() ?? [])
        {
            RealmVectorStruct grid = SharedRealmDefines.GetGrid(one.x, one.y);
            if (one.global || one.id == null || chunk.Grid != grid)
                continue;
            resources.GetCustomWorldObject(one.id, template =>
            {
                // The chunk may show another grid by now. Asked for grid (2, 1) and moved to (5,
                // 1), it drops this answer; its update for (5, 1) has made requests of its own.
                if (template == null || IsDestroyed || !chunk.IsActive || chunk.Grid != grid)
                    return;
                chunk.AddWorldObject(Place(template, GetBuilderPosition()
                    + resources.GetCustomWorldObjectPosition(one.id, one.x, one.y, worldSpawnY, SingleTileSize, (float)one.offset)));
            });
        }
    }

    /// <summary>Places what is seen from everywhere, once for each terrain.</summary>
    private void InitGlobalObjects()
    {
        if (globalObjectsInit)
            return;
        if (ActiveMap is not { } map)
        {
            LogUtils.LogError(CoreWorldMapController.Instance == null ? "Missing world map controller" : "World map not yet loaded");
            return;
        }

        // Set before the requests, so that later calls do not ask for the same objects again while
        // templates are on the way.
        globalObjectsInit = true;
        foreach (WorldMapTileObject one in map.TileObjects?.OfType<WorldMapTileObject>() ?? [])
        {
            if (!one.global || one.id == null)
                continue;
            GetWorldMapResourceManager().GetCustomWorldObject(one.id, template =>
            {
                if (template == null || IsDestroyed || map != ActiveMap)
                    return;
                // The offset moves the object along both axes from the tile's corner: with the
                // corner at (10, 20), an offset of 0.5 gives (10.5, 20.5).
                SceneObject placed = Place(template,
                    GetWorldPosition(one.x, one.y) + new Vector3((float)one.offset, worldSpawnY, (float)one.offset));
                globalObjects.Add(placed);
                GlobalObjectAdded?.Invoke(placed, one);
            });
        }
    }

    private void ClearGlobalObjects()
    {
        globalObjects.ForEach(static target => SceneObject.Destroy(target));
        globalObjects.Clear();
        globalObjectsInit = false;
    }

    private SceneObject Place(SceneObject template, Vector3 position)
    {
        SceneObject placed = SceneObject.Clone(template, Transform);
        placed.Transform.Position = position;
        return placed;
    }
}
