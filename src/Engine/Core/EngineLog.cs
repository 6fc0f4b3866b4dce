namespace Solvane.Engine;

/// <summary>The program's log. The only part of the engine that may be called from any thread.</summary>
public static class EngineLog
{
    /// <summary>Told of every line: level, text, and the stack of an exception or null. May be raised from any thread.</summary>
    public static event Action<LogLevel, string, string?>? Written;

    public static void Info(string text) => Write(LogLevel.Info, text, null);

    public static void Warning(string text) => Write(LogLevel.Warning, text, null);

    public static void Error(string text) => Write(LogLevel.Error, text, null);

    public static void Error(Exception exception, string where) =>
        Write(LogLevel.Error, $"{where}: {exception.GetType().Name}: {exception.Message}", exception.ToString());

    private static void Write(LogLevel level, string text, string? stack)
    {
        Console.Error.WriteLine(stack == null ? $"{level}: {text}" : $"{level}: {text}\n{stack}");
        Written?.Invoke(level, text, stack);
    }
}
