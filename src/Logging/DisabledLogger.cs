/*
 * Lets code that needs an ILogger run silently: the methods are empty, so even errors and
 * exceptions go unrecorded here.
 */
namespace Solvane.Logging;

/// <summary>Drops every line.</summary>
public sealed class DisabledLogger : ILogger
{
    public void MessageLog(string message)
    {
    }

    public void MessageLogWarning(string message)
    {
    }

    public void MessageLogError(string message)
    {
    }

    public void MessageLogException(Exception exception)
    {
    }
}
