/*
 * Holds a start and an end time, with a separate processed flag for each.
 */
namespace Solvane.GameModel.Data;

public partial class ActivePeriod : GameData
{
    [From("start_ts")] public long StartTimeStamp { get; set; }
    [From("end_ts")] public long EndTimeStamp { get; set; }
    [From("start_processed")] public bool StartProcessed { get; set; }
    [From("end_processed")] public bool EndProcessed { get; set; }
}
