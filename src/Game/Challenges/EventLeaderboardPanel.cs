namespace Solvane.Game.Challenges;

/// <summary>The leaders of a challenge, what each place pays, and where the player stands.</summary>
[LanguageKeys]
public sealed class EventLeaderboardPanel : Component
{
    private const string YourRank = "your_leaderboard_rank_text";
    private const string NoRank = "-";
    private const int SecondsBetweenQuestions = 60;

    [Wired] private Label yourRank = null!;
    [Wired] private RankMedal yourMedal = null!;
    [Wired] private FetchedList list = null!;
    [Wired] private ChallengeRanking ranking = null!;

    /// <summary>From when on the own place may be asked for again.</summary>
    private long nextQuestion;

    /// <summary>The player's place as of the last answer; null before the first one.</summary>
    public int? KnownPosition { get; private set; }

    /// <summary>Asks now and then for the place of somebody who does not read it in the list: others overtake them meanwhile.</summary>
    public void FindPosition(Challenge challenge)
    {
        long now = TimerManager.GetServerTimeSeconds();
        // Nobody is told another place than the one in the list that they are reading. With their first points they come into it.
        if (now < nextQuestion || (IsActiveAndEnabled && (KnownPosition > 0 || list.IsAsking)))
            return;
        nextQuestion = now + SecondsBetweenQuestions;
        var question = new ChallengeFetchRankingTask(challenge, challenge.UniqueId, isOwnPlaceEnough: true);
        question.Answered.Add((_, answer) =>
        {
            if (answer is not { Position: > 0 })
                return;
            KnownPosition = answer.Position;
            if (IsActiveAndEnabled)
                SetLeaderboardPanel(challenge);
        });
        question.Execute();
    }

    /// <summary>Among alliances the player has the place of another one now, or none.</summary>
    public void ForgetPosition() => (KnownPosition, nextQuestion) = (null, 0);

    public void SetLeaderboardPanel(Challenge challenge)
    {
        if (Player.GetCurrentPlayer() is not { } player)
            return;
        ShowOwnRank(challenge, KnownPosition ?? ChallengeStanding.Of(challenge, player).Position);
        if (list.IsAsking)
            return;
        list.Ask(new ChallengeFetchRankingTask(challenge, challenge.UniqueId), answer =>
        {
            KnownPosition = answer.Position;
            ShowOwnRank(challenge, answer.Position);
            return ranking.Show(challenge, answer, list.Content);
        });
    }

    private void ShowOwnRank(Challenge challenge, int position)
    {
        string rank = position < 1 ? NoRank : SharedCostUtils.LargeValueFormat(position);
        yourRank.Text = $"{LanguageContext.GetText(YourRank)} {TextUtils.AddBoldTags(rank)}";
        yourMedal.Show(challenge, position);
    }
}
