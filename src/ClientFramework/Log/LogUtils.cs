namespace Solvane.ClientFramework.Log;

/// <summary>The log that all game code calls; without a logger, before and after the game runs, lines are dropped.</summary>
public static class LogUtils
{
    public static ILogger? Get() => LogPlace.Game.Logger;

    /// <summary>Set by the game manager when it starts, and to none when it ends.</summary>
    public static void SetLogger(ILogger? newLogger) => LogPlace.Game.Logger = newLogger;

    public static void Log(string message) => LogPlace.Game.MessageLog(message);

    public static void LogWarning(string message) => LogPlace.Game.MessageLogWarning(message);

    public static void LogError(string message) => LogPlace.Game.MessageLogError(message);

    public static void LogException(Exception exception) => LogPlace.Game.MessageLogException(exception);
}
