namespace Solvane.Game.Hud;

/// <content>The chat strip, the row of windows and the region's name make room for what the player is looking at.</content>
public sealed partial class GameHUD
{
    /// <summary>The buttons of the windows, where the bar of a plot or a tile appears.</summary>
    [Wired] private UIRect? menuRow;

    private CitySelection? citySelection;
    private WorldMapSelection? worldSelection;
    private UniqueIdObject? realmId;

    public HudHidingController? hudHidingController { get; private set; }

    /// <summary>Something is selected in the view that the player sees.</summary>
    private bool HasSelection => HudStateManager.GetHudState() == HudState.PlayerBase
        ? citySelection?.HasSlotSelection() == true
        : worldSelection?.HasTileSelection() == true || worldSelection?.HasMarchSelection() == true;

    public override void ShowElements(bool shown)
    {
        if (shown)
            hudHidingController?.ShowHudElements();
        else
            hudHidingController?.HideHudElements();
    }

    public override void ApplyHidingSetting() => hudHidingController?.EnableHiding();

    protected override void HandleStarted()
    {
        RefreshPlaces();
        citySelection = CitySelectionController.GetSelectionController()?.GetCurrentSelection();
        citySelection?.SelectionChanged += OnSelectionChanged;
        hudStateManager?.OnStateChanged.Add(OnHudStateChanged);
        ActivityManager.GetActivityManager().FirstActivityStarted.Add(OnActivityChanged);
        ActivityManager.GetActivityManager().LastActivityEnded.Add(OnActivityChanged);
        hudHidingController = new HudHidingController(this);
        hudHidingController.EnableHiding();
        // With its place in the world the city gets neighbours to talk to.
        realmId = Player.GetCurrentPlayer()?.realmUID;
        realmId?.UniqueIdEvent += PlaceChat;
        PlaceChat();
    }

    protected override void HandleDestroyed()
    {
        citySelection?.SelectionChanged -= OnSelectionChanged;
        worldSelection?.SelectionChanged -= OnSelectionChanged;
        realmId?.UniqueIdEvent -= PlaceChat;
        hudHidingController?.DisableHiding();
        ActivityManager.GetActivityManager().FirstActivityStarted.Remove(OnActivityChanged);
        ActivityManager.GetActivityManager().LastActivityEnded.Remove(OnActivityChanged);
    }

    public override void MakeRoomForChat()
    {
        citySelection?.Deselect();
        worldSelection?.Deselect();
        if (currentHUD?.expandedTimerPanel?.Object.ActiveSelf == true)
            SetTimerPanelState(expanded: false);
    }

    private void OnSelectionChanged(ICurrentSelection selection) => PlaceChat();

    private void OnActivityChanged(object? sender, IActivity activity) => PlaceChat();

    /// <summary>The map has its selection only when it was shown once.</summary>
    private void OnHudStateChanged(object? sender, HudState state)
    {
        worldSelection?.SelectionChanged -= OnSelectionChanged;
        worldSelection = GameScene.Get()?.worldMapController?.SelectionController?.GetCurrentSelection<WorldMapSelection>();
        worldSelection?.SelectionChanged += OnSelectionChanged;
        PlaceChat();
    }

    /// <summary>
    /// Gone while a window, the long list of timers or the bar of a plot takes its place, and as long as the city has no neighbours to talk to.
    /// </summary>
    public void PlaceChat()
    {
        bool isCovered = ActivityManager.HasActivity() || currentHUD?.expandedTimerPanel?.Object.ActiveSelf == true;
        menuRow?.Object.SetActive(!HasSelection);
        if (HasSelection)
            currentHUD?.recommendedPanel?.Interrupt();
        if (!HasSelection && !isCovered && !RealmUIStateController.CanPlace())
            currentHUD?.chatPanel?.ShowChatPanel();
        else
            currentHUD?.chatPanel?.HideChatPanel();
        if (HudStateManager.GetHudState() is HudState.WorldMap or HudState.RegionView)
            currentHUD?.regionHUDPanel?.MakeRoom(HasSelection);
    }
}
