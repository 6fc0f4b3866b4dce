namespace Solvane.Game.UI;

public sealed partial class MainHUDPanel
{
    [Wired] public WindowPanel? heroPanel;
    [Wired] public WindowPanel? containmentPanel;
    [Wired] public WindowPanel? heroLevelUpPanel;
    [Wired] public WindowPanel? viewGearPanel;
    [Wired] public WindowPanel? heroArmoryPanel;
}
