/*
 * Pairs a reward with integer start and end times, and records when it was last claimed.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("timezone_reward", Runtime = typeof(TimezoneReward))]
public partial class TimezoneRewardMold : JsonGameMold
{
    [Key(Lenient | Quiet)] public long last_claimed_ts;
    [Key] public int start_time;
    [Key] public int end_time;
    [Key] public RewardMold? reward;
}
