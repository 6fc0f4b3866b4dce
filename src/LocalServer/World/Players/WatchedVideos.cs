namespace Solvane.LocalServer.World;

/// <summary>For what players have watched videos today and not been paid yet.</summary>
internal static class WatchedVideos
{
    private const string Videos = "watched_videos";
    private const string Day = "day";
    private const string Count = "count";

    /// <summary>More videos a day are not paid for.</summary>
    private const int MostADay = 20;

    /// <returns>Whether the video counts.</returns>
    public static bool Add(StoreChange store, Player player, string placement)
    {
        JsonData watched = Read(store, player);
        int count = (int)watched[Count]! + 1;
        if (count > MostADay)
            return false;
        watched[Count] = count;
        watched[placement] = 1;
        store.Documents.Write(Videos, player.UniqueId, watched);
        return true;
    }

    /// <summary>Pays for a video.</summary>
    /// <returns>False when none was watched for this.</returns>
    public static bool Use(StoreChange store, Player player, string placement)
    {
        JsonData watched = Read(store, player);
        if (watched[placement] is not { } open || (int)open == 0)
            return false;
        watched[placement] = 0;
        store.Documents.Write(Videos, player.UniqueId, watched);
        return true;
    }

    private static JsonData Read(StoreChange store, Player player)
    {
        // An order that has come late, from the day before, counts for the new one. What was watched before midnight is still owed.
        long today = CommonTimeUtils.GetMidnightYesterday();
        JsonData known = store.Documents.Read(Videos, player.UniqueId) ?? new JsonData { [Day] = 0 };
        if ((long)known[Day] < today)
            (known[Day], known[Count]) = (today, 0);
        return known;
    }
}
