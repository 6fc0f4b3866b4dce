namespace Solvane.Engine;

/// <summary>What the last frame cost.</summary>
public static class EngineStats
{
    public static long AllocatedBytes { get; internal set; }

    public static int FrameCalls { get; internal set; }

    public static int Draws { get; internal set; }

    public static int Vertices { get; internal set; }

    public static int TextLayouts { get; internal set; }

    public static int Uploads { get; internal set; }

    public static int LayoutRebuilds { get; internal set; }
}
