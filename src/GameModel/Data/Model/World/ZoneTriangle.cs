/*
 * Gives one triangle of a Zone by its three corners in whole numbers; the same digit pairs an x
 * with its y.
 */
namespace Solvane.GameModel.Data;

public partial class ZoneTriangle : GameData
{
    [From("x1")] public int X1 { get; set; }
    [From("y1")] public int Y1 { get; set; }
    [From("x2")] public int X2 { get; set; }
    [From("y2")] public int Y2 { get; set; }
    [From("x3")] public int X3 { get; set; }
    [From("y3")] public int Y3 { get; set; }
}
