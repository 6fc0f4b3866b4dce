namespace Solvane.Engine.Platform;

/// <summary>A clock that stands until it is moved.</summary>
public sealed class HeadlessClock : IClock
{
    private readonly DateTime start = new(2030, 1, 1, 12, 0, 0, DateTimeKind.Utc);

    public double Seconds { get; private set; }

    public double SecondsWithSleep => Seconds;

    public DateTime UtcNow => start.AddSeconds(Seconds) + Shift;

    /// <summary>What somebody has set the wall clock forward by.</summary>
    public TimeSpan Shift { get; set; }

    public void Advance(double seconds) => Seconds += seconds;
}
