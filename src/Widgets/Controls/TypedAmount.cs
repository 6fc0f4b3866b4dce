using System.Globalization;

namespace Solvane.Widgets;

/// <summary>A whole number as players write it, with or without separators.</summary>
public static class TypedAmount
{
    /// <summary>Null for what is no number. Whoever types more digits than any number has wants as much as there is.</summary>
    public static long? Read(string text)
    {
        string digits = string.Concat(text.Where(letter => !char.IsWhiteSpace(letter) && letter is not (',' or '.' or '\'' or '’')));
        return double.TryParse(digits, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out double number)
            ? (long)number
            : null;
    }
}
