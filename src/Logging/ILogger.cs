namespace Solvane.Logging;

/// <summary>Where log lines go; called from any thread. Whoever writes them down hides the secrets in them.</summary>
public interface ILogger
{
    void MessageLog(string message);

    void MessageLogWarning(string message);

    void MessageLogError(string message);

    void MessageLogException(Exception exception);
}
