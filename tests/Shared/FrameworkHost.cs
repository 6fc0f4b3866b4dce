namespace Solvane.Tests;

/// <summary>
/// Runs the framework in stepped time and keeps what it logs. Queue, clock and log exist once in a process,
/// so tests that use it must not run side by side.
/// </summary>
public sealed class FrameworkHost : IDisposable, ILogger
{
    /// <summary>
    /// How long to wait for other threads and programs. A busy machine needs some seconds for what happened in days of absence; only what
    /// hangs takes longer than this.
    /// </summary>
    public static readonly TimeSpan Patience = TimeSpan.FromMinutes(1);

    private readonly List<string> lines = [];

    public FrameworkHost()
    {
        Frame();
        FrameworkLogger.Instance().SetLogger(this);
        TimerManager.Clock = Clock;
    }

    public StepClock Clock { get; } = new(new DateTimeOffset(2023, 11, 14, 22, 13, 20, TimeSpan.Zero));

    /// <summary>What was logged since the last look: "W text", "E text", "X exception's text" or the text alone.</summary>
    public string[] Log
    {
        get
        {
            lock (lines)
            {
                string[] seen = [.. lines];
                lines.Clear();
                return seen;
            }
        }
    }

    public static void Frame() => MessageHandler.Instance().ProcessQueue();

    /// <summary>Goes on with frames until other threads have brought this about.</summary>
    public static void FramesUntil(Func<bool> done) =>
        Assert.True(SpinWait.SpinUntil(() => { Frame(); return done(); }, Patience), "It did not come about in time");

    public void MessageLog(string message) => Keep(message);

    public void MessageLogWarning(string message) => Keep("W " + message);

    public void MessageLogError(string message) => Keep("E " + message);

    public void MessageLogException(Exception exception) => Keep("X " + exception.Message);

    public void Dispose()
    {
        Frame();
        TimerManager.SetTimerManager(null);
        TimerManager.Clock = TimeProvider.System;
        MessageQueue.TargetIsGone = _ => false;
        FrameworkLogger.Instance().SetLogger(new DisabledLogger());
    }

    private void Keep(string line)
    {
        lock (lines)
            lines.Add(line);
    }
}
