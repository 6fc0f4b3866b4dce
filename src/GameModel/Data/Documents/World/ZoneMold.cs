/*
 * Document of a zone, whose area is a list of triangles.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("zone", Runtime = typeof(Zone))]
public partial class ZoneMold : JsonGameMold
{
    [Key] public ZoneTriangleMold[]? triangles;
    [Key] public bool instagib;
    [Key(Lenient | Quiet)] public int level_required;

    /// <summary>
    /// Zero, the default, and negative values mean no restriction; 1 is the lowest level that
    /// restricts.
    /// </summary>
    public bool IsLevelRestricted => level_required > 0;
}
