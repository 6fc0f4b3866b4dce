/*
 * Ties a timer that can be boosted to its mission; running out triggers no action in this class.
 */
namespace Solvane.GameModel.Data;

public sealed class MissionTimer(long completionTime, long duration, Mission mission)
    : GameTimer(completionTime, duration, allowBoosting: true)
{
    public Mission Mission { get; } = mission;

    public override TimerType GetTimerType() => TimerType.Mission;

    protected override void OnComplete()
    {
    }
}
