/*
 * Static and instance access to one shared place, LogPlace.Framework. The static methods pass
 * lines on to it, while LogLevel and SetLogger change it, so a change made through Instance
 * applies to every caller of the static methods; the object itself holds no state.
 */
namespace Solvane.ClientFramework.Log;

/// <summary>The log of what client and server share, and of what runs before a game.</summary>
public sealed class FrameworkLogger
{
    private static readonly FrameworkLogger only = new();

    private FrameworkLogger()
    {
    }

    public LogLevel LogLevel
    {
        get => LogPlace.Framework.Level;
        set => LogPlace.Framework.Level = value;
    }

    public static FrameworkLogger Instance() => only;

    public static void Message(string message) => LogPlace.Framework.MessageLog(message);

    public static void Warning(string message) => LogPlace.Framework.MessageLogWarning(message);

    public static void Error(string message) => LogPlace.Framework.MessageLogError(message);

    public static void Exception(Exception exception) => LogPlace.Framework.MessageLogException(exception);

    public ILogger GetLogger() => LogPlace.Framework.Logger!;

    public void SetLogger(ILogger newLogger) => LogPlace.Framework.Logger = newLogger;
}
