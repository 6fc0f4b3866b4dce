namespace Solvane.LocalServer.World;

/// <summary>The days of the year on which packs of their own are offered: the names of these offers begin with the festival's.</summary>
internal static class Festivals
{
    private static readonly (string Name, int First, int Last)[] all =
    [
        ("halloween", DayOf(10, 25), DayOf(11, 1)),
        ("christmas", DayOf(12, 18), DayOf(12, 25)),
        ("boxing_day", DayOf(12, 26), DayOf(12, 31)),
    ];

    /// <summary>The name of the festival on the day of this second; null on most days.</summary>
    public static string? Find(long seconds)
    {
        DateTimeOffset time = DateTimeOffset.FromUnixTimeSeconds(seconds);
        return Array.Find(all, one => DayOf(time.Month, time.Day) is var day && one.First <= day && day <= one.Last).Name;
    }

    /// <summary>The whole days until another festival begins, in seconds; a month if none is near.</summary>
    public static long GetSecondsToNext(long seconds)
    {
        string? today = Find(seconds);
        int days = Enumerable.Range(1, 30)
            .FirstOrDefault(day => Find(seconds + (day * CommonTimeUtils.SecondsPerDay)) is { } next && next != today, 31);
        return (days - 1) * CommonTimeUtils.SecondsPerDay;
    }

    private static int DayOf(int month, int day) => (month * 100) + day;
}
