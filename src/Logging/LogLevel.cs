/*
 * Ranks log lines by severity; LogPlace compares the numbers, so None lets nothing through.
 */
namespace Solvane.Logging;

public enum LogLevel
{
    All = 0,
    Debug = 1,
    Message = 2,
    Warning = 3,
    Error = 4,
    Exception = 5,
    None = 6,
}
