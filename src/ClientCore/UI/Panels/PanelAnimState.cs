/*
 * Tells which transition of a panel runs; Idle means none.
 */
namespace Solvane.ClientCore.UI;

public enum PanelAnimState
{
    Idle = 0,
    Opening = 1,
    Closing = 2,
}
