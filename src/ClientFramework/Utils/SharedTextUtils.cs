/*
 * Turns numbers into culture-independent text, keeping the strings of small ones in a table filled
 * on first use, and wraps messages in colour tags.
 */
using System.Globalization;

namespace Solvane.ClientFramework.Utils;

public static class SharedTextUtils
{
    private const int FirstCached = -128;

    private static readonly string?[] intCache = new string?[384];

    /// <summary>Decimal text; small numbers share theirs.</summary>
    public static string ToString(int value)
    {
        // Slots 0 to 383 stand for -128 to 255. A negative slot turns into a huge uint, so one
        // comparison rules out both sides.
        int slot = value - FirstCached;
        return (uint)slot < (uint)intCache.Length
            ? intCache[slot] ??= value.ToString(CultureInfo.InvariantCulture)
            : value.ToString(CultureInfo.InvariantCulture);
    }

    public static string ToString(long value) =>
        value is >= 1 and < 384 ? ToString((int)value) : value.ToString(CultureInfo.InvariantCulture);

    /// <summary>The rich-text colour tag around a message.</summary>
    public static string ColorTag(string message, string colour) => $"<color={colour}>{message}</color>";
}
