namespace Solvane.Game.UI;

public sealed partial class MainHUDPanel
{
    public WindowPanel? teleportPanel => UIController.Window("TeleportPanel");
    public WindowPanel? upgradeOutpostPanel => UIController.Window("UpgradeOutpost");
    public WindowPanel? viewOutpostPanel => UIController.Window("ViewOutpost");
    public WindowPanel? demolishOutpostPanel => UIController.Window("DemolishOutpostPanel");
    public WindowPanel? outpostSlotRequired => UIController.Window("OutpostSlotRequired");
    public WindowPanel? movAvailablePanel => UIController.Window("MOVAvailablePanel");
    public WindowPanel? relocatePanel => UIController.Window("RelocatePanel");
    public ReturningMovingPlayer? returningMovingPlayer => UIController.Window<ReturningMovingPlayer>();
    public WindowPanel? relocateUnavailablePanel => UIController.Window("RelocateUnavailablePanel");
    public WindowPanel? siloLeaderboardPanel => UIController.Window("SiloLeaderboardPanel");
    public WindowPanel? activeMissileSilosPanel => UIController.Window("ActiveMissileSilosPanel");
    public WindowPanel? regionClosurePanel => UIController.Window("RegionClosurePanel");
    public WindowPanel? regionTransferInfoPanel => UIController.Window("RegionTransferInfoPanel");
}
