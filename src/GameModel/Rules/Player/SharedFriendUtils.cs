namespace Solvane.GameModel.Rules;

/// <summary>The daily gifts of friends.</summary>
public static class SharedFriendUtils
{
    private const int DefaultLimit = 10;

    public static int GetFriendCollectLimit() =>
        (int)(Player.GetCurrentPlayer()?.CalculateStat("friend_daily_collects")?.CalculateValue() ?? DefaultLimit);

    public static FriendStyle GetFriendStyle(Friend friend)
    {
        long today = CommonTimeUtils.GetMidnightYesterday();
        if (friend.LastCollectedTime >= today)
            return FriendStyle.Claimed;
        return friend.LastActiveTs < today ? FriendStyle.Inactive : FriendStyle.Active;
    }

    public static int GetNumClaimedFriends(Player player) => player.friends.Count(friend => GetFriendStyle(friend) == FriendStyle.Claimed);

    /// <summary>How much premium currency a friend's gift is worth: the more, the higher the friend's headquarters are.</summary>
    public static long CalculateFriendPremiumCurrency(Player? player, Player? targetPlayer)
    {
        if (player == null || targetPlayer == null)
        {
            LogUtils.Log($"Null parameter [player={player}, targetPlayer={targetPlayer}]");
            return 0;
        }

        var level = player.GetHome()?.GetCoreStructure()?.GetLevelAt(Math.Max(1, targetPlayer.GetHomeLevel())) as StructureLevel;
        double modifier = player.GetStatValue("friend_collection_modifier");
        return (level?.FriendCollectReward?.currencies ?? [])
            .Where(currency => currency.subtype == SharedCurrencyDefines.PremiumCurrencySubtype)
            .Sum(currency => GameMath.Floor(modifier * currency.Quantity));
    }

    /// <summary>Takes a friend's gift and books it at once, whether or not anybody still looks at it when the answer comes.</summary>
    /// <param name="player">Who takes it.</param>
    /// <param name="friend">Who gives.</param>
    /// <param name="giver">The same, as they are known by now.</param>
    public static FriendCollectTask CreateCollect(Player player, Friend friend, Player giver)
    {
        string premium = SharedCurrencyDefines.PremiumCurrencySubtype;
        long worth = 0;
        var task = new FriendCollectTask(friend);
        task.FriendCollectedEvent.Add((_, args) =>
        {
            if (args.IsSuccess)
                worth = GrantGift(player, giver);
            else
                player.CurrencySet.Subtract(premium, worth, RewardSource.FriendCollect);
        });
        task.RequestReceivedEvent.Add((_, _) =>
        {
            if (task.Worth > worth)
                player.CurrencySet.Add(premium, task.Worth - worth, RewardSource.FriendCollect);
        });
        return task;
    }

    /// <summary>Gives the player what a friend's gift is worth, and tells how much that is.</summary>
    public static long GrantGift(Player player, Player? friend)
    {
        long quantity = CalculateFriendPremiumCurrency(player, friend);
        if (quantity < 1)
            return 0;
        string premium = SharedCurrencyDefines.PremiumCurrencySubtype;
        player.CurrencySet.Add(premium, quantity, RewardSource.FriendCollect);
        CorePlayerEvents.FirePlayerRewardEvent(new PlayerRewardCurrencyEventArgs(premium, quantity, RewardSource.FriendCollect));
        return quantity;
    }
}
