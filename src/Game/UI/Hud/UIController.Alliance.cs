namespace Solvane.Game.UI;

public sealed partial class UIController
{
    public WindowPanel? allianceJoinPanel => UIController.Window("AllianceJoinPanel");
    public WindowPanel? allianceRecommendPanel => UIController.Window("AllianceRecommendedPanel");
}
