/*
 * Names the realm of a relocation by id, with a name that may be null.
 */
using static Solvane.ClientCore.Data.KeyOptions;

namespace Solvane.ClientCore.Data;

[Document("relocate_realm", Runtime = typeof(RelocateRealm))]
public partial class RelocateRealmMold : JsonGameMold
{
    [Key(Lenient | Quiet)] public long realm;
    [Key(OrNull)] public string? _name;
}
