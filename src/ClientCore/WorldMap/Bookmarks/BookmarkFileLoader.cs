namespace Solvane.ClientCore.WorldMap;

/// <summary>Reads and writes the bookmarks of this device.</summary>
public sealed class BookmarkFileLoader(BookmarkManager bookmarkManager)
{
    public const string FileName = "bookmarks.json";

    private const string Bookmarks = "bookmarks";
    private const string PlayerKey = "player";
    private const string Entries = "entries";

    /// <summary>Fills the lists from a file. One that makes no sense is set aside, and the lists stay empty.</summary>
    public void LoadBookmarks(BookmarkFile? file, string? path)
    {
        if (file == null)
            return;
        if (path != null)
            Read(file, new StoredFile(path));
        file.SetLoadingState(BookmarkLoadingState.Loaded);
        bookmarkManager.FireBookmarkFileLoadedEvent();
    }

    public void SaveBookmarks(BookmarkFile? file, string? path)
    {
        if (file?.IsLoaded() != true || path == null)
            return;
        if (file.GetBookmarkLists() is not { } lists)
        {
            LogUtils.LogError("Bookmark file was supposed to be loaded, but is null.");
            return;
        }

        var content = new JsonData { [Bookmarks] = JsonData.NewArray(lists.Select(Write)) };
        new StoredFile(path).Save(content.ToJson(), Tell);
    }

    /// <summary>Files of old hold one list for whoever plays.</summary>
    public static bool IsLegacyFormat(JsonData lists) => lists.Count == 0 || lists[0]?.Contains(PlayerKey) != true;

    private static void Read(BookmarkFile file, StoredFile stored)
    {
        if (stored.ReadText() is not { } text)
            return;
        if (JsonUtils.ConvertToJsonData(text) is not { } content)
        {
            stored.SetAside();
            return;
        }

        if (content.Get(Bookmarks) is not { IsArray: true } lists)
            return;
        file.Clear();
        if (IsLegacyFormat(lists))
            return;
        foreach (JsonData? one in lists.Items)
        {
            long player = one.Get(PlayerKey).GetLong();
            if (player < 1)
                continue;
            BookmarkList list = file.GetBookmarkList(player, create: true)!;
            foreach (JsonData? entry in one.Get(Entries)?.Items ?? [])
            {
                if (entry is { IsObject: true } && Bookmark.Read(entry) is var bookmark && bookmark.HasLocation())
                    list.AddBookmark(bookmark);
            }
        }
    }

    private static JsonData Write(BookmarkList list) => new()
    {
        [PlayerKey] = list.GetPlayerUid(),
        [Entries] = JsonData.NewArray((list.GetBookmarks() ?? []).Select(static one => one.Write())),
    };

    private static void Tell(FileSaveResult result)
    {
        if (result is not (FileSaveResult.MissingPermission or FileSaveResult.NoDiskSpace)
            || SharedPlayerUtils.GetService<INotificationBoxService>() is not { } boxes
            || SharedPlayerUtils.GetService<ILanguageService>() is not { } texts)
            return;
        if (result == FileSaveResult.MissingPermission)
            boxes.Show(texts.GetMissingPermissionTitle() ?? "", texts.GetMissingPermissionBody() ?? "");
        else
            boxes.Show(texts.GetOutOfDiskSpaceTitle() ?? "", texts.GetOutOfDiskSpaceBody() ?? "");
    }
}
