namespace Solvane.Game.WorldMap;

/// <content>Silos and what leaves them.</content>
public sealed partial class WorldMapController
{
    internal CameraController Camera => cameraController;

    /// <summary>Null where none is shown.</summary>
    public SiloController? GetSiloLocation(int x, int y) =>
        pools.GetObjectPools().Select(pool => pool.GetObjectAt(x, y) as SiloController).FirstOrDefault(static silo => silo != null);

    /// <summary>Follows a missile from its silo to a tile.</summary>
    public void LaunchNuke(int siloX, int siloY, int targetX, int targetY) => PrepareLaunch(siloX, siloY, targetX, targetY).Track();

    /// <summary>Shows a missile of somebody else.</summary>
    public void ShowLaunch(int siloX, int siloY, int targetX, int targetY) => PrepareLaunch(siloX, siloY, targetX, targetY).Play();

    private SiloLaunchEffect PrepareLaunch(int siloX, int siloY, int targetX, int targetY) =>
        new(this, siloX, siloY, GetPosition(targetX, targetY, SiloLaunchEffect.NukeHeightOffset));
}
