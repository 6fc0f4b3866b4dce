/*
 * Shows one of three tabs in a window. ToggleTab does the switching: it stores the state, swaps
 * the containers and fills the rows. Events about cities, landmarks or the bookmark file come
 * through RefreshIn, which ignores them unless panelState is the tab they concern. Both row lists
 * share one scroll view, so ShowBookmarks and ShowCities must each fill or clear both.
 */
namespace Solvane.Game.WorldMap;

/// <summary>Places to go to: those that the player has marked, the player's own cities, and what the satellite uplink finds.</summary>
public sealed class BookmarkPanel : WindowPanel
{
    [Wired] private ComponentPanelBookmark scrollingElement = null!;
    [Wired] private ComponentPanelBookmarkEditable scrollingElementEditable = null!;
    [Wired] private UIRect scrollView = null!;
    [Wired] private TabSet tabs = null!;
    [Wired] private UIRect mainContainer = null!;
    [Wired] private UIRect sectorContainer = null!;
    [Wired] private UIRect noBookmarksNote = null!;

    private readonly RowList<ComponentPanelBookmark, IRealmLocation> places = new();
    private readonly RowList<ComponentPanelBookmarkEditable, Bookmark> bookmarks = new();
    private PanelState panelState;

    public BookmarkPanel()
    {
        // Cities come, go, move and grow.
        this.Follow(hub => hub.CityEvent, RefreshCities);
        this.Follow(hub => hub.StructureEvent, RefreshCities);
        this.Listen(hub => hub.SecurableEvent, (_, _) => ShowLateLandmark());
        this.Listen(() => Manager?.OnBookmarkFileLoadedEvent, (_, _) => RefreshIn(PanelState.Bookmarks));
    }

    /// <summary>
    /// The values double as indexes of the tabs, since ToggleTab passes them to TabSet as numbers.
    /// </summary>
    public enum PanelState
    {
        Bookmarks = 0,
        MySectors = 1,
        SectorScan = 2,
    }

    public override bool BlockInput => true;

    private static BookmarkManager? Manager => BookmarkManager.Instance;

    public void ToggleTab(PanelState state)
    {
        panelState = state;
        tabs.Select((int)state);
        sectorContainer.Object.SetActive(state == PanelState.SectorScan);
        mainContainer.Object.SetActive(state != PanelState.SectorScan);
        // SectorScan fills no rows; the lists keep theirs until another tab is chosen.
        if (state == PanelState.Bookmarks)
            ShowBookmarks();
        else if (state == PanelState.MySectors)
            ShowCities();
    }

    /// <summary>Takes a bookmark's row away.</summary>
    public void DeleteBookmark(Bookmark bookmark)
    {
        bookmarks.Remove(bookmark);
        ShowNote();
    }

    /// <summary>
    /// A window that is just opening starts with the scan; one that is merely enabled again returns
    /// to its last tab.
    /// </summary>
    protected override void HandleEnabled() => OnTab((int)(IsOpening ? PanelState.SectorScan : panelState));

    // Another program may have held the file the last time.
    private void OnTab(int tab)
    {
        // Nothing waits for the load. The tab first shows what the manager has now, and
        // OnBookmarkFileLoadedEvent fills it again later.
        Manager?.LoadBookmarksAsync(Player.GetCurrentPlayer());
        ToggleTab((PanelState)tab);
    }

    private void RefreshCities() => RefreshIn(PanelState.MySectors);

    private void RefreshIn(PanelState state)
    {
        if (panelState == state)
            ToggleTab(state);
    }

    /// <summary>Only when it is missing: all rows anew would take the name that the player is writing.</summary>
    private void ShowLateLandmark()
    {
        // On the bookmarks tab this list holds the capital landmark or nothing, so no rows means
        // that it was unknown when the tab was filled.
        if (places.Rows.Count == 0)
            RefreshIn(PanelState.Bookmarks);
    }

    private void ShowBookmarks()
    {
        Location? mothership = SecurableController.Get()?.GetCapitalLandmark();
        // There is at most this one entry, so the row takes mothership itself and ignores the
        // argument.
        places.Fill(scrollView, scrollingElement, mothership == null ? [] : [mothership], (row, _) => row.Init(mothership!));
        bookmarks.Fill(
            scrollView,
            scrollingElementEditable,
            Manager?.GetBookmarks(Player.GetCurrentPlayer()) ?? [],
            (row, bookmark) => row.Init(bookmark, bookmark.x, bookmark.y));
        ShowNote();
    }

    private void ShowCities()
    {
        // Without this, the bookmarks would stay in the scroll view among the cities.
        bookmarks.Clear();
        places.Fill(scrollView, scrollingElement, Player.GetCurrentPlayer()?.cities ?? [], (row, city) => row.Init((City)city));
        ShowNote();
    }

    /// <summary>
    /// Relies on panelState being set before the rows are filled. The landmark's row does not
    /// count: with it alone and no bookmarks, the note still shows.
    /// </summary>
    private void ShowNote() => noBookmarksNote.Object.SetActive(panelState == PanelState.Bookmarks && bookmarks.Rows.Count == 0);
}
