namespace Solvane.Game.Hud;

/// <summary>What stands on the screen of the game scene, from the HUD to the tutorials.</summary>
public sealed class GameUI : UIController
{
    [Wired] public TutorialController? tutorialController;
    [Wired] public CityBuffController? cityBuffController;
    [Wired] public PlayerRewardToastController? playerRewardToastController;
    [Wired] public BuildConfirmController? buildConfirmController;
    [Wired] public ResearchConfirmController? researchConfirmController;
    [Wired] public Component? marchUI;

    protected override bool IsLedByTutorial => tutorialController?.IsTutorialInProgress() == true;

    /// <summary>Null outside the game scene.</summary>
    public static GameUI? Get() => GetUIController() as GameUI;
}
