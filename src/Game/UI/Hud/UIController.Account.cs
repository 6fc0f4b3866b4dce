namespace Solvane.Game.UI;

public sealed partial class UIController
{
    [Wired] public WindowPanel? playerProfileCompact;
    [Wired] public WindowPanel? playerProfileExpanded;
}
