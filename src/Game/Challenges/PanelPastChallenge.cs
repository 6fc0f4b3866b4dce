namespace Solvane.Game.Challenges;

/// <summary>The challenges that are over: first those whose rewards wait, then the latest.</summary>
public sealed class PanelPastChallenge : AbstractChallengePanel
{
    /// <summary>How many have rewards that the player can claim.</summary>
    public static int CalculateRewardCount() =>
        (Player.GetCurrentPlayer()?.NetworkChallenges?.pastChallenges ?? []).Count(one => !IsTooLate(one) && SharedChallengeUtils.CanClaim(one).HasClaim());

    /// <summary>Whether the rewards of a challenge have waited too long. It stays listed until the server has been asked again.</summary>
    public static bool IsTooLate(Challenge challenge) =>
        challenge.EndTime < TimerManager.GetServerTimeSeconds() - SharedChallengeUtils.GetChallengeRewardsExpireTime();

    protected override IEnumerable<Challenge> GetChallenges(PlayerChallenges lists) =>
        SharedChallengeUtils.SortPastChallenges([.. GetKnown(lists).Where(one => one.IsFinished()), .. lists.pastChallenges])!;
}
