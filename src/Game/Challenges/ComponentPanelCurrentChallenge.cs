namespace Solvane.Game.Challenges;

/// <summary>A challenge that runs: what counts, how far the player has come, and what the next tier asks for.</summary>
[LanguageKeys]
public sealed class ComponentPanelCurrentChallenge : TimedChallengeEntry
{
    private const string EndingIn = "challenge_ending_in";
    private const string Ended = "challenge_ended";
    private const string PointsText = "challenge_points";
    private const string OwnPointsText = "challenge_own_points";
    private const string RankText = "leaderboard_rank";
    private const string AllianceText = "alliance";
    private const string NoRank = "--";

    [Wired] private Label playerScore = null!;
    [Wired] private Slider challengeProgressSlider = null!;
    [Wired] private Label progressText = null!;
    [Wired] private Slider expandedProgressSlider = null!;
    [Wired] private Label playerRankBracket = null!;
    [Wired] private Image bracketIcon = null!;
    [Wired] private RankMedal leaderboardMedal = null!;
    [Wired] private Label leaderboardCaption = null!;
    [Wired] private Label playerLeaderboardRank = null!;
    [Wired] private Button contributorsButton = null!;

    protected override long Moment => Challenge.EndTime;

    protected override string WaitingKey => EndingIn;

    protected override string OverKey => Ended;

    protected override void Show(ChallengeStanding standing)
    {
        string points = TextUtils.DisplayShortenedValue(standing.Points);
        // Beside them stands the alliance's place, which its own points decide.
        bool isMembersOwn = Challenge.RequireAlliance && standing.Bracket?.Combined != true;
        playerScore.Text = $"{LanguageContext.GetText(isMembersOwn ? OwnPointsText : PointsText)} {TextUtils.Highlight(points)}";
        progressText.Text = $"{points} / {TextUtils.DisplayShortenedValue(standing.NextGoal)}";
        challengeProgressSlider.SetSilently(standing.CurrentShare);
        expandedProgressSlider.SetSilently(standing.WholeShare);
        playerRankBracket.Text = standing.TierName;
        ChallengeUIUtils.ShowTier(standing.Tier, bracketIcon);
        // Whoever has done nothing yet may read that their alliance is the first.
        leaderboardCaption.Text = Challenge.RequireAlliance
            ? TextUtils.Heading(LanguageContext.GetText(AllianceText))
            : LanguageContext.GetText(RankText);
        playerLeaderboardRank.Text = standing.Position < 1 ? NoRank : SharedCostUtils.LargeValueFormat(standing.Position);
        leaderboardMedal.Show(Challenge, standing.Position);
        // The empty bar says already that nothing has been done yet.
        bool hasBegun = standing.Points > 0 || standing.Position > 0;
        foreach (Component detail in new Component[] { playerScore, leaderboardMedal, leaderboardCaption, playerLeaderboardRank })
            detail.Object.SetActive(hasBegun);
        // Before the first tier there is no medal to show.
        bracketIcon.Object.SetActive(standing.Tier >= 0);
        contributorsButton.Object.SetActive(Challenge.RequireAlliance);
    }
}
