namespace Solvane.Game.UI;

public sealed partial class MainHUDPanel
{
    [Wired] public WindowPanel? allianceInformationPanel;
    [Wired] public WindowPanel? allianceNapPanel;
    [Wired] public WindowPanel? allianceRecommendedPanel;
    [Wired] public WindowPanel? alianceAssistAlliesPanel;
    [Wired] public WindowPanel? allianceHelpPanel;
    [Wired] public WindowPanel? blockedListPanel;
}
