namespace Solvane.Engine.Platform;

/// <summary>The window sizes offered on a monitor.</summary>
internal static class DisplayModes
{
    private static readonly (int Width, int Height)[] sizes =
        [(1280, 720), (1366, 768), (1600, 900), (1920, 1080), (2560, 1440), (3840, 2160)];

    /// <summary>Windows that fit, and the full screen last.</summary>
    public static IReadOnlyList<DisplayMode> For(int width, int height, float refreshRate) =>
    [
        .. sizes.Where(s => s.Width <= width && s.Height <= height).Select(s => new DisplayMode(s.Width, s.Height, false, refreshRate)),
        new DisplayMode(width, height, true, refreshRate),
    ];
}
