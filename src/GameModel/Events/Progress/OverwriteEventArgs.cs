/*
 * Pairs the type of an overwrite event with the overwrite it concerns, which may be null, so
 * handlers must check it.
 */
namespace Solvane.GameModel.Events;

public enum OverwriteEventType
{
    OverwriteStart = 0,
    OverwriteEnd = 1,
    OverwriteAdded = 2,
    Reloaded = 3,
}

public sealed class OverwriteEventArgs(OverwriteEventType eventType, Overwrite? overwrite) : EventArgs
{
    public readonly OverwriteEventType eventType = eventType;
    public readonly Overwrite? overwrite = overwrite;
}
