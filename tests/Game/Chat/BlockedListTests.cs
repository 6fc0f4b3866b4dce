/*
 * Checks the window of blocked players with three of them, added newest last and addressed by row
 * numbers from 1. Block fills the player's list before the window opens, Unblock presses a row's
 * button and lets two steps pass, and Rows gives the paths under which the labels are read. Since
 * the rows below move up after each removal, a row number means another player afterwards.
 */
namespace Solvane.Game.Tests.Chats;

/// <summary>Players whose messages are hidden, and showing them again.</summary>
public sealed class BlockedListTests : IDisposable
{
    private const int Day = 86400;

    private readonly TestGame game = NewCity.Open();

    public BlockedListTests()
    {
        game.Server.RefuseAll();
        // The three cases are a name with markup, which must be shown as plain text, no name at
        // all, and a name that is only the id. The last two fall back to "Player#" and the id.
        Block(7, "Mira <b>", (3 * Day) + (5 * 3600));
        Block(8, null, 120);
        Block(9, "9", 0);
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void Each_blocked_player_has_a_row_with_a_name_and_the_time_since()
    {
        game.Show<BlockedListPanel>(PanelType.Popup);

        Assert.Equal([Label.Escape("Mira <b>"), "Player#8", "Player#9"], Rows().Select(row => game.Text(row + "/playerName")));
        // The text keeps the largest units: 3 days and 5 hours, 120 seconds as 2 minutes, and
        // "now" for zero.
        Assert.Equal(["3d 5h ago", "2m ago", "now"], Rows().Select(row => game.Text(row + "/blockedDate")));
        Assert.False(game.IsShown("nobodyBlockedNote"));
    }

    [Fact]
    public void Who_is_unblocked_leaves_the_list_before_the_server_answers_and_stays_away()
    {
        game.Show<BlockedListPanel>(PanelType.Popup);
        Unblock(2);
        // The request has not been answered yet, so the row has left on the click alone.
        Assert.Equal(["/player/unblock?target_uid=8"], game.Server.Sent);
        Assert.Equal([Label.Escape("Mira <b>"), "Player#9"], Rows().Select(row => game.Text(row + "/playerName")));

        game.Click("BlockedListPanel/closeButton");
        game.Run(0.5f);
        Assert.False(game.IsShown("BlockedListPanel"));
        game.Show<BlockedListPanel>(PanelType.Popup);
        Assert.Equal(2, Rows().Count());

        Unblock(1);
        // The last player has moved up into the first row, so the same number empties the list.
        Unblock(1);
        Assert.True(game.IsShown("nobodyBlockedNote"));
    }

    [Fact]
    public void A_double_click_means_one_of_them()
    {
        game.Show<BlockedListPanel>(PanelType.Popup);
        Unblock(1);
        // The first click has removed player 7 and player 8 moves up. The second click must not
        // hit that one, so only one request is sent.
        game.ClickAgain();
        game.Step(2);

        Assert.Equal(["/player/unblock?target_uid=7"], game.Server.Sent);
        Unblock(1);
        Assert.Equal([Player.GetDisplayName(9)], Rows().Select(row => game.Text(row + "/playerName")));
    }

    [Fact]
    public void A_row_stays_and_the_player_is_told_when_unblocking_does_not_start()
    {
        game.Show<BlockedListPanel>(PanelType.Popup);
        // The entries vanish behind the open window, so its rows point to players who are no
        // longer blocked, and unblocking finds nobody.
        game.Player.blockedPlayers.Clear();
        Unblock(1);

        Assert.Empty(game.Server.Sent);
        Assert.Equal(3, Rows().Count());
        Assert.True(game.IsShown("noteText"));
    }

    private void Block(long uid, string? name, int secondsAgo) => game.Player.blockedPlayers.Add((BlockedPlayer)new BlockedPlayerMold
    {
        target = uid,
        blocked_ts = game.Session.Now - secondsAgo,
        _target_name = name,
    });

    private void Unblock(int row)
    {
        game.Click($"removeButton[{row}]");
        game.Step(2);
    }

    /// <summary>
    /// The rows are counted anew at each call, and an empty list gives no paths.
    /// </summary>
    private IEnumerable<string> Rows() => Enumerable.Range(1, game.Find("scrollView").Transform.Children.Count)
        .Select(row => $"{nameof(ScrollComponentBlockedPlayer)}[{row}]");
}
