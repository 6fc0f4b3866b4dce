/*
 * Document of the unit groups reinforcing a territory node, with alliance and position; it derives
 * from ServerGameMold, not directly from JsonGameMold.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("reinforced_units", Runtime = typeof(ReinforcedUnits))]
public partial class ReinforcedUnitsMold : ServerGameMold
{
    [Key(Lenient | Quiet)] public long alliance;
    [Key(Lenient)] public long territory_node_uid;
    [Key] public int x;
    [Key] public int y;
    [Key] public UnitGroupMold[]? unit_groups;
}
