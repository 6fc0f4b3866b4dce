namespace Solvane.Engine;

/// <summary>The time of the current frame. It stands still within a frame.</summary>
public static class Clock
{
    /// <summary>Seconds since the start, with long frames cut short.</summary>
    public static float Time => (float)Seconds;

    /// <summary>Seconds since the last frame, at most <see cref="LongestFrame"/>.</summary>
    public static float Delta { get; private set; }

    /// <summary>Seconds since the start, never cut.</summary>
    public static double RealTime { get; private set; }

    public static DateTime UtcNow { get; private set; } = DateTime.UtcNow;

    public static long Frame { get; private set; }

    internal const float LongestFrame = 0.25f;

    internal static double Seconds { get; private set; }
}
