namespace Solvane.Game.WorldMap;

/// <content>The ground and whose it is.</content>
public sealed partial class TileSelectionResources
{
    /// <summary>The ground of one grid, with a material for each of its pictures.</summary>
    [Wired] public MeshRenderer terrainChunkTemplate = null!;

    /// <summary>Each holds 64 kinds of tiles. They are large, so they are read when the map is first asked for.</summary>
    [Wired] public List<Sprite> terrainPictures = [];

    /// <summary>What grows on the ground of one grid.</summary>
    [Wired] public MeshRenderer woodsChunkTemplate = null!;

    /// <summary>The territory of one grid, with a material for each group of the generator.</summary>
    [Wired] public MeshRenderer territoryChunkTemplate = null!;

    // Free ground that a city is about to win.
    [Wired] public SimplePoolableObject contestedTerritoryFriendly = null!;
    [Wired] public SimplePoolableObject contestedTerritoryNAP = null!;
    [Wired] public SimplePoolableObject contestedTerritoryUnfriendly = null!;
}
