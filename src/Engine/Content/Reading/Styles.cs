/*
 * Keeps the styles by name once the first request has read them, until Forget drops them.
 */
namespace Solvane.Engine;

/// <summary>The named attribute sets of styles.xml.</summary>
internal static class Styles
{
    private static Dictionary<string, Element>? all;

    /// <summary>The path of the file, if there is one.</summary>
    public static IEnumerable<string> Files =>
        Path.Combine(ContentFolder.Root, "styles.xml") is var path && File.Exists(path) ? [path] : [];

    public static IEnumerable<string> Names(ContentErrors errors) => All(errors).Keys;

    public static Element? Find(string name, ContentErrors errors) => All(errors).GetValueOrDefault(name);

    public static void Forget() => all = null;

    private static Dictionary<string, Element> All(ContentErrors errors)
    {
        if (all != null)
            return all;
        // Set before reading, so a missing or unreadable file leaves an empty set and is not read
        // again on every call. Faults go only to the errors of the caller that came first.
        all = [];
        if (Files.FirstOrDefault() is not { } path || ElementReader.Read(path, ContentFolder.Shown(path), errors) is not { } root)
            return all;
        foreach (var style in root.Children)
        {
            // Of two styles with one name the first stays.
            if (style["name"] is not { } name)
                errors.Add(style.Place, "A style needs a name");
            else if (!all.TryAdd(name, style))
                errors.Add(style.Place, $"There are two styles named '{name}'");
        }

        return all;
    }
}
