/*
 * Names by id the realm that an overwrite applies to.
 */
using static Solvane.ClientCore.Data.KeyOptions;

namespace Solvane.ClientCore.Data;

[Document("overwrite_realm", Runtime = typeof(OverwriteRealm))]
public partial class OverwriteRealmMold : ServerGameMold
{
    [Key(Lenient | Quiet)] public long realm;
}
