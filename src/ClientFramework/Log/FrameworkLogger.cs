namespace Solvane.ClientFramework.Log;

/// <summary>The process-wide log: filters by level and hands each line to the installed logger.</summary>
public sealed class FrameworkLogger
{
    private static readonly FrameworkLogger only = new();

    private volatile ILogger logger = new DisabledLogger();

    private FrameworkLogger()
    {
    }

    public LogLevel LogLevel { get; set; } = LogLevel.All;

    /// <summary>Gets a copy of each line that passes the level, unless the caller keeps it local.</summary>
    public ILogger? ForwardingLogger { get; set; }

    public static FrameworkLogger Instance() => only;

    public static void Message(string message, bool forward = true)
    {
        if (only.LogLevel > LogLevel.Message)
            return;
        only.logger.MessageLog(message);
        if (forward)
            only.ForwardingLogger?.MessageLog(message);
    }

    public static void Warning(string message)
    {
        if (only.LogLevel > LogLevel.Warning)
            return;
        only.logger.MessageLogWarning(message);
        only.ForwardingLogger?.MessageLogWarning(message);
    }

    public static void Error(string message, bool forward = true)
    {
        if (only.LogLevel > LogLevel.Error)
            return;
        only.logger.MessageLogError(message);
        if (forward)
            only.ForwardingLogger?.MessageLogError(message);
    }

    public static void Exception(Exception exception, bool forward = true)
    {
        if (only.LogLevel > LogLevel.Exception)
            return;
        only.logger.MessageLogException(exception);
        if (forward)
            only.ForwardingLogger?.MessageLogException(exception);
    }

    public ILogger GetLogger() => logger;

    public void SetLogger(ILogger newLogger) => logger = newLogger;
}
