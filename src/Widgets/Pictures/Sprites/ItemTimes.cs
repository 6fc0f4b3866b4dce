using System.Text.RegularExpressions;

namespace Solvane.Widgets.Pictures;

/// <summary>How long an item lasts, to be written on its picture in the player's language: "8h" for "item_shop_shield_8h".</summary>
internal static partial class ItemTimes
{
    private static readonly Dictionary<string, string> units = new() { ["m"] = "minutes_short",
        ["h"] = "hours_short", ["d"] = "days_short" };

    /// <summary>Empty for all other pictures.</summary>
    public static string Of(string? picture)
    {
        if (picture == null || Time().Match(picture) is not { Success: true } time)
            return "";
        string unit = units[time.Groups["unit"].Value];
        return time.Groups["number"].Value + LanguageContext.GetText(unit);
    }

    // Goods end alike, and mean millions.
    [GeneratedRegex(@"^item_shop_(?!currency)\D.*?(?<number>\d+)(?<unit>[mhd])$")]
    private static partial Regex Time();
}
