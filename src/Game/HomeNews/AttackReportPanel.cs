/*
 * Sums up in one window what attacks did and lists the other news below. Display decides whether
 * there is anything to tell and queues the window; once it opens, Init fills it, and only then is
 * the news noted as told. Init hands the attack record to ShowAttacks, which turns it into labels
 * and resource rows and takes the closing lines from ListWorst. The news rows stay in a list that
 * Init refills and a minute timer walks through to keep their ages right.
 */
using Solvane.Game.Inbox;

namespace Solvane.Game.HomeNews;

/// <summary>
/// Tells in one window what has happened while the player was away: attacks in numbers, all else as in the inbox. It leads to the reports.
/// </summary>
[LanguageKeys]
public sealed class AttackReportPanel : WindowPanel
{
    private const string MessageKey = "attack_report_city_attacked";
    private const string WonKey = "attacks_won_text";
    private const string LossesKey = "dead_and_wounded_text";
    private const string OwnLossesKey = "losses_and_own_text";
    private const string NoDamageKey = "notavailabe_rank";
    private const string HeroCapturedKey = "your_hero_captured_text";
    private const string HeroFallenKey = "your_hero_fallen_text";
    private const string OutpostLostKey = "outpost_demolished";

    [Wired] private UIRect scrollView = null!;
    [Wired] private SceneObject attackPart = null!;
    [Wired] private Label message = null!;
    [Wired] private Label troopsLostValue = null!;
    [Wired] private Label cityDamageValue = null!;
    [Wired] private UIRect currencyContainer = null!;
    [Wired] private RewardItemPanel currencyTemplate = null!;
    [Wired] private SceneObject nothingLostLabel = null!;
    [Wired] private Label worstLabel = null!;

    private readonly RowList<RewardItemPanel, Currency> rows = new();
    private readonly List<NotificationRow> newsRows = [];

    /// <summary>
    /// The list is read at each tick, so rows that a later Init puts there are updated too.
    /// </summary>
    public AttackReportPanel() => this.EachMinute(() => newsRows.ForEach(row => row.ShowAge()));

    /// <summary>
    /// Shows the report as soon as no window is open, if there is anything to tell. If the game is closed before that, the next start tells
    /// it.
    /// </summary>
    public static void Display(OfflineAttacks? attacks, IReadOnlyList<BaseNotification> news)
    {
        if (attacks == null && news.Count == 0)
        {
            UntoldNews.NoteTold();
            return;
        }

        UIController.ShowWhenFree<AttackReportPanel>(
            window =>
            {
                window.Init(attacks, news);
                // This belongs inside the callback: noted any earlier, news would count as told
                // though its window never opened.
                UntoldNews.NoteTold();
            },
            duplicates: ActivityDuplicateBehaviour.Replace);
    }

    public void Init(OfflineAttacks? attacks, IReadOnlyList<BaseNotification> news)
    {
        // With news but no attacks the record is null, and the whole attack part is hidden instead
        // of filled.
        attackPart.SetActive(attacks != null);
        if (attacks != null)
            ShowAttacks(attacks);
        // Rows of an earlier call go first, or a second Init would add to them.
        EngineUtils.ClearComponentList(newsRows);
        newsRows.AddRange(news.Select(one => NotificationComponentFactory.CreateNotificationUI(one, scrollView)).OfType<NotificationRow>());
    }

    private void ShowAttacks(OfflineAttacks attacks)
    {
        message.Text = LanguageContext.GetText(MessageKey, TextUtils.Highlight($"{attacks.Count}"));
        // With 3 attacks and 1 won a second sentence follows; with none won the message ends after
        // the count.
        if (attacks.Won > 0)
            message.Text += " " + LanguageContext.GetText(WonKey, TextUtils.Highlight($"{attacks.Won}"));
        string losses = LanguageContext.GetText(
            LossesKey, SharedCostUtils.LargeValueFormat(attacks.Dead), SharedCostUtils.LargeValueFormat(attacks.Wounded));
        // Own is null when no ally lost troops, and the plain losses are enough. Otherwise the
        // finished losses text becomes the first argument of the longer one, followed by the
        // player's own share.
        troopsLostValue.Text = attacks.Own is { } own
            ? LanguageContext.GetText(OwnLossesKey, losses, SharedCostUtils.LargeValueFormat(own))
            : losses;
        cityDamageValue.Text = attacks.CityDamage == 0
            ? LanguageContext.GetText(NoDamageKey)
            : SharedCostUtils.LargeValueFormat(attacks.CityDamage);
        rows.EmptyNote = nothingLostLabel;
        rows.Fill(currencyContainer, currencyTemplate, attacks.ResourcesLost, (row, lost) =>
            row.Init(EnumUtils.GetCurrencySpriteName(lost.subtype) ?? SpriteUtils.Placeholder,
                SharedCostUtils.LargeValueFormat(lost.Quantity)));
        // Each line that applies stands on its own row: a captured hero and 5 lost beds give two.
        // If none applies the text is empty, and the label is hidden.
        worstLabel.Text = string.Join('\n', ListWorst(attacks));
        worstLabel.Object.SetActive(worstLabel.Text.Length > 0);
    }

    /// <summary>What the numbers don't tell.</summary>
    private static IEnumerable<string> ListWorst(OfflineAttacks attacks)
    {
        // The checks don't exclude each other, and their order is the order of the lines in the
        // window.
        if (attacks.IsHeroHeld)
            yield return LanguageContext.GetText(HeroCapturedKey);
        if (attacks.IsHeroFallen)
            yield return LanguageContext.GetText(HeroFallenKey);
        if (attacks.IsOutpostLost)
            yield return LanguageContext.GetText(OutpostLostKey);
        if (attacks.LostBeds > 0)
            yield return BattleAdvice.TellLostBeds(attacks.LostBeds);
        if (attacks.HasLackedBeds)
            yield return LanguageContext.GetText(BattleAdvice.BedsKey);
    }

    private void ViewReportsOnClick() =>
        ActivityQueue.CloseAnd(() => UIController.Show<NotificationsPanel>(inbox => inbox.SetUnreadHostileNofications(true)));
}
