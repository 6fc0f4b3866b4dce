namespace Solvane.LocalServer.World;

/// <summary>
/// Players who were brought to life, and stay so for as long as they are what the store holds: to read them anew takes much longer than
/// most visits.
/// </summary>
internal sealed class PlayersInMemory(GameWorld world)
{
    /// <summary>
    /// So many who are away stay in memory. Each of them takes almost a megabyte there, but to read them anew as an event ends would hold
    /// up everybody else.
    /// </summary>
    private const int MostAway = 3000;

    private readonly Dictionary<long, (long Version, ServedPlayer Player)> players = [];

    /// <summary>Players as the last visit has left them, which was taken back. Much of them may still be what the store holds.</summary>
    private readonly Dictionary<long, ServedPlayer> refused = [];
    private int room = MostAway;

    /// <summary>The player as the store holds them.</summary>
    public ServedPlayer Find(StoreChange store, long playerUid)
    {
        // The player in memory is good as long as it is what the store holds.
        long? version = store.People.FindVersion(playerUid);
        if (players.TryGetValue(playerUid, out var known) && known.Version == version)
            return known.Player;
        if (store.People.IsSetAside(playerUid))
            throw new DamagedRecordException(playerUid);
        JsonData? stored = store.Documents.Read(WireWords.Player, playerUid);
        JsonData document = stored ?? Newcomer.Create(world.Design.CreatePlayer(), store, playerUid);
        if (stored == null && world.Design.HasSamplePlayer)
            SamplePlayer.Settle(document, world.OpenMap(store), world.Design, store);
        JsonData? realm = document["realm"] is { } uid ? Realms.Read(store, (long)uid) : null;
        var served = ServedPlayer.Read(world.Design, document, store.Notifications.Read(WireWords.Player, playerUid), realm, store.Now);
        served.ReadConversations(store, refused.GetValueOrDefault(playerUid));
        // The player is often asked for again at once, for instance to be visited after something has ended.
        if (version is { } read)
            Remember(store, playerUid, read, served);
        return served;
    }

    /// <summary>Takes a player out for a visit. After a failure halfway they are not the one that the store knows.</summary>
    public ServedPlayer TakeOut(StoreChange store, long playerUid)
    {
        ServedPlayer served = Find(store, playerUid);
        players.Remove(playerUid);
        refused[playerUid] = served;
        return served;
    }

    /// <summary>Stores a player as a visit has left them.</summary>
    /// <returns>Their document.</returns>
    public JsonData Keep(StoreChange store, long playerUid, ServedPlayer served)
    {
        refused.Remove(playerUid);
        JsonData document = served.Write();
        served.KeepInbox(store);
        if (served.KeepConversations(store))
            store.WhenUndone(() => refused.Remove(playerUid));
        served.ShareAlliance(store);
        store.Documents.Write(WireWords.Player, playerUid, document);
        Remember(store, playerUid, store.People.FindVersion(playerUid)!.Value, served);
        return document;
    }

    /// <summary>Whoever is needed is read anew, as they know a realm that has changed.</summary>
    public void Forget() => players.Clear();

    private void Remember(StoreChange store, long playerUid, long version, ServedPlayer served)
    {
        if (players.Count + refused.Count >= room)
            MakeRoom();
        players[playerUid] = (version, served);
        // The document does not tell whether the inbox is still as it was written.
        store.WhenUndone(() => players.Remove(playerUid));
    }

    /// <summary>
    /// Whoever is away is read anew when something happens to them. Each event visits all who have ever lived here, and they would fill the
    /// memory. There are few neighbours, and they are always busy.
    /// </summary>
    private void MakeRoom()
    {
        foreach (long away in players.Keys.Where(one => !world.IsPresent(one) && !Neighbours.IsNeighbour(one)).ToArray())
            players.Remove(away);
        refused.Clear();
        room = players.Count + MostAway;
    }
}
