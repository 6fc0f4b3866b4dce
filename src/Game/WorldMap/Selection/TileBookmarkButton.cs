namespace Solvane.Game.WorldMap;

/// <summary>Marks the tile that is told of, so that the player finds it again. Only places of the own region can be marked.</summary>
public sealed class TileBookmarkButton : Component
{
    [Wired] private Button button = null!;

    private WorldTarget? target;

    public void Init(WorldTarget shown)
    {
        target = shown;
        Object.SetActive(shown.RealmUid == Player.GetCurrentPlayer()?.GetRealmUid());
        ShowState();
    }

    private void OnClick()
    {
        if (target == null)
            return;
        WorldActions.BookmarkLocation(target);
        ShowState();
        // The second half of a double click would tell that the place is marked already.
        Input.NoteDone(button.Object);
    }

    private void ShowState()
    {
        if (target != null && BookmarkManager.Instance is { } bookmarks && Player.GetCurrentPlayer() is { } player
            && bookmarks.IsLoaded(player, warn: false))
        {
            bool isFull = bookmarks.GetNumBookmarks(player) >= BookmarkManager.maxBookmarks;
            bool isTaken = isFull || bookmarks.ContainsBookmark(player, target.Position.x, target.Position.y);
            ButtonUtils.ChangeButtonType(isTaken ? ButtonType.DisabledActiveSmall : ButtonType.PrimaryActiveSmall, button);
        }
    }
}
