/*
 * Carries a panel's content state before and after a change, so listeners can react to the
 * transition.
 */
namespace Solvane.GameModel.Events;

public sealed class WindowStateEventArgs(ContentState previousState, ContentState state, object panel) : EventArgs
{
    public readonly ContentState previousState = previousState;
    public readonly ContentState state = state;
    public readonly object panel = panel;
}
