namespace Solvane.Game.WorldMap;

/// <summary>
/// The templates of everything on the world map. Those of each area stand in a file of their own, as do their fields. All are named in
/// content/data/TileSelectionResources.xml.
/// </summary>
public sealed partial class TileSelectionResources : DataAsset;
