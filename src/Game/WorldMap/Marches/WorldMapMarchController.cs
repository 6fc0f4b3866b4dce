namespace Solvane.Game.WorldMap;

/// <summary>Puts marches into the scene, a little above what stands there.</summary>
public sealed class WorldMapMarchController(WorldMapController map) : CoreWorldMapMarchController(map)
{
    private const float MarchHeight = WorldMapController.ObjectHeight + 1;

    protected override AbstractWorldMapMarch CreateWorldMarch(Player player, March march) => new WorldMapMarch(player, march);

    protected override void CreateBattle(AbstractWorldMapMarch shown)
    {
    }

    protected override void MarchComplete(Player player, March march) => DespawnMarch(player, march);

    protected override void OnUpdateVisuals(AbstractWorldMapMarch shown, bool forceUpdate)
    {
        var way = (MarchMesh)shown.GetWorldObject();
        March march = shown.March;
        (Vector3 start, Vector3 end) =
            (map.GetPosition(march.StartX, march.StartY, MarchHeight), map.GetPosition(march.DestinationX, march.DestinationY, MarchHeight));
        // On its way home it goes the other way round.
        (way.Transform.Position, way.destination.Position) = march.Stage == MarchStage.Returning ? (end, start) : (start, end);
        base.OnUpdateVisuals(shown, forceUpdate);
    }
}
