namespace Solvane.Game.WorldMap;

/// <summary>
/// Draws whose ground it is. Each tile has four quarters, and each of them a piece of the picture that fits the tiles around its corner.
/// </summary>
public static class TerritoryMeshGenerator
{
    /// <summary>The materials of a chunk: territory of friends, enemies and partners, what is locked, and what is cut off.</summary>
    public const int TerritorySubMeshCount = 10;

    private const int TerritoryGroup = 0;
    private const int LockedNeutralGroup = 3;
    private const int LockedGroup = 4;
    private const int NoSupplyGroup = 7;
    private const float LockedHeight = 0.2f;
    private const float NoSupplyHeight = 0.1f;

    private static readonly Vector2[] whole = [new(0, 0), new(0, 1), new(1, 1), new(1, 0)];

    private static readonly Quarter[] quarters =
    [
        new(-1, -1, SideTurn: 1, UpTurn: 2, CornerTurn: 2),
        new(-1, 1, SideTurn: 1, UpTurn: 0, CornerTurn: 1),
        new(1, 1, SideTurn: 3, UpTurn: 0, CornerTurn: 0),
        new(1, -1, SideTurn: 3, UpTurn: 2, CornerTurn: 3),
    ];

    /// <param name="data">Gets the diamonds.</param>
    /// <param name="tiles">The whole realm's territory.</param>
    /// <param name="first">The chunk's first tile.</param>
    /// <param name="size">How many tiles it has along a side.</param>
    /// <param name="half">Half a tile's width and height.</param>
    /// <param name="realmSize">Tiles beyond it are nobody's.</param>
    public static void Generate(
        TerritoryMeshData data, TerritoryTile?[,] tiles, RealmVectorStruct first, int size, Vector2 half, int realmSize)
    {
        Player? player = Player.GetCurrentPlayer();
        data.Start(2 * size);
        for (int x = 0; x < size; x++)
        {
            for (int z = 0; z < size; z++)
            {
                var place = new RealmVectorStruct(first.x + x, first.y + z);
                if (tiles[place.x, place.y] is not { } tile)
                    continue;
                var bottom = new Vector3(half.X * (x - z), 0, half.Y * (x + z));
                if (tile.HasAlliance())
                    AddOwned(tile, place, bottom, AlignmentOf(player, tile.GetAllianceUid()));
                else if (tile.IsLocked())
                    AddWhole(LockedNeutralGroup, bottom, LockedHeight);
            }
        }

        data.AddPieces(half / 2);

        void AddOwned(TerritoryTile tile, RealmVectorStruct place, Vector3 bottom, int alignment)
        {
            if (tile.IsLocked())
                AddWhole(LockedGroup + alignment, bottom, LockedHeight);
            if (!tile.HasSupply())
                AddWhole(NoSupplyGroup + alignment, bottom, NoSupplyHeight);
            long owner = tile.GetAllianceUid();
            foreach (Quarter quarter in quarters)
            {
                TerritoryPiece piece = quarter.Choose(
                    IsOwner(owner, place.x + quarter.Side, place.y),
                    IsOwner(owner, place.x, place.y + quarter.Up),
                    IsOwner(owner, place.x + quarter.Side, place.y + quarter.Up));
                data.SetPiece(
                    (2 * (place.x - first.x)) + (quarter.Side > 0 ? 1 : 0), (2 * (place.y - first.y)) + (quarter.Up > 0 ? 1 : 0),
                    TerritoryGroup + alignment, piece);
            }
        }

        void AddWhole(int group, Vector3 bottom, float height) => data.AddDiamond(group, bottom + new Vector3(0, height, 0), half, whole);

        bool IsOwner(long owner, int x, int z) =>
            x >= 0 && z >= 0 && x < Math.Min(realmSize, tiles.GetLength(0)) && z < Math.Min(realmSize, tiles.GetLength(1))
            && tiles[x, z]?.GetAllianceUid() == owner;
    }

    /// <summary>The place among the three groups of a kind.</summary>
    private static int AlignmentOf(Player? player, long allianceUid) => player?.GetAlignmentWith(allianceUid) switch
    {
        PlayerAlignmentType.Friendly => 0,
        PlayerAlignmentType.NonAggression => 2,
        _ => 1,
    };

    /// <param name="Side">The step in x to the tile beside it.</param>
    /// <param name="Up">The step in z to the other one.</param>
    /// <param name="SideTurn">How an edge towards the tile beside it is turned.</param>
    /// <param name="UpTurn">The same for the other one.</param>
    /// <param name="CornerTurn">How a corner is turned.</param>
    private readonly record struct Quarter(int Side, int Up, int SideTurn, int UpTurn, int CornerTurn)
    {
        /// <summary>The piece for who owns the tiles around the corner too.</summary>
        public TerritoryPiece Choose(bool side, bool up, bool diagonal) => (side, up) switch
        {
            (true, true) => diagonal ? TerritoryPiece.Fill : TerritoryPiece.InnerCorners[CornerTurn],
            (true, false) => TerritoryPiece.Edges[UpTurn],
            (false, true) => TerritoryPiece.Edges[SideTurn],
            _ => TerritoryPiece.OuterCorners[CornerTurn],
        };
    }
}
