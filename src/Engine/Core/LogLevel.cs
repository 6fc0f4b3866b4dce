/*
 * Marks each log line; EngineLog prints the name before it.
 */
namespace Solvane.Engine;

public enum LogLevel
{
    Info,
    Warning,
    Error,
}
