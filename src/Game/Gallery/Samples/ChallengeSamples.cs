/*
 * Shows the contributor and reward windows with challenges from the player's own lists. Both
 * callbacks pick theirs through Find, and the reward window also gets a contribution and a
 * combined reward made on the spot.
 */
namespace Solvane.Game.Gallery;

/// <summary>The windows about challenges, with one that runs or comes soon.</summary>
internal sealed class ChallengeSamples : WindowSamples
{
    public ChallengeSamples()
    {
        Add<ChallengeContributorPanel>((window, player) => window.SetChallenge(Find(player, isForAlliances: true)));
        Add<ChallengeRewardPanel>((window, player) =>
        {
            Challenge challenge = Find(player, isForAlliances: false);
            ChallengeContrib contrib = ChallengeContrib.Create(player, challenge);
            // This is the last tier of the bracket for the contributor's core level. Its required
            // points become the contribution's points below, so the standing matches the tier
            // reward that is added.
            ChallengeTier tier = challenge.GetChallengeBracket(contrib.CoreLevel)!.tiers[^1];
            (contrib.Position, contrib.PositionPoints) = (7, tier.PointsRequired);
            var reward = Reward.Create([], [], [], []);
            reward.Add(tier.Reward!);
            // The position must be the one set on the contribution above, 7.
            reward.Add(challenge.GetChallengePositionBonus(7)!.Reward!);
            window.InitChallengeRewardPanel(challenge, contrib, reward);
        });
    }

    private static Challenge Find(Player player, bool isForAlliances)
    {
        // The order of the lists decides the choice: a running challenge wins over a coming one,
        // and a past one is the last resort. First throws when none of them fits.
        PlayerChallenges lists = player.NetworkChallenges!;
        return lists.activeChallenges.Concat(lists.futureChallenges)
            .Concat(lists.pastChallenges).First(one => one.RequireAlliance == isForAlliances);
    }
}
