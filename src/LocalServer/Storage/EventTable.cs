namespace Solvane.LocalServer.Storage;

/// <summary>Something that happened to a player, kept until their client has acknowledged it.</summary>
public sealed record StoredEvent(long Id, string Type, long Time, JsonData Data);

/// <summary>Events waiting for their players.</summary>
public sealed class EventTable(Sql sql, Func<long> now, HashSet<long> touched)
{
    /// <summary>Whoever has missed more than this loads anew, as the whole state is there sooner than so much news.</summary>
    private const int MostMissed = 2000;

    private const string SentTime = "sent_ts";

    private (long Player, long Time) visited;

    /// <summary>The second at which things happen: that of a visit, which may have passed, and the present without one.</summary>
    internal long Moment => visited.Player > 0 ? visited.Time : now();

    /// <summary>Tells a player something; their client hears of it after the change is kept, or at the next login.</summary>
    /// <returns>The data as the client gets it: an inbox entry in it may bear a later time.</returns>
    public JsonData Add(long player, string type, JsonData data)
    {
        if (player >= PlayerTable.FirstServed)
            return data;
        // Clients drop what is not younger than the snapshot they loaded, and both count whole seconds.
        (long snapshot, bool isAway) = sql.First(
            "SELECT snapshot_time, left_time > 0 FROM players WHERE id = $1", row => (row.GetInt64(0), row.GetBoolean(1)), player);
        long earliest = 1 + snapshot;
        if (data["notification"] is { } entry && entry[SentTime].GetLong() < earliest)
        {
            // Others are told the same with its own time.
            data = JsonData.Parse(data.ToJson())!;
            data["notification"]![SentTime] = earliest;
        }

        sql.Run(
            "INSERT INTO events (player, type, time, json) VALUES ($1, $2, $3, $4)",
            player, type, Math.Max(player == visited.Player ? visited.Time : now(), earliest), data.ToJson());
        touched.Add(player);
        if (isAway)
            DropMissed(player, MostMissed + 1);
        return data;
    }

    /// <summary>Whether a client has missed so much, until now or a given second, that it has to load anew.</summary>
    internal bool AreTooMany(long player, long until = long.MaxValue) => sql.First(
        "SELECT COUNT(*) > $2 FROM (SELECT 1 FROM events WHERE player = $1 AND time <= $3 LIMIT $2 + 1)",
        row => row.GetBoolean(0), player, MostMissed, until);

    /// <summary>Visits a player at a second that may have passed. What they are told meanwhile has happened then.</summary>
    internal void At(long player, long time, Action visit)
    {
        visited = (player, time);
        try
        {
            visit();
        }
        finally
        {
            visited = default;
        }
    }

    /// <summary>
    /// The player's client has heard of these events, which may be thousands. Before it has loaded the player it drops everything as old,
    /// so the loss of an account, which no snapshot shows, waits until then.
    /// </summary>
    public void Acknowledge(long player, IEnumerable<long> ids) => sql.Run(
        """
        DELETE FROM events WHERE id IN (SELECT value FROM json_each($1)) AND player = $2
            AND (type <> $3 OR NOT EXISTS (SELECT 1 FROM players WHERE id = $2 AND left_time > 0))
        """,
        $"[{string.Join(',', ids)}]", player, WireWords.PlayerThirdParty);

    /// <summary>The number of the player's newest event that still waits; 0 when none does.</summary>
    internal long FindNewest(long player) =>
        sql.First("SELECT COALESCE(MAX(id), 0) FROM events WHERE player = $1", row => row.GetInt64(0), player);

    /// <summary>
    /// Forgets all but the newest. Others can make things happen without end while a player is away, and one more is kept than may be
    /// missed, so that it shows. The loss of an account is also told to those who load anew.
    /// </summary>
    internal void DropMissed(long player, int kept) => sql.Run(
        """
        DELETE FROM events WHERE player = $1 AND type <> $3
            AND id <= (SELECT id FROM events WHERE player = $1 ORDER BY id DESC LIMIT 1 OFFSET $2)
        """,
        player, kept, WireWords.PlayerThirdParty);

    /// <summary>The player's events after a given one, oldest first.</summary>
    /// <param name="player">Whose they are.</param>
    /// <param name="after">The last one that is not asked for.</param>
    /// <param name="type">The only type that is asked for: where thousands wait, everybody waits until all of them are read.</param>
    internal List<StoredEvent> Waiting(long player, long after = 0, string? type = null) => sql.All(
        "SELECT id, type, time, json FROM events WHERE player = $1 AND id > $2 AND type = COALESCE($3, type) ORDER BY id",
        row => new StoredEvent(row.GetInt64(0), row.GetString(1), row.GetInt64(2), JsonData.Parse(row.GetString(3))!),
        player, after, type);
}
