namespace Solvane.ClientCore.WorldMap;

public enum BookmarkLoadingState
{
    NotLoaded = 0,
    Loading = 1,
    Loaded = 2,
}

/// <summary>The bookmarks of everyone who has played on this device.</summary>
public sealed class BookmarkFile : PlayerLists<BookmarkList>
{
    public BookmarkLoadingState GetLoadingState() => (BookmarkLoadingState)State;

    public void SetLoadingState(BookmarkLoadingState state) => State = (int)state;

    protected override BookmarkList Begin(long playerUid) => new(playerUid);
}
