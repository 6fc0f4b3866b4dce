/*
 * Looks up the inbox and its battle, scouting and march reports through UIController on each read;
 * a caller must allow for null.
 */
namespace Solvane.Game.UI;

public sealed partial class MainHUDPanel
{
    public NotificationsPanel? notificationsPanel => UIController.Window<NotificationsPanel>();
    public BattleReportPanel? battleReportPanel => UIController.Window<BattleReportPanel>();
    public ScoutingReportPanel? scoutReportPanel => UIController.Window<ScoutingReportPanel>();
    public IncomingMarchReportPanel? incomingMarchReportPanel => UIController.Window<IncomingMarchReportPanel>();
}
