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
        Math.Max(0, Read(store, player)[Key(friend)].GetLong(warn: false));

    /// <summary>Notes a gift.</summary>
    /// <returns>False when the friend has given today, or as many others as may.</returns>
    public static bool Add(StoreChange store, long player, long friend)
    {
        JsonData gifts = Read(store, player);
        if (gifts.Contains(Key(friend)) || gifts.Count >= SharedFriendUtils.GetFriendCollectLimit())
            return false;
        gifts[Key(friend)] = store.Now;
        store.Documents.Write(Kind, player, gifts);
        return true;
    }

    private static JsonData Read(StoreChange store, long player)
    {
        JsonData gifts = store.Documents.Read(Kind, player) ?? JsonData.NewObject();
        foreach ((string friend, JsonData? time) in gifts.Members.ToArray())
        {
            if (time.GetLong(warn: false) < CommonTimeUtils.GetMidnightYesterday())
                gifts.Remove(friend);
        }

        return gifts;
    }

    private static string Key(long friend) => friend.ToString(CultureInfo.InvariantCulture);
}
