using System.Globalization;

namespace Solvane.GameModel.Rules;

/// <summary>Durations and moments as short texts in the player's language.</summary>
public static class TimeUtils
{
    private const int Minute = CommonTimeUtils.SecondsPerMinute;
    private const int Hour = CommonTimeUtils.SecondsPerHour;
    private const int Day = (int)CommonTimeUtils.SecondsPerDay;
    private const int NotableDifference = 300;
    private const int LargeTextSize = 35;

    /// <summary>The two largest units, the smaller one only when it counts: "1d 2h", "3h".</summary>
    public static string GetTimeDurationText(long upgradeTimeSeconds)
    {
        var (large, small) = Split(upgradeTimeSeconds);
        return small is { Number: not 0 } rest ? $"{Text(large)} {Text(rest)}" : Text(large);
    }

    /// <summary>The same with numbers larger than their units, and zeros shown.</summary>
    public static string GetTimeDurationTextLargeNumbers(long upgradeTimeSeconds, int textSize = LargeTextSize)
    {
        var (large, small) = Split(upgradeTimeSeconds);
        string text = $"<size={textSize}>{(upgradeTimeSeconds > Day ? " " : "")}{large.Number}</size>{Word(large.Unit)}";
        return small is { } rest ? $"{text} <size={textSize}>{rest.Number}</size>{Word(rest.Unit)}" : text;
    }

    /// <summary>A countdown: "1d 03h 05m", "9h 05m 09s", "05m 09s".</summary>
    /// <param name="timeRemaining">Seconds; below 0 counts as 0.</param>
    /// <param name="padsNoHours">Whether a day without hours reads "1d 00h 05m" instead of "1d 0h 05m".</param>
    public static string GetTimeRemaining(long timeRemaining, bool padsNoHours = false)
    {
        long left = Math.Max(0, timeRemaining);
        var (days, hours, minutes, seconds) = (left / Day, left % Day / Hour, left % Hour / Minute, left % Minute);
        string wholeMinutes = $"{minutes:D2}{Word("minutes_short")}";
        if (days > 0)
            return $"{days}{Word("days_short")} {(hours == 0 && !padsNoHours ? "0" : $"{hours:D2}")}{Word("hours_short")} {wholeMinutes}";
        string rest = $"{wholeMinutes} {seconds:D2}{Word("seconds_short")}";
        return hours > 0 ? $"{hours}{Word("hours_short")} {rest}" : rest;
    }

    /// <summary>The same in short, for what is counted down on a button: "12h 07m", "07m 09s", "09s".</summary>
    public static string GetTimeLeft(long seconds)
    {
        var (hours, minutes, rest) = (seconds / Hour, seconds % Hour / Minute, seconds % Minute);
        return hours > 0 ? $"{hours}{Word("hours_short")} {minutes:D2}{Word("minutes_short")}"
            : minutes > 0 ? $"{minutes:D2}{Word("minutes_short")} {rest:D2}{Word("seconds_short")}"
            : $"{rest:D2}{Word("seconds_short")}";
    }

    /// <summary>A countdown as clocks show it, with all hours: "51:04:09".</summary>
    public static string GetClockText(long seconds) =>
        string.Create(CultureInfo.InvariantCulture, $"{seconds / Hour:D2}:{seconds % Hour / Minute:D2}:{seconds % Minute:D2}");

    /// <summary>How long ago a server time was, in whole minutes.</summary>
    public static string GetTimeSince(long timeInPast)
    {
        if (TimerManager.Instance() is not { } clock)
            return Text((0, "seconds_short"));
        long elapsed = Math.Max(0, clock.GetTime() - timeInPast);
        return elapsed < Hour ? Text((elapsed / Minute, "minutes_short"))
            : elapsed < Day ? Joined((elapsed / Hour, "hours_short"), (elapsed % Hour / Minute, "minutes_short"))
            : Joined((elapsed / Day, "days_short"), (elapsed % Day / Hour, "hours_short"));
    }

    /// <summary>
    /// A moment of the server as the device's own clock shows it. That one may be set wrong, or back, and
    /// players compare with what they see.
    /// </summary>
    public static DateTimeOffset ToLocal(long timestamp)
    {
        TimeProvider device = TimerManager.Clock;
        long ahead = TimerManager.Instance()?.GetTickTime() is > 0 and var server ? device.GetUtcNow().ToUnixTimeSeconds() - server : 0;
        // In whole minutes, as clocks are never quite the same, and a moment has to be told the same everywhere.
        double minutes = Math.Abs(ahead) < NotableDifference ? 0 : Math.Round(ahead / (double)Minute);
        return TimeZoneInfo.ConvertTime(DateTimeOffset.FromUnixTimeSeconds(timestamp).AddMinutes(minutes), device.LocalTimeZone);
    }

    /// <summary>When something was, in a few letters: the time of day, or the date of what is older than a day.</summary>
    public static string GetMomentText(long timestamp, string? language)
    {
        if (TimerManager.GetServerTimeSeconds() - timestamp < Day)
            return Short24HourTimeDisplay(timestamp, language);
        CultureInfo culture = FindCulture(language);
        string withoutYear = culture.DateTimeFormat.ShortDatePattern.Replace("yyyy", "").Trim('/', '.', '-', ' ');
        // "14.01." where people say "the 14th of the 1st", as in German, but "14.01" in Russian.
        string end = culture.DateTimeFormat.MonthDayPattern.Contains("d.", StringComparison.Ordinal) ? "." : "";
        return ToLocal(timestamp).ToString(withoutYear, culture) + end;
    }

    /// <summary>How dates are written in a language; as on this device where it is unknown.</summary>
    public static CultureInfo FindCulture(string? language)
    {
        try
        {
            return string.IsNullOrEmpty(language) ? CultureInfo.CurrentCulture : CultureInfo.GetCultureInfo(language);
        }
        catch (CultureNotFoundException)
        {
            return CultureInfo.CurrentCulture;
        }
    }

    /// <summary>The device's local time in the language's own order, always with 24 hours.</summary>
    public static string Short24HourTimeDisplay(long timestamp, string? language)
    {
        DateTimeOffset local = ToLocal(timestamp);
        try
        {
            CultureInfo culture = language == null ? CultureInfo.CurrentCulture : CultureInfo.GetCultureInfo(language);
            string pattern = culture.DateTimeFormat.ShortTimePattern.Replace('h', 'H').Replace("t", "").Trim();
            return local.ToString(pattern, CultureInfo.CurrentCulture);
        }
        catch (Exception e) when (e is ArgumentException or FormatException)
        {
            LogUtils.LogError("Triggered culture exception: " + language);
            LogUtils.LogException(e);
            return local.ToString("h:mm tt", CultureInfo.CurrentCulture);
        }
    }

    public static string LongDateTimeDisplay(long timestamp, string? language)
    {
        DateTimeOffset local = ToLocal(timestamp);
        if (language != null)
        {
            try
            {
                var culture = CultureInfo.GetCultureInfo(language);
                return local.ToString("t", culture) + " " + local.ToString("d", culture);
            }
            catch (CultureNotFoundException)
            {
                // The long form of the device says the same.
            }
        }
        return local.ToString("T", CultureInfo.CurrentCulture) + " " + local.ToString("D", CultureInfo.CurrentCulture);
    }

    /// <summary>The seconds to the next whole minute of the server: 1 to 60, or 0 while there is no clock.</summary>
    public static long GetResourceTickOffset() => TimerManager.Instance() is { } clock ? Minute - (clock.GetTime() % Minute) : 0;

    private static ((long Number, string Unit) Large, (long Number, string Unit)? Small) Split(long seconds) => seconds switch
    {
        > Day => ((seconds / Day, "days_short"), (seconds % Day / Hour, "hours_short")),
        > Hour => ((seconds / Hour, "hours_short"), (seconds % Hour / Minute, "minutes_short")),
        > Minute => ((seconds / Minute, "minutes_short"), (seconds % Minute, "seconds_short")),
        _ => ((seconds, "seconds_short"), null),
    };

    private static string Joined((long Number, string Unit) large, (long Number, string Unit) small) =>
        small.Number > 0 ? $"{Text(large)} {Text(small)}" : Text(large);

    private static string Text((long Number, string Unit) part) => SharedTextUtils.ToString(part.Number) + Word(part.Unit);

    private static string? Word(string unit) => LanguageContext.GetScriptLanguageEntry(unit);
}
