/*
 * Document of a territory node on the map: its position, life, level, stationed unit groups, costs
 * and demolition data. It shares the document name territory_node with TerritoryNodeClient, which
 * holds the display side.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("territory_node", Runtime = typeof(TerritoryNode))]
public partial class TerritoryNodeMold : JsonGameMold, INameable
{
    [Key(Lenient)] public long uid;
    [Key] public int x;
    [Key] public int y;
    [Key] public int life;
    [Key] public int level;
    [Key(Lenient | Quiet)] public long last_damaged_ts;
    [Key] public int max_life;
    [Key] public int limit;
    [Key] public CostMold[]? alliance_costs;
    [Key] public UnitGroupMold[]? unit_groups;
    [Key] public string? name;
    [Key(Lenient | Quiet)] public long demolition_ts;
    [Key(Lenient | Quiet)] public int demolition_time;
    [Key] public CostMold[]? teleport_alliance_costs;
    /// <summary>
    /// Capacity and stats per level live in these records; the level field above is a plain number
    /// that does not select one by itself.
    /// </summary>
    [Key] public TerritoryNodeLevelMold[]? levels;

    public string? GetName() => name;
}
