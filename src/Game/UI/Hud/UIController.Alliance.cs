namespace Solvane.Game.UI;

public sealed partial class UIController
{
    [Wired] public WindowPanel? allianceJoinPanel;
    [Wired] public WindowPanel? allianceRecommendPanel;
}
