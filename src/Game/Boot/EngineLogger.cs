namespace Solvane.Game.Boot;

/// <summary>Writes the client's log into the engine's.</summary>
public sealed class EngineLogger : ILogger
{
    public void MessageLog(string message) => EngineLog.Info(message);

    public void MessageLogWarning(string message) => EngineLog.Warning(message);

    public void MessageLogError(string message) => EngineLog.Error(message);

    public void MessageLogException(Exception exception) => EngineLog.Error(exception, "Client");
}
