/*
 * Records a claimed news reward by number, without the reward itself.
 */
namespace Solvane.GameModel.Data;

public partial class ClaimedNewsReward : GameData
{
    [From("news_reward")] public long NewsReward { get; set; }
}
