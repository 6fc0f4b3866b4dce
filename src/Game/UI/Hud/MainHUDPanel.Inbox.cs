namespace Solvane.Game.UI;

public sealed partial class MainHUDPanel
{
    [Wired] public WindowPanel? notificationsPanel;
    [Wired] public WindowPanel? battleReportPanel;
    [Wired] public WindowPanel? scoutReportPanel;
    [Wired] public WindowPanel? incomingMarchReportPanel;
}
