namespace Solvane.Game.UI;

public sealed partial class MainHUDPanel
{
    [Wired] public WindowPanel? nuclearSiloLaunchPanel;
    [Wired] public WindowPanel? alienReportPanel;
    [Wired] public WindowPanel? bookmarkPanel;
}
