/*
 * Gives the HUD's users the windows for settings, help, renaming, reporting and rating. Each read
 * asks UIController.Window again, and the result can be null.
 */
namespace Solvane.Game.UI;

public sealed partial class MainHUDPanel
{
    public PlayerRenamePanel? playerRenamePanel => UIController.Window<PlayerRenamePanel>();
    public SettingsPanel? settingsPanel => UIController.Window<SettingsPanel>();
    public HelpPanel? helpPanel => UIController.Window<HelpPanel>();
    public SupportPanel? supportPanel => UIController.Window<SupportPanel>();
    public ReportPlayerPanel? reportPlayerPanel => UIController.Window<ReportPlayerPanel>();
    public RateUsPanel? rateUsPanel => UIController.Window<RateUsPanel>();
}
