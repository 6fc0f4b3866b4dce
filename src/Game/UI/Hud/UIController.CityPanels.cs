namespace Solvane.Game.UI;

public sealed partial class UIController
{
    [Wired] public WindowPanel? structureSelectPanel;
    [Wired] public WindowPanel? baseConfirmPanel;
    [Wired] public WindowPanel? speedUpPanel;
    [Wired] public WindowPanel? researchOverviewPanel;
    [Wired] public WindowPanel? genericDetailsPanel;
    [Wired] public WindowPanel? unitDetailsPanel;
    [Wired] public Component? buildConfirmController;
    [Wired] public Component? researchConfirmController;
    [Wired] public Component? buildingInfoContainer;
    [Wired] public Component? extendedInfoContainer;
}
