using System.Globalization;

namespace Solvane.Logging;

/// <summary>Writes each line to the standard output.</summary>
/// <param name="clock">Tells when, for a program that runs for months.</param>
public sealed class ConsoleLogger(TimeProvider? clock = null) : ILogger
{
    public void MessageLog(string message) => Write(message);

    public void MessageLogWarning(string message) => Write(message);

    public void MessageLogError(string message) => Write("Error: " + message);

    public void MessageLogException(Exception exception) => Write("Exception: " + exception.Message);

    private void Write(string line)
    {
        string time = clock?.GetLocalNow().ToString("yyyy-MM-dd HH:mm:ss ", CultureInfo.InvariantCulture) ?? "";
        ProgramLog.Print(Console.Out, time + line);
    }
}
