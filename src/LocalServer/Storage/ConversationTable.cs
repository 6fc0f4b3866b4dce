namespace Solvane.LocalServer.Storage;

/// <summary>
/// What players write to each other in private: a copy for each of the two. Over the years it becomes many times as long as the rest of a
/// player's document, which is written with every order and read by others.
/// </summary>
public sealed class ConversationTable(Sql sql)
{
    /// <summary>Those of a player, in the order in which they began.</summary>
    public List<(long Partner, string Json)> Read(long player) => sql.All(
        "SELECT partner, json FROM conversations WHERE player = $1 ORDER BY id", row => (row.GetInt64(0), row.GetString(1)), player);

    /// <summary>Puts conversations into their player's document.</summary>
    public static void AddTo(JsonData document, List<(long Partner, string Json)> conversations)
    {
        if (conversations.Count > 0)
            document["conversations"] = JsonData.NewArray(conversations.Select(one => JsonData.Parse(one.Json)));
    }

    public void Write(long player, long partner, string json) => sql.Run(
        "INSERT INTO conversations (player, partner, json) VALUES ($1, $2, $3) ON CONFLICT DO UPDATE SET json = $3", player, partner, json);

    public void Delete(long player, long partner) =>
        sql.Run("DELETE FROM conversations WHERE player = $1 AND partner = $2", player, partner);
}
