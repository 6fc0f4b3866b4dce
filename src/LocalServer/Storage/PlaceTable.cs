using Microsoft.Data.Sqlite;

namespace Solvane.LocalServer.Storage;

/// <summary>What stands on a tile of a realm: a player's city, an alliance's node, or a location, which belongs to nobody.</summary>
/// <param name="Uid">Its number; all of them share one row of numbers.</param>
/// <param name="Realm">The realm's number.</param>
/// <param name="X">The tile's column.</param>
/// <param name="Y">The tile's row.</param>
/// <param name="Owner">The player whose city it is; the alliance whose node it is, below 0; 0 for a location.</param>
/// <param name="Json">A location's document, or how others last saw a city. The rest of cities and nodes is part of their owner's.</param>
public sealed record Place(long Uid, long Realm, int X, int Y, long Owner = 0, string Json = "")
{
    public bool IsCity => Owner > 0;

    public bool IsNode => Owner < 0;

    public bool IsLocation => Owner == 0;
}

/// <summary>Where everything stands; no two things on one tile.</summary>
public sealed class PlaceTable(Sql sql)
{
    private const string Columns = "SELECT uid, realm, x, y, owner, json FROM places";

    public Place? At(long realm, int x, int y) => sql.First($"{Columns} WHERE realm = $1 AND x = $2 AND y = $3", Read, realm, x, y);

    public Place? Find(long uid) => sql.First($"{Columns} WHERE uid = $1", Read, uid);

    // The index holds cities alone, and is only asked when the question says so.
    public List<Place> OwnedBy(long player) => sql.All($"{Columns} WHERE owner = $1 AND owner > 0 ORDER BY uid", Read, player);

    public List<Place> In(long realm, TileBox box) => sql.All(
        $"{Columns} WHERE realm = $1 AND x BETWEEN $2 AND $3 AND y BETWEEN $4 AND $5 ORDER BY x, y",
        Read, realm, box.Left, box.Right, box.Bottom, box.Top);

    /// <summary>All locations of these kinds.</summary>
    public List<Place> OfKinds(long realm, IEnumerable<string> subtypes) => sql.All(
        $"{Columns} WHERE realm = $1 AND owner = 0 AND json_extract(json, '$.subtype') IN (SELECT value FROM json_each($2)) ORDER BY uid",
        Read, realm, ToList(subtypes));

    /// <summary>The locations of all realms that are of none of these kinds.</summary>
    public List<Place> OfOtherKinds(IEnumerable<string> subtypes) => sql.All(
        $"{Columns} WHERE owner = 0 AND json_extract(json, '$.subtype') NOT IN (SELECT value FROM json_each($1)) ORDER BY uid",
        Read, ToList(subtypes));

    /// <summary>The kinds of locations that stand in a realm, or are going to come back to it.</summary>
    public HashSet<string> KindsIn(long realm) => [.. sql.All(
        "SELECT json_extract(json, '$.subtype') FROM places WHERE realm = $1 AND owner = 0 UNION SELECT subtype FROM returns WHERE realm = $1",
        row => row.GetString(0), realm)];

    /// <summary>Puts something on a tile, or moves it there, or notes how it is now.</summary>
    public void Write(Place place) => sql.Run(
        """
        INSERT INTO places (uid, realm, x, y, owner, json) VALUES ($1, $2, $3, $4, $5, $6)
        ON CONFLICT (uid) DO UPDATE SET realm = $2, x = $3, y = $4, owner = $5, json = $6
        """,
        place.Uid, place.Realm, place.X, place.Y, place.Owner, place.Json);

    public void Delete(long uid) => sql.Run("DELETE FROM places WHERE uid = $1", uid);

    private static string ToList(IEnumerable<string> subtypes) => JsonData.NewArray(subtypes.Select(one => (JsonData?)one)).ToJson();

    private static Place Read(SqliteDataReader row) =>
        new(row.GetInt64(0), row.GetInt64(1), row.GetInt32(2), row.GetInt32(3), row.GetInt64(4), row.GetString(5));
}
