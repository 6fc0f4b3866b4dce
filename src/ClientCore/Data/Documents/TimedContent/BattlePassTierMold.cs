/*
 * Describes one battle pass tier: the points it requires, its regular and premium rewards, and its
 * purchase costs.
 */
using static Solvane.ClientCore.Data.KeyOptions;

namespace Solvane.ClientCore.Data;

[Document("battle_pass_tier", Runtime = typeof(BattlePassTier))]
public partial class BattlePassTierMold : JsonGameMold
{
    [Key(Lenient)] public long points_required;
    [Key] public RewardMold? reward;
    [Key] public RewardMold? premium_reward;
    [Key] public CostMold[]? purchase_costs;
}
