/*
 * Lays the player's articles side by side on a strip, the newest first, and moves the strip to
 * show one page at a time. Init fills pages and pips from the same sorted list, so one index
 * serves both. GoTo is the one place that sets the current index, and it brings the strip, arrows
 * and pips in line with it. A page with an unclaimed gift keeps clicks outside from closing the
 * window and brings a reminder when the window goes.
 */
namespace Solvane.Game.Articles;

/// <summary>The news, an article a page, the latest first.</summary>
[LanguageKeys]
public sealed class NewsPanel : WindowPanel
{
    private const string GiftHeader = "news_reward_toast_header";
    private const string GiftStays = "news_gift_stays";
    private const float TurnSeconds = 0.25f;

    [Wired] private UIRect scrollview = null!;
    [Wired] private UIRect pageArea = null!;
    [Wired] private NewsArticleComponent newsItemTemplate = null!;
    [Wired] private UIRect pipContainer = null!;
    [Wired] private NewsPipComponent pipTemplate = null!;
    [Wired] private Button leftSideButton = null!;
    [Wired] private Button rightSideButton = null!;
    [Wired] private SceneObject emptyNote = null!;

    private readonly RowList<NewsArticleComponent, News> pages = new();
    private readonly RowList<NewsPipComponent, News> pipList = new();
    /// <summary>
    /// The very list the pages were built from, compared by reference: another list object leads to
    /// a rebuild even with the same articles, while a change inside this one does not.
    /// </summary>
    private List<News>? shown;
    private int currentArticle;

    public override bool BlockInput => true;

    public override bool DarkBlur => true;

    /// <summary>The news open by themselves, perhaps under a click that was meant for the city.</summary>
    public override bool ClosesFromOutside => GiftPage == null;

    /// <summary>
    /// Looked up anew each time, so that claiming the last gift lets clicks outside close the
    /// window at once.
    /// </summary>
    private NewsArticleComponent? GiftPage => pages.Rows.FirstOrDefault(page => page.HasGift);

    public void Init()
    {
        shown = Player.GetCurrentPlayer()?.News;
        List<News> news = [.. (shown ?? []).OrderByDescending(article => article.StartTime)];
        pages.EmptyNote = emptyNote;
        pages.Fill(scrollview, newsItemTemplate, news, (page, article) => page.Init(article, pageArea));
        // Pages lie one width apart: at a width of 800 they start at 0, 800 and 1600.
        for (int index = 0; index < pages.Rows.Count; index++)
            pages.Rows[index].UIRect!.AnchoredPosition = new Vector2(index * pageArea.Rect.Size.X, 0);
        // Pips need nothing from their article; GoTo lights the right one just after.
        pipList.Fill(pipContainer, pipTemplate, news, (_, _) => { });
        GoTo(0, isAnimated: false);
    }

    /// <summary>The news open by themselves only once, and newer articles soon lie before the one with the gift.</summary>
    public override void OnPanelActivityRemove()
    {
        if (GiftPage is { } page)
            GenericToastPanel.Answer(ToastStyle.Neutral, GiftHeader, GiftStays, page.Header);
    }

    protected override void HandleEnabled()
    {
        // The news arrive again in another language.
        if (pages.Rows.Count == 0 || shown != Player.GetCurrentPlayer()?.News)
            Init();
    }

    private void CycleNewsRight() => GoTo(currentArticle + 1, isAnimated: true);

    private void CycleNewsLeft() => GoTo(currentArticle - 1, isAnimated: true);

    private void GoTo(int page, bool isAnimated)
    {
        // Steps past either end stay on the last page there. With no pages Count - 1 is -1, and
        // Math.Clamp throws when its maximum lies below its minimum, hence the inner Max.
        currentArticle = Math.Clamp(page, 0, Math.Max(0, pages.Rows.Count - 1));
        // The strip moves against the page order: at a width of 800, page index 2 lies at 1600 and
        // needs the strip at -1600.
        var place = new Vector2(-currentArticle * pageArea.Rect.Size.X, 0);
        if (isAnimated)
            scrollview.AnchoredTo(place, TurnSeconds).Eased(Ease.OutCubic);
        else
            scrollview.AnchoredPosition = place;
        leftSideButton.Object.SetActive(currentArticle > 0);
        rightSideButton.Object.SetActive(currentArticle < pages.Rows.Count - 1);
        for (int index = 0; index < pipList.Rows.Count; index++)
            pipList.Rows[index].Set(index == currentArticle);
    }
}
