namespace Solvane.GameModel.Data;

/// <summary>
/// Where a city trains or heals troops. The batches run one after another, and all of them are delivered when the last one is done.
/// </summary>
public partial class ProductionQueue : GameData, IBoost
{
    public const string HospitalSubtype = "hospital";

    private const float HelpShare = 0.01f;
    private const long LeastHelpSeconds = 60;

    /// <summary>The batches, the first one being made now.</summary>
    [From("units")] public readonly List<Unit> units = [];

    /// <summary>Finished troops that wait for the player.</summary>
    [From("collectable_units")] public readonly List<Unit> collection_units = [];
    public long duration;
    public TroopTimer? troopTimer;

    public ProductionQueue(ProductionQueueMold mold)
        : this(mold.type, mold.subtype)
    {
        CopyFrom(mold);
        duration = FinishTime - StartTime;
    }

    [From("start_ts")] public long StartTime { get; set; }

    /// <summary>The server second in which everything is done.</summary>
    [From("finish_ts")] public long FinishTime { get; set; }

    [From("unit_ts")] public long UnitTime { get; set; }

    [From("next_unit_ts")] public long NextUnitTime { get; set; }

    /// <summary>The most batches at once; below 1 there is no limit.</summary>
    [From("entry_limit")] public int EntryLimit { get; set; }

    /// <summary>Whether finished troops wait until the player collects them.</summary>
    [From("collection")] public bool Collection { get; set; }

    [From("help_request_id")] public long HelpRequestId { get; set; } = -1;

    [From("help_request_allowed")] public bool HelpRequestAllowed { get; set; }

    public bool IsHospital() => subtype == HospitalSubtype;

    public bool IsEmpty() => units.Count == 0;

    public bool IsFull() => EntryLimit >= 1 && units.Count >= EntryLimit;

    public Unit? GetCurrentUnit() => units.At(0);

    public bool ContainsUnit(string unitSubtype) => units.Get(unitSubtype) != null;

    public long CalculateUnitCount(string unitSubtype) => units.GetCount(unitSubtype);

    public long CalculateUnitCount() => units.GetTotalCount();

    public bool ContainsCollectionUnits() => collection_units.Count > 0;

    /// <summary>Drops units from the batches, the last one first. The time stays as it is.</summary>
    public void RemoveUnits(string unitSubtype, long quantity) => units.TakeStack(unit => unit.subtype == unitSubtype, quantity);

    public long CalculateProductionTime(Unit unit) =>
        SharedUnitUtils.CalculateProductionTimeSeconds(unit.UnitType, unit.BuildCost, true, unit.Quantity, IsHospital());

    public long GetTotalProductionTime() => FinishTime - StartTime;

    public long GetRemainingProductionTime() => Math.Max(FinishTime - TimerManager.GetServerTimeSeconds(), 0);

    /// <summary>How much of the run is over, from 0 to 1.</summary>
    public float GetCompletedProductionScalar()
    {
        long elapsed = duration + TimerManager.GetServerTimeSeconds() - FinishTime;
        return elapsed < 1 ? 0 : elapsed > duration ? 1 : elapsed / (float)duration;
    }

    public void Boost(long seconds)
    {
        const string idle = "The production queue is currently idle and so cannot be boosted.";
        const string forbidden = "The production queue cannot be boosted.";
        if (troopTimer?.IsBoostingAllowed() == true)
            (StartTime, FinishTime) = (StartTime - seconds, FinishTime - seconds);
        this.TryBoost(seconds, idle, forbidden);
    }

    public GameTimer? GetTimer() => troopTimer;

    public BoostType GetBoostType() => BoostType.ProductionQueue;

    /// <summary>What one ally's help takes off: a hundredth of the rest, but a minute at least.</summary>
    public long GetHelpTime() =>
        Math.Max(LeastHelpSeconds, GameMath.Ceiling((FinishTime - TimerManager.GetServerTimeSeconds()) * HelpShare));

    public void ApplyHelp() => Boost(GetHelpTime());

    public void ClearAllianceHelpRequest() => this.ClearHelpRequest(Player.GetCurrentPlayer());
}
