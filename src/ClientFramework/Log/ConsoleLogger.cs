namespace Solvane.ClientFramework.Log;

/// <summary>Writes each line to the standard output.</summary>
public sealed class ConsoleLogger : ILogger
{
    public void MessageLog(string message) => Console.WriteLine(message);

    public void MessageLogWarning(string message) => Console.WriteLine(message);

    public void MessageLogError(string message) => Console.WriteLine("Error: " + message);

    public void MessageLogException(Exception exception) => Console.WriteLine("Exception: " + exception.Message);
}
