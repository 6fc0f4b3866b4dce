namespace Solvane.Game.HomeNews;

/// <summary>Sums up what happened to the city while the player was away, and leads to the reports.</summary>
[LanguageKeys]
public sealed class AttackReportPanel : WindowPanel
{
    private const string MessageKey = "attack_report_city_attacked";
    private const string LossesKey = "dead_and_wounded_text";
    private const string NoDamageKey = "notavailabe_rank";
    private const string HeroCapturedKey = "your_hero_captured_text";
    private const string OutpostLostKey = "outpost_demolished";

    [Wired] private Label message = null!;
    [Wired] private Label troopsLostValue = null!;
    [Wired] private Label cityDamageValue = null!;
    [Wired] private UIRect currencyContainer = null!;
    [Wired] private RewardItemPanel currencyTemplate = null!;
    [Wired] private SceneObject nothingLostLabel = null!;
    [Wired] private Label worstLabel = null!;

    private readonly RowList<RewardItemPanel, Currency> rows = new();

    /// <summary>Shows the report as soon as no window is open.</summary>
    public static void Display(OfflineAttacks attacks) => ActivityQueue.ShowActivityQueued(typeof(AttackReportPanel), ActivityDuplicateBehaviour.Replace, () =>
    {
        if (UIController.Window<AttackReportPanel>() is not { } window)
            return false;
        window.Init(attacks);
        ActivityManager.NewActivity(window, true);
        return true;
    });

    public void Init(OfflineAttacks attacks)
    {
        message.Text = LanguageContext.GetText(MessageKey, TextUtils.Highlight($"{attacks.Count}"));
        troopsLostValue.Text = LanguageContext.GetText(
            LossesKey, SharedCostUtils.LargeValueFormat(attacks.Dead), SharedCostUtils.LargeValueFormat(attacks.Wounded));
        cityDamageValue.Text = attacks.CityDamage == 0 ? LanguageContext.GetText(NoDamageKey) : SharedCostUtils.LargeValueFormat(attacks.CityDamage);
        rows.EmptyNote = nothingLostLabel;
        rows.Fill(currencyContainer, currencyTemplate, attacks.ResourcesLost, (row, lost) =>
            row.Init(EnumUtils.GetCurrencySpriteName(lost.subtype) ?? SpriteUtils.Placeholder, SharedCostUtils.LargeValueFormat(lost.Quantity)));
        worstLabel.Text = string.Join('\n', ListWorst(attacks).Select(key => LanguageContext.GetText(key)));
    }

    /// <summary>What the numbers don't tell.</summary>
    private static IEnumerable<string> ListWorst(OfflineAttacks attacks)
    {
        if (attacks.IsHeroHeld)
            yield return HeroCapturedKey;
        if (attacks.IsOutpostLost)
            yield return OutpostLostKey;
    }

    private void ViewReportsOnClick()
    {
        ActivityManager.Close(false);
        if (UIController.Window<NotificationsPanel>() is not { } inbox)
            return;
        inbox.SetUnreadHostileNofications(true);
        ActivityManager.Show(inbox, true);
    }
}
