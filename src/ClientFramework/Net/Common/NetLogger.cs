namespace Solvane.ClientFramework.Net;

/// <summary>The server link's log, with a level of its own before the framework's.</summary>
public static class NetLogger
{
    public static LogLevel LogLevel { get; set; } = LogLevel.All;

    public static void Message(string message)
    {
        if (LogLevel <= LogLevel.Message)
            FrameworkLogger.Message(message);
    }

    public static void Warning(string message)
    {
        if (LogLevel <= LogLevel.Warning)
            FrameworkLogger.Warning(message);
    }

    public static void Error(string message)
    {
        if (LogLevel <= LogLevel.Error)
            FrameworkLogger.Error(message);
    }

    public static void Exception(Exception exception)
    {
        if (LogLevel <= LogLevel.Exception)
            FrameworkLogger.Exception(exception);
    }
}
