/*
 * Describes one tier of a battle pass: the points it requires, what buying it costs, and a free
 * and a premium reward.
 */
namespace Solvane.GameModel.Data;

public partial class BattlePassTier : GameData
{
    [From("purchase_costs")] public readonly List<Cost> purchaseCosts = [];
    [From("reward")] private LazyInstance<Reward, RewardMold>? reward;
    [From("premium_reward")] private LazyInstance<Reward, RewardMold>? premiumReward;

    [From("points_required")] public long PointsRequired { get; set; }

    /// <summary>
    /// Comes from the lazy holder when read; null if the tier has none.
    /// </summary>
    public Reward? Reward => reward?.GetInstance();

    public Reward? PremiumReward => premiumReward?.GetInstance();
}
