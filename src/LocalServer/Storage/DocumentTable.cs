using System.Text.Json;
using Microsoft.Data.Sqlite;

namespace Solvane.LocalServer.Storage;

/// <summary>The game's own records as JSON documents, found by kind and id.</summary>
public sealed class DocumentTable(Sql sql, PeopleTable people)
{
    /// <summary>True of all but players who were set aside.</summary>
    private const string IsWhole = $"(kind <> '{PeopleTable.Kind}' OR id IN (SELECT player FROM standings))";

    /// <summary>Null for what is not there. Of a player whose record is damaged, others learn little more than the name.</summary>
    public JsonData? Read(string kind, long id)
    {
        string? json = ReadText(kind, id);
        try
        {
            return json == null ? null : JsonData.Parse(json);
        }
        catch (JsonException) when (kind == PeopleTable.Kind && people.IsSetAside(id))
        {
            return people.DescribeSetAside(id);
        }
        catch (JsonException fault)
        {
            throw new JsonException($"The record of {kind} {id} is damaged. {fault.Message}", fault);
        }
    }

    public string? ReadText(string kind, long id) =>
        sql.First("SELECT json FROM documents WHERE kind = $1 AND id = $2", row => row.GetString(0), kind, id);

    /// <summary>All from one number on.</summary>
    public List<(long Id, JsonData Document)> ReadAll(string kind, long first = long.MinValue) => sql.All(
        $"SELECT id, json FROM documents WHERE kind = $1 AND id >= $2 AND {IsWhole} ORDER BY id", ReadRow, kind, first);

    /// <summary>The players of an alliance.</summary>
    public List<(long Id, JsonData Document)> FindAllies(long alliance) => FindPeople("alliance", alliance);

    /// <summary>The players of an alliance who have a march of one of these kinds, or gather such a rally.</summary>
    public List<(long Id, JsonData Document)> FindRallying(long alliance, IEnumerable<MarchIntent> intents) => sql.All(
        $"""
        SELECT id, json FROM documents WHERE kind = '{PeopleTable.Kind}' AND id IN (SELECT id FROM people WHERE alliance = $1)
            AND EXISTS (SELECT 1 FROM marches WHERE player = documents.id AND intent IN (SELECT value FROM json_each($2))) ORDER BY id
        """,
        ReadRow, alliance, $"[{string.Join(',', intents.Select(one => (int)one))}]");

    /// <summary>The players in a realm.</summary>
    public List<(long Id, JsonData Document)> FindInRealm(long realm) => FindPeople("realm", realm);

    /// <summary>All whom clients play and who have a place in the world.</summary>
    public List<(long Id, JsonData Document)> FindSettled() => sql.All(
        $"""
        SELECT id, json FROM documents
            WHERE kind = '{PeopleTable.Kind}' AND id IN (SELECT id FROM people WHERE realm > 0 AND id < $1) ORDER BY id
        """,
        ReadRow, PlayerTable.FirstServed);

    /// <summary>
    /// The same people, or one of them, with no more than what tells of their part in challenges: to open the documents of a thousand
    /// players takes a third of a second.
    /// </summary>
    public List<(long Id, JsonData Document)> FindParts(long? player) => sql.All(
        $"""
        SELECT id, json_object('alliance', json -> '$.alliance', 'last_accessed_ts', json -> '$.last_accessed_ts',
                'challenge_contrib', json -> '$.challenge_contrib')
            FROM documents WHERE kind = '{PeopleTable.Kind}' AND id < $1 AND id BETWEEN COALESCE($2, 0) AND COALESCE($2, $1)
                AND EXISTS (SELECT 1 FROM people WHERE people.id = documents.id AND realm > 0) ORDER BY id
        """,
        ReadRow, PlayerTable.FirstServed, player);

    /// <summary>The numbers of those from one on and below another.</summary>
    public List<long> FindAllies(long alliance, long first, long below) => sql.All(
        "SELECT id FROM people WHERE alliance = $1 AND id >= $2 AND id < $3 ORDER BY id",
        row => row.GetInt64(0), alliance, first, below);

    /// <summary>The first player of an alliance who has this rank; 0 for none. To open all their documents would take longer.</summary>
    public long FindRanked(string? rank, long alliance) => sql.First(
        $"""
        SELECT id FROM documents WHERE kind = '{PeopleTable.Kind}' AND id IN (SELECT id FROM people WHERE alliance = $1)
            AND json ->> '$.alliance_rank.subtype' = $2 ORDER BY id LIMIT 1
        """,
        row => row.GetInt64(0), alliance, rank);

    /// <summary>The numbers of players from one on who have this rank, alliance by alliance.</summary>
    public List<long> FindAllRanked(string? rank, long first) => sql.All(
        $"""
        -- A cross join looks at people first, and at no record that is damaged.
        SELECT people.id FROM people CROSS JOIN documents ON kind = '{PeopleTable.Kind}' AND documents.id = people.id
            WHERE people.id >= $1 AND people.alliance > 0 AND json ->> '$.alliance_rank.subtype' = $2 ORDER BY people.alliance, people.id
        """,
        row => row.GetInt64(0), first, rank);

    /// <summary>The numbers of all from one on.</summary>
    public List<long> FindFrom(string kind, long first) =>
        sql.All(
            $"SELECT id FROM documents WHERE kind = $1 AND id >= $2 AND {IsWhole} ORDER BY id", row => row.GetInt64(0), kind, first);

    /// <summary>Returns the text that is stored.</summary>
    public string Write(string kind, long id, JsonData document)
    {
        string json = document.ToJson();
        sql.Run("INSERT INTO documents (kind, id, json) VALUES ($1, $2, $3) ON CONFLICT DO UPDATE SET json = $3", kind, id, json);
        if (kind == PeopleTable.Kind)
            people.Follow(id, document);
        return json;
    }

    /// <summary>
    /// Sets players aside whose record is damaged, or whoever looks at all people of a realm or an alliance would fail. Nothing is written
    /// there. Those whose record was put right since then take their places again.
    /// </summary>
    /// <returns>Who is back.</returns>
    internal List<long> SetDamagedAside()
    {
        List<long> damaged = sql.All(
            $"SELECT id FROM documents WHERE kind = '{PeopleTable.Kind}' AND NOT json_valid(json)", row => row.GetInt64(0));
        foreach (long player in damaged)
        {
            FrameworkLogger.Error(
                $"Server: the record of player {player} is damaged. It can be put right in game.db while no server runs.");
            people.SetAside(player);
        }

        List<long> back = [.. people.FindSetAside().Except(damaged)];
        back.ForEach(player => people.Follow(player, Read(PeopleTable.Kind, player)!));
        return back;
    }

    /// <summary>
    /// Puts damaged records of a kind under another one, where nobody looks for them. Those that were put right there come back.
    /// </summary>
    internal void PutDamagedAway(string kind)
    {
        string away = NameAway(kind);
        sql.Run("UPDATE OR IGNORE documents SET kind = $1 WHERE kind = $2 AND json_valid(json)", kind, away);
        sql.Run("UPDATE OR REPLACE documents SET kind = $2 WHERE kind = $1 AND NOT json_valid(json)", kind, away);
        foreach (long id in sql.All("SELECT id FROM documents WHERE kind = $1", row => row.GetInt64(0), away))
            FrameworkLogger.Error(
                $"Server: the record of {kind} {id} is damaged. It can be put right in game.db, as {away}, while no server runs.");
    }

    /// <summary>Forgets damaged records that the server can write anew.</summary>
    /// <param name="kinds">One kind, or with "*" at its end all that begin so.</param>
    internal void ForgetDamaged(string kinds)
    {
        foreach (string record in sql.All(
            "DELETE FROM documents WHERE kind GLOB $1 AND NOT json_valid(json) RETURNING kind || ' ' || id",
            row => row.GetString(0), kinds))
            FrameworkLogger.Error($"Server: the record of {record} was damaged, and begins anew.");
    }

    /// <summary>Whether the record is damaged, so that nobody can tell yet what stands there.</summary>
    internal bool IsPutAway(string kind, long id) => ReadText(NameAway(kind), id) != null;

    public void Delete(string kind, long id) => sql.Run("DELETE FROM documents WHERE kind = $1 AND id = $2", kind, id);

    private static string NameAway(string kind) => $"damaged_{kind}";

    private List<(long Id, JsonData Document)> FindPeople(string column, long value) => sql.All(
        $"SELECT id, json FROM documents WHERE kind = '{PeopleTable.Kind}' AND id IN (SELECT id FROM people WHERE {column} = $1) ORDER BY id",
        ReadRow, value);

    private static (long Id, JsonData Document) ReadRow(SqliteDataReader row) => (row.GetInt64(0), JsonData.Parse(row.GetString(1))!);
}
