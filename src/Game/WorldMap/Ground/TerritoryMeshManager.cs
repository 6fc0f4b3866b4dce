namespace Solvane.Game.WorldMap;

/// <summary>
/// Shows whose ground it is, over the chunks in view. It keeps the territory of all grids that have come, since borders depend on the tiles
/// beyond them.
/// </summary>
public sealed class TerritoryMeshManager : Component, ITerritoryBuilder
{
    private const float BuildDelay = 0.2f;
    private const int MaxTerritoryChunks = 6;

    // More of them would not fit a mesh, if they were all owned, locked and cut off.
    private const int MostTilesOfChunk = 4000;

    [Wired] private float territoryHeightOffset = 0.5f;

    private readonly List<(RealmVectorStruct Chunk, MeshRenderer Renderer)> worldTerritoryObjects = new(MaxTerritoryChunks);

    /// <summary>The grids that have come, and whether they must be drawn anew.</summary>
    private readonly Dictionary<RealmVectorStruct, bool> territoryGrids = [];
    private readonly TerritoryMeshData buffer = new(TerritoryMeshGenerator.TerritorySubMeshCount);

    /// <summary>A place for each tile of the world, from the first territory on. Who stays in the city needs none of them.</summary>
    private TerritoryTile?[,] worldTerritoryTiles = new TerritoryTile?[0, 0];
    private RealmVectorStruct worldSize;
    private int chunkSize = 1;
    private Vector2 tileSize;
    private long activeRealmUid = -1;

    private RealmCache? Cache =>
        activeRealmUid > 0 ? RealmCache.Get(activeRealmUid) : null;

    /// <param name="width">The world's tiles, as is the height.</param>
    /// <param name="height">The tiles on the other side.</param>
    /// <param name="chunkTiles">The tiles along a side of a chunk.</param>
    /// <param name="halfTile">Half a tile's width and height.</param>
    public void InitialiseManager(int width, int height, int chunkTiles, Vector2 halfTile)
    {
        if (chunkTiles * chunkTiles > MostTilesOfChunk)
            LogUtils.LogError("World chunk size exceeds maximum dimensions territory mesh can safely handle!");
        (chunkSize, tileSize) = (chunkTiles, halfTile);
        worldSize = new RealmVectorStruct(width, height);
    }

    public void SetRealmUid(long realmUid)
    {
        if (activeRealmUid == realmUid)
            return;
        activeRealmUid = realmUid;
        worldTerritoryTiles = new TerritoryTile?[0, 0];
        ClearTerritory();
    }

    /// <summary>Builds those chunks whose territory has come or changed.</summary>
    public void BuildChunks(IReadOnlyList<RealmVectorStruct> grids)
    {
        if (grids.Count > MaxTerritoryChunks)
            grids = [.. grids.OrderBy(DistanceToCamera).Take(MaxTerritoryChunks)];
        for (int i = 0; i < grids.Count; i++)
        {
            if (territoryGrids.TryGetValue(grids[i], out bool isDirty) && (isDirty || IndexOf(grids[i]) < 0))
                Build(grids[i]);
        }
    }

    /// <summary>The territory of a grid has come.</summary>
    public void ChunkArrivedEvent(TerritoryChunk chunk)
    {
        if (worldTerritoryTiles.Length == 0)
            worldTerritoryTiles = new TerritoryTile?[worldSize.x, worldSize.y];
        var grid = new RealmVectorStruct(chunk.gridX, chunk.gridY);
        foreach (RealmVectorStruct step in TileArea.SurroundingVectors)
        {
            RealmVectorStruct neighbour = grid + step;
            if (!territoryGrids.ContainsKey(neighbour))
                continue;
            // Cities at the border lock tiles beyond it.
            if (Cache?.GetGridData(neighbour.x, neighbour.y)?.GetTerritory() is { } known)
                Copy(known);
            territoryGrids[neighbour] = true;
        }

        Copy(chunk);
        territoryGrids[grid] = true;
        QueueDelayedBuild();
    }

    public void TileUpdatedEvent(TerritoryTile? tile, int worldX, int worldZ)
    {
        if (worldX < 0 || worldZ < 0 || worldX >= worldTerritoryTiles.GetLength(0) || worldZ >= worldTerritoryTiles.GetLength(1))
            return;
        worldTerritoryTiles[worldX, worldZ] = tile;
        RealmVectorStruct grid = GridOf(worldX, worldZ);
        if (Cache?.GetGridData(grid.x, grid.y) == null)
        {
            LogUtils.LogWarning("Tile updated, but grid has not been received");
        }
        else
        {
            MarkDirty(grid);
            foreach (RealmVectorStruct step in TileArea.SurroundingVectors)
                MarkDirty(GridOf(worldX + step.x, worldZ + step.y));
        }

        QueueDelayedBuild();
    }

    /// <summary>Takes everything off the map.</summary>
    public void ClearTerritory()
    {
        territoryGrids.Clear();
        foreach ((_, MeshRenderer chunk) in worldTerritoryObjects)
        {
            chunk.Mesh?.Dispose();
            SceneObject.Destroy(chunk.Object);
        }

        worldTerritoryObjects.Clear();
    }

    protected override void HandleDestroyed() => ClearTerritory();

    private float DistanceToCamera(RealmVectorStruct grid)
    {
        RealmVectorStruct tile = WorldMapController.Get()?.GetCameraTile() ?? default;
        return Vector2.Distance(new Vector2(grid.x + 0.5f, grid.y + 0.5f) * chunkSize, new Vector2(tile.x, tile.y));
    }

    // Tiles beyond the low edges are in no grid.
    private RealmVectorStruct GridOf(int x, int z) => new((int)MathF.Floor((float)x / chunkSize), (int)MathF.Floor((float)z / chunkSize));

    private int IndexOf(RealmVectorStruct chunk) => worldTerritoryObjects.FindIndex(one => one.Chunk == chunk);

    private void MarkDirty(RealmVectorStruct grid)
    {
        if (territoryGrids.ContainsKey(grid))
            territoryGrids[grid] = true;
    }

    private void Copy(TerritoryChunk chunk)
    {
        int width = Math.Min(chunkSize, worldTerritoryTiles.GetLength(0) - chunk.RelativeTileX);
        int height = Math.Min(chunkSize, worldTerritoryTiles.GetLength(1) - chunk.RelativeTileY);
        for (int x = 0; x < width; x++)
        {
            for (int z = 0; z < height; z++)
                worldTerritoryTiles[chunk.RelativeTileX + x, chunk.RelativeTileY + z] = chunk.GetTerritory(x, z);
        }
    }

    // Several grids and tiles mostly come together.
    private void QueueDelayedBuild() => Schedule(nameof(BuildVisible), BuildDelay);

    private void BuildVisible()
    {
        if (WorldMapController.Get() is { IsActive: true } map)
            BuildChunks(map.GetVisibleGrids());
    }

    private void Build(RealmVectorStruct chunk)
    {
        int realmSize = WorldMapController.Get()?.GetViewingRealmMold()?.size ?? worldTerritoryTiles.GetLength(0);
        var first = new RealmVectorStruct(chunk.x * chunkSize, chunk.y * chunkSize);
        TerritoryMeshGenerator.Generate(buffer, worldTerritoryTiles, first, chunkSize, tileSize, realmSize);
        buffer.MoveTo(Place(chunk).Mesh!);
        territoryGrids[chunk] = false;
    }

    /// <summary>The chunk's object: its own, a new one, or that of the chunk farthest from the camera.</summary>
    private MeshRenderer Place(RealmVectorStruct chunk)
    {
        int index = IndexOf(chunk);
        if (index >= 0)
            return worldTerritoryObjects[index].Renderer;
        MeshRenderer renderer;
        if (worldTerritoryObjects.Count < MaxTerritoryChunks)
        {
            renderer = SceneObject.Clone(ResourceManager.GetTileInfoPanelResources().territoryChunkTemplate, Transform);
            renderer.Mesh = new Mesh();
        }
        else
        {
            (RealmVectorStruct Chunk, MeshRenderer Renderer) farthest = worldTerritoryObjects.MaxBy(one => DistanceToCamera(one.Chunk));
            worldTerritoryObjects.Remove(farthest);
            renderer = farthest.Renderer;
        }

        worldTerritoryObjects.Add((chunk, renderer));
        renderer.Transform.LocalPosition = new Vector3(
            tileSize.X * chunkSize * (chunk.x - chunk.y), territoryHeightOffset, tileSize.Y * chunkSize * (chunk.x + chunk.y));
        return renderer;
    }
}
