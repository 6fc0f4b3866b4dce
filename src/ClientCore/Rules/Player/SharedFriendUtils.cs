/*
 * Sorts friends by the state of their daily gift and gives the limit for collecting.
 * GetFriendStyle makes the decision, and the count of claimed friends uses it for each friend.
 */
namespace Solvane.ClientCore.Rules;

/// <summary>The daily gifts of friends.</summary>
public static class SharedFriendUtils
{
    private const int DefaultLimit = 10;

    /// <summary>
    /// The default serves when there is no player or no such stat. A calculated value is cut to a
    /// whole number, so 12.9 gives 12.
    /// </summary>
    public static int GetFriendCollectLimit() =>
        (int)(Player.GetCurrentPlayer()?.CalculateStat("friend_daily_collects")?.CalculateValue() ?? DefaultLimit);

    public static FriendStyle GetFriendStyle(Friend friend)
    {
        // Collection and activity are measured against this one bound, and a time equal to it
        // counts as inside the day.
        long today = CommonTimeUtils.GetMidnightYesterday();
        if (friend.LastCollectedTime >= today)
            return FriendStyle.Claimed;
        // Claimed was tested first, so it wins over inactivity. With a bound of 1000 and a
        // collection at 900, activity at 999 is Inactive and at 1000 Active.
        return friend.LastActiveTs < today ? FriendStyle.Inactive : FriendStyle.Active;
    }

    public static int GetNumClaimedFriends(Player player) => player.friends.Count(one => GetFriendStyle(one) == FriendStyle.Claimed);
}
