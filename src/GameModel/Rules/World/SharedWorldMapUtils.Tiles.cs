/*
 * Collects the map tiles inside a four-cornered area in one shared set. FastGetTiles empties the
 * set and draws the four edges with DrawLine, and FastFloodFill then adds what lies between them,
 * so the outline has to come first.
 */
namespace Solvane.GameModel.Rules;

/// <content>The tiles between four corners, as a camera sees them.</content>
public static partial class SharedWorldMapUtils
{
    /// <summary>Replaces the tiles by the outline of the area.</summary>
    public static void FastGetTiles(
        HashSet<RealmVectorStruct> tiles,
        RealmVectorStruct topLeft,
        RealmVectorStruct bottomLeft,
        RealmVectorStruct topRight,
        RealmVectorStruct bottomRight)
    {
        tiles.Clear();
        DrawLine(tiles, bottomLeft.x, bottomLeft.y, bottomRight.x, bottomRight.y);
        DrawLine(tiles, topLeft.x, topLeft.y, topRight.x, topRight.y);
        DrawLine(tiles, bottomLeft.x, bottomLeft.y, topLeft.x, topLeft.y);
        DrawLine(tiles, bottomRight.x, bottomRight.y, topRight.x, topRight.y);
    }

    public static void DrawLine(HashSet<RealmVectorStruct> tiles, int x0, int y0, int x1, int y1)
    {
        var (dx, dy) = (Math.Abs(x1 - x0), Math.Abs(y1 - y0));
        // An axis without distance gets -1 but is never stepped: with dy at 0 the error stays at
        // dx, and 2 * dx <= dx fails.
        var (stepX, stepY) = (x1 > x0 ? 1 : -1, y1 > y0 ? 1 : -1);
        // Bresenham's method with whole numbers. From (0, 0) to (3, 1) the error starts at 2, and
        // the tiles are (0, 0), (1, 0), (2, 1) and (3, 1).
        int error = dx - dy;
        tiles.Add(new RealmVectorStruct(x0, y0));
        while ((x0, y0) != (x1, y1))
        {
            int doubled = 2 * error;
            if (doubled >= -dy)
            {
                error -= dy;
                x0 += stepX;
            }
            if (doubled <= dx)
            {
                error += dx;
                y0 += stepY;
            }
            tiles.Add(new RealmVectorStruct(x0, y0));
        }
    }

    /// <summary>Fills the outline row by row.</summary>
    public static void FastFloodFill(HashSet<RealmVectorStruct> tiles)
    {
        const int SmallestArea = 3;
        if (tiles.Count < SmallestArea)
            return;
        // The ends of each row are gathered first, because a set must not grow while it is being
        // enumerated.
        var rows = new Dictionary<int, (int First, int Last)>();
        foreach (RealmVectorStruct tile in tiles)
        {
            rows[tile.y] = rows.TryGetValue(tile.y, out var row)
                ? (Math.Min(row.First, tile.x), Math.Max(row.Last, tile.x))
                : (tile.x, tile.x);
        }
        foreach (var (y, row) in rows)
        {
            // Both ends are in the set already: a row from 2 to 5 gains 3 and 4.
            for (int x = row.First + 1; x < row.Last; x++)
                tiles.Add(new RealmVectorStruct(x, y));
        }
    }
}
