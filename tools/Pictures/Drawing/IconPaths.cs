/*
 * Serves icon outlines by name from a JSON file, and builds that file from an icon package. Load
 * reads the text, and the indexer parses an outline when it is first asked for and keeps the path.
 * Collect is a separate step that needs no instance.
 */
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.RegularExpressions;
using SkiaSharp;

namespace Solvane.Pictures;

/// <summary>The icon outlines that recipes use, kept in a file of their own so that drawing needs no package.</summary>
public sealed partial class IconPaths
{
    /// <summary>
    /// The relaxed encoder leaves characters such as + readable instead of escaping them.
    /// </summary>
    private static readonly JsonSerializerOptions lines = new() { WriteIndented = true,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };
    private readonly Dictionary<string, string> outlines;
    private readonly Dictionary<string, SKPath> paths = [];

    private IconPaths(Dictionary<string, string> outlines) => this.outlines = outlines;

    public static IconPaths Load(string file) =>
        new(JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllText(file))!);

    public SKPath this[string name]
    {
        get
        {
            // Several threads may ask at once, and a Dictionary does not bear reading while
            // another thread adds. Callers share the returned path, so they must copy it before
            // changing it, as Outline does.
            lock (paths)
            {
                if (!paths.TryGetValue(name, out var path))
                {
                    if (!outlines.TryGetValue(name, out var outline))
                        throw new RecipeException($"no icon '{name}': take one of icon-paths.json, or add it with --icons");
                    paths.Add(name, path = SKPath.ParseSvgPathData(outline));
                }
                return path;
            }
        }
    }

    /// <summary>Takes the outlines of <paramref name="names"/> from the package's icons.json into our own file.</summary>
    public static void Collect(string package, string file, IEnumerable<string> names)
    {
        using var icons = JsonDocument.Parse(File.ReadAllText(package));
        var all = icons.RootElement.GetProperty("icons");
        // Sorted by ordinal, so the same names give the same file in whatever order they come.
        var used = new SortedDictionary<string, string>(StringComparer.Ordinal);
        foreach (var name in names.Distinct())
        {
            if (!all.TryGetProperty(name, out var icon))
                throw new RecipeException($"the package has no icon '{name}'");
            // An icon of several paths becomes one outline: d="M0 0h4" and d="M8 8v2" are joined
            // to M0 0h4 M8 8v2.
            used[name] = string.Join(' ', PathData().Matches(icon.GetProperty("body").GetString()!).Select(path => path.Groups[1].Value));
        }
        // Replaces the whole file with just these names, and only after all were found, so a
        // missing icon leaves the old file untouched.
        File.WriteAllText(file, JsonSerializer.Serialize(used, lines) + "\n");
    }

    /// <summary>
    /// The space before d keeps out attributes that merely end in d, such as id.
    /// </summary>
    [GeneratedRegex(@"\sd=""([^""]+)""")]
    private static partial Regex PathData();
}
