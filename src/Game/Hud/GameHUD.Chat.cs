namespace Solvane.Game.Hud;

/// <content>The chat strip, the row of windows and the region's name make room for what the player is looking at.</content>
public sealed partial class GameHUD
{
    /// <summary>The buttons of the windows, where the bar of a plot or a tile appears.</summary>
    [Wired] private UIRect? menuRow;

    private CitySelection? citySelection;
    private WorldMapSelection? worldSelection;

    /// <summary>Something is selected in the view that the player sees.</summary>
    private bool HasSelection => HudStateManager.GetHudState() == HudState.PlayerBase
        ? citySelection?.HasSlotSelection() == true
        : worldSelection?.HasTileSelection() == true || worldSelection?.HasMarchSelection() == true;

    public override void MakeRoomForChat()
    {
        citySelection?.Deselect();
        worldSelection?.Deselect();
        if (currentHUD?.expandedTimerPanel?.Object.ActiveSelf == true)
            SetTimerPanelState(expanded: false);
    }

    private void FollowView()
    {
        citySelection = CitySelectionController.GetSelectionController()?.GetCurrentSelection();
        citySelection?.SelectionChanged += OnSelectionChanged;
        this.ListenAlways(() => hudStateManager?.OnStateChanged, OnHudStateChanged);
        this.ListenAlways(() => ActivityManager.GetActivityManager().FirstActivityStarted, OnActivityChanged);
        this.ListenAlways(() => ActivityManager.GetActivityManager().LastActivityEnded, OnActivityChanged);
        // With its place in the world the city gets neighbours to talk to.
        UniqueIdObject? realmId = Player.GetCurrentPlayer()?.realmUID;
        realmId?.UniqueIdEvent += PlaceChat;
        WhenDestroyed(() =>
        {
            citySelection?.SelectionChanged -= OnSelectionChanged;
            worldSelection?.SelectionChanged -= OnSelectionChanged;
            realmId?.UniqueIdEvent -= PlaceChat;
        });
        PlaceChat();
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
    /// Gone while a window, the long list of timers or the bar of a plot takes its place, and as long as the
    /// city has no neighbours to talk to.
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
