/*
 * Records a claimed news reward by its number, not by a nested reward.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("claimed_news_reward", Runtime = typeof(ClaimedNewsReward))]
public partial class ClaimedNewsRewardMold : JsonGameMold
{
    [Key(Lenient | Quiet)] public long news_reward;
}
