namespace Solvane.Game.Challenges;

/// <summary>A challenge whose start or end is near. Shortly before, the entry closes, says so, and goes.</summary>
[LanguageKeys]
public abstract class TimedChallengeEntry : ChallengeEntry
{
    private const string GlobalDescription = "global_description";
    private const string DoubleRewards = "double_rewards_details";

    private const int LastSeconds = 5;
    private const float GoodbyeSeconds = 2;
    private const float FadeSeconds = 0.3f;
    private const int RankingTab = 1;

    [Wired] private Button expandedChallengePanelButton = null!;
    [Wired] private UIRect topComponentHolder = null!;
    [Wired] private Label challengeType = null!;
    [Wired] private Label timeText = null!;
    [Wired] private Label challengeStartOrEndText = null!;
    [Wired] private Label challengeDescription = null!;
    [Wired] private UIRect specialBannerContainer = null!;
    [Wired] private Label specialBannerText = null!;
    [Wired] private List<ChallengeTierMark> bracketRankTiers = [];
    [Wired] private TabSet flexibleTabContainer = null!;
    [Wired] private EventLeaderboardPanel challengeLeaderBoardsPanel = null!;
    [Wired] private UIRect challengeTierTransform = null!;
    [Wired] private EventRewardPanel challengeTierComponent = null!;

    private readonly RowList<EventRewardPanel, ChallengeTier> prizes = new();

    protected TimedChallengeEntry() => this.WhenMembershipChanges(() =>
    {
        if (!Challenge.RequireAlliance)
            return;
        challengeLeaderBoardsPanel.ForgetPosition();
        Refresh();
        if (IsSelected)
            ShowPage();
    });

    /// <summary>The second for which the player waits.</summary>
    protected abstract long Moment { get; }

    /// <summary>The key of "Ends in ".</summary>
    protected abstract string WaitingKey { get; }

    /// <summary>The key of "Ended".</summary>
    protected abstract string OverKey { get; }

    /// <summary>Whether a moment is so near that it is no use to open an entry any more.</summary>
    public static bool IsOver(long moment) => moment - TimerManager.GetServerTimeSeconds() <= LastSeconds;

    public override void Refresh()
    {
        challengeType.Text = ChallengeUIUtils.GetChallengeTypeText(Challenge);
        ChallengeUIUtils.SetSpecialBanner(Challenge, specialBannerContainer, specialBannerText);
        string?[] words =
        [
            ChallengeDescriptions.Instance.GetChallengeType(EnumUtils.GetChallengeType(Challenge.subtype)),
            Challenge.CrossRealm ? LanguageContext.GetText(GlobalDescription) : null,
            // Before the start all must fit into one line, and the banner says it too.
            Challenge.DoubleRewards && Challenge.IsActive() ? LanguageContext.GetText(DoubleRewards) : null,
        ];
        challengeDescription.Text = string.Join(' ', words.OfType<string>());
        if (Player.GetCurrentPlayer() is { } player)
            ShowStanding(player);
    }

    /// <summary>Shows what the player has reached; nothing before the start.</summary>
    protected virtual void Show(ChallengeStanding standing)
    {
    }

    protected override void ShowDetails()
    {
        flexibleTabContainer.Select(RankingTab);
        ShowPage();
    }

    protected override void HandleEnabled()
    {
        // Another entry that was opened meanwhile has hidden this one.
        if (IsLeaving)
            FadeOut();
        else
            this.EachSecond(nameof(UpdatePanel), UpdatePanel, beginsNow: true);
    }

    protected override void HandleDisabled() => CancelAll();

    private void ShowStanding(Player player)
    {
        ChallengeStanding standing = ChallengeStanding.Of(Challenge, player);
        foreach (var (index, mark) in bracketRankTiers.Index())
            mark.Show(standing.Bracket, index);
        // What came with the player is the place of that moment, or none if the first points have come since.
        if (Challenge.IsActive() && (standing.Points > 0 || (Challenge.RequireAlliance && player.HasAlliance())))
            challengeLeaderBoardsPanel.FindPosition(Challenge);
        Show(standing with { Position = challengeLeaderBoardsPanel.KnownPosition ?? standing.Position });
    }

    private void ShowPage()
    {
        if (flexibleTabContainer.SelectedIndex == RankingTab)
            challengeLeaderBoardsPanel.SetLeaderboardPanel(Challenge);
        else
            ChallengeUIUtils.PopulateTierRewardPanel(Challenge, challengeTierTransform, challengeTierComponent, prizes);
    }

    private void UpdatePanel()
    {
        if (IsLeaving || Player.GetCurrentPlayer() is not { } player)
            return;
        long left = Moment - TimerManager.GetServerTimeSeconds();
        string time = left > 0 ? ChallengePanel.GetFormattedTime(left) : LanguageContext.GetText(TextUtils.nowText);
        timeText.Text = LanguageContext.GetText(WaitingKey) + TextUtils.Highlight(time);
        ShowStanding(player);
        if (IsOver(Moment))
            ClearChallenge();
    }

    private void ClearChallenge()
    {
        if (IsSelected)
            OnExpandComponentClick();
        IsLeaving = true;
        expandedChallengePanelButton.Interactable = false;
        topComponentHolder.Object.SetActive(false);
        challengeStartOrEndText.Text = LanguageContext.GetText(OverKey);
        challengeStartOrEndText.Object.SetActive(true);
        Schedule(nameof(FadeOut), GoodbyeSeconds, FadeOut);
    }

    private void FadeOut() => Object.Get<CanvasGroup>()!.AlphaTo(0, FadeSeconds).OnComplete(Left.Raise);
}
