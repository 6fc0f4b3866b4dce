namespace Solvane.Engine;

/// <summary>Draws the cameras of a frame.</summary>
internal static class Painter
{
    /// <summary>Step 12 of a frame, without showing it yet.</summary>
    internal static void RunFrame()
    {
    }

    internal static void Reset()
    {
    }
}
