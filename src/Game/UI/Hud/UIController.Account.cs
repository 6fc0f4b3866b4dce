/*
 * Looks up the compact and expanded player profiles on each read, or gives null.
 */
namespace Solvane.Game.UI;

public sealed partial class UIController
{
    public PlayerProfileCompact? playerProfileCompact => UIController.Window<PlayerProfileCompact>();
    public PlayerProfileExpanded? playerProfileExpanded => UIController.Window<PlayerProfileExpanded>();
}
