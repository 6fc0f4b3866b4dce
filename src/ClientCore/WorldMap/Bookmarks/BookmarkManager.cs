namespace Solvane.ClientCore.WorldMap;

/// <summary>The places that players have marked on this device. Every change is written at once.</summary>
public sealed class BookmarkManager : PlayerListsManager<BookmarkFile, BookmarkList>
{
    /// <summary>How many a player may have.</summary>
    public const int maxBookmarks = 50;

    private readonly BookmarkFileLoader bookmarkFileLoader;

    public BookmarkManager()
        : base("Bookmark") => bookmarkFileLoader = new BookmarkFileLoader(this);

    /// <summary>The manager of the running game; null while there is none.</summary>
    public static BookmarkManager? Instance => (GameClient.GetManager() as IPlayerListsHolder)?.GetBookmarkManager();

    /// <summary>Raised on the main thread when the file has been read.</summary>
    public EventSlot<EventArgs?> OnBookmarkFileLoadedEvent { get; } = new();

    /// <summary>Knows where the file is.</summary>
    public IGameInformationProvider? provider { get; private set; }

    private string? Path => provider?.GetDataStorePath(BookmarkFileLoader.FileName);

    public void SetGameInformationProvider(IGameInformationProvider? newProvider) => provider = newProvider;

    /// <summary>Reads the file on another thread, once.</summary>
    public void LoadBookmarksAsync(IPlayer? player)
    {
        if (player == null)
            LogUtils.LogError("Unable to load bookmarks, player is missing");
        else if (File?.IsLoaded() != true)
            WorkerPool.Run(LoadBookmarks);
    }

    public void LoadBookmarks() => LoadBookmarks(Path);

    /// <param name="path">Another file than the usual one.</param>
    public void LoadBookmarks(string? path)
    {
        if (BeginLoading() is { } file)
            bookmarkFileLoader.LoadBookmarks(file, path);
    }

    /// <inheritdoc cref="PlayerListsManager{TFile, TList}.GetCurrent"/>
    public BookmarkList? GetCurrentBookmarks(IPlayer? player)
    {
        BookmarkList? list = GetCurrent(player);
        list?.SetRealm((player as Player)?.GetRealmUid() ?? 0);
        return list;
    }

    public bool ContainsBookmark(IPlayer? player, int x, int y) =>
        IsLoaded(player, warn: true) && GetCurrentBookmarks(player)!.ContainsBookmark(x, y);

    public void AddBookmark(IPlayer? player, Bookmark? bookmark) => Change(player, list => list.AddBookmark(bookmark));

    public void EditBookmark(IPlayer? player, Bookmark? bookmark, string? newName) =>
        Change(player, list => list.EditBookmark(bookmark, newName));

    public void RemoveBookmark(IPlayer? player, int x, int y) => Change(player, list => list.RemoveBookmark(x, y));

    /// <summary>Null before the file is read, and for a player who never had one.</summary>
    public IReadOnlyList<Bookmark>? GetBookmarks(IPlayer? player) => GetCurrentBookmarks(player)?.GetBookmarks();

    public int GetNumBookmarks(IPlayer? player) => GetBookmarks(player)?.Count ?? 0;

    public void SaveBookmarks() => SaveBookmarks(Path);

    /// <inheritdoc cref="LoadBookmarks(string?)"/>
    public void SaveBookmarks(string? path) => bookmarkFileLoader.SaveBookmarks(File, path);

    public void FireBookmarkFileLoadedEvent() => OnBookmarkFileLoadedEvent.Post(this, null);

    private void Change(IPlayer? player, Action<BookmarkList> change)
    {
        if (!IsLoaded(player, warn: true))
            return;
        change(GetCurrentBookmarks(player)!);
        SaveBookmarks();
    }
}
