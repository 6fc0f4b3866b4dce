namespace Solvane.GameModel.Data;

public partial class BattlePassTier : GameData
{
    [From("points_required")] public long PointsRequired { get; set; }
    [From("reward")] public Reward? Reward { get; set; }
    [From("premium_reward")] public Reward? PremiumReward { get; set; }
    [From("purchase_costs")] public readonly List<Cost> purchaseCosts = [];
}
