namespace Solvane.LocalServer.Storage;

/// <summary>A location that was emptied or killed and comes back somewhere else.</summary>
public sealed record LocationReturn(long Id, long Realm, string Subtype);

/// <summary>What is to come back to the map, and when.</summary>
public sealed class ReturnTable(Sql sql)
{
    public void Add(long realm, string subtype, long time) =>
        sql.Run("INSERT INTO returns (realm, subtype, time) VALUES ($1, $2, $3)", realm, subtype, time);

    public bool IsDue(long now) => sql.First("SELECT 1 FROM returns WHERE time <= $1 LIMIT 1", _ => true, now);

    /// <summary>Takes out the returns whose time has come.</summary>
    public List<LocationReturn> Take(long now)
    {
        List<LocationReturn> due = sql.All(
            "SELECT id, realm, subtype FROM returns WHERE time <= $1 ORDER BY id",
            row => new LocationReturn(row.GetInt64(0), row.GetInt64(1), row.GetString(2)), now);
        if (due.Count > 0)
            sql.Run("DELETE FROM returns WHERE time <= $1", now);
        return due;
    }
}
