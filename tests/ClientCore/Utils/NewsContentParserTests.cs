/*
 * Checks that closed tags are cut out of a news text with their content, and that unclosed ones
 * stay as text.
 */
namespace Solvane.ClientCore.Tests;

public sealed class NewsContentParserTests
{
    [Theory]
    [InlineData("Hello [URL=http://a.b/c?d=1]Read more[/URL], friend", "Hello , friend", "https://a.b/c?d=1", "Read more")]
    [InlineData("[IMG]x[/IMG][url] HTTP://a.b [/url]", "", "https://a.b", " HTTP://a.b ")]
    [InlineData("[URL=https://a.b]one [b]bold[/b][/URL]!", "!", "https://a.b", "one [b]bold[/b]")]
    [InlineData("An [URL=x] that never ends [/IMG]", "An [URL=x] that never ends [/IMG]", null, null)]
    [InlineData("[[]", "[[]", null, null)]
    [InlineData("[URL]http://127.0.0.1:8/a[/URL]", "", "http://127.0.0.1:8/a", "http://127.0.0.1:8/a")]
    public void Tags_are_taken_out_of_the_text(string content, string text, string? address, string? innerText)
    {
        var news = new NewsContentParser(content);
        Assert.Equal(text, news.GetText());
        Assert.Equal((address, innerText), (news.GetTag("URL")?.GetSecureUrlFromNewsTag(), news.GetTag("URL")?.innerText));
    }
}
