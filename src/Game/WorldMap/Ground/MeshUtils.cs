namespace Solvane.Game.WorldMap;

/// <summary>Makes meshes from plain numbers.</summary>
public static partial class MeshUtils
{
    private const float FadeHeight = 0.5f;

    /// <summary>So many tiles see a piece of the coast before it repeats.</summary>
    private const int TilesOfCoast = 18;

    private static readonly ushort[] fadeTriangles = [0, 2, 1, 1, 2, 3, 3, 2, 4, 3, 4, 5, 5, 4, 6, 5, 6, 7, 7, 6, 1, 1, 6, 0];

    /// <summary>A band around the whole map, in which the land ends.</summary>
    /// <param name="worldWidth">Tiles, as is the height.</param>
    /// <param name="worldHeight">The tiles on the other side.</param>
    /// <param name="tile">Half a tile's width and height.</param>
    /// <param name="bufferSize">How far the band begins beyond the corners.</param>
    /// <param name="fadeTileWidth">How many tiles it reaches inwards.</param>
    public static Mesh GenerateMapEdgeFade(int worldWidth, int worldHeight, Vector2 tile, float bufferSize, int fadeTileWidth)
    {
        Vector2 fade = tile * fadeTileWidth;
        var left = new Vector2(-worldHeight * tile.X, worldHeight * tile.Y);
        var top = new Vector2((worldWidth - worldHeight) * tile.X, (worldWidth + worldHeight) * tile.Y);
        var right = new Vector2(worldWidth * tile.X, worldWidth * tile.Y);
        ReadOnlySpan<Vector2> places =
        [
            new(0, -bufferSize), new(0, fade.Y),
            left - new Vector2(bufferSize, 0), left + new Vector2(fade.X, 0),
            top + new Vector2(0, bufferSize), top - new Vector2(0, fade.Y),
            right + new Vector2(bufferSize, 0), right - new Vector2(fade.X, 0),
        ];
        Span<Vector3> points = stackalloc Vector3[places.Length];
        Span<Vector2> uvs = stackalloc Vector2[places.Length];
        for (int i = 0; i < places.Length; i++)
        {
            points[i] = new Vector3(places[i].X, FadeHeight, places[i].Y);
            uvs[i] = new Vector2(i % 4 < 2 ? MathF.Round((float)worldWidth / TilesOfCoast) : 0, i % 2);
        }

        var mesh = new Mesh();
        mesh.Set(points, uvs);
        mesh.SetPart(0, fadeTriangles);
        return mesh;
    }
}
