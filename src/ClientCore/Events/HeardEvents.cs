namespace Solvane.ClientCore.Events;

/// <summary>What somebody listens to who is no component, until they end all of it at once.</summary>
/// <example><code>
/// heard.Add(hub.CityEvent, OnCity);
/// heard.End();
/// </code></example>
public sealed class HeardEvents
{
    private readonly List<Action> ends = [];

    public bool IsEmpty => ends.Count == 0;

    /// <param name="slot">Null when there is no such event now.</param>
    /// <param name="handler">What it does.</param>
    public void Add<T>(EventSlot<T>? slot, EventHandler<T> handler)
    {
        if (slot == null)
            return;
        EventHandler<T> alone = Subscriptions.Alone(handler);
        slot.Add(alone);
        AtEnd(() => slot.Remove(alone));
    }

    /// <summary>For what is begun in another way, and has to end with the rest.</summary>
    public void AtEnd(Action end) => ends.Add(end);

    public void End()
    {
        ends.ForEach(static end => end());
        ends.Clear();
    }
}
