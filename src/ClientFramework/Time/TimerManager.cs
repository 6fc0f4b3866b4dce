namespace Solvane.ClientFramework.Time;

/// <summary>
/// The server clock in whole seconds, cached on each half-second tick, the client clock in time since year 1,
/// and the running game timers. One manager is installed per game session.
/// </summary>
/// <param name="own">A clock of its own; null follows <see cref="Clock"/>.</param>
public sealed class TimerManager(TimeProvider? own = null) : IDisposable
{
    /// <summary>More than there are timers that end together.</summary>
    private const int MostTicks = 100;
    private const int MostMidnightDelay = 2;

    private static volatile TimerManager? instance;
    private static volatile ClientClock client = new(TimeProvider.System);
    [ThreadStatic] private static TimerManager? ofThisThread;

    private readonly ServerClock clock = new(own);
    private readonly List<ITimer> timers = [];
    private long engineTick;
    private long? held;
    private long nextMidnight;
    private long? toldMidnight;
    private bool disposed;

    public event EventHandler<TimerEventArgs>? TimerEvent;

    public event EventHandler? MidnightEvent;

    public event Action? TickDelegate;

    /// <summary>Something is about to end as of a second, which is told. Whatever came before that has to happen first.</summary>
    public event Action<long>? LateEnd;

    /// <summary>The device's wall clock, stopwatch and thread timers; replaced before a session starts where time is stepped.</summary>
    public static TimeProvider Clock
    {
        get => client.Provider;
        set => client = new ClientClock(value);
    }

    /// <exception cref="InvalidOperationException">A server asks while it serves nobody.</exception>
    public static TimerManager? Instance() => ofThisThread ?? ClientOwned.Find(instance);

    /// <summary>Gives the calling thread a clock of its own, or with null the installed one again. Returns the own one until now.</summary>
    public static TimerManager? SetForThisThread(TimerManager? manager)
    {
        TimerManager? before = ofThisThread;
        ofThisThread = manager;
        return before;
    }

    /// <summary>Disposes the installed manager and installs this one, or none.</summary>
    public static void SetTimerManager(TimerManager? manager)
    {
        instance?.Dispose();
        instance = manager;
    }

    /// <summary>The server second that every game rule compares with; 0 while unknown.</summary>
    public static long GetServerTimeSeconds() => Instance()?.GetTime() ?? 0;

    public static long GetServerTimeMilliSeconds() => Instance()?.GetServerTimePrecise() ?? 0;

    /// <summary>The device's time, which a server in the same program shares; 0 before there is a game.</summary>
    public static long GetClientTimeSeconds() => (ofThisThread ?? instance)?.GetClientTimeNow() ?? 0;

    /// <summary>What waits on this device are measured with. It goes on evenly when somebody sets the device's clock.</summary>
    public static long GetClientTimeMilliseconds() => client.Ticks / TimeSpan.TicksPerMillisecond;

    /// <inheritdoc cref="ClientClock.SetAhead"/>
    public static TimeSpan GetClockSetAhead() => client.SetAhead;

    public static void AddTimer(ITimer timer) => Instance()?.Add(timer);

    public static void RemoveTimer(ITimer timer) => Instance()?.Remove(timer);

    public void SetServerTime(long unixSeconds)
    {
        if (!clock.TrySet(unixSeconds))
            return;
        UpdateTick();
        UpdateMidnightTime();
    }

    /// <summary>Run every half second on the main thread, and once more when the application resumes.</summary>
    public void OnTick()
    {
        if (disposed)
            return;
        UpdateTick();
        UpdateTimers();
        foreach (Action action in Delegate.EnumerateInvocationList(TickDelegate))
            Guarded.Run(action, LogPlace.Framework);
        UpdateMidnightTime();
    }

    /// <summary>
    /// Ticks until nothing is due any more, since a timer that ends may keep the next one from its own end until the next tick.
    /// </summary>
    /// <param name="afterTick">For a server, which has no frames in which what follows from an end would run.</param>
    public void EndWhatIsDue(Action? afterTick = null)
    {
        for (int tick = 0; tick == 0 || (tick < MostTicks && IsAnythingDue()); tick++)
        {
            OnTick();
            afterTick?.Invoke();
        }
    }

    /// <summary>Ends what a tick would end now, for those who cannot wait for it.</summary>
    public void CatchUp()
    {
        if (IsAnythingDue())
            EndWhatIsDue();
    }

    /// <summary>Does something as of another second, for what comes late.</summary>
    public void At(long second, Action step)
    {
        long? outer = held;
        held = second;
        try
        {
            step();
        }
        finally
        {
            held = outer;
        }
    }

    /// <summary>
    /// Whether a new day has begun since the second as of which something is done. A day begins in the second after midnight.
    /// </summary>
    public bool IsDayOver => held is { } second && DayOf(second) < DayOf(engineTick);

    public long GetServerTimeNow() => held ?? clock.Seconds;

    public long GetServerTimePrecise() => held * 1000 ?? clock.Milliseconds;

    public long GetClientTimeNow() => client.Ticks / TimeSpan.TicksPerSecond;

    public void UpdateTick()
    {
        if (clock.IsSet)
            engineTick = clock.Seconds;
    }

    public bool HasTime() => engineTick >= 1 && clock.IsSet;

    public long GetTime() => held ?? engineTick;

    /// <summary>The second of the last tick, also while something is done as of another one.</summary>
    public long GetTickTime() => engineTick;

    public void Add(ITimer timer)
    {
        if (disposed)
            return;
        lock (timers)
            timers.Add(timer);
        FireEvent(timer, TimerEventType.TimerAdded);
    }

    public void Remove(ITimer timer)
    {
        if (disposed)
            return;
        lock (timers)
            timers.Remove(timer);
        FireEvent(timer, TimerEventType.TimerRemoved);
    }

    public ITimer[] GetTimers()
    {
        lock (timers)
            return [.. timers];
    }

    public void FireEvent(ITimer timer, TimerEventType eventType) =>
        MessageQueue.InvokeGeneric(ref TimerEvent, timer, new TimerEventArgs(timer, eventType));

    public void Dispose()
    {
        if (disposed)
            return;
        disposed = true;
        lock (timers)
            timers.Clear();
        TimerEvent = null;
        MidnightEvent = null;
        TickDelegate = null;
        LateEnd = null;
        clock.Stop();
    }

    /// <summary>What the new day ends has to wait until everybody has heard of midnight.</summary>
    private long LatestEnd => toldMidnight ?? (nextMidnight > 0 ? nextMidnight : long.MaxValue);

    private bool IsAnythingDue()
    {
        long now = Math.Min(GetTime(), LatestEnd);
        return Array.Exists(GetTimers(), timer => !timer.IsCompleted() && timer.GetCompletionTime() <= now);
    }

    private void UpdateTimers()
    {
        lock (timers)
        {
            if (timers.Count == 0)
                return;
            long now = Math.Min(GetServerTimeNow(), LatestEnd);
            EndWhatIsLate(now);
            // On a device that has slept, minutes before this second may still be missing.
            foreach (ITimer timer in timers)
            {
                if (timer.IsCompleted() || timer.GetCompletionTime() != now)
                    continue;
                LateEnd?.Invoke(now);
                break;
            }

            // A timer that completes may remove itself, which moves the next one into its place until the next tick.
            for (int i = 0; i < timers.Count; i++)
                CheckComplete(timers[i], now);

            for (int i = timers.Count - 1; i >= 0; i--)
            {
                ITimer timer = timers[i];
                if (!timer.IsCompleted())
                    continue;
                timers.RemoveAt(i);
                FireEvent(timer, TimerEventType.TimerRemoved);
            }
        }
    }

    /// <summary>
    /// Each has ended in its own second, and behind what had ended before it: a device that has slept finds many at once.
    /// </summary>
    private void EndWhatIsLate(long now)
    {
        if (!timers.Exists(IsLate))
            return;
        foreach (ITimer timer in timers.FindAll(IsLate).OrderBy(one => one.GetCompletionTime()))
        {
            // What ended before it may have ended this one, too, or brought its end nearer.
            if (!IsLate(timer))
                continue;
            long end = timer.GetCompletionTime();
            LateEnd?.Invoke(end);
            At(end, () => CheckComplete(timer, end));
        }

        bool IsLate(ITimer one) => !one.IsCompleted() && one.GetCompletionTime() is > 0 and var end && end < now;
    }

    private void UpdateMidnightTime()
    {
        // While something is done as of an earlier second, it may be the day before.
        if (engineTick == 0 || !clock.IsSet || held != null)
            return;
        if (nextMidnight == 0)
        {
            // A session that begins at midnight sharp has not heard of it yet.
            nextMidnight = engineTick % CommonTimeUtils.SecondsPerDay == 0 ? engineTick : CommonTimeUtils.GetMidnight();
        }
        else if (nextMidnight < engineTick && (engineTick - nextMidnight > MostMidnightDelay || !IsAnythingDue()))
        {
            // What ends with the day still counts for it, in whichever order the timers come.
            toldMidnight = nextMidnight;
            nextMidnight = CommonTimeUtils.GetMidnight();
            MessageQueue.Invoke(MidnightEvent);
            MessageQueue.InvokeAction(() => toldMidnight = null);
        }
    }

    private static long DayOf(long second) => (second - 1) / CommonTimeUtils.SecondsPerDay;

    // One failing timer must not keep the others from their tick.
    private static void CheckComplete(ITimer timer, long now) =>
        Guarded.Run((timer, now), static due => due.timer.CheckComplete(due.now), LogPlace.Framework);
}
