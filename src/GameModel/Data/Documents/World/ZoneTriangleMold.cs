/*
 * Document of one triangle of a zone, stored as six flat numbers that Points pairs into corners in
 * the order 1, 2, 3.
 */
namespace Solvane.GameModel.Data;

[Document("zone_triangle", Runtime = typeof(ZoneTriangle))]
public partial class ZoneTriangleMold : JsonGameMold
{
    [Key] public int x1;
    [Key] public int y1;
    [Key] public int x2;
    [Key] public int y2;
    [Key] public int x3;
    [Key] public int y3;

    /// <summary>The three corners, in a new array.</summary>
    public RealmVectorStruct[] Points => [new(x1, y1), new(x2, y2), new(x3, y3)];
}
