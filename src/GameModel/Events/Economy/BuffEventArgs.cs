/*
 * Carries a buff together with whether it was added, prolonged or removed, fixed at construction.
 */
namespace Solvane.GameModel.Events;

public enum BuffEventType
{
    Add = 0,
    AddDuration = 1,
    Remove = 2,
}

public sealed class BuffEventArgs(Buff buff, BuffEventType eventType) : EventArgs
{
    public Buff Buff { get; } = buff;

    public BuffEventType EventType { get; } = eventType;
}
