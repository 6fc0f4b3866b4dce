/*
 * Returns the two constructor strings whatever timer is passed in, so one instance can serve many
 * timers.
 */
namespace Solvane.ClientFramework.Time;

/// <summary>The same texts for every timer.</summary>
public sealed class GenericTimerDescription(string timerName, string timerDescription) : ITimerDescription
{
    public string GetTimerActionName(ITimer timer) => timerName;

    public string GetTimerActionDescription(ITimer timer) => timerDescription;
}
