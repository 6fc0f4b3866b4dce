namespace Solvane.GameModel.WorldMap;

/// <summary>Tiles around a tile, in the order in which everything on the map looks at them.</summary>
public static class TileArea
{
    /// <summary>The steps to the neighbours at the edges.</summary>
    public static readonly IReadOnlyList<RealmVectorStruct> CrossVectors = [new(-1, 0), new(1, 0), new(0, 1), new(0, -1)];

    /// <summary>The steps to all neighbours.</summary>
    public static readonly IReadOnlyList<RealmVectorStruct> SurroundingVectors =
        [.. CrossVectors, new(-1, -1), new(-1, 1), new(1, -1), new(1, 1)];

    /// <summary>The tile and all that are no farther away than this, straight or across.</summary>
    public static IEnumerable<RealmVectorStruct> Around(int tileX, int tileY, int distance) =>
        Box(tileX, tileY, (2 * distance) + 1, (2 * distance) + 1);

    /// <summary>The box with the tile in its middle, column by column.</summary>
    public static IEnumerable<RealmVectorStruct> Box(int tileX, int tileY, int width, int height)
    {
        for (int x = 0; x < width; x++)
        {
            for (int y = 0; y < height; y++)
                yield return new RealmVectorStruct(tileX - (width / 2) + x, tileY - (height / 2) + y);
        }
    }

    /// <summary>Every tile on the straight way between two, both included.</summary>
    public static IEnumerable<(int X, int Y)> Between(int startX, int startY, int endX, int endY)
    {
        int steps = Math.Max(Math.Abs(endX - startX), Math.Abs(endY - startY));
        for (int step = 0; step <= steps; step++)
        {
            double part = steps == 0 ? 0 : (double)step / steps;
            yield return ((int)Math.Round(startX + ((endX - startX) * part)), (int)Math.Round(startY + ((endY - startY) * part)));
        }
    }
}
