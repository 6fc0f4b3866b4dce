namespace Solvane.ClientFramework.Net;

/// <summary>The server link's log, with a level of its own before the framework's.</summary>
public static class NetLogger
{
    public static LogLevel LogLevel
    {
        get => LogPlace.Link.Level;
        set => LogPlace.Link.Level = value;
    }

    public static void Message(string message) => LogPlace.Link.MessageLog(message);

    public static void Warning(string message) => LogPlace.Link.MessageLogWarning(message);

    public static void Error(string message) => LogPlace.Link.MessageLogError(message);

    public static void Exception(Exception exception) => LogPlace.Link.MessageLogException(exception);
}
