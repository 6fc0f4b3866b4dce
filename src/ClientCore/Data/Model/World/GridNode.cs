/*
 * Marks one grid position; a March lists such nodes as its intersects.
 */
namespace Solvane.ClientCore.Data;

public partial class GridNode : GameData
{
    [From("x")] public int X { get; set; }
    [From("y")] public int Y { get; set; }
}
