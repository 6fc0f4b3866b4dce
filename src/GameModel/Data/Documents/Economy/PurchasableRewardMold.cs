/*
 * Offers a reward for a cost, with a limit beside the number already purchased.
 */
namespace Solvane.GameModel.Data;

[Document("purchasable_reward", Runtime = typeof(PurchasableReward))]
public partial class PurchasableRewardMold : JsonGameMold
{
    [Key] public CostMold[]? costs;
    [Key] public RewardMold? reward;
    [Key] public int limit;
    [Key] public int purchased;
}
