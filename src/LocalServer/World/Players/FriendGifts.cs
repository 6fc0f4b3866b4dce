using System.Globalization;

namespace Solvane.LocalServer.World;

/// <summary>
/// Which friends have given something to a player today. The player's own list is fetched anew, and may lack them by then.
/// </summary>
internal static class FriendGifts
{
    private const string Kind = "friend_gifts";

    /// <summary>When the friend has given last; 0 when that was not today.</summary>
    public static long FindTime(StoreChange store, long player, long friend) =>
        Read(store, player)[Key(friend)].GetLong(warn: false) is var time && IsToday(time) ? time : 0;

    /// <summary>Notes a gift.</summary>
    /// <returns>False when the friend has given today, or as many others as may.</returns>
    public static bool Add(StoreChange store, long player, long friend)
    {
        JsonData gifts = Read(store, player);
        if (IsToday(gifts[Key(friend)].GetLong(warn: false))
            || gifts.Members.Count(one => IsToday(one.Value.GetLong(warn: false))) >= SharedFriendUtils.GetFriendCollectLimit())
            return false;
        gifts[Key(friend)] = store.Now;
        store.Documents.Write(Kind, player, gifts);
        return true;
    }

    /// <summary>Those of the day before are still known, as an order that comes late may belong to it.</summary>
    private static JsonData Read(StoreChange store, long player)
    {
        JsonData gifts = store.Documents.Read(Kind, player) ?? JsonData.NewObject();
        foreach ((string friend, JsonData? time) in gifts.Members.ToArray())
        {
            if (!IsToday(time.GetLong(warn: false) + CommonTimeUtils.SecondsPerDay))
                gifts.Remove(friend);
        }

        return gifts;
    }

    private static bool IsToday(long time) => time >= CommonTimeUtils.GetMidnightYesterday();

    private static string Key(long friend) => friend.ToString(CultureInfo.InvariantCulture);
}
