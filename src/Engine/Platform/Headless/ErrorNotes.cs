namespace Solvane.Engine;

/// <summary>Keeps what is logged as an error. It does not know its host, so that the log holds on to no forgotten one.</summary>
internal sealed class ErrorNotes : IDisposable
{
    private readonly List<string> lines = [];

    public ErrorNotes() => ProgramLog.Written += Add;

    public IReadOnlyList<string> Lines
    {
        get
        {
            lock (lines)
                return [.. lines];
        }
    }

    public void Clear()
    {
        lock (lines)
            lines.Clear();
    }

    public void Dispose() => ProgramLog.Written -= Add;

    private void Add(LogLevel level, string text, string? stack)
    {
        if (level != LogLevel.Error)
            return;
        lock (lines)
            lines.Add(text);
    }
}
