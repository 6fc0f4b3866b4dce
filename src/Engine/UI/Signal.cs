namespace Solvane.Engine;

/// <summary>A list of handlers that is called at once. Each counts once, however often it is added.</summary>
public sealed class Signal : ISignal
{
    private readonly Handlers handlers = new();

    Type? ISignal.ValueType => null;

    IReadOnlyList<EventCall> ISignal.Calls => handlers.Calls;

    public void Add(Action handler) => handlers.Add(handler);

    public void Remove(Action handler) => handlers.Remove(handler);

    /// <summary>Removes what code added; what templates bound stays.</summary>
    public void Clear() => handlers.Clear();

    public void Raise() => handlers.Raise(false, false);

    void ISignal.Bind(EventCall call) => handlers.Bind(call);
}
