/*
 * Collects access to the windows for marches, trade, drones, combat, rallies and shelter. The
 * march warning is a wired field that stays with the HUD, whereas the windows are looked up
 * through UIController each time their property is read. Either can be null.
 */
namespace Solvane.Game.UI;

public sealed partial class MainHUDPanel
{
    [Wired] public MarchWarningHUD? marchWarningHUDPanel;
    public TradePanel? tradePanel => UIController.Window<TradePanel>();
    /// <summary>
    /// The type argument decides which window comes back, not the property's name: this one yields
    /// the SecurityStationPanel.
    /// </summary>
    public SecurityStationPanel? reinforcementsPanel => UIController.Window<SecurityStationPanel>();
    /// <summary>
    /// The type is spelled differently from the property, so a text search for one misses the
    /// other.
    /// </summary>
    public HangerBayPanel? hangarBayPanel => UIController.Window<HangerBayPanel>();
    public DroneDeploymentPanel? droneDeploymentPanel => UIController.Window<DroneDeploymentPanel>();
    public DroneMissionResultPanel? droneMissionResultPanel => UIController.Window<DroneMissionResultPanel>();
    public CombatPanel? combatPanel => UIController.Window<CombatPanel>();
    public CombatResultsPanel? combatResultsPanel => UIController.Window<CombatResultsPanel>();
    public DeploymentPanel? deploymentPanel => UIController.Window<DeploymentPanel>();
    public RecallConfirmPanel? recallConfirmPanel => UIController.Window<RecallConfirmPanel>();
    public RalliesOverviewPanel? ralliesOverviewPanel => UIController.Window<RalliesOverviewPanel>();
    public CreateRallyPanel? createRallyPanel => UIController.Window<CreateRallyPanel>();
    public RallyTroopInformationPanel? rallyTroopInformationPanel => UIController.Window<RallyTroopInformationPanel>();
    public ShelterPanel? shelterPanel => UIController.Window<ShelterPanel>();
    public InvaderAttackPanel? invaderAttackPanel => UIController.Window<InvaderAttackPanel>();
}
