namespace Solvane.Engine.Platform;

/// <summary>A clock that stands until it is moved.</summary>
public sealed class HeadlessClock : IClock
{
    private readonly DateTime start = new(2030, 1, 1, 12, 0, 0, DateTimeKind.Utc);

    public double Seconds { get; private set; }

    public DateTime UtcNow => start.AddSeconds(Seconds);

    public void Advance(double seconds) => Seconds += seconds;
}
