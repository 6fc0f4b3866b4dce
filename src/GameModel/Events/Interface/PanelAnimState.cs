/*
 * Names a panel's animation phases, from which WindowAnimationEventArgs.GetResult works out its
 * result.
 */
namespace Solvane.GameModel.Events;

public enum PanelAnimState
{
    Idle = 0,
    Opening = 1,
    Closing = 2,
}
