namespace Solvane.Game.Hud;

/// <summary>The root of the game scene's HUD: its widgets, and where the windows stand.</summary>
public sealed partial class MainHUDPanel : Component
{
    [Wired] public HudStateManager? hudStateManager;

    /// <summary>Where windows of the HUD stand while they are open.</summary>
    [Wired] public SceneObject? enabledUIGroup;

    /// <summary>Where windows of the HUD wait.</summary>
    [Wired] public SceneObject? disabledUIGroup;

    [Wired] public UIRect? hudTopGroup;
    [Wired] public UIRect? hudRightGroup;
    [Wired] public UIRect? loadingSwirl;
    [Wired] public ToastAreaPanel? toastAreaPanel;

    /// <summary>All toasts are copies of it.</summary>
    [Wired] public ToastCard? toastTemplate;
    [Wired] private PlatformSpecificHUD? mobileHUD;

    /// <summary>The widgets that are always on the screen.</summary>
    public PlatformSpecificHUD? currentHUD => mobileHUD;

    public PlatformSpecificHUD? GetCurrentHUD() => currentHUD;
}
