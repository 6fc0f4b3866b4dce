/*
 * Reaches the windows for outposts, relocation, missile silos and regions. Each property runs its
 * own lookup by type when read and keeps no result, so two reads in a row are two lookups and a
 * null check on one says nothing firm about the next.
 */
namespace Solvane.Game.UI;

public sealed partial class MainHUDPanel
{
    public TeleportPanel? teleportPanel => UIController.Window<TeleportPanel>();
    /// <summary>
    /// This class and some below lack the Panel ending that their properties may carry; the lookup
    /// depends on the class alone.
    /// </summary>
    public UpgradeOutpost? upgradeOutpostPanel => UIController.Window<UpgradeOutpost>();
    public ViewOutpost? viewOutpostPanel => UIController.Window<ViewOutpost>();
    public DemolishOutpostPanel? demolishOutpostPanel => UIController.Window<DemolishOutpostPanel>();
    public OutpostSlotRequired? outpostSlotRequired => UIController.Window<OutpostSlotRequired>();
    public MOVAvailablePanel? movAvailablePanel => UIController.Window<MOVAvailablePanel>();
    public RelocatePanel? relocatePanel => UIController.Window<RelocatePanel>();
    public ReturningMovingPlayer? returningMovingPlayer => UIController.Window<ReturningMovingPlayer>();
    public RelocateUnavailablePanel? relocateUnavailablePanel => UIController.Window<RelocateUnavailablePanel>();
    public SiloLeaderboardPanel? siloLeaderboardPanel => UIController.Window<SiloLeaderboardPanel>();
    public ActiveMissileSilosPanel? activeMissileSilosPanel => UIController.Window<ActiveMissileSilosPanel>();
    /// <summary>
    /// Distinct from nuclearSiloLaunchPanel, which looks up NuclearLaunchPopupPanel.
    /// </summary>
    public NuclearLaunchControlPanel? nuclearLaunchControlPanel => UIController.Window<NuclearLaunchControlPanel>();
    public RegionClosurePanel? regionClosurePanel => UIController.Window<RegionClosurePanel>();
    public RegionTransferInfoPanel? regionTransferInfoPanel => UIController.Window<RegionTransferInfoPanel>();
}
