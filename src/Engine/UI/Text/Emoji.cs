using System.Text.RegularExpressions;

namespace Solvane.Engine;

/// <summary>Emoji of several parts, such as a hand with a skin colour, are one sign only where one font writes them all.</summary>
internal static partial class Emoji
{
    private const string Family = "NotoEmoji";

    /// <summary>Parts a text into emoji and what stands between them.</summary>
    /// <param name="text">Of one face.</param>
    /// <param name="font">For all but emoji.</param>
    public static IEnumerable<(string Text, string Font)> Split(string text, string font)
    {
        var start = 0;
        foreach (Match emoji in Emojis().Matches(text))
        {
            if (emoji.Index > start)
                yield return (text[start..emoji.Index], font);
            yield return (emoji.Value, Family);
            start = emoji.Index + emoji.Length;
        }

        if (start < text.Length)
            yield return (text[start..], font);
    }

    // Digits and older signs are emoji only with a mark or a skin colour behind them.
    [GeneratedRegex(@"(?:(?:[\uD83C-\uD83E][\uDC00-\uDFFF]|[#*0-9\u2000-\u32FF](?=[\uFE0F\u20E3]|\uD83C[\uDFFB-\uDFFF]))[\uFE0F\u20E3\u200D]*(?:\uDB40[\uDC20-\uDC7F])*)+")]
    private static partial Regex Emojis();
}
