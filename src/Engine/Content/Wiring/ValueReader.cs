/*
 * Turns the text of content files into values of a wanted type, and says in words what a type
 * accepts. TryRead strips nullability and surrounding blanks, then hands the text to Read, which
 * tests for one type after another and leaves colours, names and rows of numbers to helpers.
 * Throughout, null means that the text did not fit, so nothing here throws for badly written text.
 * Parsing uses the invariant culture, so a file reads the same on machines of any language.
 */
using System.Globalization;

namespace Solvane.Engine;

/// <summary>Reads values as content files write them.</summary>
internal static class ValueReader
{
    /// <summary>
    /// An empty text for a nullable number is a failure, not a null value, since null is how Read
    /// reports failure.
    /// </summary>
    public static bool TryRead(Type type, string text, out object? value)
    {
        value = Read(Nullable.GetUnderlyingType(type) ?? type, text.Trim(), text);
        return value != null;
    }

    /// <summary>What a value of that type looks like, for messages.</summary>
    public static string Describe(Type type)
    {
        // Unwrapped as in TryRead, so that the message for an optional number names the number.
        type = Nullable.GetUnderlyingType(type) ?? type;
        return type.IsEnum ? $"one of {string.Join(", ", Enum.GetNames(type))}"
            : type == typeof(Colour) ? "a colour such as #50D8FF"
            : type == typeof(bool) ? "true or false"
            : type == typeof(int) || type == typeof(long) ? "a whole number"
            : type == typeof(float) || type == typeof(double) ? "a number"
            : type == typeof(Vector2) ? "two numbers"
            : type == typeof(Vector3) ? "three numbers"
            : type == typeof(Vector4) || type == typeof(Rect) ? "four numbers"
            : $"a {type.Name}";
    }

    private static object? Read(Type type, string text, string whole)
    {
        // Strings take the untrimmed text, so blanks at their ends survive; a written backslash
        // and n become a line break.
        if (type == typeof(string))
            return whole.Replace("\\n", "\n");
        if (type == typeof(float))
            return Number(text) is { } number ? (float)number : null;
        // Decimals, separators and numbers beyond the range of the type give null instead of being
        // rounded or cut.
        if (type == typeof(int))
            return int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var whole32) ? whole32 : null;
        if (type == typeof(bool))
            return text switch { "true" => true, "false" => false, _ => null };
        if (type == typeof(Colour))
            return ReadColour(text);
        if (type.IsEnum)
            return ReadName(type, text);
        if (type == typeof(Vector2))
            return Numbers(text, 2) is { } two ? new Vector2(two[0], two[1]) : null;
        if (type == typeof(Vector3))
            return Numbers(text, 3) is { } three ? new Vector3(three[0], three[1], three[2]) : null;
        if (type == typeof(Vector4))
            return Numbers(text, 4) is { } four ? new Vector4(four[0], four[1], four[2], four[3]) : null;
        if (type == typeof(Rect))
            return Numbers(text, 4) is { } rect ? new Rect(rect[0], rect[1], rect[2], rect[3]) : null;
        if (type == typeof(double))
            return Number(text);
        if (type == typeof(long))
            return long.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var whole64) ? whole64 : null;
        return null;
    }

    /// <summary>Names only: the framework would also take any number.</summary>
    private static object? ReadName(Type type, string text) =>
        text != "" && !char.IsDigit(text[0]) && text[0] != '-' && Enum.TryParse(type, text, false, out var value) ? value : null;

    /// <summary>
    /// Takes a sign, a decimal point and an exponent, but no thousands separator, so a comma can
    /// part numbers. NaN and infinities are refused.
    /// </summary>
    private static double? Number(string text) =>
        double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) && double.IsFinite(number) ? number : null;

    /// <summary>Fewer numbers than wanted repeat: one stands for all, two of four for both directions.</summary>
    private static float[]? Numbers(string text, int count)
    {
        // Split gives at least one part, so the remainder below never divides by zero. For four
        // numbers "1, 2" becomes 1, 2, 1, 2; for three it fails, because 3 % 2 is 1.
        var parts = text.Split(',');
        if (parts.Length > count || count % parts.Length != 0)
            return null;
        var numbers = new float[count];
        for (var i = 0; i < count; i++)
        {
            if (Number(parts[i % parts.Length]) is not { } number)
                return null;
            numbers[i] = (float)number;
        }

        return numbers;
    }

    private static object? ReadColour(string text)
    {
        if (text.Length is not (7 or 9) || text[0] != '#'
            || !uint.TryParse(text.AsSpan(1), NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var bits))
            return null;
        // Six digits leave the top byte empty: #50D8FF is shifted to 50D8FFFF, which makes the
        // last byte 255. Eight digits bring that byte themselves.
        if (text.Length == 7)
            bits = (bits << 8) | 255;
        return Colour.FromBytes((byte)(bits >> 24), (byte)(bits >> 16), (byte)(bits >> 8), (byte)bits);
    }
}
