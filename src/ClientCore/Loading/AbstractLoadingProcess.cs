namespace Solvane.ClientCore.Loading;

/// <summary>
/// One attempt at one step. It ends once, in <see cref="Complete"/> or <see cref="Abort"/>, on the main thread; what comes back later
/// finds it over.
/// </summary>
public abstract class AbstractLoadingProcess
{
    private bool ended;

    /// <summary>Raised at once when the step is done.</summary>
    public event Action? LoadingComplete;

    /// <summary>Raised at once when this attempt has failed.</summary>
    public event Action? LoadingAborted;

    public abstract LoadingState State { get; }

    /// <summary>How many more attempts may follow a failed one.</summary>
    public virtual int MaxRetries => 0;

    /// <summary>False from the moment in which the attempt has ended or was given up.</summary>
    protected bool IsRunning => !Volatile.Read(ref ended);

    public abstract void Execute(LoadingStateData state);

    /// <summary>Ends the attempt without success.</summary>
    public void Abort() => End(LoadingAborted);

    /// <summary>Nobody wants to hear of this attempt any more.</summary>
    public void GiveUp()
    {
        LoadingComplete = LoadingAborted = null;
        End(null);
    }

    protected void Complete()
    {
        // Gives a frame to what the step has announced before the next step begins to work.
        if (IsRunning)
            MessageQueue.Get().SkipOneFrame();
        End(LoadingComplete);
    }

    /// <summary>Logs why, and ends the attempt.</summary>
    protected void Fail(string reason)
    {
        if (!IsRunning)
            return;
        LogUtils.LogError(reason);
        Abort();
    }

    /// <summary>Lets go of whatever the step listens to.</summary>
    protected virtual void Cleanup()
    {
    }

    /// <summary>Continues on the main thread, unless the attempt has ended by then.</summary>
    protected void OnMainThread(Action next) => MessageQueue.InvokeAction(() =>
    {
        if (IsRunning)
            next();
    });

    /// <summary>Works off the main thread; what throws there fails the attempt.</summary>
    protected void OnWorker(Action work) => WorkerPool.Run(() =>
    {
        try
        {
            if (IsRunning)
                work();
        }
        catch (Exception e)
        {
            LogUtils.LogException(e);
            OnMainThread(Abort);
        }
    });

    private void End(Action? outcome)
    {
        if (Interlocked.Exchange(ref ended, true))
            return;
        Cleanup();
        outcome?.Invoke();
    }
}
