namespace Solvane.Game.UI;

public sealed partial class MainHUDPanel
{
    public NotificationsPanel? notificationsPanel => UIController.Window<NotificationsPanel>();
    public BattleReportPanel? battleReportPanel => UIController.Window<BattleReportPanel>();
    public WindowPanel? scoutReportPanel => UIController.Window("ScoutingReportPanel");
    public WindowPanel? incomingMarchReportPanel => UIController.Window("IncomingMarchReportPanel");
}
