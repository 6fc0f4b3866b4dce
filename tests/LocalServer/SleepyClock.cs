namespace Solvane.LocalServer.Tests;

/// <summary>The clock of a computer that can sleep: the time goes on meanwhile, the timers stand still. It can also be set.</summary>
public sealed class SleepyClock(DateTimeOffset start) : QuietClock(start)
{
    private TimeSpan slept;
    private TimeSpan set;

    public override DateTimeOffset GetUtcNow() => base.GetUtcNow() + slept + set;

    public override long GetTimestamp() => base.GetTimestamp() + slept.Ticks;

    public void Sleep(TimeSpan time) => slept += time;

    public void Set(TimeSpan ahead) => set = ahead;
}
