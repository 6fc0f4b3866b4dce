/*
 * Keeps the current week beside an array of ScheduleMold, whose entries carry their own week, day
 * and time.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("global_scheduler", Runtime = typeof(GlobalScheduler))]
public partial class GlobalSchedulerMold : ServerGameMold
{
    [Key(Lenient)] public long uid;
    [Key(Lenient | Quiet)] public int realm_age_restrictions;
    [Key] public ScheduleMold[]? schedules;
    [Key] public int current_week;
}
