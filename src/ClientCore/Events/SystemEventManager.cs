namespace Solvane.ClientCore.Events;

/// <summary>Keeps listeners that belong to no window. One that fails costs the others nothing.</summary>
public abstract class SystemEventManager : Component
{
    private readonly List<ISystemEventListener> eventListeners = [];
    private bool isInitialised;

    public void Add(ISystemEventListener listener)
    {
        eventListeners.Add(listener);
        if (isInitialised)
            Guarded.Run(listener.Start);
    }

    public void Remove(ISystemEventListener listener)
    {
        listener.End();
        eventListeners.Remove(listener);
    }

    /// <summary>Makes the listeners and adds them.</summary>
    protected abstract void CreateDefaultListeners();

    // With the scene: what it tells as soon as it stands must find its listeners.
    protected override void HandleCreated()
    {
        CreateDefaultListeners();
        Guarded.Each(eventListeners, listener => listener.Start());
        isInitialised = true;
    }

    protected override void HandleDestroyed() => End();

    /// <summary>Lets all listeners go.</summary>
    protected void End()
    {
        isInitialised = false;
        // While the program shuts down, what the listeners would let go of is gone already.
        if (GameClient.IsDisposed)
            return;
        Guarded.Each(eventListeners, listener => listener.End());
        eventListeners.Clear();
    }
}
