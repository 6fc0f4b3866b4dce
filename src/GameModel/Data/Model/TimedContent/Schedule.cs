/*
 * Describes a scheduled run by week, day, time and duration, with its rules as text, the time it
 * last ran and the documents it targets.
 */
namespace Solvane.GameModel.Data;

public partial class Schedule : GameData
{
    [From("day")] public string Day { get; set; } = "";
    [From("time")] public string Time { get; set; } = "";
    [From("duration")] public int Duration { get; set; }
    [From("last_run_ts")] public long LastRunTime { get; set; }
    [From("run_rules")] public string RunRules { get; set; } = "";
    [From("documents")] public List<ScheduleTargetDocuments> ScheduleTargetDocuments { get; } = [];
    [From("week")] public int Week { get; set; }
}
