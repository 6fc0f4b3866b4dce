namespace Solvane.ClientFramework.Time;

/// <summary>The time since year 1: the wall clock's at the start, and counted on from there, so that it never leaps.</summary>
internal sealed class ClientClock(TimeProvider provider)
{
    private readonly long startTicks = provider.GetUtcNow().Ticks;
    private readonly long startedAt = provider.GetTimestamp();

    public TimeProvider Provider => provider;

    public long Ticks => startTicks + provider.GetElapsedTime(startedAt).Ticks;
}
