namespace Solvane.Logging;

/// <summary>Writes each line to the standard output.</summary>
public sealed class ConsoleLogger : ILogger
{
    public void MessageLog(string message) => Write(message);

    public void MessageLogWarning(string message) => Write(message);

    public void MessageLogError(string message) => Write("Error: " + message);

    public void MessageLogException(Exception exception) => Write("Exception: " + exception.Message);

    private static void Write(string line) => ProgramLog.Print(Console.Out, line);
}
