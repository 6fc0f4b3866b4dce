/*
 * Marks the start, completion or cancelling of a lite action, in a class that does not derive from
 * EventArgs.
 */
namespace Solvane.GameModel.Events;

public enum LiteActionEventType
{
    Start = 0,
    Complete = 1,
    Cancel = 2,
}

public sealed class LiteActionEventArgs(LiteActionEventType eventType)
{
    public readonly LiteActionEventType eventType = eventType;
}
