/*
 * Keeps handlers or an action together with their arguments until a drain of the queue calls
 * Dispatch. Each handler is checked for a destroyed target and then called in subscription order.
 */
namespace Solvane.ClientFramework.Threading;

/// <summary>An event that waits in the <see cref="MessageQueue"/> with the handlers it had when it was posted.</summary>
public abstract class CoreMessageEvent
{
    public abstract void Dispatch();
}

public sealed class MessageEvent(EventHandler storedEvent, object? source, EventArgs? eventArgs) : CoreMessageEvent
{
    public override void Dispatch()
    {
        foreach (EventHandler handler in Delegate.EnumerateInvocationList(storedEvent))
        {
            // Asked just before each call, so a handler whose target an earlier one has destroyed
            // is skipped.
            if (!MessageQueue.TargetIsGone(handler))
                handler(source, eventArgs!);
        }
    }
}

public sealed class MessageEvent<T>(EventHandler<T> delegateList, object? source, T eventArgs) : CoreMessageEvent
{
    public override void Dispatch() => Run(delegateList, source, eventArgs);

    /// <summary>
    /// Also called by EventSlot.RaiseNow without the queue. A handler that throws ends the loop, so
    /// those after it don't run; in a drain the queue logs that and goes on with the next message.
    /// </summary>
    internal static void Run(EventHandler<T> handlers, object? source, T eventArgs)
    {
        foreach (EventHandler<T> handler in Delegate.EnumerateInvocationList(handlers))
        {
            if (!MessageQueue.TargetIsGone(handler))
                handler(source, eventArgs);
        }
    }
}

internal sealed class MessageAction(Action action) : CoreMessageEvent
{
    public override void Dispatch()
    {
        if (!MessageQueue.TargetIsGone(action))
            action();
    }
}
