namespace Solvane.LocalServer.Protocol;

/// <summary>
/// Writes down what the game's rules tell. They do so for each order that they refuse, and a client of one's own can give such orders all
/// day, so there is only so much room for it in an hour.
/// </summary>
internal sealed class RulesLog(ILogger log, TimeProvider clock) : ILogger
{
    private readonly LogRoom told = new(clock);

    /// <summary>Refused orders must not hide what has failed.</summary>
    private readonly LogRoom failed = new(clock);

    public void MessageLog(string message)
    {
        if (told.TryTake(message.Length))
            log.MessageLog(message);
    }

    public void MessageLogWarning(string message)
    {
        if (told.TryTake(message.Length))
            log.MessageLogWarning(message);
    }

    public void MessageLogError(string message)
    {
        if (failed.TryTake(message.Length))
            log.MessageLogError(message);
    }

    public void MessageLogException(Exception exception)
    {
        if (failed.TryTake(exception.ToString().Length))
            log.MessageLogException(exception);
    }
}
