namespace Solvane.Game.WorldMap;

/// <summary>Draws the way of a march, from its own place to that of its destination.</summary>
public sealed class MarchMesh : MarchWorldObject
{
    // What lies below is still to be seen.
    private const float Opacity = 0.8f;

    /// <summary>Stands on the target.</summary>
    [Wired] public Transform destination = null!;
    [Wired] private MeshRenderer meshRenderer = null!;
    [Wired] private float elementSize = 9;
    [Wired] private float arrowDistance = 200;
    [Wired] private float arrowWidth = 10;

    private MarchMeshData? marchMeshData;
    private PlayerAlignmentType? shownAlignment;

    public bool HasMeshData() => marchMeshData != null;

    public void InitMarchMesh(float progress)
    {
        DestroyMesh();
        marchMeshData = MeshUtils.GenerateMarchPath(destination.LocalPosition, progress, elementSize, arrowDistance, arrowWidth);
        meshRenderer.Mesh = marchMeshData.Mesh;
    }

    public void SetProgress(float progress) => marchMeshData?.SetProgress(progress);

    /// <summary>Shows by its colour whose march it is.</summary>
    public void SetAlignment(PlayerAlignmentType alignment)
    {
        if (shownAlignment == alignment)
            return;
        shownAlignment = alignment;
        // The red of enemies is as dark as grass to eyes that are weak in red.
        Colour colour = alignment == PlayerAlignmentType.Enemy ? ColorUtils.dropshipOuterEnemyColor : AllianceUtils.ColorOf(alignment);
        foreach (Material material in meshRenderer.Materials)
            material.SetColour("_Color", colour.WithAlpha(Opacity));
    }

    public void ShowMesh() => meshRenderer.Enabled = true;

    public void HideMesh() => meshRenderer.Enabled = false;

    public void DestroyMesh()
    {
        marchMeshData?.Mesh.Dispose();
        marchMeshData = null;
        meshRenderer.Mesh = null;
    }

    protected override void HandleDestroyed() => DestroyMesh();
}
