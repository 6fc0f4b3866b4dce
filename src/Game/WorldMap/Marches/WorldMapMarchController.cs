namespace Solvane.Game.WorldMap;

/// <summary>Puts marches and their fights into the scene, a little above what stands there.</summary>
public sealed class WorldMapMarchController(CoreWorldMapController map) : CoreWorldMapMarchController
{
    private const float MarchHeight = WorldMapController.ObjectHeight + 1;
    private const float ExplosionHeight = 70;

    /// <summary>The player's marches go on at home while another region is looked at.</summary>
    public override bool SpawnMarch(Player player, March march) =>
        !(player.IsCurrentPlayer() && map.GetWorldMapView().IsViewingOtherRealm()) && base.SpawnMarch(player, march);

    protected override AbstractWorldMapMarch CreateWorldMarch(Player player, March march) => new WorldMapMarch(player, march);

    protected override void CreateBattle(AbstractWorldMapMarch shown)
    {
        MarchBattle battle = SceneObject.Clone(ResourceManager.GetTileInfoPanelResources().marchBattleTemplate);
        battle.Init(WorldMapController.Get()?.Passing,
            map.GetPosition(shown.March.DestinationX, shown.March.DestinationY, ExplosionHeight));
    }

    protected override void MarchComplete(Player player, March march) => DespawnMarch(player, march);

    protected override void OnUpdateVisuals(AbstractWorldMapMarch shown, bool forceUpdate)
    {
        var way = (MarchMesh)shown.GetWorldObject();
        March march = shown.March;
        (Vector3 start, Vector3 end) =
            (map.GetPosition(march.StartX, march.StartY, MarchHeight),
                map.GetPosition(march.DestinationX, march.DestinationY, MarchHeight));
        // On its way home it goes the other way round.
        (way.Transform.Position, way.destination.Position) = march.Stage == MarchStage.Returning ? (end, start) : (start, end);
        base.OnUpdateVisuals(shown, forceUpdate);
        ((WorldMapMarch)shown).GetDropShip()?.UpdateTexture();
    }
}
