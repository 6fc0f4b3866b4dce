namespace Solvane.Game.WorldMap;

/// <summary>A march on the map: its way.</summary>
public sealed class WorldMapMarch(Player player, March march) : AbstractWorldMapMarch(player, march)
{
    private MarchMesh? marchMesh;

    public override bool HasWorldObject() => !marchMesh.IsGone();

    public override void UpdateWorldObject(bool forceInit)
    {
        if (marchMesh.IsGone())
        {
            FrameworkLogger.Warning("UpdateMesh() called on March without a mesh");
            return;
        }

        float progress = March.GetProgress();
        if (March.Stage == MarchStage.Interacting || (March.Stage == MarchStage.Marching && progress >= 1))
        {
            marchMesh.HideMesh();
            return;
        }

        marchMesh.SetAlignment(Player.GetCurrentPlayer()?.GetAlignmentWith(player) ?? PlayerAlignmentType.Enemy);
        marchMesh.ShowMesh();
        if (forceInit || !marchMesh.HasMeshData())
            marchMesh.InitMarchMesh(progress);
        else
            marchMesh.SetProgress(progress);
    }

    public override void SetInteractingEffect(bool interacting)
    {
    }

    public override bool Destroy(bool immediate)
    {
        SceneObject.Destroy(marchMesh?.Object);
        (marchMesh, marchObject) = (null, null);
        return true;
    }

    protected override MarchWorldObject SpawnWorldObject() =>
        marchMesh = SceneObject.Clone(ResourceManager.GetTileInfoPanelResources().marchTemplate, GameScene.Get()?.worldObjectGroup?.Transform);
}
