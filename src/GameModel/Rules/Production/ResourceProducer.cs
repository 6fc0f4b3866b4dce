namespace Solvane.GameModel.Rules;

/// <summary>Runs the economy between the server's updates: once a minute, when the server's own minute begins.</summary>
public sealed class ResourceProducer : IDisposable
{
    /// <summary>The device's timers and the server's clock do not agree to the second.</summary>
    private const long Leeway = 2;

    /// <summary>Milliseconds into a minute. What ends with the one before has ended by then.</summary>
    private const long Breath = 50;

    private static readonly TimeSpan period = TimeSpan.FromMinutes(1);

    private readonly List<IResourceGenerator> generators = [];
    private System.Threading.ITimer? timer;
    private TimerManager? clock;

    /// <summary>The last of the server's minutes that the player's state holds.</summary>
    public long LastMinute { get; private set; }

    /// <summary>A minute has been produced; the producer is the sender.</summary>
    public EventSlot<EventArgs?> ResourceProductionEvent { get; } = new();

    /// <summary>Begins, with what the player has missed on the way here.</summary>
    /// <param name="stateTime">The server second in which the player's state was true; below 1 when nobody has told.</param>
    public void Start(long stateTime = 0)
    {
        if (timer != null)
            return;
        long now = TimerManager.GetServerTimeSeconds();
        LastMinute = (stateTime < 1 ? now : stateTime) / CommonTimeUtils.SecondsPerMinute;
        timer = TimerManager.Clock.CreateTimer(_ => GenerateResources(), null, GetTimeToNextMinute(), period);
        clock = TimerManager.Instance();
        clock?.LateEnd += GenerateBefore;
        if (now / CommonTimeUtils.SecondsPerMinute > LastMinute)
            GenerateResources();
    }

    /// <summary>Generators run in the order in which they came, each once.</summary>
    public void AddGenerator(IResourceGenerator generator)
    {
        if (!generators.Contains(generator))
            generators.Add(generator);
    }

    /// <summary>
    /// Ends and begins what this second has ended and begun, should the device's timers be a moment late for it: on the server it comes
    /// before whatever is ordered from now on.
    /// </summary>
    public void CatchUp()
    {
        TimerManager.Instance()?.CatchUp();
        if (timer != null)
            GenerateUntil(TimerManager.GetServerTimeSeconds());
    }

    /// <summary>Begins what has come meanwhile: the device's timers stood still while the computer slept, and are late.</summary>
    public void WakeUp()
    {
        CatchUp();
        timer?.Change(GetTimeToNextMinute(), period);
        ResourceProductionEvent.Post(this, null);
    }

    /// <summary>Produces one minute now. A server calls it, since its time does not run by itself.</summary>
    public void GenerateMinute() => Guarded.Each(generators, static one => one.GenerateResources());

    public void Dispose()
    {
        timer?.Dispose();
        timer = null;
        clock?.LateEnd -= GenerateBefore;
        generators.Clear();
        ResourceProductionEvent.Clear();
    }

    /// <summary>
    /// Not a second more than needed: what the player does after the server's minute and before this one comes in another order there, and
    /// the stores differ from then on.
    /// </summary>
    private static TimeSpan GetTimeToNextMinute()
    {
        // The second that the offset counts from began a while ago.
        long begun = TimerManager.GetServerTimeMilliSeconds() - (TimerManager.GetServerTimeSeconds() * 1000);
        long left = (TimeUtils.GetResourceTickOffset() * 1000) - Math.Max(0, begun - Breath);
        return TimeSpan.FromMilliseconds(Math.Max(0, left));
    }

    // Runs on a thread of the pool, so that it only posts.
    private void GenerateResources() => MessageQueue.InvokeAction(() =>
    {
        // What ends with the minute, such as a training, has its part in it already, as on the server. What ends a moment later still has.
        if (TimerManager.Instance() is { } clock)
            clock.At(Math.Min((LastMinute + 1) * CommonTimeUtils.SecondsPerMinute, clock.GetServerTimeNow()), () => clock.EndWhatIsDue());
        // A device that sleeps counts nothing meanwhile, and its minutes would begin late from then on.
        timer?.Change(GetTimeToNextMinute(), period);
        MessageQueue.InvokeAction(GenerateDueMinutes);
        ResourceProductionEvent.Post(this, null);
    });

    /// <summary>More than one after the computer has slept, and none when the state that was loaded has the minute already.</summary>
    private void GenerateDueMinutes() => GenerateUntil(TimerManager.GetServerTimeSeconds() + Leeway);

    /// <summary>What ends with a minute has its part in it.</summary>
    private void GenerateBefore(long end) => GenerateUntil(end - 1);

    private void GenerateUntil(long time)
    {
        long minute = time / CommonTimeUtils.SecondsPerMinute;
        if (LastMinute >= minute)
            return;
        bool hasSlept = minute - LastMinute > 1;
        // Each as of its own second, as on the server.
        for (; LastMinute < minute; LastMinute++)
            TimerManager.Instance()!.At((LastMinute + 1) * CommonTimeUtils.SecondsPerMinute, GenerateMinute);
        // Then much has ended before its minute was produced.
        if (hasSlept)
            Reconciler.Current?.Expect();
    }
}
