/*
 * Checks how bookmarks are read from a JSON file with one list per player, changed, and written
 * back. Each test puts a file into a temporary folder and works through the session's bookmark
 * manager as player 7. A save may still be running when the call returns, so WaitForSaves has to
 * come before the file is compared.
 */
namespace Solvane.ClientCore.Tests;

public sealed class BookmarkTests : IDisposable
{
    private readonly TempFolder folder = new();
    private readonly TestSession game = new(player: """{ "uid": 7 }""");

    private string Path => folder.File("bookmarks.json");

    /// <summary>
    /// The folder goes last: a save that is still running would otherwise lose the place it writes
    /// to.
    /// </summary>
    public void Dispose()
    {
        game.Dispose();
        StoredFile.WaitForSaves();
        folder.Dispose();
    }

    /// <summary>
    /// Of two entries on one tile the first stays. A coordinate that is text or negative drops its
    /// entry, while a name that is a number only loses the name. Null stands for no file at all.
    /// </summary>
    [Theory]
    [InlineData("""{"bookmarks":[{"player":7,"entries":[{"x":3,"y":4,"name":"A"},{"x":3,"y":4,"name":"B"}]}]}""", "3/4 A")]
    [InlineData("""{"bookmarks":[{"player":7,"entries":[{"x":"3","y":4},{"x":1,"y":-1},5,{"x":0,"y":0,"name":9}]}]}""", "0/0 ")]
    [InlineData("""{"bookmarks":[{"player":0,"entries":[{"x":1,"y":1}]},{"player":7},{"player":8,"entries":[{"x":1,"y":1}]}]}""", "")]
    [InlineData("""{"bookmarks":[{"x":3,"y":4,"name":"Old"}]}""", "")]
    [InlineData("""{"bookmarks":[]}""", "")]
    [InlineData("""{"bookmarks":[{"player":7,""", "")]
    [InlineData(null, "")]
    public void Only_what_makes_sense_is_read(string? content, string expected)
    {
        if (content != null)
            File.WriteAllText(Path, content);

        game.Bookmarks.LoadBookmarks(Path);

        // A broken or missing file still counts as loaded, with an empty list.
        Assert.True(game.Bookmarks.IsLoaded(game.Player, warn: true));
        Assert.Equal(expected,
            string.Join(", ", (game.Bookmarks.GetBookmarks(game.Player) ?? []).Select(one => $"{one.x}/{one.y} {one.name}")));
    }

    [Fact]
    public void A_file_that_another_program_holds_is_read_later_and_not_replaced()
    {
        File.WriteAllText(Path, """{"bookmarks":[{"player":7,"entries":[{"x":3,"y":4,"name":"Port"}]}]}""");
        // FileShare.None makes this load fail; the stream is closed again before the next
        // statement.
        using (new FileStream(Path, FileMode.Open, FileAccess.ReadWrite, FileShare.None))
            game.Bookmarks.LoadBookmarks(Path);
        Assert.False(game.Bookmarks.IsLoaded(game.Player, warn: false));
        // The file could be written by now, so only the failed load keeps this save from replacing
        // Port with an empty list.
        game.Bookmarks.SaveBookmarks(Path);

        game.Bookmarks.LoadBookmarks(Path);
        Assert.Equal(1, game.Bookmarks.GetNumBookmarks(game.Player));
    }

    [Fact]
    public void Changes_are_kept_for_each_player_on_the_device()
    {
        // This entry of another player must come back character for character, with its place in
        // the list and the unescaped umlaut.
        const string Neighbour = """{"player":9,"entries":[{"x":5,"y":6,"name":"Ä"}]}""";
        File.WriteAllText(Path, $$"""{"bookmarks":[{{Neighbour}}]}""");
        // The provider supplies the path for LoadBookmarks without an argument and for the saves
        // that the changes start themselves; this test never calls SaveBookmarks.
        game.Bookmarks.SetGameInformationProvider(FakeService.Of<IGameInformationProvider>(
            (nameof(IGameInformationProvider.GetDataStorePath), Path)));
        game.Bookmarks.AddBookmark(game.Player, new Bookmark(1, 1, "Too early"));
        Assert.Equal(0, game.Bookmarks.GetNumBookmarks(game.Player));

        game.Bookmarks.LoadBookmarks();
        game.Bookmarks.AddBookmark(game.Player, new Bookmark(1, 2, null));
        game.Bookmarks.AddBookmark(game.Player, new Bookmark(3, 4, "Port"));
        game.Bookmarks.AddBookmark(game.Player, new Bookmark(8, 8, "Gone"));
        // The entry is found by its tile 3/4; the null name of the bookmark passed in plays no
        // part.
        game.Bookmarks.EditBookmark(game.Player, new Bookmark(3, 4, null), "Harbour");
        game.Bookmarks.RemoveBookmark(game.Player, 8, 8);
        // The second removal finds nothing on 8/8 and must leave the list as it is.
        game.Bookmarks.RemoveBookmark(game.Player, 8, 8);
        StoredFile.WaitForSaves();

        Assert.Equal(
            $$"""{"bookmarks":[{{Neighbour}},{"player":7,"entries":[{"x":1,"y":2},{"x":3,"y":4,"name":"Harbour"}]}]}""",
            File.ReadAllText(Path));
    }

    /// <summary>All regions have tiles with the same numbers.</summary>
    [Fact]
    public void Bookmarks_stay_in_their_region_when_the_player_moves_to_another()
    {
        // The stored entry names no realm. It goes to realm 1, the first one asked for, and is
        // saved with that number.
        File.WriteAllText(Path, """{"bookmarks":[{"player":7,"entries":[{"x":3,"y":4,"name":"Port"}]}]}""");
        game.Bookmarks.LoadBookmarks(Path);
        Assert.Equal("Port", List(realm: 1));
        Assert.Equal("", List(realm: 2));

        game.Bookmarks.AddBookmark(game.Player, new Bookmark(3, 4, "Harbour"));
        game.Bookmarks.AddBookmark(game.Player, new Bookmark(5, 6, "Hill"));
        game.Bookmarks.SaveBookmarks(Path);
        StoredFile.WaitForSaves();
        game.Bookmarks.RemoveBookmark(game.Player, 3, 4);

        Assert.Equal(("Hill", "Port"), (List(realm: 2), List(realm: 1)));
        Assert.Equal(
            """{"bookmarks":[{"player":7,"entries":[{"x":3,"y":4,"realm":1,"name":"Port"},{"x":3,"y":4,"realm":2,"name":"Harbour"},{"x":5,"y":6,"realm":2,"name":"Hill"}]}]}""",
            File.ReadAllText(Path));

        // Moves the player and leaves him there, so the additions and the removal above apply to
        // realm 2, the last one listed before them.
        string List(long realm)
        {
            game.Player.realmUID.SetUniqueId(realm);
            return string.Join(", ", (game.Bookmarks.GetBookmarks(game.Player) ?? []).Select(one => one.name));
        }
    }
}
