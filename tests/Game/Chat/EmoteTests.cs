namespace Solvane.Game.Tests.Chats;

public sealed class EmoteTests : IDisposable
{
    private readonly TestGame game = NewCity.Open();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("hi :star: and :STAR:", "hi ★ and ★", 1)]
    [InlineData("a : star :", "a ★", 1)]
    [InlineData("one :star: two :heart:", "one ★ two ♥", 1)]
    [InlineData("at 12:30 :star:", "at 12:30 :star:", 0)]
    [InlineData("::", "::", 0)]
    [InlineData("ends with :star", "ends with :star", 0)]
    public void Tags_become_signs(string written, string sent, int result) =>
        Assert.Equal(new TagParsingResult(sent, result), Scenes.Active.Find<ChatEmoteSystem>(inactive: true)!.ParseEmotes(written));
}
