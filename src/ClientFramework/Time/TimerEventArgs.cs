/*
 * Tells TimerEvent handlers, through the message queue, which timer came or went.
 */
namespace Solvane.ClientFramework.Time;

public enum TimerEventType
{
    TimerAdded = 0,
    /// <summary>
    /// Posted by Remove, and by a tick that drops a completed timer.
    /// </summary>
    TimerRemoved = 1,
}

public sealed class TimerEventArgs(ITimer timer, TimerEventType eventType) : EventArgs
{
    public ITimer Timer { get; } = timer;

    public TimerEventType EventType { get; } = eventType;
}
