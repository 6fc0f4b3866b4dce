namespace Solvane.ClientFramework.Log;

/// <summary>Writes each line to the standard output.</summary>
public sealed class ConsoleLogger : ILogger
{
    public void MessageLog(string message) => Write(message);

    public void MessageLogWarning(string message) => Write(message);

    public void MessageLogError(string message) => Write("Error: " + message);

    public void MessageLogException(Exception exception) => Write("Exception: " + exception.Message);

    private static void Write(string line)
    {
        try
        {
            Console.WriteLine(SecretMask.Hide(line));
        }
        catch (IOException)
        {
            // It goes into a file, and the disk is full. Whoever logs has other troubles already.
        }
    }
}
