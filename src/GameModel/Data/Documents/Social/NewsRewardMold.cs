/*
 * Pairs a uid with a nullable RewardMold, so a reward can be identified by number.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("news_reward", Runtime = typeof(NewsReward))]
public partial class NewsRewardMold : JsonGameMold
{
    [Key(Lenient)] public long uid;
    [Key] public RewardMold? reward;
}
