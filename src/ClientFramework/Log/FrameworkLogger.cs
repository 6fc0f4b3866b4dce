namespace Solvane.ClientFramework.Log;

/// <summary>The process-wide log: filters by level, hides secrets and hands each line to the installed logger.</summary>
public sealed class FrameworkLogger
{
    private static readonly FrameworkLogger Only = new();

    private volatile ILogger logger = new DisabledLogger();

    private FrameworkLogger()
    {
    }

    public LogLevel LogLevel { get; set; } = LogLevel.All;

    /// <summary>Gets a copy of each line that passes the level, unless the caller keeps it local.</summary>
    public ILogger? ForwardingLogger { get; set; }

    public static FrameworkLogger Instance() => Only;

    public static void Message(string message, bool forward = true)
    {
        if (Only.LogLevel > LogLevel.Message)
            return;
        message = SecretMask.Hide(message);
        Only.logger.MessageLog(message);
        if (forward)
            Only.ForwardingLogger?.MessageLog(message);
    }

    public static void Warning(string message)
    {
        if (Only.LogLevel > LogLevel.Warning)
            return;
        message = SecretMask.Hide(message);
        Only.logger.MessageLogWarning(message);
        Only.ForwardingLogger?.MessageLogWarning(message);
    }

    public static void Error(string message, bool forward = true)
    {
        if (Only.LogLevel > LogLevel.Error)
            return;
        message = SecretMask.Hide(message);
        Only.logger.MessageLogError(message);
        if (forward)
            Only.ForwardingLogger?.MessageLogError(message);
    }

    public static void Exception(Exception exception, bool forward = true)
    {
        if (Only.LogLevel > LogLevel.Exception)
            return;
        Only.logger.MessageLogException(exception);
        if (forward)
            Only.ForwardingLogger?.MessageLogException(exception);
    }

    public ILogger GetLogger() => logger;

    public void SetLogger(ILogger newLogger) => logger = newLogger;
}
