/*
 * Puts itself in place of both the framework's logger and the game's, collects lines from either
 * in one list, and puts the former loggers back on disposal. Recorders that overlap must therefore
 * be disposed in reverse order.
 */
namespace Solvane.Tests;

/// <summary>Keeps what is logged while it lives: "warning: ...", "error: ..." or the text alone.</summary>
public sealed class LogRecorder : ILogger, IDisposable
{
    /// <summary>
    /// Field initialisers run before the constructor's body, so these still see the former loggers.
    /// </summary>
    private readonly ILogger before = FrameworkLogger.Instance().GetLogger();
    private readonly ILogger? gameBefore = LogUtils.Get();
    private readonly List<string> lines = [];

    public LogRecorder()
    {
        FrameworkLogger.Instance().SetLogger(this);
        LogUtils.SetLogger(this);
    }

    /// <summary>The lines since they were last taken.</summary>
    public string[] TakeLines()
    {
        // Copying and clearing under one lock keeps a line from another thread from being lost
        // between them.
        lock (lines)
        {
            string[] taken = [.. lines];
            lines.Clear();
            return taken;
        }
    }

    public void MessageLog(string message) => Keep(message);

    public void MessageLogWarning(string message) => Keep("warning: " + message);

    public void MessageLogError(string message) => Keep("error: " + message);

    public void MessageLogException(Exception exception) => Keep("exception: " + exception.Message);

    public void Dispose()
    {
        FrameworkLogger.Instance().SetLogger(before);
        LogUtils.SetLogger(gameBefore);
    }

    private void Keep(string line)
    {
        lock (lines)
            lines.Add(line);
    }
}
