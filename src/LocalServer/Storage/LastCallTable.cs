namespace Solvane.LocalServer.Storage;

/// <summary>A player's last command with the reply it got.</summary>
/// <param name="RequestId">The number the client gave it.</param>
/// <param name="Call">Path and parameters.</param>
/// <param name="Reply">The whole reply packet.</param>
/// <param name="Received">The client is known to have had the reply.</param>
/// <param name="EarlierEvent">The newest event that the player was told of before the command.</param>
internal sealed record LastCall(int RequestId, string Call, string Reply, bool Received, long EarlierEvent);

/// <summary>Lets a command that comes again get its answer again instead of being done twice.</summary>
internal sealed class LastCallTable(Sql sql)
{
    public LastCall? Read(long player) => sql.First(
        "SELECT request_id, call, reply, received, earlier_event FROM last_calls WHERE player = $1",
        row => new LastCall(row.GetInt32(0), row.GetString(1), row.GetString(2), row.GetBoolean(3), row.GetInt64(4)),
        player);

    public void Write(long player, LastCall last) => sql.Run(
        "INSERT OR REPLACE INTO last_calls (player, request_id, call, reply, received, earlier_event) VALUES ($1, $2, $3, $4, $5, $6)",
        player, last.RequestId, last.Call, last.Reply, last.Received, last.EarlierEvent);

    public void MarkReceived(long player, int requestId) =>
        sql.Run("UPDATE last_calls SET received = 1 WHERE player = $1 AND request_id = $2", player, requestId);

    public void Forget(long player) => sql.Run("DELETE FROM last_calls WHERE player = $1", player);
}
