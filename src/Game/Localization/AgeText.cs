namespace Solvane.Game.Localization;

/// <summary>How long ago something was, in its largest unit: "5 min ago".</summary>
[LanguageKeys]
public static class AgeText
{
    private const string MinutesAgo = "minutes_ago";
    private const string HoursAgo = "hours_ago";
    private const string DaysAgo = "days_ago";

    private const long Minute = 60;
    private const long Hour = 3_600;
    private const long Day = 86_400;
    private const long MostDays = 1_000;

    /// <param name="moment">The server's time of it, in seconds.</param>
    /// <param name="recent">What to say of the last minute.</param>
    public static string Of(long moment, string recent = "")
    {
        long age = TimerManager.GetServerTimeSeconds() - moment;
        return age < Minute ? recent
            : age < Hour ? LanguageContext.GetText(MinutesAgo, age / Minute)
            : age < Day ? LanguageContext.GetText(HoursAgo, age / Hour)
            : LanguageContext.GetText(DaysAgo, age / Day > MostDays ? MostDays - 1 + "+" : age / Day);
    }
}
