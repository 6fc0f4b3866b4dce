/*
 * Holds a set of schedules with the current week and a realm age restriction; the week is stored,
 * not computed from a clock here.
 */
using static Solvane.ClientCore.Data.KeyOptions;

namespace Solvane.ClientCore.Data;

[Document("global_scheduler", Runtime = typeof(GlobalScheduler))]
public partial class GlobalSchedulerMold : ServerGameMold
{
    [Key(Lenient)] public long uid;
    [Key(Lenient | Quiet)] public int realm_age_restrictions;
    [Key] public ScheduleMold[]? schedules;
    [Key] public int current_week;
}
