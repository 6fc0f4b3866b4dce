/*
 * Needed only while a current player exists and has no alliance; closing the card then does what
 * the alliance button does.
 */
namespace Solvane.Game.Tutorials;

/// <summary>Leads to the alliances.</summary>
public sealed class TutorialAlliancePanel : TutorialLeadingPanel
{
    protected override bool IsNeeded => Player.GetCurrentPlayer()?.HasAlliance() == false;

    protected override void Lead() => AllianceRecommendedPanel.OnAllianceButtonClick();
}
