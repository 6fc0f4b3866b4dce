using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;

namespace Solvane.ClientFramework.Utils;

public static partial class StringUtils
{
    private const string BadFormatOne = "BAD_FORMAT {0}";
    private const string BadFormatMany = "BAD_FORMAT {0} {1}";
    private const string BadParameter = "BAD_PARAM";

    /// <summary>Hebrew, Arabic and their neighbours.</summary>
    private const string Leftwards = @"[\u0590-\u08FF\uFB1D-\uFDFF\uFE70-\uFEFC]";

    public static string? FirstLetterUpperCase(string? text) =>
        string.IsNullOrEmpty(text) ? text : char.ToUpperInvariant(text[0]) + text[1..].ToLowerInvariant();

    /// <summary>
    /// Whether something in the text is no letter, digit, sign or blank, such as a new line, of which there are several kinds.
    /// </summary>
    public static bool ContainsControlCharacters(string? text) =>
        text != null && text.Any(static letter => char.IsControl(letter) || letter is '\u2028' or '\u2029');

    /// <summary>Whether a name has the part that somebody looks for, however its letters are written: "Müller" has "mull".</summary>
    public static bool HasPart(string? name, string part) =>
        name != null && CultureInfo.InvariantCulture.CompareInfo.IndexOf(name, part.Trim(),
            CompareOptions.IgnoreCase | CompareOptions.IgnoreNonSpace) >= 0;

    /// <summary>A text as it looks: what shows nothing is left out, and blanks and accents are written in one way.</summary>
    public static string ToVisible(string name) => string.Concat(name.EnumerateRunes()
        .Where(static one => !IsUnseen(one))
        .Select(static one => Rune.IsWhiteSpace(one) ? " " : one.ToString())).Normalize(NormalizationForm.FormC);

    /// <summary>
    /// What stands within a sentence from left to right. Words from right to left are set apart, or the tags and numbers behind them would
    /// change places.
    /// </summary>
    public static string Isolate(string words) => RightToLeft().Replace(words, "\u2068$0\u2069");

    /// <summary>Whether there is nothing to read. Some letters are no blanks and still show nothing.</summary>
    public static bool IsBlank(string text) => string.IsNullOrWhiteSpace(ToVisible(text));

    /// <summary>What somebody has written, without blanks around it; empty if there is nothing to read.</summary>
    public static string TrimBlanks(string text) => IsBlank(text) ? "" : text.Trim();

    /// <summary>Formats without ever failing: what is missing or wrong is logged and shows in the text.</summary>
    public static string SafeFormat(string? format, int parameter) => SafeFormat(format, SharedTextUtils.ToString(parameter));

    /// <inheritdoc cref="SafeFormat(string?, int)"/>
    public static string SafeFormat(string? format, long parameter) => SafeFormat(format, SharedTextUtils.ToString(parameter));

    /// <inheritdoc cref="SafeFormat(string?, int)"/>
    public static string SafeFormat(string? format, int parameter1, int parameter2) =>
        SafeFormat(format, SharedTextUtils.ToString(parameter1), SharedTextUtils.ToString(parameter2));

    /// <inheritdoc cref="SafeFormat(string?, int)"/>
    public static string SafeFormat(string? format, object? parameter) =>
        Format(format, BadFormatOne, [Given(parameter, "Invalid param [", format)]);

    /// <inheritdoc cref="SafeFormat(string?, int)"/>
    public static string SafeFormat(string? format, object? parameter1, object? parameter2) =>
        Format(format, BadFormatMany, [Given(parameter1, "Invalid param1 [", format), Given(parameter2, "Invalid param2 [", format)]);

    /// <inheritdoc cref="SafeFormat(string?, int)"/>
    public static string SafeFormat(string? format, object?[]? parameters)
    {
        parameters ??= [];
        for (int i = 0; i < parameters.Length; i++)
            parameters[i] = Given(parameters[i], $"Invalid param [i={i}, ", format);
        return Format(format, BadFormatMany, parameters);
    }

    /// <summary>As many words in a row as there are, until a letter of another script or a colour follows.</summary>
    [GeneratedRegex($@"{Leftwards}+([^\p{{L}}<\n]*{Leftwards}+)*")]
    private static partial Regex RightToLeft();

    /// <summary>
    /// Joiners, what chooses between pictures of a letter, fillers, the empty sign of Braille, and what is no letter at all.
    /// </summary>
    private static bool IsUnseen(Rune letter) => Rune.GetUnicodeCategory(letter) == UnicodeCategory.Format || letter.Value is 0x034F
        or 0x115F or 0x1160 or 0x17B4 or 0x17B5 or (>= 0x180B and <= 0x180F) or 0x2800 or 0x3164 or 0xFFA0
        or (>= 0xFE00 and <= 0xFE0F) or (>= 0xE0100 and <= 0xE01EF) || (letter.Value & 0xFFFE) == 0xFFFE;

    private static object Given(object? parameter, string complaint, string? format)
    {
        if (parameter != null)
            return parameter;
        LogUtils.LogException(new ArgumentNullException(null, $"{complaint}format={format}]"));
        return BadParameter;
    }

    private static string Format(string? format, string fallback, object?[] parameters)
    {
        if (string.IsNullOrEmpty(format))
        {
            LogUtils.LogException(new FormatException("No format given"));
            format = fallback;
        }
        try
        {
            return string.Format(format, parameters);
        }
        catch (FormatException e)
        {
            LogUtils.LogException(new FormatException($"Invalid format [{format}]", e));
            return string.Format(fallback, parameters.ElementAtOrDefault(0), parameters.ElementAtOrDefault(1));
        }
    }
}
