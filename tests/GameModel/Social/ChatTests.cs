/*
 * Checks chat channels, single lines and their translations against the game model. A channel must
 * keep only its newest lines sorted by id, and a line must be refused when empty, too long or
 * broken by a newline. The translation test changes the process-wide default language, so it saves
 * and restores that value.
 */
namespace Solvane.GameModel.Tests;

public class ChatTests
{
    [Theory]
    [InlineData(3, "2 3", "1 2 3")]
    [InlineData(3, "4 5", "1 4 5")]
    [InlineData(3, "4 5 2", "2 4 5")]
    public void A_channel_keeps_its_latest_lines_in_order(int limit, string ids, string kept)
    {
        var channel = new Channel("channel", "channel") { Limit = limit };
        foreach (string id in ("1 " + ids).Split(' '))
            channel.AddChat(Line(int.Parse(id, null)));
        Assert.Equal(kept, string.Join(" ", channel.chat.Select(one => one.Id)));

        // An update matches by id and adds nothing, so the unknown id 9 is refused.
        Assert.False(channel.UpdateChat(Line(9)));
        Chat changed = Line(channel.chat[1].Id);
        Assert.True(channel.UpdateChat(changed));
        Assert.Same(changed, channel.chat[1]);
    }

    [Theory]
    [InlineData(200, '.', true)]
    [InlineData(201, '.', false)]
    [InlineData(0, '.', false)]
    [InlineData(3, '\n', false)]
    public void A_line_is_short_and_plain(int length, char letter, bool valid) =>
        Assert.Equal(valid, Chat.IsContentValid(new string(letter, length)));

    [Theory]
    [InlineData(7, "de-DE", "Hi")]
    [InlineData(8, "de-DE", "Hallo")]
    [InlineData(8, "xx", "Salut")]
    [InlineData(8, "ru-RU", "Hi")]
    [InlineData(8, null, "Hi")]
    public void Others_are_read_in_the_own_language(int sender, string? language, string text)
    {
        using var game = new TestSession();
        game.Configure("""{ "client": { "supported_languages": ["de-DE", "fr-FR", "ru-RU"] } }""");
        string before = LanguageContext.Instance.GetDefaultLanguageCode();
        // "xx" is not supported and falls back to this default, giving "Salut". "ru-RU" is
        // supported but has no translation, so the original "Hi" stays.
        LanguageContext.Instance.SetDefaultLanguageCode("fr-FR");
        var chat = new Chat("chat", "chat") { Sender = sender, Content = "Hi" };
        foreach (var (code, content) in ((string, string)[])[("fr-FR", "Salut"), ("de-DE", "Hallo")])
            chat.Translations.Add(new Translation("translation", "translation") { Language = code, Content = content });

        Assert.Equal(text, chat.GetCorrectLanguageContent(7, language));
        LanguageContext.Instance.SetDefaultLanguageCode(before);
    }

    [Fact]
    public void Lines_and_messages_leave_their_language_to_the_chat_manager()
    {
        using var game = new TestSession();
        // Without a chat manager among the services the answer is null, not an exception.
        Assert.Null(Line(1).GetContentForLanguage("de-DE"));

        game.Services.AddService(FakeService.Of<IChatManager>((nameof(IChatManager.GetContentForLanguage), "Hallo")));

        Assert.Equal("Hallo", Line(1).GetContentForLanguage("de-DE"));
        Assert.Equal("Hallo", new Message("message", "message").GetContentForLanguage("de-DE"));
    }

    private static Chat Line(long id) => new("chat", "chat") { Id = id };
}
