namespace Solvane.GameModel.Events;

/// <summary>Hears events of one kind for analytics, and reports them when asked.</summary>
public abstract class CoreGlobalEventWrapper
{
    public virtual void Set()
    {
    }

    public virtual void Unset()
    {
    }

    public virtual void HandleQueuedEvents()
    {
    }
}
