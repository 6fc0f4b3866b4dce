/*
 * Document of units that share an owner and an origin, used by rallies, reinforcements and
 * territory nodes.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("unit_group", Runtime = typeof(UnitGroup))]
public partial class UnitGroupMold : JsonGameMold
{
    [Key(Lenient)] public long origin_uid;
    [Key(Lenient | Quiet)] public long owner;
    [Key] public UnitMold[]? units;
    [Key(Lenient | Quiet)] public string? _owner_name;
    /// <summary>
    /// Starts at -1, which keeps a missing icon apart from icon 0.
    /// </summary>
    [Key(Lenient)] public int _owner_icon = -1;
}
