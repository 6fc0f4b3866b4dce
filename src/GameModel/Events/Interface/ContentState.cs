/*
 * Names the stages of a panel's content, which WindowStateEventArgs reports in pairs.
 */
namespace Solvane.GameModel.Events;

public enum ContentState
{
    Idle = 0,
    Hidden = 1,
    Loading = 2,
    Ready = 3,
}
