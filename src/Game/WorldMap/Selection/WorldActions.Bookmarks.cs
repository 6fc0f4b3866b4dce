/*
 * Adds the target's tile to the current player's bookmarks and answers with a toast, refusing
 * while the list is not loaded, already holds the tile or is full; without a player or manager
 * nothing happens.
 */
namespace Solvane.Game.WorldMap;

/// <content>Marking a place of the map.</content>
public static partial class WorldActions
{
    private const string BookmarkAdded = "bookmark_added";
    private const string BookmarkAlreadyAdded = "bookmark_already_added";
    private const string SavedListsHeld = "saved_lists_held";
    private const string BookmarkLimitReached = "bookmark_limit_reached";

    /// <summary>Marks the tile by its name, and says so.</summary>
    public static void BookmarkLocation(WorldTarget target)
    {
        (int x, int y) = (target.Position.x, target.Position.y);
        if (Player.GetCurrentPlayer() is not { } player || BookmarkManager.Instance is not { } bookmarks)
            return;
        bookmarks.LoadBookmarks();
        // Both checks below read the list, so one that is still not loaded after the call above is
        // refused first.
        if (!bookmarks.IsLoaded(player, warn: false))
        {
            GenericToastPanel.Answer(ToastStyle.Error, "error_text", SavedListsHeld);
        }
        else if (bookmarks.ContainsBookmark(player, x, y))
        {
            // Looked for before the limit, so a full list still answers a tile it holds with this
            // message.
            GenericToastPanel.Answer(ToastStyle.Error, "error_text", BookmarkAlreadyAdded);
        }
        else if (bookmarks.GetNumBookmarks(player) >= BookmarkManager.maxBookmarks)
        {
            GenericToastPanel.Answer(ToastStyle.Error, "error_text", BookmarkLimitReached, BookmarkManager.maxBookmarks);
        }
        else
        {
            bookmarks.AddBookmark(player, new Bookmark(x, y, BookmarkUtils.GetTileName(player.GetRealmUid(), x, y)));
            GenericToastPanel.Answer(ToastStyle.Success, "success_text", BookmarkAdded, x, y);
        }
    }
}
