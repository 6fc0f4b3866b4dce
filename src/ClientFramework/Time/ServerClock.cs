namespace Solvane.ClientFramework.Time;

/// <summary>Counts on from the last second that the server has told.</summary>
/// <param name="own">What it counts with; null follows <see cref="TimerManager.Clock"/>.</param>
internal sealed class ServerClock(TimeProvider? own)
{
    private long told;
    private long? startedAt;
    private TimeSpan stoppedAfter;

    /// <summary>Whether the server has told a second.</summary>
    public bool IsSet => told > 0;

    public long Seconds => told + Whole(Elapsed.TotalSeconds, "Total seconds overflow: ");

    public long Milliseconds => unchecked(told * 1000) + Whole(Elapsed.TotalMilliseconds, "Total milliseconds overflow: ");

    private TimeProvider Provider => own ?? TimerManager.Clock;

    private TimeSpan Elapsed => startedAt is { } start ? Provider.GetElapsedTime(start) : stoppedAfter;

    public bool TrySet(long unixSeconds)
    {
        if (unixSeconds < 1)
        {
            FrameworkLogger.Error($"Server time was set to an invalid time, current time: {told}");
            return false;
        }
        (told, startedAt) = (unixSeconds, Provider.GetTimestamp());
        if (unchecked(told * 1000) < 0)
            FrameworkLogger.Error($"Total milliseconds overflow: {unchecked(told * 1000)}");
        return true;
    }

    /// <summary>Goes on telling the time of this moment.</summary>
    public void Stop() => (stoppedAfter, startedAt) = (Elapsed, null);

    private static long Whole(double elapsed, string overflow)
    {
        long whole = (long)elapsed;
        if (whole < 0)
            FrameworkLogger.Error(overflow + whole);
        return whole;
    }
}
