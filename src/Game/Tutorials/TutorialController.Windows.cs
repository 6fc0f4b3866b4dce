namespace Solvane.Game.Tutorials;

/// <content>The cards on which the guide explains things.</content>
public sealed partial class TutorialController
{
    public TutorialWelcomePanel? tutorial1WelcomeAPanel => UIController.Window<TutorialWelcomePanel>();
    public TutorialBaseUIPanel? tutorial1WelcomeBPanel => Card("TutorialArrowPanel");
    public TutorialBaseUIPanel? tutorial2BuildingPanel => Card("TutorialBuildingPanel");
    public TutorialBaseUIPanel? tutorial4LevelingPanel => Card("TutorialLevelingPanel");
    public TutorialBaseUIPanel? tutorialFinishedPanel => Card("TutorialFinishedPanel");
    public TutorialBaseUIPanel? recommendedDirectionPanel => Card(nameof(TutorialRecommendedPanel));
    public TutorialCompletePanel? tutorialCompletePanel => UIController.Window<TutorialCompletePanel>();

    /// <summary>Celebrates the step that the player has reached, if it pays in premium currency.</summary>
    public static void ShowReward(Tutorial tutorial)
    {
        if (UIController.GetUIController()?.tutorialController is { } controller
            && tutorial.GetCurrentStep()?.Reward is { currencies: [{ Premium: true }, ..] } reward)
            controller.tutorialCompletePanel?.ShowTutorialCompletePanel(reward);
    }

    private static TutorialBaseUIPanel? Card(string name) => UIController.Window(name) as TutorialBaseUIPanel;
}
