namespace Solvane.Game.UI;

public sealed partial class MainHUDPanel
{
    public WindowPanel? allianceInformationPanel => UIController.Window("AllianceInformationPanel");
    public WindowPanel? allianceNapPanel => UIController.Window("AllianceNapPanel");
    public WindowPanel? allianceRecommendedPanel => UIController.Window("AllianceRecommendedPanel");
    public WindowPanel? alianceAssistAlliesPanel => UIController.Window("AllianceAssistAlliesPanel");
    public WindowPanel? allianceHelpPanel => UIController.Window("AllianceHelpPanel");
    public BlockedListPanel? blockedListPanel => UIController.Window<BlockedListPanel>();
}
