namespace Solvane.Game.UI;

public sealed partial class UIController
{
    public BuildStructurePanel? structureSelectPanel => UIController.Window<BuildStructurePanel>();
    public BaseConfirmPanel? baseConfirmPanel => UIController.Window<BaseConfirmPanel>();
    public SpeedUpPanel? speedUpPanel => UIController.Window<SpeedUpPanel>();
    public ResearchOverviewPanel? researchOverviewPanel => UIController.Window<ResearchOverviewPanel>();
    public ResearchPanel? researchPanel => UIController.Window<ResearchPanel>();
    public WindowPanel? genericDetailsPanel => UIController.Window("GenericDetailsPanel");
    public UnitDetailsPanel? unitDetailsPanel => UIController.Window<UnitDetailsPanel>();
    [Wired] public BuildConfirmController? buildConfirmController;
    [Wired] public ResearchConfirmController? researchConfirmController;
    public BuildingInfoPanel? buildingInfoPanel => UIController.Window<BuildingInfoPanel>();
    public ExtendedInfoPanel? extendedInfoPanel => UIController.Window<ExtendedInfoPanel>();
}
