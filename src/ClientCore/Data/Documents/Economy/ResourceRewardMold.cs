/*
 * Describes a resource reward with its chance and active flag.
 */
using static Solvane.ClientCore.Data.KeyOptions;

namespace Solvane.ClientCore.Data;

[Document("resource_reward", Runtime = typeof(ResourceReward))]
public partial class ResourceRewardMold : JsonGameMold
{
    /// <summary>
    /// Looked up on first use, not nested here.
    /// </summary>
    [Key] public LazyMold<RewardMold>? reward;
    [Key] public bool active;
    [Key(Lenient)] public double chance;
}
