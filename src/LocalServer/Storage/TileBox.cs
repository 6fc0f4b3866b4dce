namespace Solvane.LocalServer.Storage;

/// <summary>A rectangle of tiles, its borders included.</summary>
public readonly record struct TileBox(int Left, int Bottom, int Right, int Top)
{
    /// <summary>How many tiles it has.</summary>
    public int Count => (Right - Left + 1) * (Top - Bottom + 1);

    public IEnumerable<(int X, int Y)> Tiles
    {
        get
        {
            for (int x = Left; x <= Right; x++)
            {
                for (int y = Bottom; y <= Top; y++)
                    yield return (x, y);
            }
        }
    }

    public IEnumerable<(int X, int Y)> Corners => [(Left, Bottom), (Right, Bottom), (Left, Top), (Right, Top)];

    /// <summary>All tiles that are at most so far from one.</summary>
    public static TileBox Around(int x, int y, int distance) => new TileBox(x, y, x, y).Widen(distance);

    /// <summary>This box and the tiles that are at most so far from it.</summary>
    public TileBox Widen(int distance) => new(Left - distance, Bottom - distance, Right + distance, Top + distance);

    /// <summary>The tiles that are in both boxes.</summary>
    public TileBox Within(TileBox other) =>
        new(Math.Max(Left, other.Left), Math.Max(Bottom, other.Bottom), Math.Min(Right, other.Right), Math.Min(Top, other.Top));

    public bool Contains(int x, int y) => x >= Left && x <= Right && y >= Bottom && y <= Top;
}
