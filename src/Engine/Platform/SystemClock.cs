using System.Diagnostics;

namespace Solvane.Engine.Platform;

/// <summary>The machine's own clock.</summary>
public sealed class SystemClock : IClock
{
    private readonly long start = Stopwatch.GetTimestamp();

    public double Seconds => Stopwatch.GetElapsedTime(start).TotalSeconds;

    /// <summary>Elsewhere only the wall clock tells, and it leaps when somebody sets it.</summary>
    public double SecondsWithSleep => LinuxClock.Read(LinuxClock.SinceBoot) ?? UtcNow.Ticks / (double)TimeSpan.TicksPerSecond;

    public DateTime UtcNow => DateTime.UtcNow;
}
