using Microsoft.Extensions.Time.Testing;

namespace Solvane.Tests.EndToEnd;

/// <summary>
/// The clock of the player's device. It tells when it is going to call somebody, so that a leap does not make the call late.
/// </summary>
internal sealed class DeviceClock(DateTimeOffset start) : FakeTimeProvider(start)
{
    private readonly HashSet<long> calls = [];
    private TimeSpan slept;

    /// <summary>The stopwatch stands still while the computer sleeps.</summary>
    public override long GetTimestamp() => base.GetTimestamp() - (long)(slept.TotalSeconds * TimestampFrequency);

    public void Sleep(TimeSpan time)
    {
        slept += time;
        Advance(time);
    }

    /// <summary>Whatever is called again and again is left out.</summary>
    public override System.Threading.ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period)
    {
        if (period == Timeout.InfiniteTimeSpan && dueTime != Timeout.InfiniteTimeSpan)
            calls.Add((GetUtcNow() + dueTime).ToUnixTimeSeconds() + 1);
        return base.CreateTimer(callback, state, dueTime, period);
    }

    /// <returns>The first second in which a call has come.</returns>
    public long FindNextCall()
    {
        long now = GetUtcNow().ToUnixTimeSeconds();
        calls.RemoveWhere(one => one <= now);
        return calls.Count > 0 ? calls.Min() : long.MaxValue;
    }
}
