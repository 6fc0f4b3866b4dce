/*
 * Forwards the client's messages to ProgramLog at the matching level, which also brings them to
 * the listeners of ProgramLog.Written, such as CrashReports.
 */
namespace Solvane.Game.Boot;

/// <summary>Writes the client's log into the engine's.</summary>
public sealed class EngineLogger : ILogger
{
    public void MessageLog(string message) => ProgramLog.Message(message);

    public void MessageLogWarning(string message) => ProgramLog.Warning(message);

    public void MessageLogError(string message) => ProgramLog.Error(message);

    public void MessageLogException(Exception exception) => ProgramLog.Error(exception, "Client");
}
