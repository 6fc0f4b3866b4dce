using Microsoft.Extensions.Time.Testing;

namespace Solvane.Tests.EndToEnd;

/// <summary>Tells when it is going to call somebody, so that a leap over the time between does not make the call late.</summary>
internal sealed class TellingClock(DateTimeOffset start) : FakeTimeProvider(start)
{
    private readonly HashSet<long> calls = [];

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
