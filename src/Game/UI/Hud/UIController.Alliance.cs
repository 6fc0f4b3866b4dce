/*
 * Looks up the windows for joining an alliance on each read, or gives null.
 */
namespace Solvane.Game.UI;

public sealed partial class UIController
{
    public AllianceJoinPanel? allianceJoinPanel => UIController.Window<AllianceJoinPanel>();
    public AllianceRecommendedPanel? allianceRecommendPanel => UIController.Window<AllianceRecommendedPanel>();
}
