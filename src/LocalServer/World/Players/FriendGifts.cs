using System.Globalization;

namespace Solvane.LocalServer.World;

/// <summary>
/// Which friends have given something to a player today. The player's own list is fetched anew, and may lack them by then. Both their
/// city and their account are noted, as they can take the account to another city.
/// </summary>
internal static class FriendGifts
{
    private const string Kind = "friend_gifts";
    private const char AccountSign = '@';

    /// <summary>When the friend has given last; 0 when that was not today.</summary>
    public static long FindTime(StoreChange store, long player, long friend, string account)
    {
        JsonData gifts = Read(store, player);
        long time = Math.Max(gifts[Key(friend)].GetLong(warn: false), gifts[AccountSign + account].GetLong(warn: false));
        return IsToday(time) ? time : 0;
    }

    /// <summary>Notes a gift.</summary>
    /// <returns>False when the friend has given today, or as many others as may.</returns>
    public static bool Add(StoreChange store, long player, long friend, string account)
    {
        JsonData gifts = Read(store, player);
        if (FindTime(store, player, friend, account) > 0
            || gifts.Members.Count(one => one.Name[0] != AccountSign && IsToday(one.Value.GetLong(warn: false)))
                >= SharedFriendUtils.GetFriendCollectLimit())
            return false;
        gifts[Key(friend)] = gifts[AccountSign + account] = store.Now;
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
