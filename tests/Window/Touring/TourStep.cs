using System.Globalization;

namespace Solvane.Window.Tests;

/// <summary>One line of a tour.</summary>
internal sealed record TourStep(int Line, string Verb, string[] Words, string Rest)
{
    private static readonly Dictionary<string, int> verbs = new()
    {
        ["wait"] = 1, ["click"] = 1, ["tap"] = 2, ["drag"] = 3, ["wheel"] = 2,
        ["type"] = 1, ["press"] = 1, ["picture"] = 1, ["expect"] = 1, ["missing"] = 1,
        ["server"] = 1, ["show"] = 1, ["follow"] = 1, ["size"] = 2,
    };

    /// <summary>Steps by line. Empty lines and those that begin with # say nothing.</summary>
    /// <exception cref="TourFailure">Tells the first line that makes no sense.</exception>
    public static IEnumerable<TourStep> ReadAll(IEnumerable<string> lines)
    {
        var number = 0;
        foreach (var line in lines.Select(l => l.Trim()))
        {
            number++;
            if (line == "" || line[0] == '#')
                continue;
            var words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (!verbs.TryGetValue(words[0], out var needed))
                throw new TourFailure($"Line {number}: '{words[0]}' is none of {string.Join(", ", verbs.Keys)}.");
            if (words.Length <= needed)
                throw new TourFailure($"Line {number}: '{words[0]}' needs {needed} more words.");
            yield return new TourStep(number, words[0], words[1..], line[words[0].Length..].Trim());
        }
    }

    /// <summary>What follows the first word after the verb.</summary>
    public string RestAfterName => Rest[Words[0].Length..].Trim();

    public float Number(int index) => float.TryParse(Words[index], CultureInfo.InvariantCulture, out var number)
        ? number
        : throw new TourFailure($"'{Words[index]}' is no number.");
}
