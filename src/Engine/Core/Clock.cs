namespace Solvane.Engine;

/// <summary>The time of the current frame. It stands still within a frame.</summary>
public static class Clock
{
    internal const float LongestFrame = 0.25f;

    private static double deviceSeconds;

    /// <summary>
    /// Seconds since the start, with long frames cut short. A float would count in sixteenths of a second when the game has run for a week.
    /// </summary>
    public static double Time { get; private set; }

    /// <summary>Seconds since the last frame, at most a quarter.</summary>
    public static float Delta { get; private set; }

    /// <summary>Seconds since the start, never cut.</summary>
    public static double RealTime { get; private set; }

    public static DateTime UtcNow { get; private set; } = DateTime.UtcNow;

    public static long Frame { get; private set; }

    internal static void Start(double device, DateTime utcNow)
    {
        deviceSeconds = device;
        UtcNow = utcNow;
        (Time, RealTime, Delta, Frame) = (0, 0, 0, 0);
    }

    /// <summary>Moves on to the next frame.</summary>
    /// <param name="slept">Seconds that the computer slept, which the device may not have counted.</param>
    internal static void Advance(double device, DateTime utcNow, double slept)
    {
        var passed = Math.Max(Math.Max(0, device - deviceSeconds), slept);
        deviceSeconds = device;
        UtcNow = utcNow;
        Delta = (float)Math.Min(passed, LongestFrame);
        Time += Delta;
        RealTime += passed;
        Frame++;
    }
}
