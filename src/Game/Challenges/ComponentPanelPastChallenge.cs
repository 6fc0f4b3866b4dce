/*
 * Draws a finished challenge from two sources. Refresh repeats while the entry is enabled and
 * works out result, place and claim button anew from the current player, so data that comes late
 * appears without a tap. FindResult chooses between the player's own record and the alliance's for
 * it. The ranking comes from a request that ShowDetails makes when the entry opens; its answer is
 * kept, and the leaderboard button merely flips isFull and draws that answer again.
 */
namespace Solvane.Game.Challenges;

/// <summary>A challenge that is over: what the player has reached, the reward, and how it ended for the others.</summary>
[LanguageKeys]
public sealed class ComponentPanelPastChallenge : ChallengeEntry
{
    private const string EndedAgo = "ended_ago";
    private const string DoubleRewards = "past_challenge_double_rewards_tag";
    private const string PointsText = "events_points";
    private const string OwnPointsText = "challenge_own_points";
    private const string RankText = "leaderboard_rank";
    private const string NotAvailable = "notavailabe_rank";
    private const string Calculating = "calculating_text";
    private const string Claim = "claim_reward_text";
    private const string Expired = "alliance_cache_expired";
    private const string TopRanks = "collapsed_past_challenge_leaderboard_title";
    private const string AllRanks = "expanded_past_challenge_leaderboard_title";
    private const string ShowAll = "full_leaderboard_text";
    private const string HideAll = "hide_leaderboard_text";

    /// <summary>
    /// Both the number of bands shown while folded and the limit above which the button to unfold
    /// appears.
    /// </summary>
    private const int TopBands = 2;
    private const int DaysPerWeek = 7;

    [Wired] private Label typeAndEndTimeText = null!;
    [Wired] private Image pointsImage = null!;
    [Wired] private Label pointsText = null!;
    [Wired] private RankMedal rankImage = null!;
    [Wired] private Label rankText = null!;
    [Wired] private Button claimReward = null!;
    [Wired] private Label claimRewardText = null!;
    [Wired] private Label leaderboardStateText = null!;
    [Wired] private Button fullLeaderboard = null!;
    [Wired] private Label fullLeaderboardText = null!;
    [Wired] private Button viewContributorsButton = null!;
    [Wired] private FetchedList list = null!;
    [Wired] private ChallengeRanking ranking = null!;

    /// <summary>
    /// Null until the ranking has arrived; after that, opening the entry again neither asks nor
    /// redraws.
    /// </summary>
    private LeaderboardEventArgs? answer;
    private bool isFull;

    public override void Refresh()
    {
        typeAndEndTimeText.Text = GetTypeAndEndTimeText();
        // Without a player the time is still brought up to date, and the rest keeps what it showed
        // last.
        if (Player.GetCurrentPlayer() is not { } player)
            return;
        Result? result = FindResult(player);
        ShowResult(result);
        // Nobody waits for a reward without points, but an alliance's place pays all its members.
        bool hasPoints = result?.Points > 0 || player.GetChallengeContribution(Challenge)?.Points > 0
            || (player.AllianceJoinTime < Challenge.EndTime && FindTogether(player)?.Points > 0);
        // The outcome is pending while the challenge is unprocessed, or, where there is a toplist,
        // while the place was taken before the end and so is not the final one.
        ShowClaim(isCalculating: result != null && hasPoints
            && (!Challenge.Processed || (!Challenge.NoToplist && result.PositionTime < Challenge.EndTime)));
    }

    /// <summary>An alliance's results come some time after those of its members.</summary>
    protected override void HandleEnabled() => Repeat(nameof(Refresh), 1, 1, Refresh);

    protected override void HandleDisabled() => CancelAll();

    protected override void ShowDetails()
    {
        if (answer == null && !list.IsAsking)
        {
            // Runs before the request so that the heading is right at once and the button stays
            // hidden while there is no answer to unfold.
            ShowState();
            list.Ask(new ChallengeFetchRankingTask(Challenge, Challenge.UniqueId), found =>
            {
                // Must be set before ShowRanking, which reads it.
                answer = found;
                return ShowRanking();
            });
        }
    }

    /// <summary>
    /// A null value becomes the "not available" text, without highlighting.
    /// </summary>
    private static string Write(string key, string? value) =>
        $"{LanguageContext.GetText(key)} {(value == null ? LanguageContext.GetText(NotAvailable) : TextUtils.Highlight(value))}";

    private string GetTypeAndEndTimeText()
    {
        string ago = TextUtils.Highlight(GetPastEventEndTime());
        string?[] parts =
        [
            ChallengeUIUtils.GetChallengeTypeText(Challenge),
            Challenge.DoubleRewards ? TextUtils.ColourTagLanguage(DoubleRewards, "#AA82FE") : null,
            LanguageContext.GetText(EndedAgo, ago),
        ];
        // Parts that are null are dropped first, so a challenge without double rewards gets no
        // empty place between two bullets.
        return string.Join(" • ", parts.OfType<string>());
    }

    private string GetPastEventEndTime()
    {
        // Zero is the floor, in case the end still lies ahead of the server's clock.
        var ago = TimeSpan.FromSeconds(Math.Max(0, TimerManager.GetServerTimeSeconds() - Challenge.EndTime));
        // The largest unit alone is told, rounded down: 10 days give 10 / 7 = 1 week, 90 minutes
        // give 01 hours, and 40 seconds give 00 minutes.
        return ago switch
        {
            { Days: >= DaysPerWeek } => $"{ago.Days / DaysPerWeek}{LanguageContext.GetText("short_week")}",
            { Days: > 0 } => $"{ago.Days}{LanguageContext.GetText("days_short")}",
            { Hours: > 0 } => $"{ago.Hours:D2}{LanguageContext.GetText("hours_short")}",
            _ => $"{ago.Minutes:D2}{LanguageContext.GetText("minutes_short")}",
        };
    }

    /// <summary>
    /// The player's own result. The alliance's counts where all of its points were thrown together, and for
    /// members who have none of their own.
    /// </summary>
    private Result? FindResult(Player player)
    {
        ChallengeContrib? own = player.GetChallengeContribution(Challenge);
        // After processing, a negative place voids the own record, so the alliance's result can
        // take over, or none is left.
        if (own is { Position: < 0 } && Challenge.Processed)
            own = null;
        ChallengePosition? together = FindTogether(player);
        ChallengeStanding standing = ChallengeStanding.Of(Challenge, player);
        bool isCombined = Challenge.RequireAlliance && standing.Bracket?.Combined == true;
        // The alliance's result wins if the bracket is combined or the player has no own record.
        // If the bracket is combined but no alliance result is found, own points do not count: a
        // member with 300 of them gets 0 points, no place and tier -1. Otherwise the own record
        // stands, labelled as own points in alliance challenges.
        return together != null && (own == null || isCombined)
            ? new Result(together.Points, together.Position, together.PositionTime, standing.Tier)
            : own == null ? null
            : isCombined ? new Result(0, 0, own.PositionTime, -1)
            : new Result(own.Points, own.Position, own.PositionTime, standing.Tier, Challenge.RequireAlliance ? OwnPointsText : PointsText);
    }

    /// <summary>What the player's alliance has reached; null where it does not count.</summary>
    private ChallengePosition? FindTogether(Player player) => Challenge.RequireAlliance && player.HasAlliance()
        ? player.NetworkAlliance?.GetChallengePosition(Challenge)
        : null;

    private void OnClaimRewardButtonClick()
    {
        // Redraws at once if the claim went through, rather than at the next repeat.
        if (SharedChallengeUtils.ClaimChallenge(Challenge))
            Refresh();
    }

    private void OnFullLeaderboardClick()
    {
        isFull = !isFull;
        ShowRanking();
    }

    /// <summary>
    /// Needs an answer. Both callers keep to that: the request's callback has just stored it, and
    /// the button is hidden until there is one.
    /// </summary>
    private int ShowRanking()
    {
        ShowState();
        return ranking.Show(Challenge, answer!, list.Content, isFull ? int.MaxValue : TopBands);
    }

    private void ShowState()
    {
        leaderboardStateText.Text = LanguageContext.GetText(isFull ? AllRanks : TopRanks);
        fullLeaderboardText.Text = LanguageContext.GetText(isFull ? HideAll : ShowAll);
        // With two bands or fewer the folded list is already complete.
        fullLeaderboard.Object.SetActive(answer != null && Challenge.positionBonuses.Count > TopBands);
    }

    private sealed record Result(long Points, int Position, long PositionTime, int Tier, string PointsKey = PointsText);

    private void ShowResult(Result? result)
    {
        // A place is told only once it is final: processed, at least 1, and dated no earlier than
        // the end. Until then the text says it is not available and the medal gets 0, while the
        // points are shown regardless.
        bool isKnown = result is { Position: >= 1 } && Challenge.Processed && result.PositionTime >= Challenge.EndTime;
        pointsText.Text = Write(result?.PointsKey ?? PointsText, result == null ? null : TextUtils.DisplayShortenedValue(result.Points));
        rankText.Text = Write(RankText, isKnown ? SharedCostUtils.LargeValueFormat(result!.Position) : null);
        rankImage.Show(Challenge, isKnown ? result!.Position : 0);
        ChallengeUIUtils.ShowTier(result?.Tier ?? -1, pointsImage);
    }

    private void ShowClaim(bool isCalculating)
    {
        // Tiers may pay without a place, so the claim alone decides.
        bool canClaim = SharedChallengeUtils.CanClaim(Challenge).HasClaim();
        // The button also serves as a notice: while results are pending it is visible but cannot
        // be pressed.
        claimReward.Object.SetActive(canClaim || isCalculating);
        bool isTooLate = canClaim && PanelPastChallenge.IsTooLate(Challenge);
        claimReward.Interactable = canClaim && !isTooLate;
        // Expiry is tested first, because an expired reward still counts as claimable here. The
        // last case is seen only while calculating, since otherwise the button is hidden.
        claimRewardText.Text = LanguageContext.GetText(isTooLate ? Expired : canClaim ? Claim : Calculating);
        // Gives way to the claim button as long as there is a reward to claim, even an expired
        // one.
        viewContributorsButton.Object.SetActive(Challenge.RequireAlliance && !canClaim);
    }
}
