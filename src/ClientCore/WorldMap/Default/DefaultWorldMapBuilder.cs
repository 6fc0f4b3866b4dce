/*
 * Lays square tiles for the grids in view and converts between tile coordinates and scene
 * positions. BuildChunks drives it: chunks whose grid has left are put aside, a grid without a
 * chunk gets one of those or, when none is left, a new one, and UpdateChunk gives each tile its
 * place and look. Looks come from the tile set through callbacks and are kept in tileCache, which
 * has to be reset when the terrain changes. A chunk is listed either as active or as inactive, and
 * putting it aside keeps its tiles for the next grid.
 */
using Terrain = Solvane.GameModel.WorldMap.WorldMap;

namespace Solvane.ClientCore.WorldMap;

/// <summary>
/// Builds the ground of square tiles, a chunk for each grid in view. Chunks that leave the view move to where grids come into it.
/// </summary>
public abstract partial class DefaultWorldMapBuilder<TTile> : CoreWorldMapBuilder
    where TTile : WorldMap3DTile
{
    private const int TilePriority = 1;

    // They lie flat; a quarter turn for each step of the terrain.
    private static readonly Vector3 flat = new(-90, 0, 0);
    /// <summary>
    /// Added to flat once per step, so three steps give (-90, 0, 270).
    /// </summary>
    private static readonly Vector3 quarter = new(0, 0, 90);

    /// <summary>What every tile is made from.</summary>
    [Wired] private TTile template = null!;

    /// <summary>The side of a tile, in the scene.</summary>
    [Wired] private float tileSize = 2;

    /// <summary>How many tiles a chunk has along a side. A tile may cover several of the realm.</summary>
    [Wired] private int gridTileSize = 25;
    [Wired] private float worldSpawnY = -0.05f;

    private readonly List<WorldMap3DChunk<TTile>> activeChunks = [];
    private readonly List<WorldMap3DChunk<TTile>> inactiveChunks = [];
    private readonly Dictionary<int, TileTemplate> tileCache = [];

    public float TileSize => tileSize;

    /// <summary>The side of one tile of the realm.</summary>
    public float SingleTileSize => tileSize * gridTileSize / SharedRealmDefines.GridSize;

    public IReadOnlyList<WorldMap3DChunk<TTile>> ActiveChunks => activeChunks;

    protected static Terrain? ActiveMap => CoreWorldMapController.Instance?.GetWorldMapView().GetActiveWorldMap();

    public override bool DelayChunkBuilding() => true;

    /// <summary>
    /// Gives the corner of a realm tile, not its middle. With a tileSize of 2, a gridTileSize of 25
    /// and a GridSize of 50, a realm tile would measure 2 * 25 / 50 = 1, and tile (3, 4) would
    /// start 3 and 4 units from the builder.
    /// </summary>
    public override Vector3 GetWorldPosition(int tileX, int tileY) =>
        GetBuilderPosition() + new Vector3(SingleTileSize * tileX, 0, SingleTileSize * tileY);

    public override Vector3 GetWorldPositionCenter(int tileX, int tileY) =>
        GetWorldPosition(tileX, tileY) + new Vector3(SingleTileSize / 2, GetTileHeight(tileX, tileY), SingleTileSize / 2);

    /// <summary>
    /// Undoes GetWorldPosition. Floor matters left of the origin: -0.5 tiles becomes -1, while a
    /// bare cast would give 0 and count it as on the map.
    /// </summary>
    public override RealmVectorStruct GetTilePosition(float worldX, float worldZ)
    {
        Vector3 origin = GetBuilderPosition();
        return new RealmVectorStruct((int)MathF.Floor((worldX - origin.X) / SingleTileSize),
            (int)MathF.Floor((worldZ - origin.Z) / SingleTileSize));
    }

    public override void BuildChunks(IReadOnlyList<RealmVectorStruct> grids, IReadOnlyList<RealmVectorStruct> edgeGrids)
    {
        InitGlobalObjects();
        // Runs backwards because RemoveAt shifts whatever comes after the removed chunk.
        for (int i = activeChunks.Count - 1; i >= 0; i--)
        {
            if (grids.Contains(activeChunks[i].Grid))
                continue;
            // The tiles stay visible for now: if the chunk is moved to a new grid below, they need
            // not be hidden and shown again.
            activeChunks[i].SetActive(active: false, toggleTiles: false);
            inactiveChunks.Add(activeChunks[i]);
            activeChunks.RemoveAt(i);
        }

        foreach (RealmVectorStruct grid in grids)
        {
            // Chunks were put aside before this loop, so those that have just left the view can
            // serve the new grids, and new tiles are made only when the spares run out.
            if (GetActiveChunk(grid) == null)
                activeChunks.Add(MoveChunk(grid) ?? CreateActiveChunk(grid));
        }

        // Only now is it known which chunks were not needed again. This also hides tiles that
        // OnWorldChanged left visible.
        foreach (WorldMap3DChunk<TTile> spare in inactiveChunks.Where(static chunk => chunk.IsShowingTiles))
            spare.SetActive(active: false, toggleTiles: true);
        if (IsMapEdgeDynamic())
            BuildMapEdge(edgeGrids);
    }

    public WorldMap3DChunk<TTile>? GetActiveChunk(RealmVectorStruct grid) => activeChunks.Find(chunk => chunk.Grid == grid);

    /// <param name="toggleTiles">Hides them, too.</param>
    public void DeactivateChunks(bool toggleTiles)
    {
        foreach (WorldMap3DChunk<TTile> chunk in activeChunks)
        {
            // Objects are destroyed or released with the chunk's own call here, as the chunk may
            // wait long for its next grid; UpdateChunk clears only when that grid comes.
            chunk.ClearWorldObjects();
            chunk.SetActive(active: false, toggleTiles);
        }

        inactiveChunks.AddRange(activeChunks);
        activeChunks.Clear();
    }

    /// <summary>Asks for what tiles look like again.</summary>
    public void ResetTileCache() => tileCache.Clear();

    /// <summary>How high the ground is.</summary>
    protected virtual float GetTileHeight(int tileX, int tileY) => 0;

    protected abstract IWorldMapResourceManager GetWorldMapResourceManager();

    protected virtual WorldMap3DChunk<TTile> CreateActiveChunk(RealmVectorStruct grid)
    {
        // A gridTileSize of 25 makes 625 tiles. Their index in the list determines row and column
        // in UpdateChunk.
        var chunk = new WorldMap3DChunk<TTile>(
            [.. Enumerable.Range(0, gridTileSize * gridTileSize).Select(_ => SceneObject.Clone(template, Transform))], grid);
        UpdateChunk(chunk);
        return chunk;
    }

    /// <summary>Lets the chunk's tiles show its grid. A tile stays empty until its template has come.</summary>
    protected virtual void UpdateChunk(WorldMap3DChunk<TTile> chunk)
    {
        // Comes before the map check, so that objects of the former grid go even when there is no
        // map to show.
        chunk.ClearWorldObjects();
        if (ActiveMap is not { } map)
            return;
        IWorldMapResourceManager resources = GetWorldMapResourceManager();
        WorldMapTileSet tileSet = resources.GetTileSet(map);
        for (int i = 0; i < chunk.Tiles.Count; i++)
        {
            // The index counts along x first, then y. With 25 tiles a side, tile 27 of grid (2, 1)
            // lies at x = 50 + 2 = 52 and y = 25 + 1 = 26.
            var place = new RealmVectorStruct((gridTileSize * chunk.Grid.x) + (i % gridTileSize),
                (gridTileSize * chunk.Grid.y) + (i / gridTileSize));
            TTile tile = chunk.Tiles[i];
            // Must be set before the template is asked for, since the callback compares it with
            // the place it was asked for.
            tile.Position = place;
            tile.Transform.Position = GetBuilderPosition()
                + new Vector3((tileSize * place.x) + (tileSize / 2), worldSpawnY, (tileSize * place.y) + (tileSize / 2));
            // Removes the look of the former grid. The cases skipped below rely on it, or a moved
            // chunk would show old ground beyond the edge.
            tile.SetEmptyTile();
            // The last grids may reach over the edge.
            if (place.x >= map.tileWidth || place.y >= map.tileHeight)
                continue;
            int id = map.GetTileId(place.x, place.y);
            if (tileSet.IsCustomTile(id) || tileSet.IsEmptyTile(id))
                continue;
            // The callback runs within this call when the id is cached, otherwise whenever the
            // tile set answers.
            GetTileTemplate(map, tileSet, id, record =>
            {
                // The chunk may have moved on meanwhile.
                if (tile.IsDestroyed || tile.Position != place)
                    return;
                tile.Transform.LocalAngles = GetTileRotation(map, record, place);
                tile.SetTile(record);
            });
        }

        SpawnCustomObjects(map, resources, chunk);
    }

    /// <summary>
    /// A turn stored in the map for this place wins over the one drawn for the tile id.
    /// </summary>
    private static Vector3 GetTileRotation(Terrain map, TileTemplate record, RealmVectorStruct place) =>
        map.HasRotationData() ? flat + (quarter * map.GetRotation(place.x, place.y)) : record.rotation;

    private WorldMap3DChunk<TTile>? MoveChunk(RealmVectorStruct grid)
    {
        if (inactiveChunks.Count == 0)
            return null;
        WorldMap3DChunk<TTile> chunk = inactiveChunks[^1];
        inactiveChunks.RemoveAt(inactiveChunks.Count - 1);
        // Activated before it is filled, because SpawnCustomObjects drops a template that comes
        // while the chunk is inactive. Tiles that are still visible are not toggled.
        chunk.SetActive(active: true, toggleTiles: !chunk.IsShowingTiles);
        // UpdateChunk below reads the grid from the chunk, so the grid has to be set first.
        chunk.UpdateChunk(grid);
        UpdateChunk(chunk);
        return chunk;
    }

    private void GetTileTemplate(Terrain map, WorldMapTileSet tileSet, int id, Action<TileTemplate> onTemplateRetrieved)
    {
        if (tileCache.TryGetValue(id, out TileTemplate? known))
        {
            onTemplateRetrieved(known);
            return;
        }

        // The turn is drawn before the request and cached with the template, so every tile
        // answered from the cache has the same one. Tiles asking before the first answer each draw
        // their own, and the last to finish stays in the cache.
        Vector3 rotation = map.GetWorldMapTile3D(id)?.rotations is { Length: > 0 } turns
            ? flat + (quarter * turns[Chance.Int(0, turns.Length)])
            : flat;
        tileSet.GetTileTemplate(id, found =>
        {
            // A missing tile is treated like a failed request: both end with the default tile,
            // which is then cached under this id and not looked up again.
            if (found == null)
            {
                UseDefault();
                return;
            }

            found.TileId = id;
            Finish(found);
        }, UseDefault, TilePriority);

        void UseDefault() => tileSet.GetDefaultTile(Finish, TilePriority);

        void Finish(WorldMap3DTile found) => onTemplateRetrieved(tileCache[id] = new TileTemplate(found, rotation));
    }
}
