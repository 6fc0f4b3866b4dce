/*
 * Applies the double rewards of a challenge in place, for the bracket that fits the current player
 * and for the position bonuses. The cached flag on the challenge keeps a repeated call from
 * doubling again.
 */
namespace Solvane.GameModel.Data;

public static class ChallengeExtensions
{
    /// <summary>
    /// Doubles, once, the rewards of a challenge that doubles them: those of the player's bracket and of the positions.
    /// </summary>
    public static void SetDoubleRewards(this Challenge challenge)
    {
        if (challenge.cachedDoubleReward || !challenge.DoubleRewards)
            return;
        if (Player.GetCurrentPlayer() is not { } player)
        {
            // The flag is still unset here, so a later call can try again once there is a player.
            LogUtils.LogWarning("Player is null when trying to Set double rewards for challenge.");
            return;
        }
        ChallengeContrib? contrib = player.GetChallengeContribution(challenge.UniqueId);
        // The level noted in the contribution goes before the home level, which may have changed
        // since.
        int level = contrib?.CoreLevel ?? player.GetHomeLevel();
        ChallengeBracket? bracket = challenge.GetChallengeBracket(level);
        if (bracket == null)
            LogUtils.LogWarning($"Challenge bracket is null. ChallengeContrib is null = {contrib == null}");
        foreach (ChallengeTier tier in bracket?.tiers ?? [])
            tier.Reward?.DoubleRewards();
        foreach (ChallengePositionBonus bonus in challenge.positionBonuses)
            bonus.Reward?.DoubleRewards();
        challenge.cachedDoubleReward = true;
    }
}
