/*
 * Pairs a points threshold with a reward, which is fetched from its lazy holder on access.
 */
namespace Solvane.GameModel.Data;

public partial class ChallengeTier : GameData
{
    [From("points_required")] public long PointsRequired { get; set; }
    [From("reward")] private LazyInstance<Reward, RewardMold>? reward;

    public Reward? Reward => reward?.GetInstance();
}
