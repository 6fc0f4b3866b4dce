using Microsoft.Extensions.Time.Testing;

namespace Solvane.Tests;

/// <summary>
/// A clock that several threads may ask. Whoever asks it what time it is never has to run what is due then, as they would have to with its
/// base: they may hold the very lock that it needs.
/// </summary>
public class QuietClock(DateTimeOffset start) : FakeTimeProvider(start)
{
    private long ticks = start.UtcTicks;
    private long setAhead;

    public override DateTimeOffset GetUtcNow() => new(Volatile.Read(ref ticks) + Volatile.Read(ref setAhead), TimeSpan.Zero);

    public override long GetTimestamp() => Volatile.Read(ref ticks);

    /// <summary>Somebody sets the computer's clock, while its timers go on evenly.</summary>
    public void Set(TimeSpan ahead) => Volatile.Write(ref setAhead, ahead.Ticks);

    /// <summary>Runs what is due by then before it returns.</summary>
    public new void Advance(TimeSpan time)
    {
        Interlocked.Add(ref ticks, time.Ticks);
        base.Advance(time);
    }
}
