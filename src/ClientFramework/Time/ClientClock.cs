namespace Solvane.ClientFramework.Time;

/// <summary>The time since year 1: the wall clock's at the start, and counted on from there, so that it never leaps.</summary>
internal sealed class ClientClock(TimeProvider provider)
{
    private readonly long startTicks = provider.GetUtcNow().Ticks;
    private readonly long startedAt = provider.GetTimestamp();

    public TimeProvider Provider => provider;

    public long Ticks => startTicks + provider.GetElapsedTime(startedAt).Ticks;

    /// <summary>How far somebody has set the wall clock ahead since the start; below 0 when it was set back.</summary>
    public TimeSpan SetAhead => TimeSpan.FromTicks(provider.GetUtcNow().Ticks - Ticks);
}
