namespace Solvane.Engine;

/// <summary>Opens and closes the content folder for the running program.</summary>
internal static class GameContent
{
    public static void Open(string folder)
    {
    }

    /// <summary>Lets go of everything loaded.</summary>
    public static void Reset()
    {
    }
}
