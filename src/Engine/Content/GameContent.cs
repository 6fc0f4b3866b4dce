namespace Solvane.Engine;

/// <summary>Opens and closes the content folder for the running program.</summary>
internal static class GameContent
{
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

    /// <summary>Lets go of everything loaded.</summary>
    public static void Reset()
    {
        ContentFolder.Open("");
        Resources.Reset();
        DataFiles.Reset();
        Templates.Reset();
    }
}
