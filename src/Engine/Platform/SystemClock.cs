using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Solvane.Engine.Platform;

/// <summary>The machine's own clock.</summary>
public sealed class SystemClock : IClock
{
    private const int BootTime = 7;

    private readonly long start = Stopwatch.GetTimestamp();

    public double Seconds => Stopwatch.GetElapsedTime(start).TotalSeconds;

    /// <summary>Elsewhere only the wall clock tells, and it leaps when somebody sets it.</summary>
    public double SecondsWithSleep => OperatingSystem.IsLinux() && GetTime(BootTime, out TimeSpec time) == 0
        ? time.Seconds + (time.Nanoseconds / 1e9)
        : UtcNow.Ticks / (double)TimeSpan.TicksPerSecond;

    public DateTime UtcNow => DateTime.UtcNow;

    [DllImport("libc", EntryPoint = "clock_gettime")]
    private static extern int GetTime(int clock, out TimeSpec time);

    [StructLayout(LayoutKind.Sequential)]
    private readonly struct TimeSpec
    {
        public readonly nint Seconds;
        public readonly nint Nanoseconds;
    }
}
