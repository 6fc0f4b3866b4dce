/*
 * Reads the command line into names and settings, and answers which pictures they select. Parse
 * makes a pattern of each name; RequireKnown then stops a run whose names match nothing, before
 * Asks is put to the single pictures. No names at all means that everything is asked for. FindRoot
 * stands apart and finds the project folder from where the program lies.
 */
using System.Globalization;
using System.Text.RegularExpressions;

namespace Solvane.Pictures;

/// <summary>What the command line asks for.</summary>
public sealed record Options(
    IReadOnlyDictionary<string, Regex> Names, string? Sheet, int SheetWidth, string? Sketch, string? Icons, int Threads, string? Into,
    float Scale)
{
    public static Options Parse(string[] args)
    {
        var (names, values) = (new Dictionary<string, Regex>(), new Dictionary<string, string>());
        for (var i = 0; i < args.Length; i++)
        {
            // Escaping comes first, so that only the star has a meaning: "city*" becomes ^city.*$,
            // and a dot stays a dot.
            if (args[i].StartsWith("--", StringComparison.Ordinal) && i + 1 < args.Length)
                values[args[i]] = args[++i];
            else
                names[args[i]] = new Regex("^" + Regex.Escape(args[i]).Replace(@"\*", ".*") + "$", RegexOptions.IgnoreCase);
        }
        return new Options(names, values.GetValueOrDefault("--sheet"), int.Parse(values.GetValueOrDefault("--width", "1600")),
            values.GetValueOrDefault("--sketch"), values.GetValueOrDefault("--icons"),
            int.Parse(values.GetValueOrDefault("--threads", "4")),
            values.GetValueOrDefault("--into"), float.Parse(values.GetValueOrDefault("--scale", "1"), CultureInfo.InvariantCulture));
    }

    /// <summary>Whether a picture or folder is asked for; "*" stands for any letters.</summary>
    public bool Asks(string name) => Names.Count == 0 || Names.Values.Any(asked => asked.IsMatch(name));

    /// <summary>Refuses to draw nothing for a name that was misspelt, or is only a part of the picture's.</summary>
    public void RequireKnown(IReadOnlyCollection<string> names)
    {
        // When each name matches something, FirstOrDefault gives an empty pair whose key is null,
        // and the method returns.
        if (Names.FirstOrDefault(one => !names.Any(one.Value.IsMatch)).Key is not { } asked)
            return;
        // The hint is the first name containing what was typed: "loading" brings up
        // "loading_city".
        var near = names.FirstOrDefault(name => name.Contains(asked, StringComparison.OrdinalIgnoreCase));
        throw new RecipeException($"there is no picture or folder '{asked}'{(near == null ? "" : $" ({near}?)")}");
    }

    /// <summary>
    /// Climbs from the program's own folder, not the current one, so it works from wherever it is
    /// started.
    /// </summary>
    public static string FindRoot()
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder != null; folder = folder.Parent)
            if (File.Exists(Path.Combine(folder.FullName, "Solvane.slnx")))
                return folder.FullName;
        throw new RecipeException("the project's root is not above this program");
    }
}
