/*
 * Plays one visit to the news window with two articles that are added to the data of a new player.
 * The test goes through the window in order: the link, closing without taking the gift, opening
 * again, claiming, and then the older article. Each step depends on the one before, since the
 * claim and the position in the list carry over.
 */
namespace Solvane.Game.Tests.Articles;

public sealed class NewsTests : IDisposable
{
    /// <summary>
    /// Cuts the closing brace off the player's document and appends more fields. The player dates
    /// from 100, between the starts of the two articles at 50 and 200, and both name reward 7.
    /// </summary>
    private readonly TestGame game = NewCity.Open(player => player.TrimEnd().TrimEnd('}') + """
        , "created_ts": 100, "_news_rewards": [{ "uid": 7, "reward": { "currencies": [{ "subtype": "currency1", "quantity": 50 }] } }], "_news": [
          { "uid": 6, "header": "Before your time", "start_ts": 50, "news_reward": 7, "content": [{ "subtype": "bullets", "bullets": [{ "text": "One" }, { "text": "Two" }] }] },
          { "uid": 7, "header": "A gift", "start_ts": 200, "news_reward": 7,
            "content": [{ "subtype": "text", "text": "Hidden [URL=http://example.com/a]Read more[/URL]" }, { "subtype": "unheard_of" }] }] }
        """);

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_latest_article_comes_first_with_its_link_and_its_gift()
    {
        game.Show<NewsPanel>();
        game.Run(0.3f);
        Assert.Equal("A gift", game.Text("articleHeader"));
        Assert.False(game.IsShown("leftSideButton"));
        Assert.Equal("Read more", game.Text("linkButton"));
        Assert.False(game.IsShown("NewsArticleSectionComponent/text"));
        game.Click("linkButton");
        // The article writes the address with http, and it is opened with https.
        Assert.Equal("https://example.com/a", Assert.Single(game.OpenedAddresses));

        // It opened by itself, and a click that was meant for the city must not take the gift away.
        NewsPanel window = Scenes.Active.Find<NewsPanel>()!;
        Assert.False(window.ClosesFromOutside);

        // They do not open again, so whoever closes them hears where the gift stays.
        game.Click("closeButton");
        game.Run(0.5f);
        List<Label> notices = [];
        ToastAreaPanel.GetPanel()!.Object.GetAll(notices);
        Assert.Contains(notices, label => label.Text.EndsWith("“A gift”.", StringComparison.Ordinal));
        game.Show<NewsPanel>();
        game.Run(0.3f);
        game.Click("claimButton");
        Assert.True(window.ClosesFromOutside);
        // Claiming names the reward's uid and goes out once. The window shows it as claimed
        // without waiting for an answer.
        Assert.Equal("/player/claim_news_reward?news_reward_uid=7", Assert.Single(game.Server.Sent));
        Assert.True(game.IsShown("claimedComponent"));

        game.Click("rightSideButton");
        game.Run(0.5f);
        Assert.False(game.IsShown("rightSideButton"));
        // Article 6 names the same reward, but it started at 50, before the player was created at
        // 100, so it offers none. Its second bullet, counted from one, is there.
        Assert.False(game.IsShown("NewsArticleRewardComponent[2]"));
        Assert.True(game.IsShown("NewsArticleBullet[2]"));
    }
}
