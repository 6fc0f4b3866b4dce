/*
 * Times a run by week, day and time, remembers when it last ran, and lists the documents it
 * concerns; GlobalSchedulerMold holds these.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("schedule", Runtime = typeof(Schedule))]
public partial class ScheduleMold : ServerGameMold
{
    [Key] public string? day;
    [Key] public string? time;
    [Key] public int duration;
    [Key(Lenient | Quiet)] public long last_run_ts;
    [Key] public string? run_rules;
    [Key] public ScheduleTargetDocumentsMold[]? documents;
    [Key(Lenient | Quiet)] public int week;
}
