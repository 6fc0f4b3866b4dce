using Topten.RichTextKit;

namespace Solvane.Engine;

/// <summary>Words may break at a soft hyphen. It shows as a hyphen where a line ends with it, and nowhere else.</summary>
internal static class SoftHyphens
{
    public const char Mark = '\u00ad';

    /// <summary>Takes the place of a mark at which no line may end.</summary>
    private const char Joint = '\u2060';

    public static void Show(TextBlock block)
    {
        for (var line = 0; line < block.Lines.Count - 1; line++)
        {
            var end = block.Lines[line].End;
            if (block.CodePoints[end - 1] != Mark)
                continue;
            Replace(block, end - 1, '-');
            if (block.Lines[line].End == end)
                continue;
            // There is no room left for the hyphen, so the line ends earlier.
            Replace(block, end - 1, Joint);
            line--;
        }
    }

    private static void Replace(TextBlock block, int place, char letter)
    {
        block.CodePoints[place] = letter;
        // The block only notices what is set on itself.
        (var width, block.MaxWidth) = (block.MaxWidth, null);
        block.MaxWidth = width;
    }
}
