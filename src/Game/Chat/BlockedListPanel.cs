/*
 * Fills its rows from the current player's blocked list whenever the panel is enabled; between
 * those times a BlockEvent only takes rows away, so somebody blocked meanwhile gets a row with the
 * next enabling.
 */
namespace Solvane.Game.Chats;

/// <summary>The players whose messages are hidden, each with a button to show them again.</summary>
public sealed class BlockedListPanel : WindowPanel
{
    [Wired] private ScrollComponentBlockedPlayer scrollElement = null!;
    [Wired] private UIRect scrollView = null!;
    [Wired] private UIRect nobodyBlockedNote = null!;

    private readonly RowList<ScrollComponentBlockedPlayer, BlockedPlayer> scrollElements = new();

    public BlockedListPanel() => this.Listen(hub => hub.BlockEvent, (_, change) =>
    {
        if (change.eventType == BlockEventType.Unblock)
            scrollElements.Remove(change.player);
    });

    protected override void HandleEnabled()
    {
        scrollElements.EmptyNote = nobodyBlockedNote.Object;
        // Without a current player the list is empty, not null.
        scrollElements.Fill(scrollView, scrollElement,
            Player.GetCurrentPlayer()?.blockedPlayers ?? [], (row, blocked) => row.Init(blocked));
    }
}
