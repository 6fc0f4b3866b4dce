namespace Solvane.Game.CityScene;

/// <summary>Glows while the drone is at home.</summary>
public sealed class DroneWorldPanel : AttentionWorldPanel
{
    public DroneWorldPanel() => this.Listen(hub => hub.DroneEvent, (_, _) => Refresh());

    protected override bool NeedsPlayer(Structure structure) => structure.Drone?.GetState() is Drone.DroneState.Idle or Drone.DroneState.Waiting;
}
