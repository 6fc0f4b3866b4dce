/*
 * Builds a flat square for a kind of ground, with a mesh that cuts the kind's cell out of the
 * terrain's picture. Each request clones the template and hands over the clone inactive, at once
 * and within the call. No kind counts as empty or custom, so every one gets such a square.
 */
namespace Solvane.Game.Gallery;

/// <summary>One square for each cell of the terrain's pictures.</summary>
/// <param name="side">Of a tile, in the scene.</param>
public sealed class GalleryTileSet(float side) : WorldMapTileSet
{
    private readonly WorldMap3DTile template = Resources.Load<WorldMap3DTile>("GalleryTerrainTile")!;

    public override void GetTileTemplate(int tileId, Action<WorldMap3DTile?> onSuccess, Action onFail, int priority)
    {
        // The ground counts its kinds from 0, and a terrain's types from 1.
        (Vector2 low, float cell) = WorldMapChunkBuffer.GetCell(tileId + 1);
        // The square is centred on its origin: a side of 2 gives corners from -1 to 1.
        float half = side / 2;
        var mesh = new Mesh();
        mesh.Set(
            [new(-half, half, 0), new(half, half, 0), new(half, -half, 0), new(-half, -half, 0)],
            [low, low + new Vector2(cell, 0), low + new Vector2(cell), low + new Vector2(0, cell)]);
        mesh.SetPart(0, [0, 2, 1, 0, 3, 2]);
        WorldMap3DTile tile = SceneObject.Clone(template);
        tile.Object.SetActive(false);
        tile.MeshRenderer.Mesh = mesh;
        tile.MeshRenderer.SharedMaterials = ResourceManager.GetTileInfoPanelResources().GetTerrainChunkTemplate().SharedMaterials;
        onSuccess(tile);
    }

    /// <summary>
    /// Kind -1 becomes cell 0 after the + 1, a cell that no kind from 0 upwards uses.
    /// GetTileTemplate always passes a tile and does not call onFail, hence the ! and the empty
    /// action.
    /// </summary>
    public override void GetDefaultTile(Action<WorldMap3DTile> onSuccess, int priority) =>
        GetTileTemplate(-1, tile => onSuccess(tile!), static () => { }, priority);

    public override bool IsEmptyTile(int tileId) => false;

    public override bool IsCustomTile(int tileId) => false;
}
