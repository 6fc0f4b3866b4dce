namespace Solvane.LocalServer.Tests;

/// <summary>The clock of a computer that can sleep: the time goes on meanwhile, the timers stand still.</summary>
public sealed class SleepyClock(DateTimeOffset start) : QuietClock(start)
{
    private TimeSpan slept;

    public override DateTimeOffset GetUtcNow() => base.GetUtcNow() + slept;

    public override long GetTimestamp() => base.GetTimestamp() + slept.Ticks;

    public void Sleep(TimeSpan time) => slept += time;
}
