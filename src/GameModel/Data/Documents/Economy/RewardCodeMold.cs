/*
 * Describes a reward code: its text, limit, expiry and reward, and the claims made so far.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("reward_code", Runtime = typeof(RewardCode))]
public partial class RewardCodeMold : JsonGameMold
{
    [Key(Lenient)] public long uid;
    [Key] public string? code;
    [Key] public int limit;
    [Key(Lenient | Quiet)] public long expire_ts;
    [Key] public RewardMold? reward;
    [Key] public RewardCodeClaimedMold[]? claimed_by;
}
