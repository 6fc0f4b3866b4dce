namespace Solvane.Game.Hud;

/// <summary>The root of the game scene's HUD: its widgets, and where the windows stand.</summary>
public sealed partial class GameHUD : MainHUDPanel
{
    [Wired] public CurrencyPanel? premiumCurrencyHUDPanel;
    [Wired] public CityShieldHUDPanel? cityShieldHUDPanel;
    [Wired] public FloatingMessagePanelController? floatingMessagePanelController;
    [Wired] public ChallengeHUDPanel? eventsHudPanel;
    [Wired] public MarchWarningHUD? marchWarningHUDPanel;
    [Wired] public PremiumOfferHUDPanel? premiumOfferHUDPanel;
    [Wired] public UIRect? eventHUDPanel;
    [Wired] public UIRect? hudTopGroup;
    [Wired] public UIRect? hudRightGroup;
    [Wired] private PlatformSpecificHUD? mobileHUD;

    /// <summary>The widgets that are always on the screen.</summary>
    public PlatformSpecificHUD? currentHUD => mobileHUD;

    protected override IReadOnlyList<SceneObject> CurrencyCounters =>
        premiumCurrencyHUDPanel is { } premium && currentHUD?.mainCurrencyHUDPanel is { } others ? [others.Object, premium.Object] : [];

    /// <summary>Null outside the game scene.</summary>
    public static GameHUD? Get() => UIController.GetUIController()?.mainHudPanel as GameHUD;
}
