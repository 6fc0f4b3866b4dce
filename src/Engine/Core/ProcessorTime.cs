using System.Globalization;

namespace Solvane.Engine;

/// <summary>What the processor has done for a thread. Unlike the clock it does not count the time for which others had the machine.</summary>
public static class ProcessorTime
{
    private const string Source = "/proc/thread-self/schedstat";

    private static readonly bool isTold = File.Exists(Source);

    /// <summary>The milliseconds of this thread so far; those of the clock where the system does not tell.</summary>
    public static double OfThread => isTold
        ? long.Parse(File.ReadAllText(Source).Split(' ')[0], CultureInfo.InvariantCulture) / 1e6
        : Environment.TickCount64;
}
