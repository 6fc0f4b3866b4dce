/*
 * Describes one level of a structure on the data side: what it requires and costs, what it
 * rewards, and its stats, currencies and production. StructureMold keeps these in its levels
 * array, where the index is the level number.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("structure_level", Runtime = typeof(StructureLevel))]
public partial class StructureLevelMold : JsonGameMold
{
    [Key] public RequirementMold[]? requirements;
    [Key] public CostMold[]? costs;
    [Key(Lenient)] public long power;
    [Key] public int upgrade_cost;
    [Key] public int unit_capacity;
    [Key] public int production_capacity;
    [Key] public int static_unit_capacity;
    [Key] public RewardMold? reward;
    [Key] public RewardMold? destruction_reward;
    [Key] public RewardMold? demolition_reward;
    [Key] public RewardMold? friend_collect_reward;
    [Key] public RandomRewardMold[]? execute_rewards;
    [Key] public StatMold[]? stats;
    [Key] public CurrencyMold[]? generate;
    [Key] public CurrencyMold[]? limit;
    [Key] public CurrencyMold[]? storage;
    [Key] public UnitMold[]? production;
    [Key] public CurrencyMold[]? protection;
    [Key] public StructureAllowanceMold[]? structure_allowances;
    [Key] public AttributeMold[]? attributes;
    [Key] public bool auto_demolish;

    /// <summary>
    /// Looks the number up in the attributes instead of a key of its own. Without an "attack"
    /// attribute the result is 0, the same as for one whose value is 0.
    /// </summary>
    public int GetAttack() => attributes.GetMold("attack")?.value ?? 0;
}
