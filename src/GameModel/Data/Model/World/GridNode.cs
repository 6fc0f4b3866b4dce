namespace Solvane.GameModel.Data;

/// <summary>A grid of a realm, in grid coordinates.</summary>
public partial class GridNode : GameData
{
    public GridNode(int x, int y)
        : this("grid_node", "grid_node") => (X, Y) = (x, y);

    [From("x")] public int X { get; set; }

    [From("y")] public int Y { get; set; }
}
