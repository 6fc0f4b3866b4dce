/*
 * Gives a news reward its own id and nests the reward itself.
 */
using static Solvane.ClientCore.Data.KeyOptions;

namespace Solvane.ClientCore.Data;

[Document("news_reward", Runtime = typeof(NewsReward))]
public partial class NewsRewardMold : JsonGameMold
{
    [Key(Lenient)] public long uid;
    [Key] public RewardMold? reward;
}
