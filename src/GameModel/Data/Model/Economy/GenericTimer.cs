/*
 * Counts down without a last step of its own; owners listen to TimerCompleted instead.
 */
namespace Solvane.GameModel.Data;

public sealed class GenericTimer(long completionTime, long duration) : GameTimer(completionTime, duration)
{
    public override TimerType GetTimerType() => TimerType.Other;

    protected override void OnComplete()
    {
    }
}
