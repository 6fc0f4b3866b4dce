namespace Solvane.Game.UI;

/// <summary>
/// Where windows and widgets of the game scene find each other. The fields of each area stand in a file of their own; whoever writes a window
/// gives its field the window's class.
/// </summary>
public sealed partial class UIController : Component
{
    [Wired] public MainHUDPanel? mainHudPanel;
    [Wired] public TutorialController? tutorialController;
    [Wired] public PanelBackgroundBlur? panelBackgroundBlur;

    /// <summary>Null outside the game scene.</summary>
    public static UIController? GetUIController() => GameScene.Get()?.uiController;

    /// <summary>The windows are laid out for one size of screen.</summary>
    public static UIResolutionMode GetResolutionMode() => UIResolutionMode.Mobile;

    /// <summary>A scripted tutorial leads the player, so windows hold back.</summary>
    public static bool IsTutorialInProgress() => GetUIController()?.tutorialController?.IsTutorialInProgress() == true;
}
