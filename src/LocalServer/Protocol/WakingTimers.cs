using System.Collections.Concurrent;

namespace Solvane.LocalServer.Protocol;

/// <summary>One timer for each player, and one for everybody, that wakes the server when something ends for them.</summary>
/// <param name="clock">What the timers go by.</param>
/// <param name="wake">Told whose time has come.</param>
internal sealed class WakingTimers(TimeProvider clock, Action<long> wake) : IAsyncDisposable
{
    /// <summary>Timers cannot wait for longer, and nobody plays for so many seconds without a command.</summary>
    private const long LongestWait = 1_000_000;

    private readonly ConcurrentDictionary<long, System.Threading.ITimer> timers = new();

    /// <summary>Wakes the server in so many seconds, and not when it was told before.</summary>
    public void Set(long player, long seconds) =>
        timers.GetOrAdd(player, Create).Change(TimeSpan.FromSeconds(Math.Clamp(seconds, 1, LongestWait)), Timeout.InfiniteTimeSpan);

    /// <summary>Timers stand still while the computer sleeps, and would wait for the rest of their time now.</summary>
    public void RingAll()
    {
        foreach (long player in timers.Keys)
            Ring(player);
    }

    public async ValueTask DisposeAsync()
    {
        foreach (System.Threading.ITimer timer in timers.Values)
            await timer.DisposeAsync();
    }

    private System.Threading.ITimer Create(long player) =>
        clock.CreateTimer(_ => Ring(player), null, Timeout.InfiniteTimeSpan, Timeout.InfiniteTimeSpan);

    private void Ring(long player) => Guarded.Run(player, wake, LogPlace.Framework);
}
