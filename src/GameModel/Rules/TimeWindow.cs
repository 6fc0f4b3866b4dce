namespace Solvane.GameModel.Rules;

/// <summary>Spans of server time.</summary>
public static class TimeWindow
{
    /// <summary>The first moment after now that lies whole periods after the start.</summary>
    public static long NextBoundary(long start, long period, long now) =>
        now < start ? start : start + (((now - start) / Math.Max(1, period)) + 1) * Math.Max(1, period);
}
