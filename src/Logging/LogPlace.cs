namespace Solvane.Logging;

/// <summary>
/// A part of the program whose lines have a lowest level and a logger of their own. Without a logger they are dropped.
/// </summary>
public sealed class LogPlace : ILogger
{
    private volatile ILogger? logger;

    /// <summary>What client and server share, and what runs before a game.</summary>
    public static LogPlace Framework { get; } = new() { Logger = new DisabledLogger() };

    /// <summary>The link to the server, which has much to tell.</summary>
    public static LogPlace Link { get; } = new() { Logger = Framework };

    /// <summary>The game, which is silent before it starts and after it ends.</summary>
    public static LogPlace Game { get; } = new();

    public LogLevel Level { get; set; } = LogLevel.All;

    public ILogger? Logger
    {
        get => logger;
        set => logger = value;
    }

    public void MessageLog(string message)
    {
        if (Level <= LogLevel.Message)
            Logger?.MessageLog(message);
    }

    public void MessageLogWarning(string message)
    {
        if (Level <= LogLevel.Warning)
            Logger?.MessageLogWarning(message);
    }

    public void MessageLogError(string message)
    {
        if (Level <= LogLevel.Error)
            Logger?.MessageLogError(message);
    }

    public void MessageLogException(Exception exception)
    {
        if (Level <= LogLevel.Exception)
            Logger?.MessageLogException(exception);
    }
}
