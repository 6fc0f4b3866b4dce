namespace Solvane.Logging;

/// <summary>
/// The program's one log. It may be called from any thread, and never fails: there is often nobody left who could catch it.
/// Whatever is written down passes here, and leaves its secrets behind.
/// </summary>
public static class ProgramLog
{
    private static readonly Lock gate = new();
    private static string lastLine = "";
    private static int repeats;

    /// <summary>Told of every line: level, text, and the stack of an exception or null. May be raised from any thread.</summary>
    public static event Action<LogLevel, string, string?>? Written;

    /// <summary>Writes to the console; off when someone else shows the lines.</summary>
    public static bool UsesConsole { get; set; } = true;

    public static void Message(string text) => Write(LogLevel.Message, text, null);

    public static void Warning(string text) => Write(LogLevel.Warning, text, null);

    public static void Error(string text) => Write(LogLevel.Error, text, null);

    /// <param name="exception">What went wrong.</param>
    /// <param name="where">The object or file it happened to.</param>
    public static void Error(Exception exception, string where) =>
        Write(LogLevel.Error, $"{where}: {exception.GetType().Name}: {exception.Message}", exception.ToString());

    /// <summary>
    /// Writes a line down, unless it can't be: the log may be a file on a full disk, and whoever logs has other troubles already.
    /// </summary>
    internal static void Print(TextWriter console, string line)
    {
        try
        {
            console.WriteLine(SecretMask.Hide(line));
        }
        catch (IOException)
        {
        }
    }

    private static void Write(LogLevel level, string text, string? stack)
    {
        text = SecretMask.Hide(text);
        stack = stack == null ? null : SecretMask.Hide(stack);
        if (UsesConsole)
            PrintOnce(stack == null ? $"{level}: {text}" : $"{level}: {text}\n{stack}");
        foreach (var listener in Delegate.EnumerateInvocationList(Written))
        {
            try
            {
                listener(level, text, stack);
            }
            catch (Exception e)
            {
                PrintOnce($"{LogLevel.Error}: A listener of the log has failed.\n{e}");
            }
        }
    }

    // What fails in every frame would otherwise bury everything else.
    private static void PrintOnce(string line)
    {
        lock (gate)
        {
            if (line == lastLine)
            {
                repeats++;
                return;
            }

            var missing = repeats > 0 ? $"(the same {repeats} more times)\n" : "";
            (lastLine, repeats) = (line, 0);
            Print(Console.Error, missing + line);
        }
    }
}
