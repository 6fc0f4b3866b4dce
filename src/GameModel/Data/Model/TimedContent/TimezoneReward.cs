/*
 * Holds a reward with its start and end time and the time it was last claimed.
 */
namespace Solvane.GameModel.Data;

public partial class TimezoneReward : GameData
{
    [From("last_claimed_ts")] public long LastClaimedTime { get; set; }
    [From("start_time")] public int StartTime { get; set; }
    [From("end_time")] public int EndTime { get; set; }
    [From("reward")] public Reward? Reward { get; set; }
}
