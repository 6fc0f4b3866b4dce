/*
 * Carries a realm, its points and their history as data for the runtime type AssignedRealm.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("assigned_realm", Runtime = typeof(AssignedRealm))]
public partial class AssignedRealmMold : JsonGameMold
{
    /// <summary>
    /// Has both Lenient and Quiet, as point_history does, while points is only Lenient.
    /// </summary>
    [Key(Lenient | Quiet)] public long realm;
    [Key(Lenient)] public long points;
    [Key(Lenient | Quiet)] public string? point_history;
}
