namespace Solvane.LocalServer.World;

/// <summary>
/// Items that allies have given to somebody who was away. Their request is settled and gone from the alliance; its owner gets it once more with
/// the next snapshot, to hear of it.
/// </summary>
internal static class MissedGifts
{
    private const string Kind = "missed_gifts";

    /// <summary>Nobody can ask for a second one while they are away.</summary>
    public static void Keep(StoreChange store, long player, JsonData request) => store.Documents.Write(Kind, player, request);

    /// <summary>Adds it to the alliance as its owner is about to see it.</summary>
    /// <param name="store">Has kept it.</param>
    /// <param name="player">Who comes back.</param>
    /// <param name="alliance">Null for who has been sent away meanwhile.</param>
    public static void Tell(StoreChange store, long player, JsonData? alliance)
    {
        if (store.Documents.Read(Kind, player) is not { } request)
            return;
        Forget(store, player);
        if (alliance != null)
            alliance[AllianceNews.HelpRequests] = JsonData.NewArray((alliance[AllianceNews.HelpRequests]?.Items ?? []).Append(request));
    }

    /// <summary>The player was only cut off, and hears of each gift as it came.</summary>
    public static void Forget(StoreChange store, long player) => store.Documents.Delete(Kind, player);
}
