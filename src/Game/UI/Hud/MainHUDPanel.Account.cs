namespace Solvane.Game.UI;

public sealed partial class MainHUDPanel
{
    public PlayerRenamePanel? playerRenamePanel => UIController.Window<PlayerRenamePanel>();
    public SettingsPanel? settingsPanel => UIController.Window<SettingsPanel>();
    public WindowPanel? helpPanel => UIController.Window("HelpPanel");
    public WindowPanel? supportPanel => UIController.Window("SupportPanel");
    public WindowPanel? reportPlayerPanel => UIController.Window("ReportPlayerPanel");
    public WindowPanel? rateUsPanel => UIController.Window("RateUsPanel");
    public WindowPanel? rateUsRewardedPanel => UIController.Window("RateUsRewardedPanel");
}
