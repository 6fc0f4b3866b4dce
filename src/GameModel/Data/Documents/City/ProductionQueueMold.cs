/*
 * Describes a city's production queue: the units in it, those ready to collect, and the times at
 * which the whole and the next unit finish.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("production_queue", Runtime = typeof(ProductionQueue))]
public partial class ProductionQueueMold : JsonGameMold
{
    [Key(Lenient | Quiet)] public long start_ts;
    [Key(Lenient | Quiet)] public long finish_ts;
    [Key(Lenient | Quiet)] public long unit_ts;
    [Key(Lenient | Quiet)] public long next_unit_ts;
    [Key] public UnitMold[]? units;
    [Key] public UnitMold[]? collectable_units;
    [Key(Lenient | Quiet)] public int entry_limit;
    [Key] public bool collection;
    /// <summary>
    /// Stays at -1 until an id is read, so 0 is not taken for a missing request.
    /// </summary>
    [Key(Lenient | Quiet)] public long help_request_id = -1;
    [Key] public bool help_request_allowed;
}
