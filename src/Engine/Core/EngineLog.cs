namespace Solvane.Engine;

/// <summary>
/// The program's log. The only part of the engine that may be called from any thread, and therefore the one that never fails: there is
/// often nobody left who could catch it.
/// </summary>
public static class EngineLog
{
    private static readonly Lock gate = new();
    private static string lastLine = "";
    private static int repeats;

    /// <summary>Told of every line: level, text, and the stack of an exception or null. May be raised from any thread.</summary>
    public static event Action<LogLevel, string, string?>? Written;

    /// <summary>Passes each line on as it may be read by others. All that is written goes through here.</summary>
    public static Func<string, string> Mask { get; set; } = static line => line;

    /// <summary>Writes to the console; off when someone else shows the lines.</summary>
    public static bool UsesConsole { get; set; } = true;

    public static void Info(string text) => Write(LogLevel.Info, text, null);

    public static void Warning(string text) => Write(LogLevel.Warning, text, null);

    public static void Error(string text) => Write(LogLevel.Error, text, null);

    /// <param name="exception">What went wrong.</param>
    /// <param name="where">The object or file it happened to.</param>
    public static void Error(Exception exception, string where) =>
        Write(LogLevel.Error, $"{where}: {exception.GetType().Name}: {exception.Message}", exception.ToString());

    private static void Write(LogLevel level, string text, string? stack)
    {
        text = Mask(text);
        stack = stack == null ? null : Mask(stack);
        if (UsesConsole)
            Print(stack == null ? $"{level}: {text}" : $"{level}: {text}\n{stack}");
        foreach (var listener in Delegate.EnumerateInvocationList(Written))
        {
            try
            {
                listener(level, text, stack);
            }
            catch (Exception e)
            {
                Print($"{LogLevel.Error}: A listener of the log has failed.\n{e}");
            }
        }
    }

    // What fails in every frame would otherwise bury everything else.
    private static void Print(string line)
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
            try
            {
                Console.Error.WriteLine(missing + line);
            }
            catch (IOException)
            {
                // It goes into a file, and the disk is full.
            }
        }
    }
}
