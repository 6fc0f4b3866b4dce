namespace Solvane.Game.Marches;

/// <summary>
/// Tells how a battle has ended: one to which the player's own troops had marched, or one for a city or a march of theirs.
/// </summary>
[LanguageKeys]
public sealed class BattleNewsPanel : WindowPanel
{
    private const string OthersKey = "battle_others_text";
    private const string StolenKey = "battle_stolen_text";

    [Wired] private Image resultBanner = null!;
    [Wired] private Image resultIcon = null!;
    [Wired] private Label resultText = null!;
    [Wired] private Label storyText = null!;
    [Wired] private Label lossesText = null!;
    [Wired] private Label adviceText = null!;
    [Wired] private UIRect gains = null!;
    [Wired] private RewardItemPanel gainTemplate = null!;

    private readonly RowList<RewardItemPanel, RewardLine> rows = new() { Maximum = 5 };

    /// <summary>Battles that have ended behind other windows, the last one last.</summary>
    private readonly List<CombatMarchNotification> untold = [];

    private readonly EnemyPace attacksInVain = new(most: 1, mostOfAll: 1);
    private readonly EnemyPace raids = new(most: 1, mostOfAll: 1);

    private CombatDisplayData fight = null!;
    private Routine? later;

    public override bool BlockInput => true;

    /// <summary>
    /// At once, or as soon as the player has closed other windows, unless the inbox has told of it by then. Of a loss there is a notice
    /// until then, as other troops may be in danger too.
    /// </summary>
    public static void Tell(CombatMarchNotification ended)
    {
        if (ended.notification.Read || UIController.Window<BattleNewsPanel>() is not { } window)
            return;
        window.untold.Add(ended);
        if (window.CanWait(ended))
            return;
        WorldMapController.HoldWindows(ended.destinationX, ended.destinationY);
        Announce(ended);
    }

    /// <summary>Whoever watches the bombs fall on the city does not see there that the hero is gone, and reads it in a notice.</summary>
    public static void TellOfLostHero(CombatMarchNotification ended)
    {
        CombatDisplayData fight = CombatDisplayData.Of(ended);
        if (BattleStory.TellCapture(fight) != null || BattleStory.TellFallen(fight) != null)
            Notify(fight);
    }

    private static void Announce(CombatMarchNotification ended)
    {
        CombatDisplayData fight = CombatDisplayData.Of(ended);
        if (IsLost(fight) && (ActivityManager.HasActivity() || CorePlayerController.HasLiteActionInProgress()))
            Notify(fight);
        UIController.ShowWhenFree<BattleNewsPanel>(
            window => window.TellAll(), window => window.untold.Exists(one => !one.notification.Read));
    }

    private static void Notify(CombatDisplayData fight)
    {
        // There are two lines above a window, and a hero must not be what has no room there.
        bool hasLosses = CombatMarchNotificationComponent.GetArmy(fight, isEnemy: false).GetLosses() > 0;
        string? stolen = hasLosses ? null : TellStolen(fight);
        string cost = BattleStory.Join(
            stolen == null ? BattleStory.DescribeLosses(fight) : BattleStory.TellFallen(fight), BattleStory.TellCapture(fight),
            BattleStory.TellDamage(fight), BattleStory.TellRescue(fight), stolen);
        GenericToastPanel.ShowToast(
            BattleLook.Of(CombatMarchNotificationComponent.GetMarchOutcomeForDisplay(fight))?.Name ?? "",
            $"{BattleStory.TellWhoAttacked(fight)}\n{cost}",
            ToastStyle.Alert);
    }

    private static bool IsLost(CombatDisplayData fight) =>
        CombatMarchNotificationComponent.GetMarchOutcomeForDisplay(fight)
            is CombatOutcome.DefeatAnnihilation or CombatOutcome.DefeatPower;

    /// <summary>What raiders have carried away in these battles; null for nothing.</summary>
    private static string? TellStolen(params CombatDisplayData[] fights) => BattleLoot.GetStolen(fights) is { Count: > 0 } stolen
        ? TextUtils.Named(LanguageContext.GetText(StolenKey), RewardLines.InWords(stolen))
        : null;

    /// <summary>
    /// Whether the next news will do, which tell of this too: enemies next door can come every few seconds. Of goods that they have taken
    /// there are news a minute later at most.
    /// </summary>
    private bool CanWait(CombatMarchNotification ended)
    {
        AttackHarm harm = ended.source == NotificationSource.Attacked ? ended.notification.GetHarm() : AttackHarm.More;
        if (harm == AttackHarm.More)
            return false;
        bool isRaid = harm == AttackHarm.Goods;
        if (isRaid && later?.IsRunning == true)
            return true;
        EnemyPace pace = isRaid ? raids : attacksInVain;
        if (!pace.IsTooFast(ended))
        {
            pace.Note(ended);
            return false;
        }

        if (isRaid)
            later = Routiner.Start(TellLater());
        return true;
    }

    private IEnumerator<Wait> TellLater()
    {
        yield return Wait.Seconds(CommonTimeUtils.SecondsPerMinute);
        if (IsDestroyed || untold.FindLast(one => !one.notification.Read) is not { } last)
            yield break;
        raids.Note(last);
        Announce(last);
    }

    /// <summary>The last loss in full, or else the last battle, and the others in numbers.</summary>
    private void TellAll()
    {
        List<CombatDisplayData> fights = [.. untold.Where(one => !one.notification.Read).Select(CombatDisplayData.Of)];
        untold.Clear();
        CombatDisplayData main = fights.FindLast(IsLost) ?? fights[^1];
        Init(main);
        long lostBeds = fights.Sum(BattleAdvice.CountLostBeds);
        fights.Remove(main);
        if (fights.Count == 0)
            return;
        string cost = BattleStory.Join(
            [BattleStory.CountLosses(fights), TellStolen([.. fights]), .. fights.SelectMany(BattleStory.ListFates).Distinct()]);
        string others = LanguageContext.GetText(OthersKey, fights.Count, fights.Count(IsLost), cost);
        // This takes the place of the advice, which would have told of the beds.
        adviceText.Text = $"{others} {BattleAdvice.TellLostBeds(lostBeds)}".TrimEnd();
        adviceText.Object.SetActive(true);
    }

    public void Init(CombatDisplayData ended)
    {
        fight = ended;
        resultText.Text = BattleLook.Show(CombatMarchNotificationComponent.GetMarchOutcomeForDisplay(ended), resultBanner, resultIcon)?.Name
            ?? "";
        string more = BattleStory.TellOutcome(ended);
        storyText.Text = $"{BattleStory.TellWhoAttacked(ended)}\n{more}".TrimEnd();
        string losses = BattleStory.DescribeLosses(ended);
        // Whoever has found nobody at home has cost no lives, and other lines tell what is gone.
        bool hasCostLives = BattleStory.TellFallen(ended) != null
            || CombatMarchNotificationComponent.GetArmy(ended, isEnemy: false).GetLosses() > 0;
        lossesText.Text = IsLost(ended) && hasCostLives ? TextUtils.ColorTag(losses, TextUtils.enemyHex) : losses;
        adviceText.Text = BattleAdvice.Tell(ended);
        adviceText.Object.SetActive(adviceText.Text.Length > 0);
        IReadOnlyList<RewardLine> gone = BattleLoot.GetStolen(ended);
        if (gone.Count == 0 && IsLost(ended))
            gone = BattleLoot.GetOwnLosses(ended);
        gains.Object.SetActive(
            rows.Fill(gains, gainTemplate, gone.Count > 0 ? gone : BattleLoot.GetGains(ended), (row, line) => row.Init(
                line.SpriteName,
                gone.Count > 0 ? TextUtils.ColorTag($"-{line.ShortQuantity}", TextUtils.enemyHex) : line.ShortQuantity,
                line.Details)) > 0);
    }

    // It stays open below the battle, so nothing else opens there; what the battle has brought closes both.
    private void OnWatchClick() => CombatPanel.Watch(fight);

    // The report tells all of this and more, so nobody has to close this one too.
    private void OnReportClick() => ActivityQueue.CloseAnd(() => BattleReportPanel.Open(fight));
}
