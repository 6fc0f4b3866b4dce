namespace Solvane.ClientFramework.Threading;

/// <summary>Events posted from any thread, run in posting order on the main thread, once per frame.</summary>
public sealed class MessageQueue
{
    private const int BacklogWorthAWarning = 10;

    [ThreadStatic] private static MessageQueue? ofThisThread;

    private readonly DoubleBufferList<CoreMessageEvent> queue = new();
    private readonly Lock drainLock = new();
    private volatile bool dispatching;
    private long nextDispatchMs = -1;
    private bool waitFrame;
    private bool lastFrameAwaited;

    /// <summary>Tells whether the object behind a handler has been destroyed; asked when the handler is due to run.</summary>
    public static Func<Delegate, bool> TargetIsGone { get; set; } = static _ => false;

    /// <summary>The least time between two drains; below 1 there is none.</summary>
    internal long DelayMs { get; set; } = -1;

    /// <summary>Asks for one warning at the next backlog.</summary>
    internal bool EnableWarning { get; set; }

    public static MessageQueue Get() => ofThisThread ?? MessageHandler.Instance().GetMessageQueue();

    /// <summary>
    /// Lets what the calling thread posts go to a queue of its own, or with null to the main thread again. Returns the own one until now.
    /// </summary>
    public static MessageQueue? SetForThisThread(MessageQueue? queue)
    {
        MessageQueue? before = ofThisThread;
        ofThisThread = queue;
        return before;
    }

    /// <summary>Posts the event as it stands; false when it has no handlers.</summary>
    public static bool Invoke(EventHandler? handlers, object? sender = null, EventArgs? eventArgs = null)
    {
        if (handlers == null)
            return false;
        Get().Add(new MessageEvent(handlers, sender, eventArgs));
        return true;
    }

    public static bool InvokeAction(Action? action)
    {
        if (action == null)
            return false;
        Get().Add(new MessageAction(action));
        return true;
    }

    /// <inheritdoc cref="Invoke"/>
    public static bool InvokeGeneric<T>(ref EventHandler<T>? handlers, object? sender = null, T eventArgs = default!)
    {
        if (handlers is not { } current)
            return false;
        Get().Add(new MessageEvent<T>(current, sender, eventArgs));
        return true;
    }

    public bool HasMessages => queue.HasInput();

    public void Add(CoreMessageEvent message) => queue.Add(message);

    /// <summary>Lets the next frame that has events pass, so that what follows from them runs one frame later.</summary>
    public void SkipOneFrame() => waitFrame = true;

    /// <summary>Runs everything posted since the last drain; what is posted meanwhile waits for the next one.</summary>
    public void Dispatch()
    {
        if (!queue.HasInput() || dispatching)
            return;
        if (waitFrame && !lastFrameAwaited)
        {
            waitFrame = false;
            lastFrameAwaited = true;
            return;
        }
        lastFrameAwaited = false;

        lock (drainLock)
        {
            if (DelayMs > 0 && !IsDue())
                return;
            dispatching = true;
            try
            {
                Run(queue.Swap());
            }
            finally
            {
                dispatching = false;
            }
        }
    }

    private bool IsDue()
    {
        long now = TimerManager.GetClientTimeMilliseconds();
        if (now < nextDispatchMs)
            return false;
        nextDispatchMs = now + DelayMs;
        return true;
    }

    private void Run(List<CoreMessageEvent> batch)
    {
        ILogger logger = FrameworkLogger.Instance().GetLogger();
        if (EnableWarning && batch.Count > BacklogWorthAWarning)
        {
            EnableWarning = false;
            logger.MessageLogWarning($"Events in queue: {batch.Count}");
        }
        foreach (CoreMessageEvent message in batch)
        {
            try
            {
                message.Dispatch();
            }
            catch (Exception e)
            {
                logger.MessageLogError("Caught exception in message queue.");
                logger.MessageLogException(e);
            }
        }
    }
}
