using System.Runtime.InteropServices;

namespace Solvane.Engine;

/// <summary>Clocks that only Linux has.</summary>
internal static class LinuxClock
{
    /// <summary>What the processor has done for the calling thread.</summary>
    public const int OfThread = 3;

    /// <summary>Since the computer was started, its sleep included.</summary>
    public const int SinceBoot = 7;

    /// <summary>The clock's seconds; null on other systems.</summary>
    public static double? Read(int clock) => OperatingSystem.IsLinux() && GetTime(clock, out var time) == 0
        ? time.Seconds + (time.Nanoseconds / 1e9)
        : null;

    [DllImport("libc", EntryPoint = "clock_gettime")]
    private static extern int GetTime(int clock, out Time time);

    [StructLayout(LayoutKind.Sequential)]
    private readonly struct Time
    {
        public readonly nint Seconds;
        public readonly nint Nanoseconds;
    }
}
