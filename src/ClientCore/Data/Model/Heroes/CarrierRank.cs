/*
 * Holds the data of one carrier rank; Carrier uses its Rank as the index here and adds this power.
 */
namespace Solvane.ClientCore.Data;

public partial class CarrierRank : GameData
{
    [From("power")] public int Power { get; set; }
    [From("reward")] public Reward? Reward { get; set; }
    [From("requirements")] public readonly List<Requirement> requirements = [];
    [From("costs")] public readonly List<Cost> costs = [];
    [From("stats")] public readonly List<Stat> stats = [];
}
