namespace Solvane.Widgets.Localization;

/// <summary>How long ago something was.</summary>
[LanguageKeys]
public static class AgeText
{
    private const string MinutesAgo = "minutes_ago";
    private const string HoursAgo = "hours_ago";
    private const string DaysAgo = "days_ago";
    private const string TimeAgo = "time_ago";

    private const long Minute = 60;
    private const long Hour = 3_600;
    private const long Day = 86_400;
    private const long MostDays = 1_000;

    /// <summary>In its largest unit: "5 min ago".</summary>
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
    /// <summary>In its two largest units: "3d 5h ago", and "now" in the first minute.</summary>
    /// <param name="moment">The server's time of it, in seconds.</param>
    /// <param name="key">The sentence that the time stands in.</param>
    public static string Exactly(long moment, string key = TimeAgo) => TimerManager.GetServerTimeSeconds() - moment < Minute
        ? LanguageContext.GetText(TextUtils.nowText)
        : LanguageContext.GetText(key, TimeUtils.GetTimeSince(moment));
}
