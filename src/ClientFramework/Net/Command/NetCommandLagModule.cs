/*
 * One flag, set by a slow reply or a long queue and cleared once the queue is empty, decides which
 * lag events go out as the command handler queues, answers and forgets commands.
 */
namespace Solvane.ClientFramework.Net;

public enum CommandLagEventType
{
    SendCommandLag = 0,
    CommandQueueBackLogged = 1,
    LagResolved = 2,
}

public sealed class CommandLagEventArgs(CommandLagEventType eventType) : EventArgs
{
    public CommandLagEventType EventType { get; } = eventType;
}

/// <summary>Tells when the server answers slowly or commands pile up, and when that is over.</summary>
public sealed class NetCommandLagModule(NetCommandQueue queue)
{
    private const int LongestRoundTripMs = 5000;
    private const int MaxCommandsQueued = 10;

    private volatile bool lagged;

    /// <summary>Raised on the main thread.</summary>
    public event EventHandler<CommandLagEventArgs>? CommandLagEvent;

    /// <summary>
    /// Ends the lag silently: listeners get no LagResolved.
    /// </summary>
    public void Reset() => lagged = false;

    internal void CommandQueued()
    {
        // The new command is counted already, so the tenth one waiting raises the event, and so
        // does each further one, even while lagged.
        if (queue.Count() < MaxCommandsQueued)
            return;
        lagged = true;
        Raise(CommandLagEventType.CommandQueueBackLogged);
    }

    internal void CommandRemoved()
    {
        if (!lagged || queue.Count() > 0)
            return;
        lagged = false;
        Raise(CommandLagEventType.LagResolved);
    }

    internal void CommandAnswered(long roundTrip)
    {
        // The handler calls CommandRemoved before this, so lag from a slow last reply stays until
        // a later command leaves the queue empty.
        if (lagged || roundTrip <= LongestRoundTripMs)
            return;
        lagged = true;
        Raise(CommandLagEventType.SendCommandLag);
    }

    private void Raise(CommandLagEventType type) => MessageQueue.InvokeGeneric(ref CommandLagEvent, this, new CommandLagEventArgs(type));
}
