/*
 * Keeps the two scene objects of one march together: the mesh of its way and the ship.
 * SpawnWorldObject clones both, UpdateWorldObject redraws the way and recolours the ship, and
 * Destroy lets go of them. The ship moves by itself in each frame between the two ends of the
 * mesh, so it is given the mesh when it is set up.
 */
namespace Solvane.Game.WorldMap;

/// <summary>A march on the map: its way, and the troops on it.</summary>
public sealed class WorldMapMarch(Player player, March march) : AbstractWorldMapMarch(player, march)
{
    private MarchMesh? marchMesh;
    private MarchDropship? dropShip;

    public MarchDropship? GetDropShip() => dropShip;

    public override bool HasWorldObject() => !marchMesh.IsGone() || !dropShip.IsGone();

    public override void UpdateWorldObject(bool forceInit)
    {
        if (marchMesh.IsGone())
            LogUtils.LogWarning("UpdateMesh() called on March without a mesh");
        else
            UpdateMesh(marchMesh, forceInit);
        if (!dropShip.IsGone())
            dropShip.UpdateAlignment(player);
    }

    public override bool Destroy(bool immediate)
    {
        SceneObject.Destroy(marchMesh?.Object);
        // Otherwise the ship outlives this object for a moment: Land shrinks it and then destroys
        // it, while the fields are already cleared.
        if (immediate)
            SceneObject.Destroy(dropShip?.Object);
        else
            dropShip?.Land();
        (marchMesh, marchObject, dropShip) = (null, null, null);
        return true;
    }

    protected override MarchWorldObject SpawnWorldObject()
    {
        TileSelectionResources resources = ResourceManager.GetTileInfoPanelResources();
        Transform? parent = GameScene.Get()?.worldObjectGroup?.Transform;
        marchMesh = SceneObject.Clone(resources.marchTemplate, parent);
        dropShip = SceneObject.Clone(
            March.Intent == MarchIntent.Rally ? resources.rallyDropshipTemplate : resources.dropshipTemplate, parent);
        dropShip.Init(March, marchMesh);
        return marchMesh;
    }

    private void UpdateMesh(MarchMesh mesh, bool forceInit)
    {
        float progress = March.GetProgress();
        // At progress 1 the way is hidden even if the stage is still Marching. A returning march
        // keeps its way until it is destroyed.
        if (March.Stage == MarchStage.Interacting || (March.Stage == MarchStage.Marching && progress >= 1))
        {
            mesh.HideMesh();
            return;
        }

        mesh.SetAlignment(Player.GetCurrentPlayer()?.GetAlignmentWith(player) ?? PlayerAlignmentType.Enemy);
        mesh.ShowMesh();
        // The mesh is generated from the destination's local position, so an end that has moved
        // shows only with forceInit. Otherwise it is enough to pass on the progress.
        if (forceInit || !mesh.HasMeshData())
            mesh.InitMarchMesh(progress);
        else
            mesh.SetProgress(progress);
    }
}
