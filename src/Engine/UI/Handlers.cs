namespace Solvane.Engine;

/// <summary>The handlers of a signal: first what templates bound, then what code added.</summary>
internal sealed class Handlers
{
    // Both are replaced as a whole, so that handlers may add and remove while the signal is raised.
    private EventCall[] calls = [];
    private Delegate[] added = [];

    public IReadOnlyList<EventCall> Calls => calls;

    public void Bind(EventCall call) => calls = [.. calls, call];

    public void Add(Delegate handler)
    {
        if (Array.IndexOf(added, handler) < 0)
            added = [.. added, handler];
    }

    public void Remove(Delegate handler)
    {
        if (Array.IndexOf(added, handler) is var index and >= 0)
            added = [.. added[..index], .. added[(index + 1)..]];
    }

    public void Clear() => added = [];

    public void Raise<T>(T value, bool hasValue)
    {
        var (first, second) = (calls, added);
        foreach (var call in first)
            call.Run(value, hasValue);
        foreach (var handler in second)
        {
            if (!Living.TargetIsGone(handler))
                Run(handler, value);
        }
    }

    private static void Run<T>(Delegate handler, T value)
    {
        try
        {
            if (handler is Action plain)
                plain();
            else
                ((Action<T>)handler)(value);
        }
        catch (Exception e)
        {
            ProgramLog.Error(e, $"Handler {handler.Method.Name} of {handler.Target}");
        }
    }
}
