/*
 * Bounds a period by start and end times, with separate flags so that processing the start and the
 * end are recorded independently.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("active_period", Runtime = typeof(ActivePeriod))]
public partial class ActivePeriodMold : JsonGameMold
{
    [Key(Lenient | Quiet)] public long start_ts;
    [Key(Lenient | Quiet)] public long end_ts;
    [Key] public bool start_processed;
    [Key] public bool end_processed;
}
