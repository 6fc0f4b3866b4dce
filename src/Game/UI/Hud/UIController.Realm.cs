namespace Solvane.Game.UI;

public sealed partial class UIController
{
    public WindowPanel? titleDetailsPanel => UIController.Window("TitleDetailsPanel");
    [Wired] public Component? wonderPanelContainer;
}
