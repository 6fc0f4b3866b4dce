namespace Solvane.LocalServer.World;

/// <summary>
/// Items that allies have given to somebody who was away, and who hears of them with the next snapshot. A request that is settled by then
/// has gone from the alliance; its owner gets it once more.
/// </summary>
internal static class MissedGifts
{
    private const string Kind = "missed_gifts";

    /// <summary>How many gifts of a request its owner has not heard of.</summary>
    private const string Untold = "_untold";

    /// <summary>Keeps a request as it is after more gifts. Nobody can ask for a second one while they are away.</summary>
    public static void Keep(StoreChange store, long player, JsonData request, int gifts = 1)
    {
        request[Untold] = (store.Documents.Read(Kind, player)?[Untold].GetInt(warn: false) ?? 0) + gifts;
        store.Documents.Write(Kind, player, request);
    }

    /// <summary>Keeps what a snapshot has told that never arrived. More may have come since.</summary>
    public static void KeepAgain(StoreChange store, long player, JsonData? snapshot)
    {
        foreach (JsonData? request in snapshot.Get("_alliance").Get(AllianceNews.HelpRequests)?.Items ?? [])
        {
            if (request.Get(Untold).GetInt(warn: false) is > 0 and var gifts)
                Keep(store, player, store.Documents.Read(Kind, player) ?? request!, gifts);
        }
    }

    /// <summary>Adds it to the alliance as its owner is about to see it.</summary>
    /// <param name="store">Has kept it.</param>
    /// <param name="player">Who comes back.</param>
    /// <param name="alliance">Null for who has been sent away meanwhile.</param>
    public static void Tell(StoreChange store, long player, JsonData? alliance)
    {
        if (store.Documents.Read(Kind, player) is not { } request)
            return;
        Forget(store, player);
        if (alliance == null)
            return;
        IReadOnlyList<JsonData?> requests = alliance[AllianceNews.HelpRequests]?.Items ?? [];
        if (requests.FirstOrDefault(json => (long)json!["id"] == (long)request["id"]) is { } open)
            open[Untold] = request[Untold];
        else
            alliance[AllianceNews.HelpRequests] = JsonData.NewArray(requests.Append(request));
    }

    /// <summary>The player was only cut off, and hears of each gift as it came.</summary>
    public static void Forget(StoreChange store, long player) => store.Documents.Delete(Kind, player);
}
