namespace Solvane.LocalServer.Storage;

/// <summary>The game's own records as JSON documents, found by kind and id.</summary>
public sealed class DocumentTable(Sql sql)
{
    public JsonData? Read(string kind, long id) => ReadText(kind, id) is { } json ? JsonData.Parse(json) : null;

    public string? ReadText(string kind, long id) =>
        sql.First("SELECT json FROM documents WHERE kind = $1 AND id = $2", row => row.GetString(0), kind, id);

    public List<(long Id, JsonData Document)> ReadAll(string kind) =>
        sql.All("SELECT id, json FROM documents WHERE kind = $1 ORDER BY id", row => (row.GetInt64(0), JsonData.Parse(row.GetString(1))!), kind);

    /// <summary>The players of an alliance. An index holds them, which is only asked when the question names the kind and member so.</summary>
    public List<(long Id, JsonData Document)> FindAllies(long alliance) => sql.All(
        "SELECT id, json FROM documents WHERE kind = 'player' AND json ->> '$.alliance' = $1 ORDER BY id",
        row => (row.GetInt64(0), JsonData.Parse(row.GetString(1))!), alliance);

    /// <summary>The numbers of those from one on and below another.</summary>
    public List<long> FindAllies(long alliance, long first, long below) => sql.All(
        "SELECT id FROM documents WHERE kind = 'player' AND json ->> '$.alliance' = $1 AND id >= $2 AND id < $3 ORDER BY id",
        row => row.GetInt64(0), alliance, first, below);

    /// <summary>The numbers of all from one on.</summary>
    public List<long> FindFrom(string kind, long first) =>
        sql.All("SELECT id FROM documents WHERE kind = $1 AND id >= $2 ORDER BY id", row => row.GetInt64(0), kind, first);

    /// <summary>Returns the text that is stored.</summary>
    public string Write(string kind, long id, JsonData document)
    {
        string json = document.ToJson();
        sql.Run("INSERT INTO documents (kind, id, json) VALUES ($1, $2, $3) ON CONFLICT DO UPDATE SET json = $3", kind, id, json);
        return json;
    }

    public void Delete(string kind, long id) => sql.Run("DELETE FROM documents WHERE kind = $1 AND id = $2", kind, id);
}
