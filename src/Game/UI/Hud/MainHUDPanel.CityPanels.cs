/*
 * Gives access through the HUD to the windows for VIP, medical bay, unit production, outposts,
 * operations, facilities and headquarters. Each property looks its window up through
 * UIController.Window when read, so callers have to handle null on each use.
 */
namespace Solvane.Game.UI;

public sealed partial class MainHUDPanel
{
    public VipPanel? vipPanel => UIController.Window<VipPanel>();
    public MedicalBayPanel? medicalBayPanel => UIController.Window<MedicalBayPanel>();
    public UnitProductionPanel? productionPanel => UIController.Window<UnitProductionPanel>();
    public OutpostEngineeringPanel? outpostPanel => UIController.Window<OutpostEngineeringPanel>();
    public OperationsPanel? operationsPanel => UIController.Window<OperationsPanel>();
    public FacilityOverviewMainPanel? overviewPanel => UIController.Window<FacilityOverviewMainPanel>();
    public HeadquartersUpgradePanel? headquartersUpgradePanel => UIController.Window<HeadquartersUpgradePanel>();
}
