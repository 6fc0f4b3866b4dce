/*
 * Checks that emote tags in a chat message become signs, and that the picker of emotes folds away
 * once the player types.
 */
namespace Solvane.Game.Tests.Chats;

public sealed class EmoteTests : IDisposable
{
    private readonly TestGame game = NewCity.Open();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Case and spaces inside a tag do not matter, and the result is 1 for two signs as for one. In
    /// "at 12:30 :star:" the earlier colon keeps the tag from being read, so the text comes back
    /// unchanged.
    /// </summary>
    [Theory]
    [InlineData("hi :star: and :STAR:", "hi ★ and ★", 1)]
    [InlineData("a : star :", "a ★", 1)]
    [InlineData("one :star: two :heart:", "one ★ two ♥", 1)]
    [InlineData("at 12:30 :star:", "at 12:30 :star:", 0)]
    [InlineData("::", "::", 0)]
    [InlineData("ends with :star", "ends with :star", 0)]
    public void Tags_become_signs(string written, string sent, int result) =>
        Assert.Equal(new TagParsingResult(sent, result), Scenes.Active.Find<ChatEmoteSystem>(inactive: true)!.ParseEmotes(written));

    [Fact]
    public void The_choice_of_emotes_does_not_cover_what_is_said()
    {
        game.Server.RefuseAll();
        game.Player.realmUID.SetUniqueId(1);
        ChatUtils.Panel!.ShowChatPanel();
        ChatUtils.Panel!.ExpandChatPanel();
        game.Step(5);
        game.Click("emoteButton");
        Assert.True(game.IsShown("picker"));

        game.Click("chatField");
        game.Type("hello");
        Assert.False(game.IsShown("picker"));
    }
}
