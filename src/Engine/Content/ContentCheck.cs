namespace Solvane.Engine;

/// <summary>Reads every scene and template and tells what the code could not use.</summary>
public static class ContentCheck
{
    private static readonly string[] kinds = ["templates", "scenes", "data", "animations", "sprites", "sounds"];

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
                if (!TemplateReader.IsPart(path, errors) && Templates.Find(name, errors) is { } template)
                    CheckAnimators(template, errors);
            }

            foreach (var name in ContentFolder.Files("scenes").Keys.Where(SceneFiles.Has))
            {
                foreach (var root in SceneFiles.Build(name, errors))
                    CheckAnimators(root, errors);
            }

            foreach (var name in ContentFolder.Files("animations").Keys)
                Resources.Find(typeof(AnimationFile), name, errors);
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

    /// <summary>An animation fits or not only where it is used.</summary>
    private static void CheckAnimators(SceneObject tree, ContentErrors errors)
    {
        var animators = new List<Animator>();
        tree.GetAll(animators, inactive: true);
        foreach (var animator in animators)
            animator.Check(errors);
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
