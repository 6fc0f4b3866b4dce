namespace Solvane.Engine;

/// <summary>Opens and closes the content folder for the running program.</summary>
internal static class GameContent
{
    /// <summary>Content that people write, in contrast to pictures and sounds.</summary>
    private static readonly string[] writtenKinds = ["templates", "scenes", "data", "animations"];

    public static void Open(string folder)
    {
        var errors = new ContentErrors();
        Open(folder, errors);
        errors.Log();
    }

    public static void Open(string folder, ContentErrors errors)
    {
        Reset();
        ContentFolder.Open(folder);
        DrawingContent.Open();
        Resources.Register<AnimationFile>("animations", AnimationReader.Read);
        Resources.Register<AudioClip>("sounds", SoundFiles.Read);
        SceneFiles.ReadList(errors);
    }

    /// <summary>Reads templates, scenes, styles and data anew when they are next asked for. Pictures and sounds stay.</summary>
    /// <returns>False when a file is malformed, which is told; then everything stays as it was.</returns>
    public static bool Refresh()
    {
        var errors = new ContentErrors();
        ContentFolder.Open(ContentFolder.Root);
        foreach (var path in writtenKinds.SelectMany(ContentFolder.Paths).Concat(Styles.Files))
            ElementReader.Read(path, ContentFolder.Shown(path), errors);
        var isWhole = errors.Lines().Count == 0;
        if (isWhole)
        {
            Resources.Forget(writtenKinds);
            DataFiles.Reset();
            Templates.Reset();
            SceneFiles.ReadList(errors);
        }

        errors.Log();
        return isWhole;
    }

    /// <summary>Lets go of everything loaded.</summary>
    public static void Reset()
    {
        ContentFolder.Open("");
        Resources.Reset();
        DataFiles.Reset();
        Templates.Reset();
    }
}
