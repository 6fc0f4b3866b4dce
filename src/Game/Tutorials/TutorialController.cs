namespace Solvane.Game.Tutorials;

/// <summary>Leads new players through their first steps.</summary>
public sealed partial class TutorialController : Component
{
    private bool tutorialInProgress;

    public bool IsTutorialInProgress() => tutorialInProgress;
}
