/*
 * Document of what one territory node level offers: unit capacity, alliance costs, and separate
 * stat lists for node and territory.
 */
namespace Solvane.GameModel.Data;

[Document("territory_node_level", Runtime = typeof(TerritoryNodeLevel))]
public partial class TerritoryNodeLevelMold : JsonGameMold
{
    [Key] public int unit_capacity;
    [Key] public CostMold[]? alliance_costs;
    [Key] public StatMold[]? stats;
    [Key] public StatMold[]? territory_stats;
}
