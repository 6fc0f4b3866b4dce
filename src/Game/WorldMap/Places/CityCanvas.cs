namespace Solvane.Game.WorldMap;

/// <summary>A player's home on the map.</summary>
public sealed class CityCanvas : CityBaseCanvas
{
    protected override int MostLevels => 25;

    protected override int GetLevel(City shown) => shown.GetStructureByBuildingType(StructureType.Headquarters)?.Level ?? 1;
}
