namespace Solvane.LocalServer.Storage;

/// <summary>A player's last command with the reply it got.</summary>
/// <param name="RequestId">The number the client gave it.</param>
/// <param name="Call">Path and parameters.</param>
/// <param name="Reply">The whole reply packet.</param>
/// <param name="Received">The client is known to have had the reply.</param>
/// <param name="EarlierEvent">The newest event that the player was told of before the command.</param>
/// <param name="Winnings">What the reply tells the player of that they have won by chance; null for nothing.</param>
internal sealed record LastCall(int RequestId, string Call, string Reply, bool Received, long EarlierEvent, JsonData? Winnings);

/// <summary>Lets a command that comes again get its answer again instead of being done twice.</summary>
internal sealed class LastCallTable(Sql sql)
{
    public LastCall? Read(long player) => sql.First(
        "SELECT request_id, call, reply, received, earlier_event, winnings FROM last_calls WHERE player = $1",
        row => new LastCall(
            row.GetInt32(0),
            row.GetString(1),
            row.GetString(2),
            row.GetBoolean(3),
            row.GetInt64(4),
            row.IsDBNull(5) ? null : JsonData.Parse(row.GetString(5))),
        player);

    public void Write(long player, LastCall last) => sql.Run(
        "INSERT OR REPLACE INTO last_calls (player, request_id, call, reply, received, earlier_event, winnings) VALUES ($1, $2, $3, $4, $5, $6, $7)",
        player, last.RequestId, last.Call, last.Reply, last.Received, last.EarlierEvent, last.Winnings?.ToJson());

    /// <summary>The client has had the replies up to this one.</summary>
    public void MarkReceived(long player, int requestId) =>
        sql.Run("UPDATE last_calls SET received = 1 WHERE player = $1 AND request_id <= $2", player, requestId);

    public void Forget(long player) => sql.Run("DELETE FROM last_calls WHERE player = $1", player);
}
