/*
 * Sets the points one tier requires and its two rewards, regular and premium, along with the costs
 * of purchasing it.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("battle_pass_tier", Runtime = typeof(BattlePassTier))]
public partial class BattlePassTierMold : JsonGameMold
{
    [Key(Lenient)] public long points_required;
    [Key] public RewardMold? reward;
    [Key] public RewardMold? premium_reward;
    [Key] public CostMold[]? purchase_costs;
}
