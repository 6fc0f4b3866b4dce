using BenchmarkDotNet.Attributes;

namespace Solvane.ClientFramework.Bench;

/// <summary>A burst of events that all run in one frame; it has 5 ms for them.</summary>
[MemoryDiagnoser]
public class MessageQueueBench
{
    private const int Burst = 10_000;

    private readonly EventSlot<int> slot = new();
    private long sum;

    [GlobalSetup]
    public void Listen() => slot.Add((_, number) => sum += number);

    [Benchmark]
    public long PostAndDrain()
    {
        for (int i = 0; i < Burst; i++)
            slot.Post(this, i);
        MessageHandler.Instance().ProcessQueue();
        return sum;
    }
}
