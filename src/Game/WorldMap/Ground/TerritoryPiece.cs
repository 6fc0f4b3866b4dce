namespace Solvane.Game.WorldMap;

/// <summary>
/// A quarter of the picture of territories, in one of its four directions. It covers a quarter of a tile, or a row of them.
/// </summary>
/// <param name="Corners">The texture points of its corners: bottom, left, top, right.</param>
/// <param name="RunsAlongX">It looks the same all along x, so that one may be drawn for many.</param>
/// <param name="RunsAlongZ">The same along z.</param>
public sealed record TerritoryPiece(Vector2[] Corners, bool RunsAlongX = false, bool RunsAlongZ = false)
{
    // The quarters of the picture, a little inside their edges.
    private const float Near = 1 / 64f;
    private const float Far = 0.5f - Near;

    public static TerritoryPiece Fill { get; } = new(Turn(0.5f, 0)[0], RunsAlongX: true, RunsAlongZ: true);

    /// <summary>Towards higher z, lower x, lower z and higher x.</summary>
    public static TerritoryPiece[] Edges { get; } =
        [.. Turn(0, 0).Select((corners, turn) => new TerritoryPiece(corners, turn % 2 == 0, turn % 2 == 1))];

    public static TerritoryPiece[] OuterCorners { get; } = [.. Turn(0, 0.5f).Select(corners => new TerritoryPiece(corners))];

    public static TerritoryPiece[] InnerCorners { get; } = [.. Turn(0.5f, 0.5f).Select(corners => new TerritoryPiece(corners))];

    private static Vector2[][] Turn(float left, float low)
    {
        Vector2[] corners =
            [new(left + Near, low + Near), new(left + Near, low + Far), new(left + Far, low + Far), new(left + Far, low + Near)];
        return [.. Enumerable.Range(0, 4).Select(turn => Enumerable.Range(turn, 4).Select(corner => corners[corner % 4]).ToArray())];
    }
}
