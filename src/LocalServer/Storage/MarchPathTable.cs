using Microsoft.Data.Sqlite;

namespace Solvane.LocalServer.Storage;

/// <summary>The straight way of a march over a realm. The march itself is part of its owner's document.</summary>
public sealed record MarchPath(long Owner, long March, long Realm, int StartX, int StartY, int DestinationX, int DestinationY)
{
    /// <summary>Every tile on the way.</summary>
    public IEnumerable<(int X, int Y)> Tiles
    {
        get
        {
            int steps = Math.Max(Math.Abs(DestinationX - StartX), Math.Abs(DestinationY - StartY));
            for (int step = 0; step <= steps; step++)
            {
                double part = steps == 0 ? 0 : (double)step / steps;
                yield return (
                    (int)Math.Round(StartX + ((DestinationX - StartX) * part)),
                    (int)Math.Round(StartY + ((DestinationY - StartY) * part)));
            }
        }
    }
}

/// <summary>Who marches where, so that a part of the map can tell who crosses it.</summary>
public sealed class MarchPathTable(Sql sql)
{
    /// <summary>Those whose way touches the box.</summary>
    public List<MarchPath> Through(long realm, TileBox box) => sql.All(
        """
        SELECT owner, march, realm, start_x, start_y, destination_x, destination_y FROM march_paths
        WHERE realm = $1 AND MIN(start_x, destination_x) <= $3 AND MAX(start_x, destination_x) >= $2
            AND MIN(start_y, destination_y) <= $5 AND MAX(start_y, destination_y) >= $4
        ORDER BY owner, march
        """,
        Read, realm, box.Left, box.Right, box.Bottom, box.Top).FindAll(path => path.Tiles.Any(tile => box.Contains(tile.X, tile.Y)));

    public void Write(MarchPath path) => sql.Run(
        """
        INSERT OR REPLACE INTO march_paths (owner, march, realm, start_x, start_y, destination_x, destination_y)
        VALUES ($1, $2, $3, $4, $5, $6, $7)
        """,
        path.Owner, path.March, path.Realm, path.StartX, path.StartY, path.DestinationX, path.DestinationY);

    public void Delete(long owner, long march) => sql.Run("DELETE FROM march_paths WHERE owner = $1 AND march = $2", owner, march);

    private static MarchPath Read(SqliteDataReader row) => new(
        row.GetInt64(0), row.GetInt64(1), row.GetInt64(2), row.GetInt32(3), row.GetInt32(4), row.GetInt32(5), row.GetInt32(6));
}
