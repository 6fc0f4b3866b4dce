namespace Solvane.ClientCore.WorldMap;

/// <summary>Lets the terrain look different in each season.</summary>
public interface IWorldMapTerrainSeasonManager
{
    Material[] SetSeasonalMaterials(Material[] sharedMaterials);
}

public static class WorldMapTerrainFactory
{
    /// <summary>Null where all seasons are alike.</summary>
    public static IWorldMapTerrainSeasonManager? TerrainSeasonManager { get; set; }
}
