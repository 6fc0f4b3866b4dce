namespace Solvane.Game.Hud;

/// <summary>
/// Where windows and widgets of the game scene find each other. Windows are made when they are first asked for.
/// </summary>
public sealed partial class UIController : Component
{
    [Wired] public MainHUDPanel? mainHudPanel;
    [Wired] public TutorialController? tutorialController;
    [Wired] public PanelBackgroundBlur? panelBackgroundBlur;

    public UIController() => Windows = new SceneWindows(this);

    public SceneWindows Windows { get; }

    /// <summary>The window of that class in the game scene; null outside it.</summary>
    public static T? Window<T>()
        where T : Component => GetUIController()?.Windows.Get<T>();

    /// <summary>The same by the name of its template.</summary>
    public static WindowPanel? Window(string name) => GetUIController()?.Windows.Get(name)?.Get<WindowPanel>();

    /// <summary>Null outside the game scene.</summary>
    public static UIController? GetUIController() => GameScene.Get()?.uiController;

    /// <summary>The windows are laid out for one size of screen.</summary>
    public static UIResolutionMode GetResolutionMode() => UIResolutionMode.Mobile;

    /// <summary>A scripted tutorial leads the player, so windows hold back.</summary>
    public static bool IsTutorialInProgress() => GetUIController()?.tutorialController?.IsTutorialInProgress() == true;
}
