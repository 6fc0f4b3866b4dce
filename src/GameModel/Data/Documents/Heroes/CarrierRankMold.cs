/*
 * Describes one rank of a carrier, with its power, stats and reward, and the requirements and
 * costs attached.
 */
namespace Solvane.GameModel.Data;

[Document("carrier_rank", Runtime = typeof(CarrierRank))]
public partial class CarrierRankMold : JsonGameMold
{
    [Key] public int power;
    [Key] public RewardMold? reward;
    [Key] public RequirementMold[]? requirements;
    [Key] public CostMold[]? costs;
    [Key] public StatMold[]? stats;
}
