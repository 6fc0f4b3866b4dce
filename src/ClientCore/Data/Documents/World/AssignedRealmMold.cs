/*
 * Records a realm assignment with its points; point_history is kept as one raw string that is not
 * parsed here.
 */
using static Solvane.ClientCore.Data.KeyOptions;

namespace Solvane.ClientCore.Data;

[Document("assigned_realm", Runtime = typeof(AssignedRealm))]
public partial class AssignedRealmMold : JsonGameMold
{
    [Key(Lenient | Quiet)] public long realm;
    [Key(Lenient)] public long points;
    [Key(Lenient | Quiet)] public string? point_history;
}
