namespace Solvane.Game.WorldMap;

public sealed partial class TileSelectionResources
{
    [Wired] public MarchMesh marchTemplate = null!;
}
