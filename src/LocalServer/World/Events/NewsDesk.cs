namespace Solvane.LocalServer.World;

/// <summary>
/// What players read about the game, in their language. The first article of the content's file welcomes everyone when they come; of the
/// others one comes out each Monday, and they take turns. Those of events are for whom they have happened to.
/// </summary>
/// <param name="documents">Have the gifts.</param>
/// <param name="articles">The content's file; null for none.</param>
/// <param name="translate">A text in all languages.</param>
/// <param name="findPicture">Where the server hands out the picture of an article; null for one without.</param>
internal sealed class NewsDesk(
    MoldManager documents, string? articles, Func<string, IReadOnlyDictionary<string, string>> translate, Func<string, string?> findPicture)
{
    private const string DefaultLanguage = ContentFiles.DefaultLanguage;

    /// <summary>So many of the weekly ones can be read at a time, if there are more than that.</summary>
    private const int WeeksShown = 3;
    private const long WelcomeUid = 1;

    private readonly ILookup<bool, JsonData> all = (articles == null ? [] : JsonData.Parse(articles)!.Items.OfType<JsonData>())
        .ToLookup(json => json["event"].GetBoolean(warn: false));

    /// <summary>Lets a player read about something that has happened to them, from the next renewal on.</summary>
    public static void Report(Player player, string article, long now) =>
        player.News = [.. player.News ?? [], new News("news", article) { EventTime = now }];

    /// <summary>Brings a player's news up to date.</summary>
    /// <param name="player">Who reads them.</param>
    /// <param name="now">The server's second.</param>
    /// <param name="address">Where browsers find the server.</param>
    public void Renew(Player player, long now, string address)
    {
        if (!all[false].Any())
            return;
        string language = player.Language ?? DefaultLanguage;
        List<News> news = [.. List(player, now).Select(one => Write(one, language))];
        foreach (News one in news)
        {
            if (findPicture(one.subtype) is { } picture && one.content.Find(part => part.Text != null) is { } first)
                first.Text += $"[IMG]{address}{picture}[/IMG]";
        }

        player.News = news;
        player.newsRewards =
        [
            .. news.Where(article => article.NewsRewardUid > 0).Select(article => new NewsReward("news_reward", "news_reward")
            {
                UniqueId = article.NewsRewardUid, Reward = Reward.Create(RewardOf(article.subtype)),
            }),
        ];
    }

    private static string RewardOf(string article) => $"{article}_reward";

    /// <summary>What the player can read now.</summary>
    private IEnumerable<Issue> List(Player player, long now)
    {
        JsonData[] articles = [.. all[false]];
        yield return new Issue(articles[0], WelcomeUid, player.CreatedTime);
        long week = (now - ChallengeCalendar.FirstMonday) / ChallengeCalendar.Week;
        // One that could be read until now would be no news on Monday.
        int shown = Math.Clamp(articles.Length - 2, 1, WeeksShown);
        for (long one = week; one > week - shown && articles.Length > 1; one--)
        {
            JsonData article = articles[1 + (int)(one % (articles.Length - 1))];
            yield return new Issue(article, WelcomeUid + one, ChallengeCalendar.FirstMonday + (one * ChallengeCalendar.Week));
        }

        foreach (News told in player.News?.Where(one => one.EventTime > now - (WeeksShown * ChallengeCalendar.Week)) ?? [])
        {
            // Clients open the news by themselves for a higher number than they know.
            if (all[true].FirstOrDefault(json => (string)json["name"]! == told.subtype) is { } article)
                yield return new Issue(article, WelcomeUid + week, told.EventTime, told.EventTime);
        }
    }

    private News Write(Issue issue, string language)
    {
        string name = (string)issue.Article["name"]!;
        var written = new News("news", name)
        {
            Language = language,
            Header = Translate($"~{name}_header", language),
            UniqueId = issue.Uid,
            ImageId = (int)issue.Article["picture"]!,
            CreatedTime = issue.Start,
            StartTime = issue.Start,
            EventTime = issue.EventTime,
            // A gift has the number of its article.
            NewsRewardUid = documents.HasMold<RewardMold>(RewardOf(name)) ? issue.Uid : -1,
        };
        int section = 0;
        foreach (JsonData kind in issue.Article["content"]!.Items.OfType<JsonData>())
            written.content.Add(WriteSection((string)kind!, $"~{name}_{++section}", language));
        return written;
    }

    private NewsContent WriteSection(string kind, string key, string language)
    {
        string text = Translate(key, language);
        var section = new NewsContent("news_content", kind) { Subheader =
            Translate(key + "_title", language) is { Length: > 0 } title ? title : null };
        if (kind == "bullets")
            section.bullets.AddRange(
                text.Split('\n').Select(line => new NewsContentBullet("news_content_bullet", "news_content_bullet") { Text = line }));
        else
            section.Text = text;
        return section;
    }

    private string Translate(string key, string language) =>
        translate(key) is { } texts ? texts.GetValueOrDefault(language) ?? texts.GetValueOrDefault(DefaultLanguage) ?? "" : "";

    /// <param name="Article">What the content's file says of it.</param>
    /// <param name="Uid">Its number for the player's client.</param>
    /// <param name="Start">When it came out.</param>
    /// <param name="EventTime">When it happened to the player; 0 for what everyone reads.</param>
    private sealed record Issue(JsonData Article, long Uid, long Start, long EventTime = 0);
}
