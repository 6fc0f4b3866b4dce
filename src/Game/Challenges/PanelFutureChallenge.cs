namespace Solvane.Game.Challenges;

/// <summary>The challenges to come, the next one first.</summary>
[LanguageKeys]
public sealed class PanelFutureChallenge : AbstractChallengePanel
{
    private const string NonePlanned = "no_future_challenge_available";

    public static IEnumerable<Challenge> GetUpcoming(PlayerChallenges? lists) =>
        (lists?.futureChallenges ?? []).Where(one => one.StartTime > TimerManager.GetServerTimeSeconds()).OrderBy(one => one.StartTime);

    protected override IEnumerable<Challenge> GetChallenges(PlayerChallenges lists) =>
        GetUpcoming(lists).Where(one => !TimedChallengeEntry.IsOver(one.StartTime));

    protected override string GetEmptyText() => LanguageContext.GetText(NonePlanned);
}
