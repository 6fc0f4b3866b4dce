using System.Collections.Concurrent;

namespace Solvane.LocalServer.Protocol;

/// <summary>
/// With years of letters, to load the game takes a tenth of a second in which everybody else waits. Whoever does so without a pause has to
/// wait in between. No client of the game does: even over a link that breaks all the time, it takes seconds until the next one.
/// </summary>
internal sealed class LoadPace(TimeProvider clock)
{
    /// <summary>So many at once are as good as one after the other.</summary>
    private const int MostAtOnce = 30;

    private static readonly TimeSpan pause = TimeSpan.FromSeconds(2);
    private static readonly TimeSpan most = MostAtOnce * pause;

    /// <summary>By when each player has loaded no more than once in every pause.</summary>
    private readonly ConcurrentDictionary<long, TimeSpan> rested = new();

    /// <summary>The player loads the game.</summary>
    /// <returns>How long that has to wait; mostly not at all.</returns>
    public TimeSpan Take(long player)
    {
        TimeSpan now = clock.GetElapsedTime(0);
        // What waits on links that were given up is not done, and nobody waits for it.
        TimeSpan end = rested.AddOrUpdate(
            player, _ => now + pause, (_, last) => TimeSpan.FromTicks(Math.Clamp(last.Ticks, now.Ticks, (now + most).Ticks)) + pause);
        return end > now + most ? end - now - most : TimeSpan.Zero;
    }
}
