/*
 * Holds references to the HUD's widgets, so that other classes reach them through
 * `MainHUDPanel.currentHUD`. Each field may be null, and callers check for that. A widget follows
 * the view only if it has a row in `HudViews` or is switched there by name, as the timer lists
 * are; adding a field here is not enough.
 */
namespace Solvane.Game.Hud;

/// <summary>The widgets of the HUD. Whoever writes one gives its field the widget's class.</summary>
public sealed partial class PlatformSpecificHUD : Component
{
    [Wired] public MissionsHUDPanel? missionHUDPanel;
    [Wired] public MissionsHUDRecommendedSlider? recommendedPanel;
    [Wired] public BuffsHUDPanel? buffsHUDPanel;
    [Wired] public PeriodicRewardHUDPanel? incomingUFO;
    [Wired] public CasinoHUDPanel? casinoHUDPanel;
    [Wired] public AllianceHUDPanel? allianceHUDPanel;
    [Wired] public Component? settingsHUDPanel;
    [Wired] public ItemsHUDPanel? itemsHUDPanel;
    [Wired] public NotificationsHUDPanel? notificationsHUDPanel;
    [Wired] public MissileHUDPanel? missileHUDPanel;
    [Wired] public SlotSelectionPanel? plotPanel;
    [Wired] public ChatPanel? chatPanel;
    [Wired] public CityHeroOverviewPanel? heroAndPowerHUDPanel;
    [Wired] public Component? powerHUDPanel;
    [Wired] public Component? vipHUDPanel;
    [Wired] public Component? heroHUDPanel;
    [Wired] public MainCurrencyHUDPanel? mainCurrencyHUDPanel;
    [Wired] public CollectButtonPanel? collectPanel;
    [Wired] public DeploymentHUDPanel? deploymentHUDPanel;
    [Wired] public RegionHUDPanel? regionHUDPanel;
    [Wired] public WorldSelectionPanel? worldTilePanel;
    [Wired] public AllianceHelpPanel? allianceHelpPanel;
    [Wired] public CityCompass? cityCompass;
    /// <summary>
    /// Takes the state through `EnterView` and shows itself by it, so its signs in `HudViews` have
    /// no effect.
    /// </summary>
    [Wired] public ServerNoticePanel? serverNoticePanel;

    /// <summary>
    /// `HudViews` keeps at most one of these two lists active.
    /// </summary>
    [Wired] public UIRect? timerPanel;
    [Wired] public UIRect? expandedTimerPanel;
    [Wired] public UIRect? worldHUDPanel;
    [Wired] public UIRect? cityHUDPanel;
    [Wired] public UIRect? bookmarksPanel;
    [Wired] public UIRect? regionButtonPanel;
    [Wired] public UIRect? gotoPanel;
    /// <summary>
    /// `RealmUIStateController` picks one of the three spinners by the way out the player took,
    /// with this one for `World` and `CustomWorld`, and hides all three together.
    /// </summary>
    [Wired] public UIRect? worldCitySpinner;
    [Wired] public UIRect? allianceCitySpinner;
    [Wired] public UIRect? rankingCitySpinner;
    [Wired] public UIRect? topGroup;
    [Wired] public UIRect? bottomGroup;
    [Wired] public UIRect? leftGroup;
    [Wired] public UIRect? rightGroup;
}
