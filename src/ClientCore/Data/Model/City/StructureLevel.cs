/*
 * Describes what one structure level costs, requires, holds, produces and grants. The lists are
 * created with the level and never null, while each single reward is null when the level has none.
 */
namespace Solvane.ClientCore.Data;

public partial class StructureLevel : GameData
{
    [From("upgrade_cost")] public int UpgradeCost { get; set; }
    [From("power")] public long PowerGain { get; set; }
    [From("unit_capacity")] public int UnitCapacity { get; set; }
    [From("production_capacity")] public int ProductionUnitCapacity { get; set; }
    [From("static_unit_capacity")] public int StaticUnitCapacity { get; set; }
    /// <summary>
    /// Four separate rewards follow, each under its own key, so a change to one leaves the other
    /// three as they are.
    /// </summary>
    [From("reward")] public Reward? Reward { get; set; }
    [From("destruction_reward")] public Reward? DestructionReward { get; set; }
    [From("demolition_reward")] public Reward? DemolitionReward { get; set; }
    [From("friend_collect_reward")] public Reward? FriendCollectReward { get; set; }
    [From("execute_rewards")] public List<RandomReward> ExecuteRewards { get; } = [];
    [From("generate")] public List<Currency> GeneratedResources { get; } = [];
    /// <summary>
    /// Kept apart from the generated currencies, and nothing here ties the two lists by index;
    /// compare entries by their currency subtype, not by position.
    /// </summary>
    [From("limit")] public List<Currency> GenerateLimits { get; } = [];
    [From("storage")] public readonly List<Currency> storage = [];
    [From("protection")] public readonly List<Currency> protection = [];
    [From("production")] public readonly List<Unit> production = [];
    [From("requirements")] public readonly List<Requirement> requirements = [];
    [From("costs")] public readonly List<Cost> costs = [];
    [From("stats")] public readonly List<Stat> stats = [];
    [From("structure_allowances")] public readonly List<StructureAllowance> structureAllowances = [];
    [From("attributes")] public readonly List<Attribute> attributes = [];
    [From("auto_demolish")] public bool AutoDemolish { get; set; }
}
