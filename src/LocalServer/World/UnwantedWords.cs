using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;

namespace Solvane.LocalServer.World;

/// <summary>
/// What names and public texts must not say. Digits and signs that stand for letters, accents, what cannot be seen and letters
/// that only look like others do not hide a word.
/// </summary>
internal sealed partial class UnwantedWords
{
    private const string Signs = "013457@$!";
    private const string Letters = "oieastasi";
    private const char AnyEnd = '*';
    private const char Alone = '=';

    private readonly HashSet<string> whole = [];
    private readonly HashSet<string> names = [];
    private readonly List<string> beginnings = [];

    /// <param name="list">
    /// A word a line; one that ends in "*" stands for all that begin with it. What follows "=" is unwanted only where nothing else is said.
    /// "#" begins a remark.
    /// </param>
    public UnwantedWords(string? list)
    {
        foreach (string line in (list ?? "").Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            if (line[0] == '#')
                continue;
            string word = Simplify(line.Trim(AnyEnd, Alone));
            if (line[0] == Alone)
                names.Add(word);
            else if (line[^1] == AnyEnd)
                beginnings.Add(word);
            else
                whole.Add(word);
        }
    }

    /// <param name="text">What somebody has written.</param>
    /// <param name="isName">Whether others are to be called so. Any other text may be nothing but "Support".</param>
    public bool AreIn(string text, bool isName = true)
    {
        // Between capitals, a small "L" passes for an "i". "GameAdmin" has two words, and so has "Shit7".
        string parted = Joint().Replace(SmallStroke().Replace(text, "I"), " ");
        string[][] readings =
        [
            .. new[] { text, parted }
                .SelectMany(one => new[] { one, LookAlikes.Simplify(one), LookAlikes.Simplify(one, stroke: 'i') })
                .Select(FindWords),
        ];
        return (isName && Array.Exists(readings, words => names.Contains(string.Join(' ', words)))) || readings.SelectMany(words => words)
            .Any(word => whole.Contains(word) || beginnings.Exists(one => word.StartsWith(one, StringComparison.Ordinal)));
    }

    /// <summary>Throws when a text has one of them.</summary>
    /// <exception cref="RefusedException">The player chooses other words.</exception>
    public void Refuse(string text, bool isName = true)
    {
        if (AreIn(text, isName))
            throw new RefusedException(Error.SwearFilterFailure, "The text has unwanted words.");
    }

    [GeneratedRegex(@"(?<=\p{Lu})l(?=\p{Lu})")]
    private static partial Regex SmallStroke();

    [GeneratedRegex(@"(?<=\p{Ll})(?=\p{Lu})|(?<=\p{Lu})(?=\p{Lu}\p{Ll})|(?<=\p{L})(?=\p{Nd})")]
    private static partial Regex Joint();

    private static string[] FindWords(string text) => Simplify(text).Split(' ', StringSplitOptions.RemoveEmptyEntries);

    private static string Simplify(string text)
    {
        var simple = new StringBuilder();
        foreach (char sign in StringUtils.ToVisible(text).Normalize(NormalizationForm.FormKD).ToLowerInvariant())
        {
            if (Signs.IndexOf(sign, StringComparison.Ordinal) is var index and >= 0)
                simple.Append(Letters[index]);
            else if (char.IsLetterOrDigit(sign))
                simple.Append(sign);
            else if (CharUnicodeInfo.GetUnicodeCategory(sign) != UnicodeCategory.NonSpacingMark)
                simple.Append(' ');
        }

        return simple.ToString();
    }
}
