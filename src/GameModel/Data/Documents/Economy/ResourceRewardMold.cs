/*
 * Pairs a lazily referenced reward with its chance and a flag that tells whether it's active.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("resource_reward", Runtime = typeof(ResourceReward))]
public partial class ResourceRewardMold : JsonGameMold
{
    [Key] public LazyMold<RewardMold>? reward;
    [Key] public bool active;
    [Key(Lenient)] public double chance;
}
