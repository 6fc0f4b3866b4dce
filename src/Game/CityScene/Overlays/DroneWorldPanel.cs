namespace Solvane.Game.CityScene;

/// <summary>Glows while the drone is at home.</summary>
public sealed class DroneWorldPanel : AttentionWorldPanel
{
    public DroneWorldPanel() => this.Follow(hub => hub.DroneEvent, Refresh);

    protected override bool NeedsPlayer(Structure structure) =>
        structure.Drone?.GetState() is Drone.DroneState.Idle or Drone.DroneState.Waiting;
}
