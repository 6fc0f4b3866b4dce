namespace Solvane.LocalServer.Storage;

/// <summary>
/// Who plays here. A player is reached with a login key and a hardware id; ids start at 1. A device can be moved to another player.
/// </summary>
public sealed class PlayerTable(Sql sql)
{
    /// <summary>The server plays those from this number on; no client ever signs in as one of them.</summary>
    public const long FirstServed = 1_000_000;

    /// <summary>
    /// A client logs in within seconds. Anybody can come with any number of pairs and never do so, which would fill the disk. Their login
    /// codes are forgotten sooner, so nobody who still can log in loses their player.
    /// </summary>
    private const int MostUnused = 20_000;

    /// <summary>The player of this pair; a pair not seen before makes a new player.</summary>
    public long Enter(string loginKey, string hardwareId)
    {
        bool isNew = !sql.First("SELECT TRUE FROM players WHERE login_key = $1 AND hardware_id = $2", _ => true, loginKey, hardwareId);
        if (isNew)
            sql.Run("INSERT INTO players (id, login_key, hardware_id) VALUES ($3, $1, $2)", loginKey, hardwareId, FindFreed());
        sql.Run(
            "UPDATE players SET entered = 1 + (SELECT MAX(entered) FROM players) WHERE login_key = $1 AND hardware_id = $2",
            loginKey, hardwareId);
        if (isNew)
            ForgetUnused();
        return sql.First(
            "SELECT COALESCE(plays, id) FROM players WHERE login_key = $1 AND hardware_id = $2",
            row => row.GetInt64(0), loginKey, hardwareId);
    }

    /// <summary>
    /// Lets the device on which a player is now go on as another one. Others that had the player before may have knocked since.
    /// </summary>
    public void MoveDevice(long player, long other) => sql.Run(
        """
        UPDATE players SET plays = $2
            WHERE id = (SELECT id FROM players WHERE COALESCE(plays, id) = $1
                ORDER BY login_key || ' ' || hardware_id = (SELECT begun_on FROM players WHERE id = $1) DESC, entered DESC LIMIT 1)
        """,
        player, other);

    /// <summary>Notes on which device the player begins the game, and with which login.</summary>
    public void Begin(long player, string device, string code) =>
        sql.Run("UPDATE players SET begun_on = $2, begun_with = $3 WHERE id = $1", player, device, code);

    /// <summary>Whoever was cut off has to begin anew, as if they had done so elsewhere.</summary>
    public void ForgetBeginnings() => sql.Run("UPDATE players SET begun_with = NULL");

    /// <summary>The device on which the player has begun the game last; null for none.</summary>
    public string? FindDevice(long player) =>
        sql.First("SELECT begun_on FROM players WHERE id = $1 AND begun_on IS NOT NULL", row => row.GetString(0), player);

    /// <summary>Whether the player has begun anew elsewhere, so that what this client knows is old.</summary>
    /// <param name="player">Who comes back.</param>
    /// <param name="device">Where they do.</param>
    /// <param name="code">The login with which this client had begun; empty when it does not tell.</param>
    public bool IsOvertaken(long player, string device, string code) => sql.First(
        "SELECT COALESCE(begun_on <> $2, FALSE) OR ($3 <> '' AND begun_with IS NOT $3) FROM players WHERE id = $1",
        row => row.GetBoolean(0), player, device, code);

    /// <summary>Notes that the player is sent their whole state as it stands now. What they were to be told until now is in it.</summary>
    public void SnapshotTaken(long player, long time)
    {
        sql.Run("UPDATE players SET snapshot_time = $2, left_time = 0 WHERE id = $1", player, time);
        sql.Run("DELETE FROM events WHERE player = $1", player);
    }

    /// <summary>Notes when the player has gone. Whoever has been away since the computer slept has gone then.</summary>
    public void Leave(long player, long time) => sql.Run("UPDATE players SET left_time = $2 WHERE id = $1 AND left_time = 0", player, time);

    /// <summary>The player has not been here after all since they went at that time.</summary>
    public void StayAway(long player, long time) => sql.Run("UPDATE players SET left_time = $2 WHERE id = $1", player, time);

    /// <summary>Notes that the player is here again, and goes on with what they knew, though they may never have loaded it.</summary>
    public void Return(long player) =>
        sql.Run("UPDATE players SET left_time = 0, snapshot_time = MAX(snapshot_time, 1) WHERE id = $1", player);

    /// <summary>
    /// The player has begun the game, ordered something or closed it, and has seen there what had come until then. What their client does
    /// by itself does not count.
    /// </summary>
    public void NoteSeen(long player, long time) =>
        sql.Run("UPDATE players SET seen_time = $2, unseen_winnings = NULL WHERE id = $1", player, time);

    /// <summary>Notes what the player has won while their game ran alone.</summary>
    public void AddUnseen(long player, JsonData winnings) => sql.Run(
        "UPDATE players SET unseen_winnings = $2 WHERE id = $1",
        player, JsonData.NewArray([.. FindSeen(player).Unseen?.Items ?? [], .. winnings.Items]).ToJson());

    /// <summary>Until when the player has seen what had come, 0 if that is not known, and what they have won since; null for nothing.</summary>
    public (long Time, JsonData? Unseen) FindSeen(long player) => sql.First(
        "SELECT seen_time, unseen_winnings FROM players WHERE id = $1",
        row => (row.GetInt64(0), row.IsDBNull(1) ? null : JsonData.Parse(row.GetString(1))),
        player);

    /// <summary>The server has just begun, or has slept for days. Whoever seems to be here was cut off when that began.</summary>
    /// <param name="lastRun">Until when it is known to have run.</param>
    public void ForgetPresence(long lastRun) =>
        sql.Run("UPDATE players SET left_time = MAX(snapshot_time, $1) WHERE left_time = 0 AND snapshot_time > 0", lastRun);

    /// <summary>When the player was last here, before they begin anew: until now, if they have never gone; 0 for never.</summary>
    public long GetLeaveTime(long player, long now) => sql.First(
        "SELECT CASE WHEN snapshot_time = 0 OR left_time > 0 THEN left_time ELSE $2 END FROM players WHERE id = $1",
        row => row.GetInt64(0), player, now);

    /// <summary>When anybody was last here; 0 for never.</summary>
    public long GetLastLeaveTime(long now) => sql.First(
        "SELECT COALESCE(MAX(CASE WHEN snapshot_time = 0 OR left_time > 0 THEN left_time ELSE $1 END), 0) FROM players",
        row => row.GetInt64(0), now);

    /// <summary>
    /// The number of somebody who was forgotten, once all others have been given; null before. A crowd that never logs in uses them up
    /// within minutes, and whoever came next would get the city of a player whom the server plays. Behind the last one who has come the
    /// next number is mostly free.
    /// </summary>
    private long? FindFreed()
    {
        const long Last = FirstServed - 1;
        if (!sql.First("SELECT TRUE FROM players WHERE id >= $1", _ => true, Last))
            return null;
        return sql.First(
            """
            SELECT id + 1 FROM players one
                WHERE id < $1 AND NOT EXISTS (SELECT 1 FROM players WHERE id = one.id + 1) ORDER BY entered DESC LIMIT 1
            """,
            row => (long?)row.GetInt64(0), Last) ?? throw new RefusedException(Error.SecurityLimit, "There is no room for new players.");
    }

    /// <summary>
    /// Forgets those with whom nobody has logged in while many others have come. Whoever has just tried again is about to do so, and would
    /// lose the city with the next start.
    /// </summary>
    private void ForgetUnused() => sql.Run(
        """
        DELETE FROM players WHERE begun_on IS NULL AND plays IS NULL AND snapshot_time = 0
            AND id <= (SELECT MAX(id) FROM players) - $1 AND entered <= (SELECT MAX(entered) FROM players) - $1
        """,
        MostUnused);
}
