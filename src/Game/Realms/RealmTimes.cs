namespace Solvane.Game.Realms;

/// <summary>How the time of what alliances fight for is written.</summary>
[LanguageKeys]
internal static class RealmTimes
{
    private const string Hours = "hours_short";
    private const string Minutes = "minutes_short";
    private const string Seconds = "seconds_short";
    private const string Days = "days_short";
    private const string Weeks = "short_week";

    /// <summary>All hours, minutes and seconds: 26:03:04.</summary>
    public static string Clock(long seconds)
    {
        TimeSpan time = Span(seconds);
        return $"{(int)time.TotalHours:D2}:{time.Minutes:D2}:{time.Seconds:D2}";
    }

    /// <summary>Until a silo is lost, to the two units that matter: 26h 05m.</summary>
    public static string UntilLoss(long seconds)
    {
        TimeSpan time = Span(seconds);
        int hours = (int)time.TotalHours;
        return hours > 0 ? $"{hours}{Unit(Hours)} {time.Minutes:D2}{Unit(Minutes)}"
            : time.Minutes > 0 ? $"{time.Minutes:D2}{Unit(Minutes)} {time.Seconds:D2}{Unit(Seconds)}"
            : $"{time.Seconds:D2}{Unit(Seconds)}";
    }

    /// <summary>Since something began, to the three units that matter: 3w 2d 06h.</summary>
    public static string Since(long seconds)
    {
        TimeSpan time = Span(seconds);
        return time.Days switch
        {
            < 1 => $"{time.Hours:D2}{Unit(Hours)} {time.Minutes:D2}{Unit(Minutes)} {time.Seconds:D2}{Unit(Seconds)}",
            < 7 => $"{time.Days:D2}{Unit(Days)} {time.Hours:D2}{Unit(Hours)} {time.Minutes:D2}{Unit(Minutes)}",
            _ => $"{time.Days / 7}{Unit(Weeks)} {time.Days % 7}{Unit(Days)} {time.Hours:D2}{Unit(Hours)}",
        };
    }

    private static TimeSpan Span(long seconds) => TimeSpan.FromSeconds(Math.Max(0, seconds));

    private static string Unit(string key) => LanguageContext.GetText(key);
}
