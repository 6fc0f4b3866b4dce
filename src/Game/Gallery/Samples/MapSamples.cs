namespace Solvane.Game.Gallery;

/// <summary>The windows around the world map.</summary>
internal sealed class MapSamples : WindowSamples
{
    public MapSamples() => Add<BookmarkPanel>((_, player) => Mark(player, (233, 278, "Old harbour"), (101, 45, "Where we lost the dropship"), (9, 540, null)));

    private static void Mark(Player player, params (int X, int Y, string? Name)[] places)
    {
        BookmarkManager manager = GameManager.Instance.GetBookmarkManager();
        manager.LoadBookmarks();
        foreach (var (x, y, name) in places)
        {
            if (!manager.ContainsBookmark(player, x, y))
                manager.AddBookmark(player, new Bookmark(x, y, name));
        }
    }
}
