namespace Solvane.Engine;

/// <summary>A list of handlers that is called at once with a value. Each counts once, however often it is added.</summary>
public sealed class Signal<T> : ISignal
{
    private readonly Handlers handlers = new();

    Type? ISignal.ValueType => typeof(T);

    IReadOnlyList<EventCall> ISignal.Calls => handlers.Calls;

    public void Add(Action<T> handler) => handlers.Add(handler);

    public void Remove(Action<T> handler) => handlers.Remove(handler);

    /// <summary>Removes what code added; what templates bound stays.</summary>
    public void Clear() => handlers.Clear();

    public void Raise(T value) => handlers.Raise(value, true);

    void ISignal.Bind(EventCall call) => handlers.Bind(call);
}
