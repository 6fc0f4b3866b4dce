namespace Solvane.Engine;

/// <summary>A size of the window or of the full screen.</summary>
public readonly record struct DisplayMode(int Width, int Height, bool FullScreen);
