namespace Solvane.Game.UI;

public sealed partial class UIController
{
    public WindowPanel? itemDetailsPanel => UIController.Window("ItemDetailsPanel");
}
