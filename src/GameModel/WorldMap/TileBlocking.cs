namespace Solvane.GameModel.WorldMap;

/// <summary>What a tile of the terrain lets stand on it.</summary>
public enum TileBlocking : byte
{
    Unblocked = 0,
    Blocked = 1,
    LocationOnly = 2,
    NoTerritory = 3,
    Unbuildable = 4,
}
