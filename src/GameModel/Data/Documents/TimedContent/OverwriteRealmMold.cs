/*
 * Ties an overwrite to one realm number, as an element of OverwriteMold.overwrite_realms.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("overwrite_realm", Runtime = typeof(OverwriteRealm))]
public partial class OverwriteRealmMold : ServerGameMold
{
    [Key(Lenient | Quiet)] public long realm;
}
