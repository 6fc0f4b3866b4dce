namespace Solvane.ClientCore.WorldMap;

/// <summary>Reads and writes the bookmarks of this device.</summary>
public sealed class BookmarkFileLoader(BookmarkManager bookmarkManager) : PlayerListsLoader<BookmarkList>("bookmarks")
{
    public const string FileName = "bookmarks.json";

    public void LoadBookmarks(BookmarkFile file, string? path)
    {
        Load(file, path);
        bookmarkManager.FireBookmarkFileLoadedEvent();
    }

    public void SaveBookmarks(BookmarkFile? file, string? path) => Save(file, path);

    /// <summary>Files of old hold one list for whoever plays.</summary>
    public static bool IsLegacyFormat(JsonData lists) => lists.Count == 0 || lists[0]?.Contains(PlayerListsFile.PlayerKey) != true;

    protected override bool CanRead(JsonData lists) => !IsLegacyFormat(lists);

    protected override void Read(BookmarkList list, IEnumerable<JsonData> entries)
    {
        foreach (Bookmark bookmark in entries.Select(Bookmark.Read).Where(static one => one.HasLocation()))
            list.AddBookmark(bookmark);
    }

    protected override IEnumerable<JsonData?> Write(BookmarkList list) => list.All.Select(static entry => entry.Write());
}
