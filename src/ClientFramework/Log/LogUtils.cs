namespace Solvane.ClientFramework.Log;

/// <summary>The log that all game code calls; without a logger, before and after the game runs, lines are dropped.</summary>
public static class LogUtils
{
    private static volatile ILogger? logger;

    public static ILogger? Get() => logger;

    /// <summary>Set by the game manager when it starts, and to none when it ends.</summary>
    public static void SetLogger(ILogger? newLogger) => logger = newLogger;

    public static void Log(string message) => logger?.MessageLog(message);

    public static void LogWarning(string message) => logger?.MessageLogWarning(message);

    public static void LogError(string message) => logger?.MessageLogError(message);

    public static void LogException(Exception exception) => logger?.MessageLogException(exception);
}
