using Microsoft.Data.Sqlite;

namespace Solvane.LocalServer.Storage;

/// <summary>A tile that was contested or won.</summary>
/// <param name="Realm">The realm's number.</param>
/// <param name="X">The tile's column.</param>
/// <param name="Y">The tile's row.</param>
/// <param name="Alliance">Who was there last.</param>
/// <param name="Strength">How firmly they hold it: up to <see cref="Whole"/>.</param>
public sealed record Hold(long Realm, int X, int Y, long Alliance, int Strength)
{
    /// <inheritdoc cref="TerritoryTile.WholeHold"/>
    public const int Whole = TerritoryTile.WholeHold;

    /// <summary>Whose ground it is; 0 for nobody's.</summary>
    public long Owner => Strength * 2 >= Whole ? Alliance : 0;
}

/// <summary>The tiles that alliances have fought for. All others belong to whoever has a node near them.</summary>
public sealed class GroundTable(Sql sql)
{
    private const string Columns = "SELECT realm, x, y, alliance, strength FROM ground";

    public Hold? At(long realm, int x, int y) => sql.First($"{Columns} WHERE realm = $1 AND x = $2 AND y = $3", Read, realm, x, y);

    public List<Hold> In(long realm, TileBox box) => sql.All(
        $"{Columns} WHERE realm = $1 AND x BETWEEN $2 AND $3 AND y BETWEEN $4 AND $5",
        Read, realm, box.Left, box.Right, box.Bottom, box.Top);

    public List<Hold> Of(long alliance) => sql.All($"{Columns} WHERE alliance = $1", Read, alliance);

    public void Write(Hold hold) => sql.Run(
        "INSERT OR REPLACE INTO ground (realm, x, y, alliance, strength) VALUES ($1, $2, $3, $4, $5)",
        hold.Realm, hold.X, hold.Y, hold.Alliance, hold.Strength);

    /// <summary>An alliance is no more.</summary>
    public void Release(long alliance) => sql.Run("DELETE FROM ground WHERE alliance = $1", alliance);

    private static Hold Read(SqliteDataReader row) =>
        new(row.GetInt64(0), row.GetInt32(1), row.GetInt32(2), row.GetInt64(3), row.GetInt32(4));
}
