/*
 * Marks a news reward as claimed, naming it by id without nesting it.
 */
using static Solvane.ClientCore.Data.KeyOptions;

namespace Solvane.ClientCore.Data;

[Document("claimed_news_reward", Runtime = typeof(ClaimedNewsReward))]
public partial class ClaimedNewsRewardMold : JsonGameMold
{
    [Key(Lenient | Quiet)] public long news_reward;
}
