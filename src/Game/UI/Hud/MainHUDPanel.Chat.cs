namespace Solvane.Game.UI;

/// <content>The chat strip and the row of windows make room for what the player is looking at.</content>
public sealed partial class MainHUDPanel
{
    /// <summary>The buttons of the windows, where the bar of a plot appears.</summary>
    [Wired] private UIRect? menuRow;
    private CitySelection? citySelection;

    protected override void HandleStarted()
    {
        RefreshPlaces();
        citySelection = CitySelectionController.GetSelectionController()?.GetCurrentSelection();
        citySelection?.SelectionChanged += OnCitySelectionChanged;
        ActivityManager.GetActivityManager().FirstActivityStarted.Add(OnActivityChanged);
        ActivityManager.GetActivityManager().LastActivityEnded.Add(OnActivityChanged);
        PlaceChat();
    }

    protected override void HandleDestroyed()
    {
        citySelection?.SelectionChanged -= OnCitySelectionChanged;
        ActivityManager.GetActivityManager().FirstActivityStarted.Remove(OnActivityChanged);
        ActivityManager.GetActivityManager().LastActivityEnded.Remove(OnActivityChanged);
    }

    private void OnCitySelectionChanged(ICurrentSelection selection) => PlaceChat();

    private void OnActivityChanged(object? sender, IActivity activity) => PlaceChat();

    /// <summary>
    /// Gone while a window, the long list of timers or the bar of a plot takes its place, and as long as the city has no neighbours to talk to.
    /// </summary>
    public void PlaceChat()
    {
        bool isPlotSelected = HudStateManager.GetHudState() == HudState.PlayerBase && citySelection?.HasSlotSelection() == true;
        menuRow?.Object.SetActive(!isPlotSelected);
        bool isCovered = ActivityManager.HasActivity() || currentHUD?.expandedTimerPanel?.Object.ActiveSelf == true;
        currentHUD?.chatPanel?.Object.SetActive(!isPlotSelected && !isCovered && !RealmUIStateController.CanPlace());
    }
}
