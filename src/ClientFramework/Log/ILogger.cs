namespace Solvane.ClientFramework.Log;

/// <summary>Where log lines go; called from any thread.</summary>
public interface ILogger
{
    void MessageLog(string message);

    void MessageLogWarning(string message);

    void MessageLogError(string message);

    void MessageLogException(Exception exception);
}
