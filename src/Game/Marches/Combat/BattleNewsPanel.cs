namespace Solvane.Game.Marches;

/// <summary>
/// Tells how a battle has ended: one to which the player's own troops had marched, or one for a city or a march of theirs.
/// </summary>
public sealed class BattleNewsPanel : WindowPanel
{
    [Wired] private Image resultBanner = null!;
    [Wired] private Image resultIcon = null!;
    [Wired] private Label resultText = null!;
    [Wired] private Label storyText = null!;
    [Wired] private Label lossesText = null!;
    [Wired] private Label adviceText = null!;
    [Wired] private UIRect gains = null!;
    [Wired] private RewardItemPanel gainTemplate = null!;

    private readonly RowList<RewardItemPanel, RewardLine> rows = new() { Maximum = 5 };
    private CombatDisplayData fight = null!;

    public override bool BlockInput => true;

    /// <summary>
    /// At once, or as soon as the player has closed other windows. Of several battles the last one is told; the inbox has them all.
    /// </summary>
    public static void Tell(CombatDisplayData fight)
    {
        WorldMapController.HoldWindows((int)fight.destinationX, (int)fight.destinationY);
        UIController.ShowWhenFree<BattleNewsPanel>(window => window.Init(fight), duplicates: ActivityDuplicateBehaviour.Replace);
    }

    public void Init(CombatDisplayData ended)
    {
        fight = ended;
        resultText.Text = BattleLook.Show(CombatMarchNotificationComponent.GetMarchOutcomeForDisplay(ended), resultBanner, resultIcon)?.Name
            ?? "";
        string more = CombatMarchNotificationComponent.TellUndone(ended) ?? CombatMarchNotificationComponent.TellChanges(ended);
        storyText.Text = $"{CombatMarchNotificationComponent.TellWhoAttacked(ended)}\n{more}".TrimEnd();
        lossesText.Text = CombatMarchNotificationComponent.DescribeLosses(ended);
        adviceText.Text = BattleAdvice.Tell(ended);
        adviceText.Object.SetActive(adviceText.Text.Length > 0);
        IReadOnlyList<RewardLine> stolen = BattleLoot.GetStolen(ended);
        gains.Object.SetActive(
            rows.Fill(gains, gainTemplate, stolen.Count > 0 ? stolen : BattleLoot.GetGains(ended), (row, line) => row.Init(
                line.SpriteName,
                stolen.Count > 0 ? TextUtils.ColorTag($"-{line.ShortQuantity}", TextUtils.enemyHex) : line.ShortQuantity,
                line.Details)) > 0);
    }

    // It stays open below the battle, so nothing else opens there; what the battle has brought closes both.
    private void OnWatchClick() => CombatPanel.Watch(fight);

    // The report tells all of this and more, so nobody has to close this one too.
    private void OnReportClick() => ActivityQueue.CloseAnd(() => BattleReportPanel.Open(fight));
}
