namespace Solvane.ClientFramework.Time;

/// <summary>Unix seconds, calendar dates and UTC midnights.</summary>
public static class CommonTimeUtils
{
    public const int SecondsPerMinute = 60;
    public const int SecondsPerHour = 3600;
    public const long SecondsPerDay = 86_400;

    public static DateTimeOffset FromUnixTimeSeconds(long seconds) => DateTimeOffset.FromUnixTimeSeconds(seconds);

    /// <summary>Whole Unix seconds of calendar ticks, cut toward zero.</summary>
    public static long ToUnixTimeTicks(long ticks) => (ticks - DateTime.UnixEpoch.Ticks) / TimeSpan.TicksPerSecond;

    /// <summary>The midnight that ends the server's UTC day (1 or more), began it (0) or began the day before (below 0).</summary>
    public static long GetMidnight(int dayOffset)
    {
        if (TimerManager.Instance() is not { } manager)
            return 0;
        long now = manager.GetTime();
        return now - (now % SecondsPerDay) + (Math.Sign(dayOffset) * SecondsPerDay);
    }

    public static long GetMidnight() => GetMidnight(1);

    public static long GetMidnightYesterday() => GetMidnight(0);

    public static long GetTwoMidnightsAgo() => GetMidnight(-1);
}
