namespace Solvane.Engine;

/// <summary>A list of handlers that is called at once with a value. Each counts once, however often it is added.</summary>
public sealed class Signal<T>
{
    // Replaced as a whole, so that handlers may add and remove while it is raised.
    private Delegate[] bound = [];
    private Delegate[] handlers = [];

    public void Add(Action<T> handler) => AddAny(handler);

    public void Remove(Action<T> handler) => RemoveAny(handler);

    /// <summary>Removes what code added; what templates bound stays.</summary>
    public void Clear() => handlers = [];

    public void Raise(T value)
    {
        var (first, second) = (bound, handlers);
        foreach (var handler in first)
            Call(handler, value);
        foreach (var handler in second)
            Call(handler, value);
    }

    internal void Bind(Action<T> handler) => BindAny(handler);

    internal void BindAny(Delegate handler) => bound = [.. bound, handler];

    internal void AddAny(Delegate handler)
    {
        if (Array.IndexOf(handlers, handler) < 0)
            handlers = [.. handlers, handler];
    }

    internal void RemoveAny(Delegate handler)
    {
        if (Array.IndexOf(handlers, handler) is var index and >= 0)
            handlers = [.. handlers[..index], .. handlers[(index + 1)..]];
    }

    private static void Call(Delegate handler, T value)
    {
        if (Living.TargetIsGone(handler))
            return;
        try
        {
            if (handler is Action plain)
                plain();
            else
                ((Action<T>)handler)(value);
        }
        catch (Exception e)
        {
            EngineLog.Error(e, $"Handler {handler.Method.Name} of {handler.Target}");
        }
    }
}
