namespace Solvane.Game.UI;

public sealed partial class MainHUDPanel
{
    [Wired] public WindowPanel? playerRenamePanel;
    [Wired] public WindowPanel? settingsPanel;
    [Wired] public WindowPanel? helpPanel;
    [Wired] public WindowPanel? supportPanel;
    [Wired] public WindowPanel? reportPlayerPanel;
    [Wired] public WindowPanel? rateUsPanel;
    [Wired] public WindowPanel? rateUsRewardedPanel;
}
