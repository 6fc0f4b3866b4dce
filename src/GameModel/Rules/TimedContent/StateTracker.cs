namespace Solvane.GameModel.Rules;

/// <summary>Remembers in which state each thing was last seen, and tells what has changed since.</summary>
public sealed class StateTracker<T, TState>(Func<T, long> uidOf, Func<T, TState> stateOf)
    where TState : struct, Enum
{
    private readonly Dictionary<long, TState> states = [];

    public void Clear() => states.Clear();

    /// <summary>What is new or in another state than the last time. New things come without a state, whatever it is.</summary>
    public List<(T Item, TState? State)> Update(params IEnumerable<T> items)
    {
        var changes = new List<(T, TState?)>();
        foreach (T item in items)
        {
            TState state = stateOf(item);
            if (!states.TryGetValue(uidOf(item), out TState last))
                changes.Add((item, null));
            else if (!EqualityComparer<TState>.Default.Equals(last, state))
                changes.Add((item, state));
            states[uidOf(item)] = state;
        }
        return changes;
    }
}
