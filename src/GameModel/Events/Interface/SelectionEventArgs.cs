/*
 * Tells listeners that the selection changed and which view was on the screen; the selection may
 * be null, so check it.
 */
namespace Solvane.GameModel.Events;

public enum SelectionEventType
{
    Changed = 0,
}

public sealed class SelectionEventArgs(SelectionEventType eventType, HudState hudState, ICurrentSelection? selection) : EventArgs
{
    public readonly SelectionEventType eventType = eventType;
    public readonly HudState hudState = hudState;
    public readonly ICurrentSelection? selection = selection;
}
