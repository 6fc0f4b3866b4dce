/*
 * Turns the text values of an inbox entry into flags and numbers through extension methods on
 * Notification. The number readers all go through Parse, which gives null only for a missing or
 * empty value. The AllowNull forms pass that null on, and the others make it 0.
 */
using System.Globalization;

namespace Solvane.GameModel.Notifications;

/// <summary>
/// Reads the data of an inbox entry, which are all text. What is missing or empty is 0, false or null; what makes no sense is logged and
/// counts as 0.
/// </summary>
/// <example><c>public readonly long marchId = notification.ParseLong(Id);</c></example>
public static partial class DataFields
{
    /// <summary>
    /// Just the exact text "1" is true; "true" or "01" is false, and nothing is logged.
    /// </summary>
    public static bool ParseBoolean(this Notification notification, string key) => notification.GetData(key) == "1";

    public static bool? ParseBooleanAllowNull(this Notification notification, string key) =>
        string.IsNullOrEmpty(notification.GetData(key)) ? null : notification.ParseBoolean(key);

    public static int ParseInt(this Notification notification, string key) => notification.ParseIntAllowNull(key) ?? 0;

    public static int? ParseIntAllowNull(this Notification notification, string key) => Parse<int>(notification, key, "int");

    public static long ParseLong(this Notification notification, string key, bool warn = true) =>
        Parse<long>(notification, key, "long", warn) ?? 0;

    public static long? ParseLongAllowNull(this Notification notification, string key) => Parse<long>(notification, key, "long");

    public static double ParseDouble(this Notification notification, string key) => notification.ParseDoubleAllowNull(key) ?? 0;

    public static double? ParseDoubleAllowNull(this Notification notification, string key) => Parse<double>(notification, key, "double");

    private static T? Parse<T>(Notification notification, string key, string kind, bool warn = true)
        where T : struct, INumber<T>
    {
        if (notification.GetData(key) is not { Length: > 0 } value)
            return null;
        // A failed TryParse leaves 0 in number, so "abc", or "3000000000" read as an int, comes
        // back as 0 and not as null; warn only decides whether that is logged.
        if (!T.TryParse(value, StyleOf<T>(), CultureInfo.InvariantCulture, out T number) && warn)
            LogUtils.LogError($"Unable to parse {kind} key: {key} data: {value}");
        return number;
    }

    /// <summary>
    /// Integer refuses a decimal point, so "1.5" read as a long fails, while a double also takes
    /// "1e3".
    /// </summary>
    private static NumberStyles StyleOf<T>() => typeof(T) == typeof(double) ? NumberStyles.Any : NumberStyles.Integer;
}
