/*
 * Holds what one level of a territory node brings: unit capacity, costs, and separate stats for
 * node and territory.
 */
namespace Solvane.GameModel.Data;

public partial class TerritoryNodeLevel : GameData
{
    [From("unit_capacity")] public int UnitCapacity { get; set; }
    [From("alliance_costs")] public readonly List<Cost> allianceCosts = [];
    [From("stats")] public readonly List<Stat> stats = [];
    [From("territory_stats")] public readonly List<Stat> territoryStats = [];
}
