namespace Solvane.ClientFramework.Threading;

/// <summary>The handlers of one event, safe from any thread. A post runs the handlers that were there when it was made.</summary>
public sealed class EventSlot<T>
{
    private EventHandler<T>? handlers;

    public int Count
    {
        get
        {
            int count = 0;
            foreach (EventHandler<T> _ in Delegate.EnumerateInvocationList(handlers))
                count++;
            return count;
        }
    }

    public void Add(EventHandler<T> handler) => Change(handler, static (all, one) => all + one);

    /// <summary>Of several equal handlers the last one goes.</summary>
    public void Remove(EventHandler<T> handler) => Change(handler, static (all, one) => all - one);

    public void Clear() => Interlocked.Exchange(ref handlers, null);

    /// <summary>Queues the event for the main thread; false, and nothing queued, without handlers.</summary>
    public bool Post(object? sender, T args) => MessageQueue.InvokeGeneric(ref handlers, sender, args);

    /// <summary>Runs the handlers inside this call.</summary>
    public void RaiseNow(object? sender, T args)
    {
        if (handlers is { } current)
            MessageEvent<T>.Run(current, sender, args);
    }

    private void Change(EventHandler<T> handler, Func<EventHandler<T>?, EventHandler<T>, EventHandler<T>?> change)
    {
        EventHandler<T>? seen;
        do
            seen = handlers;
        while (Interlocked.CompareExchange(ref handlers, change(seen, handler), seen) != seen);
    }
}
