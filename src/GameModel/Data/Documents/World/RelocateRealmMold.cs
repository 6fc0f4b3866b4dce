/*
 * Document naming one realm that relocation may involve; RealmMold lists these under
 * relocate_allowed.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("relocate_realm", Runtime = typeof(RelocateRealm))]
public partial class RelocateRealmMold : JsonGameMold
{
    [Key(Lenient | Quiet)] public long realm;
    [Key(OrNull)] public string? _name;
}
