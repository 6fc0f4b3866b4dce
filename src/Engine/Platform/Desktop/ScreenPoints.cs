using Raylib_cs;

namespace Solvane.Engine.Platform;

/// <summary>
/// macOS counts windows, monitors and the pointer's way in points, and draws each with several pixels on its sharp screens.
/// </summary>
internal static class ScreenPoints
{
    /// <summary>How many pixels wide and high a point is; 1 on systems that know pixels only.</summary>
    public static float Pixels => OperatingSystem.IsMacOS() ? Raylib.GetWindowScaleDPI().X : 1;

    /// <summary>The window's size in pixels.</summary>
    public static Vector2 WindowSize => new Vector2(Raylib.GetScreenWidth(), Raylib.GetScreenHeight()) * Pixels;
}
