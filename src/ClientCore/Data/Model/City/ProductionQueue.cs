/*
 * Holds the state of one production queue as keyed data, with its units split into two lists. The
 * list instances are fixed at construction, so the queue is updated by changing their contents,
 * not by assigning new lists.
 */
namespace Solvane.ClientCore.Data;

public partial class ProductionQueue : GameData
{
    [From("finish_ts")] public long duration;
    [From("start_ts")] public long StartTime { get; set; }
    [From("finish_ts")] public long FinishTime { get; set; }
    [From("unit_ts")] public long UnitTime { get; set; }
    [From("next_unit_ts")] public long NextUnitTime { get; set; }
    [From("entry_limit")] public int EntryLimit { get; set; }
    [From("collection")] public bool Collection { get; set; }
    [From("help_request_id")] public long HelpRequestId { get; set; }
    [From("help_request_allowed")] public bool HelpRequestAllowed { get; set; }
    [From("units")] public readonly List<Unit> units = [];
    /// <summary>
    /// The key differs from the member name; the string in the attribute is what must match the
    /// data.
    /// </summary>
    [From("collectable_units")] public readonly List<Unit> collection_units = [];
    public TroopTimer? troopTimer;

    /// <summary>Finishes every batch of the queue.</summary>
    public void ProduceAll() => throw new NotImplementedException();
}
