namespace Solvane.Engine;

/// <summary>The files of the content folder by name. Names are unique within a kind, whatever folder a file lies in.</summary>
internal static class ContentFolder
{
    private static readonly Dictionary<string, Dictionary<string, string>> kinds = [];

    /// <summary>Endings of the kinds that are not XML files.</summary>
    private static readonly Dictionary<string, string[]> endings = new()
    {
        ["sprites"] = [".png", ".jpg"],
        ["sounds"] = [".ogg", ".wav"],
        ["shaders"] = [".glsl"],
        ["fonts"] = [".ttf", ".otf"],
    };

    /// <summary>The full path of the content folder.</summary>
    public static string Root { get; private set; } = "";

    public static void Open(string root)
    {
        Root = root == "" ? "" : Path.GetFullPath(root);
        kinds.Clear();
    }

    /// <param name="kind">The folder under the content folder: templates, scenes, sprites, sounds...</param>
    /// <param name="name">The file's name without folder and ending.</param>
    /// <returns>The full path, null when there is no such file.</returns>
    public static string? Find(string kind, string name) => Files(kind).GetValueOrDefault(name);

    /// <summary>All files of a kind, by name.</summary>
    public static IReadOnlyDictionary<string, string> Files(string kind)
    {
        if (kinds.TryGetValue(kind, out var files))
            return files;
        files = [];
        foreach (var path in Paths(kind))
            files.TryAdd(Path.GetFileNameWithoutExtension(path), path);
        return kinds[kind] = files;
    }

    /// <summary>The paths of all files of a kind, also of those that share a name.</summary>
    public static IEnumerable<string> Paths(string kind)
    {
        var folder = Path.Combine(Root, kind);
        var wanted = endings.GetValueOrDefault(kind, [".xml"]);
        return Root != "" && Directory.Exists(folder)
            ? Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories)
                .Where(path => wanted.Contains(Path.GetExtension(path)))
                .Order(StringComparer.Ordinal)
            : [];
    }

    /// <summary>The path as messages show it: from the content folder on, and for templates from theirs.</summary>
    public static string Shown(string path)
    {
        // Pictures are read on other threads, also when the program has ended meanwhile.
        var root = Root;
        var shown = (root == "" ? path : Path.GetRelativePath(root, path)).Replace('\\', '/');
        return shown.StartsWith("templates/", StringComparison.Ordinal) ? shown["templates/".Length..] : shown;
    }
}
