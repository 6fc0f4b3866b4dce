/*
 * Evaluates a short sum from a recipe's text, with products worked out before additions. Of walks
 * along the text and asks Product for each term, and Product asks Number for each factor; all
 * three move the same position forward through the ref parameter. For "2+3*4", Product returns 2,
 * Of takes the plus, the next Product returns 12, and the result is 14.
 */
using System.Globalization;

namespace Solvane.Pictures;

/// <summary>Works out "2+3*4" and the like, so that a model's parts can follow its measures.</summary>
public static class Sum
{
    public static float Of(string text)
    {
        var at = 0;
        var sum = Product(text, ref at);
        while (at < text.Length)
        {
            var sign = text[at++];
            var next = Product(text, ref at);
            sum = sign switch { '+' => sum + next, '-' => sum - next, _ => throw new RecipeException($"'{text}' is no number") };
        }
        return sum;
    }

    private static float Product(string text, ref int at)
    {
        var product = Number(text, ref at);
        while (at < text.Length && text[at] is '*' or '/')
            product = text[at++] == '*' ? product * Number(text, ref at) : product / Number(text, ref at);
        return product;
    }

    /// <summary>
    /// A minus belongs to the number only as its first character, so "5-3" stops before the sign
    /// and leaves it to Of. Spaces are taken along because the parser accepts them at both ends.
    /// </summary>
    private static float Number(string text, ref int at)
    {
        var start = at;
        while (at < text.Length && (char.IsDigit(text[at]) || text[at] is '.' or ' ' || (text[at] == '-' && at == start)))
            at++;
        return float.TryParse(text.AsSpan(start, at - start), NumberStyles.Float, CultureInfo.InvariantCulture, out var number)
            ? number
            : throw new RecipeException($"'{text}' is no number");
    }
}
