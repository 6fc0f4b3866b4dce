using System.Runtime.InteropServices;

namespace Solvane.Engine;

/// <summary>What the processor has done for a thread. Unlike the clock it does not count the time for which others had the machine.</summary>
public static class ProcessorTime
{
    private const int ClockOfThread = 3;

    /// <summary>The milliseconds of this thread so far; those of the clock where the system does not tell.</summary>
    public static double OfThread => OperatingSystem.IsLinux() && ReadClock(ClockOfThread, out var time) == 0
        ? (time.Seconds * 1e3) + (time.Nanoseconds / 1e6)
        : Environment.TickCount64;

    [DllImport("libc", EntryPoint = "clock_gettime")]
    private static extern int ReadClock(int clock, out Time time);

    [StructLayout(LayoutKind.Sequential)]
    private struct Time
    {
        public long Seconds;
        public long Nanoseconds;
    }
}
