namespace Solvane.LocalServer.Storage;

/// <summary>Something that happened to a player, kept until their client has acknowledged it.</summary>
public sealed record StoredEvent(long Id, string Type, long Time, JsonData Data);

/// <summary>Events waiting for their players.</summary>
public sealed class EventTable(Sql sql, long now, HashSet<long> touched)
{
    /// <summary>Tells a player something; their client hears of it after the change is kept, or at the next login.</summary>
    public void Add(long player, string type, JsonData data)
    {
        if (player >= PlayerTable.FirstServed)
            return;
        // Clients drop events that are not younger than the snapshot they loaded, and both count whole seconds.
        sql.Run(
            """
            INSERT INTO events (player, type, time, json)
            SELECT $1, $2, MAX($3, 1 + COALESCE((SELECT snapshot_time FROM players WHERE id = $1), 0)), $4
            """,
            player, type, now, data.ToJson());
        touched.Add(player);
    }

    public void Acknowledge(long player, long id) => sql.Run("DELETE FROM events WHERE id = $1 AND player = $2", id, player);

    /// <summary>The player's events after a given one, oldest first.</summary>
    internal List<StoredEvent> Waiting(long player, long after = 0) => sql.All(
        "SELECT id, type, time, json FROM events WHERE player = $1 AND id > $2 ORDER BY id",
        row => new StoredEvent(row.GetInt64(0), row.GetString(1), row.GetInt64(2), JsonData.Parse(row.GetString(3))!),
        player, after);
}
