namespace Solvane.Game.UI;

public sealed partial class UIController
{
    [Wired] public BuildStructurePanel? structureSelectPanel;
    [Wired] public BaseConfirmPanel? baseConfirmPanel;
    [Wired] public SpeedUpPanel? speedUpPanel;
    [Wired] public ResearchOverviewPanel? researchOverviewPanel;
    [Wired] public ResearchPanel? researchPanel;
    [Wired] public WindowPanel? genericDetailsPanel;
    [Wired] public UnitDetailsPanel? unitDetailsPanel;
    [Wired] public BuildConfirmController? buildConfirmController;
    [Wired] public ResearchConfirmController? researchConfirmController;
    [Wired] public BuildingInfoPanel? buildingInfoPanel;
    [Wired] public ExtendedInfoPanel? extendedInfoPanel;
}
