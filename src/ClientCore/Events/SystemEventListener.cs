namespace Solvane.ClientCore.Events;

/// <summary>Hears events for as long as a manager keeps it.</summary>
public interface ISystemEventListener
{
    void Start();

    void End();
}

/// <param name="owner">The component that the listener lives with.</param>
public abstract class SystemEventListener(Component owner) : ISystemEventListener
{
    private Action? end;

    protected Component Owner { get; } = owner;

    public bool IsDestroyed => Owner.IsDestroyed;

    public abstract void Start();

    public virtual void End()
    {
        end?.Invoke();
        end = null;
    }

    /// <summary>Hears an event of the player's hub until the end.</summary>
    protected void Listen<T>(Func<CorePlayerEvents, EventSlot<T>> find, EventHandler<T> handler) =>
        Listen(CorePlayerEvents.Get() is { } hub ? find(hub) : null, handler);

    /// <summary>Hears an event until the end; nothing where there is none.</summary>
    protected void Listen<T>(EventSlot<T>? heard, EventHandler<T> handler)
    {
        EventHandler<T> alone = Subscriptions.Alone(handler);
        heard?.Add(alone);
        end += () => heard?.Remove(alone);
    }
}
