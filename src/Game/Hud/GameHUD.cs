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

    private readonly List<HudPlace> places = [];

    public GameHUD()
    {
        this.Follow(hub => hub.StructureEvent, RefreshPlaces);
        this.Listen(() => CoreGameSession.Current?.NetProcessor.ChatEvents, OnChatReceived);
        this.Follow(() => GameClient.Session?.PlayerInitEvent, RefreshPlaces);
    }

    /// <summary>The widgets that are always on the screen.</summary>
    public PlatformSpecificHUD? currentHUD => mobileHUD;

    public HudHidingController? hudHidingController { get; private set; }

    protected override IReadOnlyList<SceneObject> CurrencyCounters =>
        premiumCurrencyHUDPanel is { } premium && currentHUD?.mainCurrencyHUDPanel is { } others ? [others.Object, premium.Object] : [];

    /// <summary>Null outside the game scene.</summary>
    public static GameHUD? Get() => UIController.GetUIController()?.mainHudPanel as GameHUD;

    public override void ShowElements(bool shown)
    {
        if (shown)
            hudHidingController?.ShowHudElements();
        else
            hudHidingController?.HideHudElements();
    }

    public override void ApplyHidingSetting() => hudHidingController?.EnableHiding();

    public void ToggleTimerPanel() => SetTimerPanelState(currentHUD?.timerPanel?.Object.ActiveSelf == true);

    /// <summary>Of the short and the long list of timers one is shown.</summary>
    public override void SetTimerPanelState(bool expanded)
    {
        currentHUD?.timerPanel?.Object.SetActive(!expanded);
        currentHUD?.expandedTimerPanel?.Object.SetActive(expanded);
        PlaceChat();
    }

    protected override void HandleStarted()
    {
        RefreshPlaces();
        FollowView();
        hudHidingController = new HudHidingController(this);
        hudHidingController.EnableHiding();
    }

    protected override void HandleDestroyed() => hudHidingController?.DisableHiding();

    /// <summary>The HUD grows with the city and with the windows that there are: it shows what the player has use for by now.</summary>
    private void RefreshPlaces()
    {
        if (places.Count == 0)
            Object.GetAll(places, inactive: true);
        foreach (HudPlace place in places)
            place.Refresh();
    }

    private void OnWorldClick() => hudStateManager?.Toggle();

    private void OnRegionsClick() => hudStateManager?.ShowRegionMap();
}
