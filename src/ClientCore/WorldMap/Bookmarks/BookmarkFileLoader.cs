namespace Solvane.ClientCore.WorldMap;

/// <summary>Reads and writes the bookmarks of this device.</summary>
public sealed class BookmarkFileLoader(BookmarkManager bookmarkManager)
{
    public const string FileName = "bookmarks.json";

    private const string Bookmarks = "bookmarks";

    /// <summary>Fills the lists from a file. One that makes no sense is set aside, and the lists stay empty.</summary>
    public void LoadBookmarks(BookmarkFile? file, string? path)
    {
        if (file == null)
            return;
        if (path != null && new PlayerListsFile(path, Bookmarks).Read() is { } lists)
            Read(file, lists);
        file.SetLoadingState(BookmarkLoadingState.Loaded);
        bookmarkManager.FireBookmarkFileLoadedEvent();
    }

    public void SaveBookmarks(BookmarkFile? file, string? path)
    {
        if (file?.IsLoaded() != true || path == null)
            return;
        if (file.GetBookmarkLists() is { } lists)
            new PlayerListsFile(path, Bookmarks).Save(lists.Select(static one => (one.GetPlayerUid(), (one.GetBookmarks() ?? []).Select(static entry => (JsonData?)entry.Write()))));
        else
            LogUtils.LogError("Bookmark file was supposed to be loaded, but is null.");
    }

    /// <summary>Files of old hold one list for whoever plays.</summary>
    public static bool IsLegacyFormat(JsonData lists) => lists.Count == 0 || lists[0]?.Contains(PlayerListsFile.PlayerKey) != true;

    private static void Read(BookmarkFile file, JsonData lists)
    {
        file.Clear();
        if (IsLegacyFormat(lists))
            return;
        foreach (var (player, entries) in PlayerListsFile.Each(lists))
        {
            BookmarkList list = file.GetBookmarkList(player, create: true)!;
            foreach (Bookmark bookmark in entries.Select(Bookmark.Read).Where(static one => one.HasLocation()))
                list.AddBookmark(bookmark);
        }
    }
}
