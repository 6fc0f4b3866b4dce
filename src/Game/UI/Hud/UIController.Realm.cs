namespace Solvane.Game.UI;

public sealed partial class UIController
{
    [Wired] public WindowPanel? titleDetailsPanel;
    [Wired] public Component? wonderPanelContainer;
}
