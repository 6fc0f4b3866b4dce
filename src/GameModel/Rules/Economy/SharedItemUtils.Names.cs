using System.Globalization;
using System.Text.RegularExpressions;

namespace Solvane.GameModel.Rules;

/// <content>What an item's name says: an effect, an underscore, and how much of it ("boost_structure_1h", "currency3_10k").</content>
public static partial class SharedItemUtils
{
    /// <summary>The text without the digits at its end.</summary>
    [return: System.Diagnostics.CodeAnalysis.NotNullIfNotNull(nameof(text))]
    public static string? ChopValue(string? text) => text?.TrimEnd('0', '1', '2', '3', '4', '5', '6', '7', '8', '9');

    /// <summary>The name without its amount.</summary>
    public static string TrimItemSubtype(string itemSubtype) => TrimItemSubtype(itemSubtype, out _);

    /// <inheritdoc cref="TrimItemSubtype(string)"/>
    public static string TrimItemSubtype(string itemSubtype, out string? value)
    {
        Match match = WithAmount().Match(itemSubtype);
        value = match.Success ? match.Groups["amount"].Value : null;
        return match.Success ? match.Groups["name"].Value : itemSubtype;
    }

    /// <summary>The seconds that the name ends with; 0 without any.</summary>
    public static long GetSecondsFromSubtype(string subtype)
    {
        string suffix = Suffix(subtype);
        return suffix.Length == 0 ? 0 : Number(suffix[..^1], $"Failed to parse value [valueString={suffix[..^1]}]") * SecondsOf(suffix[^1]);
    }

    /// <summary>The seconds of an amount such as "2h"; 0 for anything else.</summary>
    public static int GetSecondsFromValueString(string? text) =>
        string.IsNullOrEmpty(text) ? 0 : (int)(Number(text[..^1], null) * SecondsOf(text[^1]));

    /// <summary>The amount that the name ends with; 0 without any.</summary>
    public static long GetQuantityFromString(string? text)
    {
        string suffix = Suffix(text);
        if (suffix.Length == 0)
            return 0;
        string digits = char.IsAsciiDigit(suffix[^1]) ? suffix : suffix[..^1];
        return Number(digits, $"Failed to parse value [text={text}]") * suffix[^1] switch
        {
            'k' => 1_000,
            'm' => 1_000_000,
            'b' => 1_000_000_000,
            _ => 1,
        };
    }

    /// <summary>What a speed-up works on.</summary>
    public static BoostType GetBoostType(string itemSubtype) => ChopValue(TrimItemSubtype(itemSubtype)) switch
    {
        "boost_hospital" or "boost_non_hospital" => BoostType.ProductionQueue,
        "boost_structure" => BoostType.Structure,
        "boost_research" => BoostType.Research,
        _ => BoostType.Any,
    };

    [GeneratedRegex(@"^(?<name>.*)_(?<amount>[0-9]+[bdhkmsw]?)\z", RegexOptions.CultureInvariant)]
    private static partial Regex WithAmount();

    private static string Suffix(string? text) => text?.LastIndexOf('_') is >= 0 and var at ? text[(at + 1)..] : "";

    private static long Number(string digits, string? warning)
    {
        if (long.TryParse(digits, NumberStyles.Integer, CultureInfo.InvariantCulture, out long number))
            return Math.Max(0, number);
        if (warning != null)
            LogUtils.LogWarning(warning);
        return 0;
    }

    private static long SecondsOf(char unit) => unit switch
    {
        's' => 1,
        'm' => 60,
        'h' => 3_600,
        'd' => 86_400,
        'w' => 604_800,
        _ => 0,
    };
}
