using Microsoft.Extensions.Time.Testing;

namespace Solvane.Tests;

/// <summary>A clock that stands still until the test moves it, and that knows how often somebody has begun to wait for it.</summary>
public sealed class StepClock(DateTimeOffset start) : FakeTimeProvider(start)
{
    private int waits;

    public int Waits => Volatile.Read(ref waits);

    public override System.Threading.ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period)
    {
        System.Threading.ITimer timer = base.CreateTimer(callback, state, dueTime, period);
        Interlocked.Increment(ref waits);
        return timer;
    }
}
