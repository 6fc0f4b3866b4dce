namespace Solvane.ClientCore.Rules;

/// <summary>Runs the economy between the server's updates: once a minute, when the server's own minute begins.</summary>
public sealed class ResourceProducer : IDisposable
{
    private static readonly TimeSpan period = TimeSpan.FromMinutes(1);

    private readonly List<IResourceGenerator> generators = [];
    private System.Threading.ITimer? timer;

    /// <summary>A minute has been produced; the producer is the sender.</summary>
    public EventSlot<EventArgs?> ResourceProductionEvent { get; } = new();

    public void Start() => timer ??= TimerManager.Clock.CreateTimer(
        _ => GenerateResources(), null, TimeSpan.FromSeconds(TimeUtils.GetResourceTickOffset()), period);

    /// <summary>Generators run in the order in which they came, each once.</summary>
    public void AddGenerator(IResourceGenerator generator)
    {
        if (!generators.Contains(generator))
            generators.Add(generator);
    }

    /// <summary>Produces one minute now. A server calls it, since its time does not run by itself.</summary>
    public void GenerateMinute() => Guarded.Each(generators, static one => one.GenerateResources());

    public void Dispose()
    {
        timer?.Dispose();
        timer = null;
        generators.Clear();
        ResourceProductionEvent.Clear();
    }

    // Runs on a thread of the pool, so that it only posts.
    private void GenerateResources() => MessageQueue.InvokeAction(() =>
    {
        // What ends with the minute, such as a training, has its part in it already, as on the server.
        TimerManager.Instance()?.EndWhatIsDue();
        MessageQueue.InvokeAction(GenerateMinute);
        ResourceProductionEvent.Post(this, null);
    });
}
