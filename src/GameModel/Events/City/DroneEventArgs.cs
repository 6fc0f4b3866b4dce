/*
 * Reports what a drone did. Dispatch and collection have classes of their own, which fix the event
 * type and add details, while the base class can carry the bare type. Handlers test for the class,
 * because the base accepts Dispatched and Collected as well.
 */
namespace Solvane.GameModel.Events;

public enum DroneEventType
{
    Dispatched = 0,
    Returned = 1,
    Collected = 2,
    Available = 3,
}

public class DroneEventArgs(DroneEventType eventType) : EventArgs
{
    public readonly DroneEventType eventType = eventType;
}

public sealed class DroneDispatchEventArgs(string missionSubtype) : DroneEventArgs(DroneEventType.Dispatched)
{
    public readonly string missionSubtype = missionSubtype;
}

public sealed class DroneCollectEventArgs(
    string? rewardSubtype,
    DroneMissionRewardContainer? reward) : DroneEventArgs(DroneEventType.Collected)
{
    public readonly string? rewardSubtype = rewardSubtype;

    /// <summary>Null when it came back with nothing.</summary>
    public readonly DroneMissionRewardContainer? reward = reward;
}
