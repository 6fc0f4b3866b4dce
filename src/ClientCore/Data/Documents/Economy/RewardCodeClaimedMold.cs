/*
 * Records that a player claimed a reward code, by player id and claim time.
 */
using static Solvane.ClientCore.Data.KeyOptions;

namespace Solvane.ClientCore.Data;

[Document("reward_code_claimed", Runtime = typeof(RewardCodeClaimed))]
public partial class RewardCodeClaimedMold : JsonGameMold
{
    [Key(Lenient | Quiet)] public long player;
    [Key(Lenient | Quiet)] public long claimed_ts;
}
