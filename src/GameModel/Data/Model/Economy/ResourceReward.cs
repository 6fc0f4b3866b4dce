/*
 * Holds a chance, an active flag and a reward that is fetched through its lazy instance.
 */
namespace Solvane.GameModel.Data;

public partial class ResourceReward : GameData
{
    [From("reward")] private LazyInstance<Reward, RewardMold>? reward;
    [From("active")] public bool Active { get; set; }
    [From("chance")] public double Chance { get; set; }

    public Reward? Reward => reward?.GetInstance();
}
