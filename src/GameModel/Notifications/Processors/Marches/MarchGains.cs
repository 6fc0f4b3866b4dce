namespace Solvane.GameModel.Notifications;

/// <summary>What marches earn, alone or with those who joined them.</summary>
internal static class MarchGains
{
    /// <summary>
    /// Counts points for challenges. Those who joined a rally have a share each; its leader counts all, or what is left where the
    /// configuration says so.
    /// </summary>
    public static void AddPoints(
        Player player, March? march, ChallengePoint point, long points, RaceMold? race = null, string? multiplier = null)
    {
        if (march == null)
            LogUtils.LogError("Unable to split for null march");
        int shares = march?.Intent == MarchIntent.Rally ? march.GetShareCount() : 1;
        long share = points / shares;
        if (shares > 1 && share > 0)
            march!.PointsOfAllies.Add(new RallyPoints(point, share, race, multiplier));
        if (march?.Intent == MarchIntent.Rally && SharedMarchDefines.SplitChallengeContrib)
        {
            points -= share * (shares - 1);
            if (!string.IsNullOrEmpty(multiplier))
                points *= SharedPlayerUtils.GetRealmWarMultiplier(multiplier);
            multiplier = null;
        }

        player.AddChallengePoints(point, points, race, realmWarMultiplierConfig: multiplier);
    }

    public static void GrantShare(Player player, Reward reward, March march, RewardSource source)
    {
        if (SharedMarchDefines.SplitRallyRewards)
            reward = SharedRewardUtils.Divide(reward, march.GetShareCount(), returnRemainder: march.owner == player);
        Grant(player, reward, source);
    }

    public static void Grant(Player player, Reward? reward, RewardSource source, int quantity = 1)
    {
        if (reward != null && quantity > 0)
            player.Controller!.GrantReward(reward, source, quantity);
    }

    public static void RaiseReward(MarchRewardEventType type, Reward reward, bool isHeroReward) =>
        SharedPlayerUtils.Raise(hub => hub.InvokeMarchRewardEvent(new MarchRewardEventArgs(type, reward, isHeroReward)));
}
