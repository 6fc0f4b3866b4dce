/*
 * Fills one page of the news with an article's texts, picture, gift and sections. Init first gives
 * the page the size of the area it is shown in, then adds the gift and the sections under the same
 * scrollview. NewsPanel reads HasGift and Header to hold the window open and to remind the player
 * of a gift left behind.
 */
namespace Solvane.Game.Articles;

/// <summary>An article: its picture, what comes with it, and its sections.</summary>
public sealed class NewsArticleComponent : Component
{
    [Wired] private Label articleHeader = null!;
    [Wired] private Label articleDate = null!;
    [Wired] private Image articleImage = null!;
    [Wired] private UIRect scrollview = null!;
    [Wired] private NewsArticleSectionComponent sectionTemplate = null!;
    [Wired] private NewsArticleRewardComponent newsRewardTemplate = null!;
    [Wired] private Sprite? newsSprite;
    [Wired] private Sprite? eventSprite;
    [Wired] private Sprite? regionSprite;

    private readonly RowList<NewsArticleSectionComponent, NewsContent> sections = new();

    /// <summary>
    /// Stays null when the article has nothing for this player, and HasGift is then false, just as
    /// after a claim.
    /// </summary>
    private NewsArticleRewardComponent? gift;

    /// <summary>Something waits to be collected.</summary>
    public bool HasGift => gift is { IsClaimed: false };

    public string Header => articleHeader.Text;

    /// <param name="news">The article.</param>
    /// <param name="sizeMatch">The page is as large as this.</param>
    public void Init(News news, UIRect sizeMatch)
    {
        Vector2 size = sizeMatch.Rect.Size;
        UIRect!.SetSize(Axis.Horizontal, size.X);
        UIRect.SetSize(Axis.Vertical, size.Y);
        articleHeader.Text = news.Header;
        articleDate.Text = TimeUtils.LongDateTimeDisplay(news.StartTime, Player.GetCurrentPlayer()?.Language);
        // Any id besides 1 and 2 gets the general news picture.
        articleImage.Sprite = news.ImageId switch
        {
            2 => regionSprite,
            1 => eventSprite,
            _ => newsSprite,
        };
        HandleNewsReward(news);
        sections.Fill(scrollview, sectionTemplate, news.content, (section, content) => section.Init(content));
    }

    /// <summary>Gifts are for those who were there when the article came out.</summary>
    private void HandleNewsReward(News news)
    {
        // A negative id means no gift. An article that starts at the very moment the player was
        // created still counts, since only earlier ones are refused. The reward itself comes from
        // the player's own list, and without an entry there nothing is shown.
        if (Player.GetCurrentPlayer() is not { } player || news.NewsRewardUid < 0 || news.StartTime < player.CreatedTime
            || player.newsRewards?.Find(one => one.UniqueId == news.NewsRewardUid)?.Reward is not { } reward)
            return;
        gift = EngineUtils.InstantiateFromTemplate(newsRewardTemplate, scrollview);
        gift.Init(news, reward);
    }
}
