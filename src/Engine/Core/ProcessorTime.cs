namespace Solvane.Engine;

/// <summary>
/// What the processor has done for a thread. Unlike the clock it does not count the time for which others had the machine.
/// </summary>
public static class ProcessorTime
{
    /// <summary>The milliseconds of this thread so far; those of the clock where the system does not tell.</summary>
    public static double OfThread => LinuxClock.Read(LinuxClock.OfThread) * 1e3 ?? Environment.TickCount64;
}
