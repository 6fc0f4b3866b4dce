namespace Solvane.LocalServer.Storage;

/// <summary>A location that was emptied or killed and comes back on another tile, near the one where it stood if that is known.</summary>
public sealed record LocationReturn(long Id, long Realm, string Subtype, (int X, int Y)? Place);

/// <summary>What is to come back to the map, and when.</summary>
public sealed class ReturnTable(Sql sql)
{
    public void Add(long realm, string subtype, long time, (int X, int Y)? place = null) =>
        sql.Run("INSERT INTO returns (realm, subtype, time, x, y) VALUES ($1, $2, $3, $4, $5)", realm, subtype, time, place?.X, place?.Y);

    public bool IsDue(long now) => sql.First("SELECT 1 FROM returns WHERE time <= $1 LIMIT 1", _ => true, now);

    /// <summary>Takes out the returns whose time has come.</summary>
    public List<LocationReturn> Take(long now)
    {
        List<LocationReturn> due = sql.All(
            "SELECT id, realm, subtype, x, y FROM returns WHERE time <= $1 ORDER BY id",
            row => new LocationReturn(
                row.GetInt64(0), row.GetInt64(1), row.GetString(2), row.IsDBNull(3) ? null : (row.GetInt32(3), row.GetInt32(4))),
            now);
        if (due.Count > 0)
            sql.Run("DELETE FROM returns WHERE time <= $1", now);
        return due;
    }
}
