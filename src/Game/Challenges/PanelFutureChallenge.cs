/*
 * Picks the upcoming challenges for the base panel, with a fixed text for when there are none.
 */
namespace Solvane.Game.Challenges;

/// <summary>The challenges to come, the next one first.</summary>
[LanguageKeys]
public sealed class PanelFutureChallenge : AbstractChallengePanel
{
    private const string NonePlanned = "no_future_challenge_available";

    /// <summary>
    /// Filtering keeps the order of GetUpcoming; a start 5 seconds away or less is left out.
    /// </summary>
    protected override IEnumerable<Challenge> GetChallenges(PlayerChallenges lists) =>
        lists.GetUpcoming().Where(challenge => !TimedChallengeEntry.IsOver(challenge.StartTime));

    protected override string GetEmptyText() => LanguageContext.GetText(NonePlanned);
}
