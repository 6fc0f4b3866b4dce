namespace Solvane.Game.WorldMap;

/// <summary>
/// What the numbers of the terrain mean: sets of sixteen tiles, each leading from open land to another kind of ground, by which of the
/// tile's corners have it.
/// </summary>
internal static class GroundKind
{
    public const int Open = -1, Water = 0, Sand = 1, Rock = 2, Forest = 3;

    // The corners of a tile.
    public const int Bottom = 1, Right = 2, Top = 4, Left = 8;

    private const int TilesOfSet = 16;

    /// <summary>The ground at a corner of a tile.</summary>
    public static int At(int tile, int corner) => ((tile % TilesOfSet) & corner) == 0 ? Open : tile / TilesOfSet;

    public static bool IsOpen(int tile) => tile % TilesOfSet == 0;

    public static bool IsWhole(int tile) => tile % TilesOfSet == TilesOfSet - 1;

    public static bool Touches(int tile, int kind) => tile / TilesOfSet == kind && !IsOpen(tile);
}
