namespace Solvane.Game.UI;

public sealed partial class UIController
{
    public WindowPanel? playerProfileCompact => UIController.Window("PlayerProfileCompact");
    public WindowPanel? playerProfileExpanded => UIController.Window("PlayerProfileExpanded");
}
