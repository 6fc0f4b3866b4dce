namespace Solvane.Engine;

/// <summary>A list of handlers that is called at once. Each counts once, however often it is added.</summary>
public sealed class Signal
{
    private readonly Signal<bool> inner = new();

    public void Add(Action handler) => inner.AddAny(handler);

    public void Remove(Action handler) => inner.RemoveAny(handler);

    /// <summary>Removes what code added; what templates bound stays.</summary>
    public void Clear() => inner.Clear();

    public void Raise() => inner.Raise(true);

    internal void Bind(Action handler) => inner.BindAny(handler);
}
