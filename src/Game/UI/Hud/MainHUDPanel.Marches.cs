namespace Solvane.Game.UI;

public sealed partial class MainHUDPanel
{
    [Wired] public Component? marchWarningHUDPanel;
    [Wired] public WindowPanel? tradePanel;
    [Wired] public WindowPanel? reinforcementsPanel;
    [Wired] public WindowPanel? hangarBayPanel;
    [Wired] public WindowPanel? droneDeploymentPanel;
    [Wired] public WindowPanel? droneMissionResultPanel;
    [Wired] public WindowPanel? combatPanel;
    [Wired] public WindowPanel? combatResultsPanel;
    [Wired] public WindowPanel? deploymentPanel;
    [Wired] public WindowPanel? recallConfirmPanel;
    [Wired] public WindowPanel? ralliesOverviewPanel;
    [Wired] public WindowPanel? createRallyPanel;
    [Wired] public WindowPanel? rallyTroopInformationPanel;
    [Wired] public WindowPanel? shelterPanel;
    [Wired] public WindowPanel? invaderAttackPanel;
}
