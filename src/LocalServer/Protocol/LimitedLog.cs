namespace Solvane.LocalServer.Protocol;

/// <summary>
/// Writes down what anybody can bring about all the time: what clients tell of themselves and do wrong, also before they sign in, and what
/// the game's rules say of each order that they refuse. There is only so much room for it in an hour, and the rest is left out.
/// </summary>
internal sealed class LimitedLog(ILogger log, TimeProvider clock) : ILogger
{
    private readonly LogRoom told = new(clock);

    /// <summary>Whoever tells a lot must not hide what has failed.</summary>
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
