namespace Solvane.Game.Tutorials;

/// <summary>Leads to the places for outposts.</summary>
public sealed class TutorialBuildOutpostPanel : TutorialLeadingPanel
{
    protected override void Lead() => UIController.ShowAlone<OutpostEngineeringPanel>();
}
