namespace Solvane.ClientCore.WorldMap;

/// <summary>The bookmarks of one player, in the order in which they were added.</summary>
public sealed class BookmarkList(long playerUid) : PlayerList<Bookmark>(playerUid)
{
    private long realm;

    /// <summary>The bookmarks of all regions.</summary>
    internal IReadOnlyList<Bookmark> All => Entries ?? [];

    /// <summary>Where the player lives now. A bookmark from before regions were noted belongs to the first one.</summary>
    public void SetRealm(long realmUid)
    {
        // Nobody lives anywhere before the city has its place.
        realm = Math.Max(realmUid, 0);
        foreach (Bookmark old in All.Where(static bookmark => bookmark.Realm == 0))
            old.Realm = realm;
    }

    /// <summary>The bookmarks of the player's region; null until there has been one.</summary>
    public IReadOnlyList<Bookmark>? GetBookmarks() => Entries?.FindAll(bookmark => bookmark.Realm == realm);

    public bool ContainsBookmark(int x, int y) => Entries?.Exists(bookmark => IsAt(bookmark, x, y)) == true;

    /// <summary>Adds a place, unless it is there already.</summary>
    public void AddBookmark(Bookmark? bookmark)
    {
        if (bookmark == null)
        {
            LogUtils.LogError("Bookmark is null in AddBookmark().");
        }
        else if (ContainsBookmark(bookmark.x, bookmark.y))
        {
            LogUtils.LogWarning($"Already contained a bookmark for location: {bookmark.x}/{bookmark.y}");
        }
        else
        {
            if (bookmark.Realm == 0)
                bookmark.Realm = realm;
            Add(bookmark);
        }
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
            if (IsAt(one, bookmark.x, bookmark.y))
                one.name = newName;
        }
    }

    public void RemoveBookmark(int x, int y)
    {
        if (Entries?.FindLastIndex(bookmark => IsAt(bookmark, x, y)) is { } index and >= 0)
            Entries.RemoveAt(index);
    }

    /// <summary>Every region has such a tile.</summary>
    private bool IsAt(Bookmark one, int x, int y) => (one.Realm, one.x, one.y) == (realm, x, y);
}
