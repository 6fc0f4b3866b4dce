/*
 * Shows the outcome of a challenge from three sources: the challenge's own bands and tiers, the
 * player's contribution and the granted reward. InitChallengeRewardPanel fills everything in one
 * pass: the place, the tier through ShowTier, the bonus for the place, then the list of rewards.
 * Parts with nothing to show are hidden, so a later call can bring them back.
 */
namespace Solvane.Game.Challenges;

/// <summary>What a challenge has paid: for the tier, and for the place.</summary>
[LanguageKeys]
public sealed class ChallengeRewardPanel : WindowPanel
{
    [Wired] private Label eventRewardHeaderText = null!;
    [Wired] private UIRect positionContainer = null!;
    [Wired] private RankMedal positionSprite = null!;
    [Wired] private Label positionValue = null!;
    [Wired] private Image medalGlow = null!;
    [Wired] private Image medalRays = null!;
    [Wired] private Image rankSprite = null!;
    [Wired] private Label positionText = null!;
    [Wired] private UIRect leaderboardRankBonusComponent = null!;
    [Wired] private RewardItemPanel leaderboardRankCurrency = null!;
    [Wired] private RewardItemPanel leaderboardRankUnit = null!;
    [Wired] private ScrollView scrollingPanel = null!;
    [Wired] private UIRect rewardPanel = null!;
    [Wired] private RewardItemPanel rewardItemComponent = null!;

    private readonly RowList<RewardItemPanel, RewardLine> rows = new();

    /// <param name="challenge">What has paid.</param>
    /// <param name="contribution">How far the player has come.</param>
    /// <param name="reward">All that was granted.</param>
    public void InitChallengeRewardPanel(Challenge challenge, ChallengeContrib contribution, Reward reward)
    {
        eventRewardHeaderText.Text = LanguageContext.GetServerLanguageEntry(challenge.Name) ?? "";
        Colour? band = ChallengeUIUtils.GetRankColour(challenge, contribution.Position);
        positionContainer.Object.SetActive(band != null);
        positionSprite.Show(band);
        positionValue.Text = SharedCostUtils.LargeValueFormat(contribution.Position);
        ShowTier(challenge, contribution);

        // The currency is read from the challenge's bands, not from the granted reward as the unit
        // below is. A quantity of 0 counts as no bonus.
        RewardLine? currency =
            RewardLines.Of(GetLeaderboardCurrency(challenge, contribution) is { Quantity: > 0 } bonus ? [bonus] : []).FirstOrDefault();
        RewardLine? unit = RewardLines.Of(reward).FirstOrDefault(line => line.Kind == RewardKind.Unit);
        leaderboardRankBonusComponent.Object.SetActive((currency ?? unit) != null);
        ShowBonus(leaderboardRankCurrency, currency);
        ShowBonus(leaderboardRankUnit, unit);

        // Only the player's own lines are summed; those for the pass and the allies are appended
        // afterwards and stay separate.
        RewardLines own = RewardLines.Of(reward).Order(RewardKind.Currency, RewardKind.Item).Summed();
        rows.Fill(rewardPanel, rewardItemComponent, [.. own, .. RewardLines.ForPass(reward), .. RewardLines.ForAllies(reward)],
            (row, line) => row.Init(line.SpriteName, line.Counted, line.Details));
    }

    protected override void HandleEnabled() => scrollingPanel.ResetVertical(1);

    private static void ShowBonus(RewardItemPanel panel, RewardLine? line)
    {
        panel.Object.SetActive(line != null);
        if (line != null)
            panel.Init(line.SpriteName, SharedCostUtils.LargeValueFormat(line.Quantity), line.Details);
    }

    /// <summary>
    /// Where several bands hold the position, the last one with a currency wins, and only its first
    /// currency is shown. Null when none matches.
    /// </summary>
    private static Currency? GetLeaderboardCurrency(Challenge challenge, ChallengeContrib contribution) =>
        challenge.positionBonuses.FindLast(one =>
            one.Holds(contribution.Position) && one.Reward is { currencies.Count: > 0 })?.Reward!.currencies[0];

    private void ShowTier(Challenge challenge, ChallengeContrib contribution)
    {
        ChallengeBracket? bracket = challenge.GetChallengeBracket(contribution.CoreLevel);
        // Takes the last tier whose points are met, so tiers must ascend. With tiers at 100, 500
        // and 1000, 600 points give index 1; three tiers start at 1, so the tier becomes 2. No
        // bracket or too few points give -1.
        int reached = bracket?.tiers.FindLastIndex(one => one.PointsRequired <= contribution.PositionPoints) ?? -1;
        int tier = reached < 0 ? -1 : reached + ChallengeUIUtils.GetFirstTier(bracket!);
        ChallengeUIUtils.ShowTier(tier, rankSprite);
        // Nothing shines where no medal was won.
        foreach (Image light in new[] { medalGlow, medalRays })
            light.Object.SetActive(tier >= 0);
        // Adding the tier to RecruitAchieved needs the RewardTiers values to follow each other in
        // tier order.
        positionText.Text = tier < 0
            ? LanguageContext.GetText(ChallengeStanding.GetTierTag(tier))
            : ChallengeDescriptions.Instance.GetRewardType(ChallengeDescriptions.RewardTiers.RecruitAchieved + tier) ?? "";
    }
}
