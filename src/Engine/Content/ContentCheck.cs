namespace Solvane.Engine;

/// <summary>Reads every scene and template and tells what the code could not use.</summary>
public static class ContentCheck
{
    private static readonly string[] kinds = ["templates", "scenes", "data", "sprites", "sounds"];

    /// <param name="folder">The content folder.</param>
    /// <param name="languageKeys">Keys that texts may name; null does not check them.</param>
    /// <returns>One line for each fault, with file, line and column.</returns>
    public static IReadOnlyList<string> Run(string folder, IReadOnlySet<string>? languageKeys = null)
    {
        var errors = new ContentErrors { LanguageKeys = languageKeys };
        var before = ContentFolder.Root;
        GameContent.Open(folder, errors);
        try
        {
            foreach (var kind in kinds)
                CheckNames(kind, errors);
            // A shared frame is checked where it is included: its ids and events belong to the including window.
            foreach (var (name, path) in ContentFolder.Files("templates"))
            {
                if (!TemplateReader.IsPart(path, errors))
                    Templates.Find(name, errors);
            }

            foreach (var name in ContentFolder.Files("scenes").Keys.Where(SceneFiles.Has))
                SceneFiles.Build(name, errors);
            foreach (var name in ContentFolder.Files("data").Keys)
                Resources.Find(typeof(DataAsset), name, errors);
        }
        finally
        {
            if (before == "")
                GameContent.Reset();
            else
                GameContent.Open(before);
        }

        return errors.Lines();
    }

    /// <summary>Files are found by name alone, and some disks do not tell letter case apart.</summary>
    private static void CheckNames(string kind, ContentErrors errors)
    {
        foreach (var group in ContentFolder.Paths(kind).GroupBy(p => Path.GetFileNameWithoutExtension(p), StringComparer.OrdinalIgnoreCase))
        {
            foreach (var second in group.Skip(1))
                errors.Add(new FilePlace(ContentFolder.Shown(second), 0, 0), $"The name is taken by {ContentFolder.Shown(group.First())}");
        }
    }
}
