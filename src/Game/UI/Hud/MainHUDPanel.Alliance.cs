/*
 * Gives access to the alliance windows and the blocked list through the HUD. No reference is
 * stored here: each read goes to UIController.Window, and callers have to expect null.
 */
namespace Solvane.Game.UI;

public sealed partial class MainHUDPanel
{
    public AllianceInformationPanel? allianceInformationPanel => UIController.Window<AllianceInformationPanel>();
    public AllianceNapPanel? allianceNapPanel => UIController.Window<AllianceNapPanel>();
    public AllianceRecommendedPanel? allianceRecommendedPanel => UIController.Window<AllianceRecommendedPanel>();
    public AllianceAssistAlliesPanel? alianceAssistAlliesPanel => UIController.Window<AllianceAssistAlliesPanel>();
    public BlockedListPanel? blockedListPanel => UIController.Window<BlockedListPanel>();
}
