/*
 * Turns a text file into recipes and their values into numbers. ReadAll starts a recipe at each
 * line that is not indented and hangs the indented ones below it; RecipeLine splits a line into
 * words and settings. Values stay text until Number or Slide is asked for them, so a bad one
 * throws only then, naming its file and line.
 */
using System.Globalization;

namespace Solvane.Sounds;

/// <summary>A name with settings, and below it, indented, its lines. A line that begins with # is a remark.</summary>
public sealed class Recipe(string name, RecipeLine head)
{
    public string Name => name;

    public List<RecipeLine> Lines { get; } = [];

    public float Number(string key, float fallback) => head.Number(key, fallback);

    public static List<Recipe> ReadAll(string file)
    {
        var all = new List<Recipe>();
        var number = 0;
        foreach (var raw in File.ReadLines(file))
        {
            number++;
            // Only a # in the first column makes a remark; an indented one is read as part of a
            // line. Both remarks and blank lines still count in the number.
            var text = raw.StartsWith('#') ? "" : raw.TrimEnd();
            if (text.Length == 0)
                continue;
            var line = new RecipeLine($"{Path.GetFileName(file)}:{number}", text.Split(' ', StringSplitOptions.RemoveEmptyEntries));
            if (!char.IsWhiteSpace(text[0]))
                all.Add(new Recipe(line.Words[0], line));
            else if (all.Count > 0)
                all[^1].Lines.Add(line);
            else
                throw new RecipeException($"{line.Place}: there is no name above this line.");
        }

        return all;
    }
}

/// <summary>Words, then settings as key=value.</summary>
public sealed class RecipeLine
{
    private readonly Dictionary<string, string> settings = [];

    public RecipeLine(string place, string[] parts)
    {
        Place = place;
        // The words end at the first part with a =, so a plain word after a setting is refused
        // below.
        Words = [.. parts.TakeWhile(part => !part.Contains('='))];
        foreach (var part in parts.Skip(Words.Length))
        {
            var halves = part.Split('=');
            if (halves.Length != 2)
                throw new RecipeException($"{place}: {part} is no setting.");
            // When a key comes twice, the last one holds.
            settings[halves[0]] = halves[1];
        }
    }

    public string Place { get; }

    public string[] Words { get; }

    public float Number(string key, float fallback) => settings.TryGetValue(key, out var text) ? Number(text) : fallback;

    /// <summary>A value that may change on the way, as in 800>200.</summary>
    public Slide Slide(string key, float fallback) => settings.TryGetValue(key, out var text) ? Slide(text) : new Slide(fallback, fallback);

    public Slide Slide(string text)
    {
        var ends = text.Split('>');
        // A text without > has one part, which is then both ends: 200 stays at 200.
        return new Slide(Number(ends[0]), Number(ends[^1]));
    }

    private float Number(string text)
    {
        if (float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number))
            return number;
        // Notes are tried second, so A4 works wherever a number does.
        return Pitch.Of(text) ?? throw new RecipeException($"{Place}: {text} is neither a number nor a note.");
    }
}

/// <summary>From one value to another, in equal ratios.</summary>
public readonly record struct Slide(float From, float To)
{
    /// <summary>
    /// Halfway from 800 to 200 is 400, not 500. With an end at zero or below there is no ratio, so
    /// it goes in a straight line.
    /// </summary>
    public float At(float part) => From == To || From <= 0 || To <= 0 ? From + ((To - From) * part) : From * MathF.Pow(To / From, part);
}

/// <summary>Notes by their names: A4 is 440 Hz, C#3, Bb2.</summary>
public static class Pitch
{
    private static readonly Dictionary<char, int> steps = new() { ['C'] = 0,
        ['D'] = 2, ['E'] = 4, ['F'] = 5, ['G'] = 7, ['A'] = 9, ['B'] = 11 };

    public static float? Of(string note)
    {
        if (note.Length is < 2 or > 3 || !steps.TryGetValue(note[0], out var step) || !char.IsAsciiDigit(note[^1]))
            return null;
        // Any other sign in the middle adds 100, which lifts the step above 50 and so gives null
        // below.
        if (note.Length == 3)
            step += note[1] switch { '#' => 1, 'b' => -1, _ => 100 };
        // Counts semitones from A4: C#3 is 1 - 9 - 12 = -20, about 138.6 Hz.
        return step > 50 ? null : 440 * MathF.Pow(2, (step - 9 + ((note[^1] - '4') * 12)) / 12f);
    }
}
