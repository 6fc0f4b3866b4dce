namespace Solvane.ClientCore.WorldMap;

public enum BookmarkLoadingState
{
    NotLoaded = 0,
    Loading = 1,
    Loaded = 2,
}

/// <summary>The bookmarks of everyone who has played on this device.</summary>
public sealed class BookmarkFile
{
    private List<BookmarkList>? bookmarkLists;

    // Another thread fills the lists before it says so here.
    private volatile BookmarkLoadingState loadingState;

    public bool IsLoaded() => loadingState == BookmarkLoadingState.Loaded;

    public BookmarkLoadingState GetLoadingState() => loadingState;

    public void SetLoadingState(BookmarkLoadingState state) => loadingState = state;

    /// <summary>Null until the first list was asked for.</summary>
    public IReadOnlyList<BookmarkList>? GetBookmarkLists() => bookmarkLists;

    /// <param name="playerUid">The player.</param>
    /// <param name="create">Begins a list for a player who has none.</param>
    public BookmarkList? GetBookmarkList(long playerUid, bool create)
    {
        bookmarkLists ??= [];
        BookmarkList? found = bookmarkLists.Find(one => one.GetPlayerUid() == playerUid);
        if (found == null && create)
            bookmarkLists.Add(found = new BookmarkList(playerUid));
        return found;
    }

    public void Clear() => bookmarkLists?.Clear();
}
