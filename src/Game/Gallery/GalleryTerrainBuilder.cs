using Terrain = Solvane.GameModel.WorldMap.WorldMap;

namespace Solvane.Game.Gallery;

/// <summary>
/// The ground of a <see cref="GalleryTerrain"/>: each tile has the picture of its kind, also where the game would hide it below woods.
/// </summary>
public sealed class GalleryTerrainBuilder : DefaultWorldMapBuilder<WorldMap3DTile>, IWorldMapResourceManager
{
    private GalleryTileSet? tiles;

    /// <summary>The game's own objects.</summary>
    private static TileSelectionResources Resources => ResourceManager.GetTileInfoPanelResources();

    public override ITerritoryBuilder? GetTerritoryBuilder() => null;

    public override int GetVisibilityPadding(string realmSubtype) => 1;

    public WorldMapTileSet GetTileSet(Terrain worldMap) => tiles ??= new GalleryTileSet(TileSize);

    public void GetCustomWorldObject(string id, Action<SceneObject?> onSuccess) => onSuccess(Resources.GetScenery(id)?.Object);

    public Vector3 GetCustomWorldObjectPosition(string id, int tileX, int tileY, float spawnHeight, float singleTileSize, float offset) =>
        new(singleTileSize * (tileX + 0.5f + offset), WorldMapController.SceneryHeight, singleTileSize * (tileY + 0.5f + offset));

    protected override IWorldMapResourceManager GetWorldMapResourceManager() => this;

    protected override SceneObject? CreateMapEdge() => null;
}
