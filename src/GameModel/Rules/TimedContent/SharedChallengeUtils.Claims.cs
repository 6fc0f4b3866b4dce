namespace Solvane.GameModel.Rules;

/// <summary>What a player may claim of a challenge now.</summary>
public readonly record struct ChallengeClaimResult(bool canClaimTier, bool canClaimPosition)
{
    public bool HasClaim() => canClaimTier || canClaimPosition;
}

/// <content>The rewards for tiers and positions.</content>
public static partial class SharedChallengeUtils
{
    /// <summary>The seconds after its end in which the rewards of a challenge can be claimed.</summary>
    public static int GetChallengeRewardsExpireTime() => ServerConfigKeys.ChallengeTimeToCollect.Value;

    public static ChallengeClaimResult CanClaim(Challenge? challenge)
    {
        if (challenge is not { Processed: true }
            || Player.GetCurrentPlayer() is not { } player
            || FindClaimant(player, challenge) is not { } contrib)
            return default;
        if (challenge.GetChallengeBracket(contrib.CoreLevel) is not { } bracket)
        {
            LogUtils.LogError("Null challenge bracket for " + challenge.subtype);
            return default;
        }
        bool isFinal = contrib.PositionTime >= contrib.EndTime;
        return new ChallengeClaimResult(
            bracket.CanClaimTier(contrib, GetTierPoints(player, challenge, bracket, contrib)) && (challenge.NoToplist || isFinal),
            isFinal && !contrib.ClaimedPosition && !challenge.NoToplist && contrib.Position >= 1
                && challenge.GetChallengePositionBonus(contrib.Position) != null);
    }

    /// <summary>
    /// The player's part in a challenge whose rewards it may have; null for someone without a right to them. In challenges of
    /// alliances those who were members before the end share the alliance's position, also without a point of their own.
    /// </summary>
    public static ChallengeContrib? FindClaimant(Player player, Challenge challenge)
    {
        ChallengeContrib? contrib = player.GetChallengeContribution(challenge);
        if (!challenge.RequireAlliance)
            return contrib;
        if (!player.HasAlliance()
            || player.AllianceJoinTime >= challenge.EndTime
            || player.NetworkAlliance?.GetChallengePosition(challenge) is not { } position)
            return null;
        return contrib ?? CreateChallengeContrib(player, challenge, position);
    }

    public static ChallengeContrib? CreateChallengeContrib(Player player, Challenge challenge, ChallengePosition? alliancePosition)
    {
        if (!player.HasAlliance())
            return null;
        ChallengeContrib contrib = ChallengeContrib.Create(player, challenge);
        (contrib.Position, contrib.PositionTime) = (alliancePosition?.Position ?? 0, alliancePosition?.PositionTime ?? 0);
        player.challengeContrib.Add(contrib);
        return contrib;
    }

    /// <summary>Claims what the current player has earned and grants it as one reward; false when nothing was claimed.</summary>
    public static bool ClaimChallenge(Challenge? challenge, bool claimTier = true, bool claimPosition = true)
    {
        if (challenge == null || Player.GetCurrentPlayer() is not { } player)
            return false;
        challenge = WithDoubledRewards(challenge);
        ChallengeClaimResult allowed = CanClaim(challenge);
        if (player.GetChallengeContribution(challenge) is not { } contrib)
            return false;
        Reward reward = Reward.Create([], [], [], []);
        bool tier = claimTier && allowed.canClaimTier && new ChallengeCollectTiersTask(challenge).Execute();
        if (tier)
            CollectTierReward(player, challenge, contrib, reward);
        bool position = claimPosition && allowed.canClaimPosition && new ChallengeCollectPositionsTask(challenge).Execute();
        if (position)
            CollectPositionReward(player, challenge, contrib, reward);
        if (!tier && !position)
            return false;
        player.Controller?.GrantReward(reward, position ? RewardSource.ChallengePosition : RewardSource.ChallengeTier);
        var args = new ChallengeClaimedEventArgs(challenge, reward, contrib, GetChallengeCollectType(tier, position));
        SharedPlayerUtils.Raise(hub => hub.InvokeChallengeEvent(args));
        return true;
    }

    public static ChallengeCollectType GetChallengeCollectType(bool claimTier, bool claimPosition) =>
        claimTier && claimPosition ? ChallengeCollectType.All : claimTier ? ChallengeCollectType.Tiers : ChallengeCollectType.Position;

    /// <summary>Marks the tiers that the points reach as claimed and adds their rewards.</summary>
    public static void CollectTierReward(Player player, Challenge challenge, ChallengeContrib challengeContrib, Reward reward)
    {
        if (GetChallengeBracket(player, challenge) is not { } bracket)
            return;
        long points = GetTierPoints(player, challenge, bracket, challengeContrib);
        for (int i = 0; i < bracket.tiers.Count; i++)
        {
            ChallengeTier tier = bracket.tiers[i];
            if (points < tier.PointsRequired || challengeContrib.ClaimedTier >= i)
                continue;
            challengeContrib.ClaimedTier = i;
            if (tier.Reward != null)
                reward.Add(tier.Reward);
            AdjustChallengeTierCounter(player, tier);
        }
    }

    public static void CollectPositionReward(Player player, Challenge challenge, ChallengeContrib challengeContrib, Reward reward)
    {
        foreach (ChallengePositionBonus bonus in challenge.positionBonuses.Where(one => one.Holds(challengeContrib.Position)))
        {
            challengeContrib.ClaimedPosition = true;
            if (bonus.Reward != null)
                reward.Add(bonus.Reward);
        }
    }

    /// <summary>The current player's bracket: the one in which it joined.</summary>
    public static ChallengeBracket? GetChallengeBracket(Challenge? challenge) =>
        challenge == null || Player.GetCurrentPlayer() is not { } player ? null : GetChallengeBracket(player, challenge);

    private static ChallengeBracket? GetChallengeBracket(Player player, Challenge challenge) =>
        challenge.GetChallengeBracket(player.GetChallengeContribution(challenge)?.CoreLevel ?? player.GetHomeLevel());

    /// <summary>The points that reach the tiers of a bracket: the player's own, or those of the whole alliance.</summary>
    private static long GetTierPoints(Player player, Challenge challenge, ChallengeBracket bracket, ChallengeContrib? challengeContrib) =>
        challenge.RequireAlliance && bracket.Combined
            ? player.NetworkAlliance?.GetChallengePoints(challenge) ?? 0
            : challengeContrib?.Points ?? 0;

    public static void AdjustChallengeTierCounter(Player player, ChallengeTier challengeTier)
    {
        string name = challengeTier.subtype[(challengeTier.subtype.LastIndexOf('_') + 1)..];
        if (name == "")
            LogUtils.LogWarning(challengeTier.subtype + " is null when trying to increment counter.");
        else
            player.AdjustCounter($"challenge_earn_{name}_tier", 1);
    }

    /// <summary>Sorts by what ends or starts next.</summary>
    public static List<Challenge> OrderChallenges(List<Challenge> orderedChallengeList, bool isCurrent)
    {
        Challenge[] ordered = [.. orderedChallengeList.OrderBy(challenge => isCurrent ? challenge.EndTime : challenge.StartTime)];
        for (int i = 0; i < ordered.Length; i++)
            orderedChallengeList[i] = ordered[i];
        return orderedChallengeList;
    }

    /// <summary>Challenges with something to claim first, then the latest.</summary>
    public static List<Challenge>? SortPastChallenges(IReadOnlyList<Challenge>? pastChallenges) =>
        pastChallenges == null
            ? null
            : [.. pastChallenges.OrderByDescending(challenge => CanClaim(challenge).HasClaim())
                .ThenByDescending(challenge => challenge.EndTime)];

    /// <summary>The challenge with what it really pays. Doubled rewards are a copy's own, or they would double with every look.</summary>
    public static Challenge WithDoubledRewards(Challenge challenge)
    {
        if (!challenge.DoubleRewards || MoldManager.Get()?.GetMold<ChallengeMold>(challenge.subtype) is not { } mold)
            return challenge;
        var copy = new Challenge(mold)
        {
            DoubleRewards = true,
            Processed = challenge.Processed,
            UniqueId = challenge.UniqueId,
            StartTime = challenge.StartTime,
            EndTime = challenge.EndTime,
        };
        copy.SetDoubleRewards();
        return copy;
    }
}
