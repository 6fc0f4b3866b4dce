namespace Solvane.ClientCore.WorldMap;

/// <summary>What all tiles of one kind look like.</summary>
/// <param name="template">Has the mesh, and what taps hit.</param>
/// <param name="rotation">Of tiles whose terrain tells none.</param>
public sealed class TileTemplate(WorldMap3DTile template, Vector3 rotation)
{
    public readonly WorldMap3DTile template = template;
    public readonly Vector3 rotation = rotation;
    public readonly Material[] sharedMaterials = template.MeshRenderer.SharedMaterials;
}
