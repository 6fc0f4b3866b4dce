namespace Solvane.Game.Tutorials;

/// <summary>Leads new players through their first steps.</summary>
public sealed partial class TutorialController : Component
{
    private bool tutorialInProgress;

    public ITutorialCompletePanel? tutorialCompletePanel => UIController.Window("TutorialCompletePanel") as ITutorialCompletePanel;

    public bool IsTutorialInProgress() => tutorialInProgress;

    /// <summary>Celebrates the step that the player has reached, if it pays in premium currency.</summary>
    public static void ShowReward(Tutorial tutorial)
    {
        if (UIController.GetUIController()?.tutorialController is { } controller
            && tutorial.GetCurrentStep()?.Reward is { currencies: [{ Premium: true }, ..] } reward)
            controller.tutorialCompletePanel?.ShowTutorialCompletePanel(reward);
    }
}
