namespace Solvane.Game.UI;

public sealed partial class MainHUDPanel
{
    [Wired] public WindowPanel? vipPanel;
    [Wired] public MedicalBayPanel? medicalBayPanel;
    [Wired] public UnitProductionPanel? productionPanel;
    [Wired] public WindowPanel? outpostPanel;
    [Wired] public WindowPanel? operationsPanel;
    [Wired] public WindowPanel? overviewPanel;
    [Wired] public HeadquartersUpgradePanel? headquartersUpgradePanel;
    [Wired] public WindowPanel? supplyShopInfoPanel;
}
