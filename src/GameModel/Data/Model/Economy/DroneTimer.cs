/*
 * Runs a drone countdown that cannot be boosted, since the base defaults stay; at its end only
 * TimerCompleted subscribers act.
 */
namespace Solvane.GameModel.Data;

public sealed class DroneTimer(long completionTime, long duration, DroneTimerType droneTimerType)
    : GameTimer(completionTime, duration)
{
    public readonly DroneTimerType droneTimerType = droneTimerType;

    public override TimerType GetTimerType() => TimerType.Drone;

    protected override void OnComplete()
    {
    }
}
