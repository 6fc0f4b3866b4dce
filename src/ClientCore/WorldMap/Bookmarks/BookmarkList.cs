namespace Solvane.ClientCore.WorldMap;

/// <summary>The bookmarks of one player, in the order in which they were added.</summary>
public sealed class BookmarkList(long playerUid) : PlayerList<Bookmark>(playerUid)
{
    /// <summary>Null until there has been one.</summary>
    public IReadOnlyList<Bookmark>? GetBookmarks() => Entries;

    public bool ContainsBookmark(int x, int y) => Entries?.Exists(one => one.x == x && one.y == y) == true;

    /// <summary>Adds a place, unless it is there already.</summary>
    public void AddBookmark(Bookmark? bookmark)
    {
        if (bookmark == null)
            LogUtils.LogError("Bookmark is null in AddBookmark().");
        else if (ContainsBookmark(bookmark.x, bookmark.y))
            LogUtils.LogWarning($"Already contained a bookmark for location: {bookmark.x}/{bookmark.y}");
        else
            Add(bookmark);
    }

    /// <summary>Gives whatever is listed at the bookmark's place a new name.</summary>
    public void EditBookmark(Bookmark? bookmark, string? newName)
    {
        if (bookmark == null)
        {
            LogUtils.LogError("Bookmark is null in EditBookmark().");
            return;
        }

        if (!ContainsBookmark(bookmark.x, bookmark.y))
            LogUtils.LogWarning($"Can't locate: {bookmark.x}/{bookmark.y}");
        foreach (Bookmark one in Entries ?? [])
        {
            if (one.x == bookmark.x && one.y == bookmark.y)
                one.name = newName;
        }
    }

    public void RemoveBookmark(int x, int y)
    {
        if (Entries?.FindLastIndex(one => one.x == x && one.y == y) is { } index and >= 0)
            Entries.RemoveAt(index);
    }
}
