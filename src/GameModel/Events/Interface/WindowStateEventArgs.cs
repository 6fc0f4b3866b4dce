namespace Solvane.GameModel.Events;

public sealed class WindowStateEventArgs(ContentState previousState, ContentState state, IPanel panel) : EventArgs
{
    public readonly ContentState previousState = previousState;
    public readonly ContentState state = state;
    public readonly IPanel panel = panel;
}
