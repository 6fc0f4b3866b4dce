namespace Solvane.Game.Challenges;

/// <summary>The challenges that are over: first those whose rewards wait, then the latest.</summary>
public sealed class PanelPastChallenge : AbstractChallengePanel
{
    /// <summary>How many have rewards that the player can claim.</summary>
    public static int CalculateRewardCount() =>
        (Player.GetCurrentPlayer()?.NetworkChallenges?.pastChallenges ?? []).Count(
            one => !IsTooLate(one) && SharedChallengeUtils.CanClaim(one).HasClaim());

    /// <summary>Whether the rewards of a challenge have waited too long. It stays listed until the server has been asked again.</summary>
    public static bool IsTooLate(Challenge challenge) =>
        challenge.EndTime < TimerManager.GetServerTimeSeconds() - SharedChallengeUtils.GetChallengeRewardsExpireTime();

    /// <summary>The first second in which another one's rewards have waited too long; 0 for none.</summary>
    public static long GetNextLoss() =>
        (Player.GetCurrentPlayer()?.NetworkChallenges?.pastChallenges ?? []).Where(challenge => !IsTooLate(challenge))
            .Select(challenge => challenge.EndTime + SharedChallengeUtils.GetChallengeRewardsExpireTime() + 1).DefaultIfEmpty().Min();

    protected override IEnumerable<Challenge> GetChallenges(PlayerChallenges lists) =>
        SharedChallengeUtils.SortPastChallenges([.. GetKnown(lists).Where(challenge => challenge.IsFinished()), .. lists.pastChallenges])!;
}
