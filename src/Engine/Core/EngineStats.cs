namespace Solvane.Engine;

/// <summary>The steps of a frame, in their order.</summary>
public enum FrameStep
{
    Clock,
    Input,
    Starts,
    Frames,
    Calls,
    Routines,
    Motion,
    LateFrames,
    Sweep,
    Layout,
    EndOfFrame,
    Drawing,
}

/// <summary>What the current frame costs so far; between two frames, what the last one cost.</summary>
public static class EngineStats
{
    private static readonly double[] milliseconds = new double[Enum.GetValues<FrameStep>().Length];

    /// <summary>Known when the frame is over.</summary>
    public static long AllocatedBytes { get; private set; }

    /// <summary>Calls of HandleFrame and HandleLateFrame.</summary>
    public static int FrameCalls { get; internal set; }

    public static int Draws { get; internal set; }

    public static int Vertices { get; internal set; }

    public static int TextLayouts { get; internal set; }

    public static int Uploads { get; internal set; }

    public static int LayoutRebuilds { get; internal set; }

    /// <summary>The whole last frame, for a display that is itself part of the current one.</summary>
    public static FrameStats Last { get; private set; }

    public static double Milliseconds(FrameStep step) => milliseconds[(int)step];

    internal static void Begin()
    {
        Array.Clear(milliseconds);
        (AllocatedBytes, FrameCalls, Draws, Vertices, TextLayouts, Uploads, LayoutRebuilds) = (0, 0, 0, 0, 0, 0, 0);
    }

    internal static void AddTime(FrameStep step, TimeSpan time) => milliseconds[(int)step] += time.TotalMilliseconds;

    internal static void End(long allocatedBytes)
    {
        AllocatedBytes = allocatedBytes;
        var all = 0.0;
        foreach (var step in milliseconds)
            all += step;
        Last = new FrameStats(all, allocatedBytes, FrameCalls, Draws, Vertices, TextLayouts, Uploads, LayoutRebuilds);
    }
}
