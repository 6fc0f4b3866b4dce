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
            Try(listener.Start);
    }

    public void Remove(ISystemEventListener listener)
    {
        listener.End();
        eventListeners.Remove(listener);
    }

    /// <summary>Makes the listeners and adds them.</summary>
    protected abstract void CreateDefaultListeners();

    protected override void HandleStarted()
    {
        CreateDefaultListeners();
        for (int i = 0; i < eventListeners.Count; i++)
            Try(eventListeners[i].Start);
        isInitialised = true;
    }

    protected override void HandleDestroyed()
    {
        isInitialised = false;
        // While the program shuts down, what the listeners would let go of is gone already.
        if (GameClient.IsDisposed)
            return;
        eventListeners.ForEach(one => Try(one.End));
        eventListeners.Clear();
    }

    private static void Try(Action action)
    {
        try
        {
            action();
        }
        catch (Exception e)
        {
            LogUtils.LogException(e);
        }
    }
}
