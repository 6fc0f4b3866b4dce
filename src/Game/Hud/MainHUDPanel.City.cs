namespace Solvane.Game.Hud;

public sealed partial class MainHUDPanel
{
    [Wired] public CurrencyPanel? premiumCurrencyHUDPanel;
    [Wired] public CityShieldHUDPanel? cityShieldHUDPanel;
    [Wired] public FloatingMessagePanelController? floatingMessagePanelController;
    [Wired] public UIRect? eventHUDPanel;

    /// <summary>The counters of all that the player owns. Windows that ask for a price keep them in sight.</summary>
    public static IReadOnlyList<SceneObject> GetCurrencyCounters() =>
        UIController.GetUIController()?.mainHudPanel is { premiumCurrencyHUDPanel: { } premium, currentHUD.mainCurrencyHUDPanel: { } others }
            ? [others.Object, premium.Object]
            : [];
}
