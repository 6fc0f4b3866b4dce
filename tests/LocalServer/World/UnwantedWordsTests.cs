using Solvane.LocalServer.World;

namespace Solvane.LocalServer.Tests;

/// <summary>Names with which somebody would pass for the game's own team.</summary>
public sealed class UnwantedWordsTests
{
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
    public void Nobody_passes_for_the_team_by_letters_that_look_the_same_or_words_in_one(string name) => Assert.True(words.AreIn(name));

    [Theory]
    [InlineData("Badminton")]
    [InlineData("AlEX")]
    [InlineData("Nazl\u0131")]
    [InlineData("\u0406\u0440\u0438\u043D\u0430")]
    [InlineData("TeamSupporter")]
    public void Names_of_others_stay_free(string name) => Assert.False(words.AreIn(name));
}
