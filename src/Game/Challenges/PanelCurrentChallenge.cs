/*
 * Picks the running challenges for the base panel and supplies the text for when there are none,
 * which names the next start if one is planned.
 */
namespace Solvane.Game.Challenges;

/// <summary>The challenges that run; the one that ends first comes first.</summary>
[LanguageKeys]
public sealed class PanelCurrentChallenge : AbstractChallengePanel
{
    private const string StartingIn = "challenge_starting_in";
    private const string NonePlanned = "no_future_challenge_available";

    /// <summary>
    /// An active challenge drops out shortly before its end: with 6 seconds left it is listed, with
    /// 5 it is not.
    /// </summary>
    protected override IEnumerable<Challenge> GetChallenges(PlayerChallenges lists) =>
        GetKnown(lists).Where(one => one.IsActive() && !TimedChallengeEntry.IsOver(one.EndTime)).OrderBy(challenge => challenge.EndTime);

    /// <summary>When the next one starts.</summary>
    protected override string GetEmptyText() =>
        Player.GetCurrentPlayer()?.NetworkChallenges?.GetUpcoming().FirstOrDefault() is { } next
            ? LanguageContext.GetText(StartingIn) + ChallengePanel.GetChallengeStartTime(next)
            : LanguageContext.GetText(NonePlanned);
}
