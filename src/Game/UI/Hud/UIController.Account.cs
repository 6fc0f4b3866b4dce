namespace Solvane.Game.UI;

public sealed partial class UIController
{
    public PlayerProfileCompact? playerProfileCompact => UIController.Window<PlayerProfileCompact>();
    public WindowPanel? playerProfileExpanded => UIController.Window("PlayerProfileExpanded");
}
