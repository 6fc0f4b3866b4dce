using Microsoft.Data.Sqlite;

namespace Solvane.LocalServer.Storage;

/// <summary>A march of some player, as far as others depend on it. The march itself is part of its player's document.</summary>
/// <param name="Player">Whose it is.</param>
/// <param name="Id">Its number among that player's marches; none above 0 for what only waits, as a rally that still gathers.</param>
/// <param name="Time">The second in which its stage ends.</param>
/// <param name="Stage">The stage.</param>
/// <param name="Intent">What it is for.</param>
/// <param name="Realm">The realm's number.</param>
/// <param name="StartX">The column of the city that it comes from.</param>
/// <param name="StartY">The row of that city.</param>
/// <param name="X">The destination's column.</param>
/// <param name="Y">The destination's row.</param>
/// <param name="City">The city that stood there when it set out; 0 for none, null as long as nobody has noted it.</param>
public sealed record MarchEntry(
    long Player, long Id, long Time, MarchStage Stage, MarchIntent Intent,
    long Realm, int StartX, int StartY, int X, int Y, long? City = null)
{
    /// <summary>Whether somebody is out on the map.</summary>
    public bool IsMarch => Id > 0;

    /// <summary>Every tile on the way.</summary>
    public IEnumerable<(int X, int Y)> Tiles => TileArea.Between(StartX, StartY, X, Y);

    public static MarchEntry Of(Player owner, March march) => new(
        owner.UniqueId, march.Id, march.StageCompleteTime, march.Stage, march.Intent, owner.GetRealmUid(),
        march.StartX, march.StartY, march.DestinationX, march.DestinationY);
}

/// <summary>The marches of all players: which of them is due next, and who crosses a part of the map or stands there.</summary>
public sealed class MarchTable(Sql sql)
{
    private const string Columns = "SELECT player, id, time, stage, intent, realm, start_x, start_y, x, y, city FROM marches";

    /// <summary>The march whose stage ends first of all; null when nobody is on the way.</summary>
    public MarchEntry? Next() => sql.First($"{Columns} ORDER BY time, player, id LIMIT 1", Read);

    public List<MarchEntry> Of(long player) => sql.All($"{Columns} WHERE player = $1", Read, player);

    /// <summary>A march of anybody else that works on a tile. Those who only fight there are gone in a moment.</summary>
    public MarchEntry? FindOther(long player, long realm, int x, int y) => To(realm, x, y).Find(entry =>
        entry.Stage == MarchStage.Interacting && entry.Player != player && !SharedMarchUtils.IsCombatIntent(entry.Intent));

    /// <summary>Marches whose destination is the tile.</summary>
    public List<MarchEntry> To(long realm, int x, int y) =>
        sql.All($"{Columns} WHERE realm = $1 AND x = $2 AND y = $3 AND id > 0 ORDER BY time", Read, realm, x, y);

    /// <summary>Marches whose way touches the box.</summary>
    public List<MarchEntry> Through(long realm, TileBox box) => sql.All(
        $"""
        {Columns} WHERE realm = $1 AND id > 0
            AND MIN(start_x, x) <= $3 AND MAX(start_x, x) >= $2 AND MIN(start_y, y) <= $5 AND MAX(start_y, y) >= $4
        ORDER BY player, id
        """,
        Read, realm, box.Left, box.Right, box.Bottom, box.Top).FindAll(entry => entry.Tiles.Any(tile => box.Contains(tile.X, tile.Y)));

    /// <summary>Takes the place of what was known of the player's marches.</summary>
    public void Write(long player, IEnumerable<MarchEntry> marches)
    {
        sql.Run("DELETE FROM marches WHERE player = $1", player);
        foreach (MarchEntry one in marches)
        {
            sql.Run(
                """
                INSERT INTO marches (player, id, time, stage, intent, realm, start_x, start_y, x, y, city)
                VALUES ($1, $2, $3, $4, $5, $6, $7, $8, $9, $10, $11)
                """,
                player, one.Id, one.Time, (int)one.Stage, (int)one.Intent, one.Realm, one.StartX, one.StartY, one.X, one.Y, one.City);
        }
    }

    private static MarchEntry Read(SqliteDataReader row) => new(
        row.GetInt64(0), row.GetInt64(1), row.GetInt64(2), (MarchStage)row.GetInt32(3), (MarchIntent)row.GetInt32(4), row.GetInt64(5),
        row.GetInt32(6), row.GetInt32(7), row.GetInt32(8), row.GetInt32(9), row.IsDBNull(10) ? null : row.GetInt64(10));
}
