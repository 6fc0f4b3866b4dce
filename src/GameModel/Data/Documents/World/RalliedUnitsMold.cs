/*
 * Document of the unit groups rallied at one map position, with a player id beside them.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("rallied_units", Runtime = typeof(RalliedUnits))]
public partial class RalliedUnitsMold : JsonGameMold
{
    [Key] public int x;
    [Key] public int y;
    [Key(Lenient | Quiet)] public long player;
    [Key] public UnitGroupMold[]? unit_groups;
}
