namespace Solvane.LocalServer.Storage;

/// <summary>
/// The entries of players' inboxes and alliances' logs, found by the kind and id of their owner's document. They are many times as long
/// as the rest of it and seldom change, so each one is kept by itself.
/// </summary>
public sealed class NotificationTable(Sql sql)
{
    /// <summary>The oldest first.</summary>
    public List<(long Id, string Json)> Read(string kind, long owner) => sql.All(
        "SELECT id, json FROM notifications WHERE kind = $1 AND owner = $2 ORDER BY id",
        row => (row.GetInt64(0), row.GetString(1)), kind, owner);

    /// <summary>Puts entries into their owner's document.</summary>
    public static void AddTo(JsonData document, List<(long Id, string Json)> entries)
    {
        if (entries.Count > 0)
            document["notifications"] = JsonData.NewArray(entries.Select(one => JsonData.Parse(one.Json)));
    }

    public void Write(string kind, long owner, long id, string json) =>
        sql.Run("INSERT OR REPLACE INTO notifications (kind, owner, id, json) VALUES ($1, $2, $3, $4)", kind, owner, id, json);

    public void Delete(string kind, long owner, long id) =>
        sql.Run("DELETE FROM notifications WHERE kind = $1 AND owner = $2 AND id = $3", kind, owner, id);

    public void DeleteAll(string kind, long owner) => sql.Run("DELETE FROM notifications WHERE kind = $1 AND owner = $2", kind, owner);
}
