namespace Solvane.Game.UI;

public sealed partial class MainHUDPanel
{
    [Wired] public WindowPanel? teleportPanel;
    [Wired] public WindowPanel? upgradeOutpostPanel;
    [Wired] public WindowPanel? viewOutpostPanel;
    [Wired] public WindowPanel? demolishOutpostPanel;
    [Wired] public WindowPanel? outpostSlotRequired;
    [Wired] public WindowPanel? movAvailablePanel;
    [Wired] public WindowPanel? relocatePanel;
    [Wired] public WindowPanel? returningMovingPlayer;
    [Wired] public WindowPanel? relocateUnavailablePanel;
    [Wired] public WindowPanel? siloLeaderboardPanel;
    [Wired] public WindowPanel? activeMissileSilosPanel;
    [Wired] public WindowPanel? regionClosurePanel;
    [Wired] public WindowPanel? regionTransferInfoPanel;
}
