/*
 * Turns a change of a panel's animation state into a single result for listeners. The constructor
 * calls GetResult and keeps the result and the panel, not the two states.
 */
namespace Solvane.GameModel.Events;

public enum WindowAnimationResult
{
    Idle = 0,
    Closing = 1,
    Closed = 2,
    Opening = 3,
    Opened = 4,
}

public sealed class WindowAnimationEventArgs(PanelAnimState previousState, PanelAnimState state, object panel) : EventArgs
{
    public readonly WindowAnimationResult result = GetResult(previousState, state);
    public readonly object panel = panel;

    /// <summary>
    /// Idle is read by what came before it: Closing then Idle gives Closed, Opening then Idle gives
    /// Opened, and Idle then Idle stays Idle.
    /// </summary>
    public static WindowAnimationResult GetResult(PanelAnimState previousState, PanelAnimState state) => (previousState, state) switch
    {
        (_, PanelAnimState.Opening) => WindowAnimationResult.Opening,
        (_, PanelAnimState.Closing) => WindowAnimationResult.Closing,
        (PanelAnimState.Closing, PanelAnimState.Idle) => WindowAnimationResult.Closed,
        (PanelAnimState.Opening, PanelAnimState.Idle) => WindowAnimationResult.Opened,
        _ => WindowAnimationResult.Idle,
    };
}
