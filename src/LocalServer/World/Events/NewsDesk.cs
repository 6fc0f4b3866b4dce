namespace Solvane.LocalServer.World;

/// <summary>
/// What players read about the game, in their language. The first article of the content's file welcomes everyone when they come; of the others
/// one comes out each Monday, and they take turns. Those of events are for whom they have happened to.
/// </summary>
/// <param name="documents">Have the gifts.</param>
/// <param name="articles">The content's file; null for none.</param>
/// <param name="translate">A text in all languages.</param>
/// <param name="findPicture">Where the server hands out the picture of an article; null for one without.</param>
internal sealed class NewsDesk(
    MoldManager documents, string? articles, Func<string, IReadOnlyDictionary<string, string>> translate, Func<string, string?> findPicture)
{
    private const string DefaultLanguage = ContentFiles.DefaultLanguage;

    /// <summary>So many of the weekly ones can be read at a time.</summary>
    private const int WeeksShown = 3;
    private const long WelcomeUid = 1;

    private readonly ILookup<bool, JsonData> all = (articles == null ? [] : JsonData.Parse(articles)!.Items.OfType<JsonData>())
        .ToLookup(one => one["event"].GetBoolean(warn: false));

    /// <summary>Lets a player read about something that has happened to them, from the next renewal on.</summary>
    public static void Report(Player player, string article, long now) =>
        player.News = [.. player.News ?? [], new News("news", article) { EventTime = now }];

    /// <summary>Brings a player's news up to date.</summary>
    /// <param name="player">Who reads them.</param>
    /// <param name="now">The server's second.</param>
    /// <param name="address">Where browsers find the server.</param>
    public void Renew(Player player, long now, string address)
    {
        JsonData[] articles = [.. all[false]];
        if (articles.Length == 0)
            return;
        string language = player.Language ?? DefaultLanguage;
        long week = (now - ChallengeCalendar.FirstMonday) / ChallengeCalendar.Week;
        List<News> news = [Write(articles[0], WelcomeUid, player.CreatedTime, language)];
        for (long one = week; one > week - WeeksShown && articles.Length > 1; one--)
        {
            news.Add(Write(
                articles[1 + (int)(one % (articles.Length - 1))], WelcomeUid + one, ChallengeCalendar.FirstMonday + (one * ChallengeCalendar.Week), language));
        }

        foreach (News told in player.News?.Where(one => one.EventTime > now - (WeeksShown * ChallengeCalendar.Week)) ?? [])
        {
            // Clients open the news by themselves for a higher number than they know.
            if (all[true].FirstOrDefault(one => (string)one["name"]! == told.subtype) is { } article)
                news.Add(Write(article, WelcomeUid + week, told.EventTime, language, told.EventTime));
        }

        foreach (News one in news)
        {
            if (findPicture(one.subtype) is { } picture && one.content.Find(part => part.Text != null) is { } first)
                first.Text += $"[IMG]{address}{picture}[/IMG]";
        }

        player.News = news;
        player.newsRewards = [.. news.Where(one => one.NewsRewardUid > 0).Select(one => new NewsReward("news_reward", "news_reward")
        {
            UniqueId = one.NewsRewardUid, Reward = Reward.Create(RewardOf(one)),
        })];
    }

    private static string RewardOf(News news) => $"{news.subtype}_reward";

    private News Write(JsonData article, long uid, long start, string language, long eventTime = 0)
    {
        string name = (string)article["name"]!;
        int section = 0;
        var written = new News("news", name)
        {
            Language = language, Header = Text($"~{name}_header"), UniqueId = uid, ImageId = (int)article["picture"]!, CreatedTime = start, StartTime = start, EventTime = eventTime,
            // A gift has the number of its article.
            NewsRewardUid = documents.HasMold<RewardMold>($"{name}_reward") ? uid : -1,
        };
        foreach (JsonData kind in article["content"]!.Items.OfType<JsonData>())
        {
            string key = $"~{name}_{++section}";
            var content = new NewsContent("news_content", (string)kind!) { Subheader = Text(key + "_title") is { Length: > 0 } title ? title : null };
            if (content.subtype == "bullets")
                content.bullets.AddRange(Text(key).Split('\n').Select(line => new NewsContentBullet("news_content_bullet", "news_content_bullet") { Text = line }));
            else
                content.Text = Text(key);
            written.content.Add(content);
        }

        return written;

        string Text(string key) => translate(key) is { } texts ? texts.GetValueOrDefault(language) ?? texts.GetValueOrDefault(DefaultLanguage) ?? "" : "";
    }
}
