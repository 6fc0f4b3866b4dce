/*
 * Records which player claimed a reward code and when; RewardCodeMold lists these entries.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("reward_code_claimed", Runtime = typeof(RewardCodeClaimed))]
public partial class RewardCodeClaimedMold : JsonGameMold
{
    [Key(Lenient | Quiet)] public long player;
    [Key(Lenient | Quiet)] public long claimed_ts;
}
