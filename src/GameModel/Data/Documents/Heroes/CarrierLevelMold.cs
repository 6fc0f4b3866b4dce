/*
 * Describes one level of a carrier: its power, abilities, stats, costs and rewards. CarrierMold
 * keeps these entries in its levels array and looks them up with GetLevelAt.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("carrier_level", Runtime = typeof(CarrierLevel))]
public partial class CarrierLevelMold : JsonGameMold
{
    [Key] public int power;
    [Key] public int tier;
    [Key] public int revive_seconds;
    [Key] public CarrierAbilityMold[]? abilities;
    [Key] public AttributeMold[]? attributes;
    [Key] public RequirementMold[]? requirements;
    [Key] public CostMold[]? costs;
    [Key] public StatMold[]? stats;
    [Key] public RewardMold? destruction_reward;
    [Key] public RewardMold? reward;
    /// <summary>
    /// Kept apart from costs, just as buy_requirements is kept apart from requirements.
    /// </summary>
    [Key] public CostMold[]? buy_costs;
    [Key] public long xp_required;
    [Key] public int rank_required;
    [Key(Lenient | Quiet)] public int rarity_overwrite;
    [Key] public RequirementMold[]? buy_requirements;
}
