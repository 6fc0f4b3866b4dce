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
    protected Component Owner { get; } = owner;

    public bool IsDestroyed => Owner.IsDestroyed;

    public abstract void Start();

    public abstract void End();
}
