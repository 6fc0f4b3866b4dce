/*
 * Keeps callbacks with the state they wait for and drops each as it is called.
 */
namespace Solvane.ClientCore.UI;

/// <summary>Calls that wait for a window to reach a state, once each.</summary>
internal sealed class StateWaiters<TState>
    where TState : struct, Enum
{
    private readonly List<(TState State, Action<ContentWindow> Call)> waiting = [];

    public void Add(TState state, Action<ContentWindow> call) => waiting.Add((state, call));

    public void Remove(Action<ContentWindow> call) => waiting.RemoveAll(one => one.Call == call);

    public void Clear() => waiting.Clear();

    public void Tell(TState state, ContentWindow window)
    {
        // FindAll makes a separate list, so a callback may add or remove waiters. One that adds
        // itself again waits for the next Tell.
        foreach (var due in waiting.FindAll(one => one.State.Equals(state)))
        {
            waiting.Remove(due);
            due.Call(window);
        }
    }
}
