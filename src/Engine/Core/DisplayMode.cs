namespace Solvane.Engine;

/// <summary>A size of the window or of the full screen.</summary>
/// <param name="Width">In pixels.</param>
/// <param name="Height">In pixels.</param>
/// <param name="FullScreen">Without a frame, over everything.</param>
/// <param name="RefreshRate">How many pictures a second the screen shows then; 0 when it does not tell.</param>
public readonly record struct DisplayMode(int Width, int Height, bool FullScreen, float RefreshRate = 0);
