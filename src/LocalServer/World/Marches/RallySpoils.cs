namespace Solvane.LocalServer.World;

/// <summary>Gives those who joined a rally their part of what it has won. What is not divided, or cannot be, is the leader's.</summary>
internal static class RallySpoils
{
    /// <summary>What was found at a beaten place of the world.</summary>
    public static void ShareFinds(Journey journey, Player member, InteractRallyNPCNotification fight, IReadOnlyList<long> fighters)
    {
        foreach (Reward found in fight.ListSpoils())
            Pay(journey, member, SharedRallyUtils.GetMyRewardSplit(member, found, fighters, fight.ownerUid), RewardSource.LocationDestroy);
    }

    /// <summary>What the rally's march has brought home from a city.</summary>
    public static void ShareLoot(Journey journey, Player member, Reward loot, int shares) =>
        Pay(journey, member, SharedRewardUtils.Divide(loot, shares, returnRemainder: false), RewardSource.Stolen);

    private static void Pay(Journey journey, Player member, Reward share, RewardSource source)
    {
        JsonData goods = Goods.Of(share);
        if (goods.Count > 0 && SharedMarchDefines.SplitRallyRewards)
            PlayerNews.Tell(
                journey.Store, member, WireWords.PlayerReward, new JsonData { ["reward"] = goods, ["source"] = (int)source });
    }
}
