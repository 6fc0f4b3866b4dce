namespace Solvane.ClientCore.WorldMap;

/// <summary>Whose territory a tile is.</summary>
public partial class TerritoryTile;
