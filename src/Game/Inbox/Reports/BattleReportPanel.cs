/*
 * Shows one fight as a window: the outcome line, both armies, what was won, lost or damaged, and
 * buttons to write to, visit or attack the other side. Open hands a CombatDisplayData to
 * SetDisplayData, which stores it first, because GetResult, ShowOutcome, SwitchButtons and the
 * click handlers read the field and not a parameter. Each army is drawn by its own
 * BattleReportSide, and the sentences come mostly from BattleStory.
 */
using static Solvane.Game.Inbox.BattleStory;
using static Solvane.Game.Inbox.CombatMarchNotificationComponent;

namespace Solvane.Game.Inbox;

/// <summary>The whole story of a battle: both armies face to face, who fell, and what was won or lost.</summary>
[LanguageKeys]
public sealed class BattleReportPanel : WindowPanel
{
    private const string Acquired = "acquired_text";
    private const string Lost = "lost_text";
    private const string AttackAndOutcome = "battle_report_outcome";
    private const string NoCommander = "battle_report_no_commander";
    private const string Gone = "location_mismatch_error";

    [Wired] private Image resultBanner = null!;
    [Wired] private Image resultIcon = null!;
    [Wired] private Label resultText = null!;
    [Wired] private BattleReportSide currentPlayerSide = null!;
    [Wired] private BattleReportSide enemySide = null!;
    [Wired] private UIRect rewardContainer = null!;
    [Wired] private Label battleResult = null!;
    [Wired] private UIRect rewardPanel = null!;
    [Wired] private UIRect rewardSplitContainer = null!;
    [Wired] private UIRect rewardSplitTransform = null!;
    [Wired] private RewardItemPanel rewardTemplate = null!;
    [Wired] private UIRect retributionPanel = null!;
    [Wired] private Label adviceText = null!;
    [Wired] private Button messageButton = null!;
    [Wired] private Button goToButton = null!;
    [Wired] private Button attackButton = null!;
    [Wired] private ScrollView scrollRegion = null!;

    private readonly RowList<RewardItemPanel, RewardLine> rewards = new();
    private readonly RowList<RewardItemPanel, RewardLine> shares = new();
    /// <summary>
    /// Null until SetDisplayData has run, so nothing that reads it, IsDefender included, may be
    /// called earlier.
    /// </summary>
    private CombatDisplayData displayData = null!;

    public override bool BlockInput => true;

    private bool IsDefender => !IsAttacker(displayData, isEnemy: false);

    public static void Open(CombatDisplayData fight) =>
        UIController.Show<BattleReportPanel>(window => window.SetDisplayData(fight), animate: false);

    public void SetDisplayData(CombatDisplayData fight)
    {
        displayData = fight;
        // Worked out once and handed on. HasMissedHero does not use it but reads fight.outcome,
        // which is stated from the attacker's view.
        CombatOutcome outcome = GetMarchOutcomeForDisplay(fight);
        ShowOutcome(outcome);
        currentPlayerSide.Init(fight, isEnemy: false);
        enemySide.Init(fight, isEnemy: true);
        var (heading, lines) = GetResult(outcome);
        battleResult.Text = heading;
        // An empty heading is GetResult's sign that there is nothing to tell. A heading without
        // lines, such as city damage, keeps this container visible while the reward panel below is
        // hidden.
        rewardContainer.Object.SetActive(heading.Length > 0);
        rewardPanel.Object.SetActive(rewards.Fill(rewardPanel, rewardTemplate, lines, ShowLine) > 0);
        Player? player = Player.GetCurrentPlayer();
        // The null check here is what allows player! in the call below. When the win is not
        // shared, an empty list is passed, so the count is 0 and the container is hidden.
        bool isSharedWin = player != null && fight.intent == MarchIntent.Rally && outcome.IsVictory();
        rewardSplitContainer.Object.SetActive(
            shares.Fill(rewardSplitTransform, rewardTemplate, isSharedWin ? BattleLoot.GetShare(fight, player!) : [], ShowLine) > 0);
        // Shown to a reader who is neither the owner nor the target, such as an ally reading of
        // someone else's rally. Without a current player both comparisons with null are true, so
        // it is shown then too.
        retributionPanel.Object.SetActive(player?.UniqueId != fight.ownerUid && player?.UniqueId != fight.targetOwnerUid);
        adviceText.Text = BattleAdvice.Tell(fight);
        SwitchButtons(outcome);
    }

    protected override void HandleEnabled() => scrollRegion.ResetVertical(1);

    private static void ShowLine(RewardItemPanel row, RewardLine line) => row.Init(line.SpriteName, line.ShortQuantity, line.Details);

    /// <summary>Why nobody can be attacked at a place any more; null while enemies hold it.</summary>
    private static string? TellWhetherHeld(CombatOutcome outcome) =>
        outcome == CombatOutcome.VictoryAnnihilation ? LanguageContext.GetText(Gone) : null;

    /// <summary>
    /// Each button is given the reason why it cannot be used, or null when there is none.
    /// </summary>
    private void SwitchButtons(CombatOutcome outcome)
    {
        // Nobody can write to the guards of a place.
        string? nobody = GetPlayerUid(displayData, isEnemy: true) > 0 ? null : LanguageContext.GetText(NoCommander);
        string? farAway = InboxTexts.TellFarAway(displayData.homeRealm);
        OffNote.Switch(messageButton, nobody ?? ChatUtils.FindObstacle());
        OffNote.Switch(goToButton, farAway);
        // Against a player a missing commander blocks the attack. Against a place it does not
        // matter that the guards have no commander, only whether they were annihilated. Distance
        // is named last, when no other reason applies.
        OffNote.Switch(attackButton, (displayData.locationSubtype == null ? nobody : TellWhetherHeld(outcome)) ?? farAway);
    }

    private void ShowOutcome(CombatOutcome outcome)
    {
        var look = BattleLook.Show(outcome, resultBanner, resultIcon);
        // When the hero was missed, the kind of attack is left out and only the outcome's name
        // remains. The concatenation below runs only if at least one part is missing, so it yields
        // the other part alone, or an empty text.
        string? attack = HasMissedHero(displayData) ? null : EnumUtils.GetBattleReportMarchDisplayIntent(displayData.intent);
        string text = string.IsNullOrEmpty(attack) || look == null
            ? attack + look?.Name
            : LanguageContext.GetText(AttackAndOutcome, attack, look.Name);
        resultText.Text = TextUtils.Capitals(text);
    }

    /// <summary>
    /// The first case that applies wins: a raid that took currencies and also damaged the city
    /// lists the currencies, and the damage goes unmentioned. Fights without a place that match
    /// none of the first three cases get an empty heading.
    /// </summary>
    private (string Heading, IReadOnlyList<RewardLine> Lines) GetResult(CombatOutcome outcome)
    {
        if (BattleLoot.GetAllMarchCurrencies(displayData) is { Count: > 0 } taken)
            return (LanguageContext.GetText(IsDefender ? Lost : Acquired), taken);
        if (TellDamage(displayData) is { } damage)
            return (damage, []);
        // Only the attacker is told this; TellNothingTaken speaks to someone who came to take
        // something.
        if (HasMissedHero(displayData) && !IsDefender)
            return (TellNothingTaken(displayData), []);
        if (displayData.locationSubtype == null || !outcome.IsVictory())
            return ("", []);
        IReadOnlyList<RewardLine> won = BattleLoot.GetAllRewards(displayData);
        return (won.Count > 0 ? LanguageContext.GetText(Acquired) : TellNothingTaken(displayData), won);
    }

    private void OnMessageClick()
    {
        // With no container for the enemy's uid the click does nothing.
        if (Player.GetContainer(GetPlayerUid(displayData, isEnemy: true)) is not { } enemy)
            return;
        this.Await(enemy.Player, ActivityManager.WhileHere<Player?>(player =>
        {
            if (player != null)
                ChatUtils.BeginConversation(this, player);
        }));
    }

    private void OnGoToClick()
    {
        // Read into locals first, so the jump handed to CloseAnd carries two numbers and does not
        // depend on displayData later.
        var (x, y) = GetPlayerPosition(displayData, isEnemy: true);
        ActivityQueue.CloseAnd(() => MapJump.To((int)x, (int)y));
    }

    private void OnAttackClick()
    {
        var (x, y) = GetPlayerPosition(displayData, isEnemy: true);
        Surroundings.Attack((int)x, (int)y, GetPlayerUid(displayData, isEnemy: true));
    }
}
