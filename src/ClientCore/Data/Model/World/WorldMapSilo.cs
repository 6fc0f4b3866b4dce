namespace Solvane.ClientCore.Data;

/// <summary>A missile silo on the map.</summary>
public partial class WorldMapSilo;
