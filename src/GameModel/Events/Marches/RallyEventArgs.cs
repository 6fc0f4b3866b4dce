/*
 * Tells listeners what happened to a rally; the rally itself is null when the sender passes none,
 * so handlers must check it.
 */
namespace Solvane.GameModel.Events;

public enum RallyEventType
{
    Created = 0,
    Started = 1,
    UnitsContributed = 2,
    InteractCombat = 3,
    Cancelled = 4,
    Completed = 5,
    CacheUpdated = 6,
}

public sealed class RallyEventArgs(RallyEventType eventType, Rally? rally = null) : EventArgs
{
    public readonly Rally? rally = rally;
    public readonly RallyEventType eventType = eventType;
}
