namespace Solvane.Game.WorldMap;

/// <summary>An outpost on the map.</summary>
public sealed class OutpostCanvas : CityBaseCanvas
{
    protected override int MostLevels => 20;

    protected override int GetLevel(City shown) => shown.GetOutpostStructure()?.Level ?? 1;
}
