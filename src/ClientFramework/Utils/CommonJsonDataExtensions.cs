namespace Solvane.ClientFramework.Utils;

/// <summary>
/// Lenient readers of a JSON value that may be missing or of another kind: they fall back to -1, false or null,
/// with a warning when asked for.
/// </summary>
public static class CommonJsonDataExtensions
{
    private const double BeyondLong = 9223372036854775808.0;

    public static JsonData? Get(this JsonData? value, string key) => value?[key];

    public static int GetInt(this JsonData? value, bool warn = true)
    {
        if (value?.Kind == JsonKind.Int)
            return (int)value;
        Warn(warn, "Data is not an integer");
        return value?.Kind == JsonKind.Double && Math.Truncate((double)value) is >= int.MinValue and <= int.MaxValue and var whole
            ? (int)whole
            : -1;
    }

    public static int GetInt(this JsonData? value, string key) => value.Get(key).GetInt();

    public static long GetLong(this JsonData? value, bool warn = true)
    {
        if (value?.Kind is JsonKind.Int or JsonKind.Long)
            return (long)value;
        Warn(warn, "Data is not a long");
        return value?.Kind == JsonKind.Double && (double)value is >= -BeyondLong and < BeyondLong and var number ? (long)number : -1;
    }

    public static long GetLong(this JsonData? value, string key) => value.Get(key).GetLong();

    public static double GetDouble(this JsonData? value) => value?.Kind switch
    {
        JsonKind.Double => (double)value,
        JsonKind.Int or JsonKind.Long => (long)value,
        _ => -1,
    };

    public static bool GetBoolean(this JsonData? value, bool warn = true)
    {
        if (value?.Kind == JsonKind.Boolean)
            return (bool)value;
        Warn(warn, "Data is not a boolean");
        return false;
    }

    public static bool GetBoolean(this JsonData? value, string key) => value.Get(key).GetBoolean();

    public static string? GetString(this JsonData? value, bool warn = true)
    {
        if (value is { IsText: true })
            return (string)value;
        Warn(warn, "Data is not a string");
        return null;
    }

    /// <summary>A text member; a missing "type" or "subtype" is nothing to warn about.</summary>
    public static string? GetPropertyString(this JsonData? value, string key, bool warn = true) =>
        value.Get(key).GetString(warn && key is not ("type" or "subtype"));

    public static int[]? GetIntArray(this JsonData? value, bool warn = true)
    {
        if (value is not { IsArray: true })
        {
            Warn(warn, "Data is not an array");
            return null;
        }
        if (value.Items.Any(item => item?.Kind != JsonKind.Int))
        {
            Warn(warn, "Data is not an int array");
            return null;
        }
        return [.. value.Items.Select(item => (int)item)];
    }

    private static void Warn(bool warn, string message)
    {
        if (warn)
            FrameworkLogger.Warning(message);
    }
}
