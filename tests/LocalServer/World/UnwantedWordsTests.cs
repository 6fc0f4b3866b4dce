/*
 * Checks the filter for names against the word list that the server's content really holds, once
 * with names it must catch and once with names it must let pass. Both theories ask the same
 * UnwantedWords, so a change to the list or the matching has to satisfy both sides.
 */
using Solvane.LocalServer.World;

namespace Solvane.LocalServer.Tests;

/// <summary>Names that nobody may have, as they would insult others or pass for the game's own team.</summary>
public sealed class UnwantedWordsTests
{
    /// <summary>
    /// Read once and shared by all rows, which only ask it.
    /// </summary>
    private static readonly UnwantedWords words = new(File.ReadAllText(Path.Combine(Repository.Content, "data/unwanted_words.txt")));

    [Theory]
    [InlineData("Adm\u0456n")]
    [InlineData("\u0410DMIN")]
    [InlineData("ADMlN")]
    [InlineData("So\u04CFvane")]
    [InlineData("GameAdmin")]
    [InlineData("GMAdmin")]
    [InlineData("gameadmin")]
    [InlineData("SupportTeam")]
    [InlineData("Slut69")]
    [InlineData("Encul\u00E9e")]
    public void Neither_letters_that_look_the_same_nor_words_in_one_hide_what_nobody_is_called(string name) =>
        Assert.True(words.AreIn(name));

    /// <summary>
    /// These hold pieces of unwanted words, as Badminton holds "admin", or letters from other
    /// alphabets.
    /// </summary>
    [Theory]
    [InlineData("Badminton")]
    [InlineData("AlEX")]
    [InlineData("Nazl\u0131")]
    [InlineData("\u0406\u0440\u0438\u043D\u0430")]
    [InlineData("TeamSupporter")]
    [InlineData("Nazim Hikmet")]
    [InlineData("Nazia7")]
    [InlineData("IrinaSlutskaya")]
    [InlineData("Salopek")]
    [InlineData("Enculescu")]
    public void Names_of_others_stay_free(string name) => Assert.False(words.AreIn(name));
}
