namespace Solvane.GameModel.Data;

/// <summary>What a structure is and does at one level. Level 0 is the empty plot, level 1 the structure as it is built.</summary>
public partial class StructureLevel : UpgradeLevel
{
    [From("storage")] public readonly List<Currency> storage = [];
    [From("protection")] public readonly List<Currency> protection = [];
    [From("production")] public readonly List<Unit> production = [];
    [From("structure_allowances")] public readonly List<StructureAllowance> structureAllowances = [];
    [From("attributes")] public readonly List<Attribute> attributes = [];

    [From("unit_capacity")] public int UnitCapacity { get; set; }

    [From("production_capacity")] public int ProductionUnitCapacity { get; set; }

    [From("static_unit_capacity")] public int StaticUnitCapacity { get; set; }

    [From("destruction_reward")] public Reward? DestructionReward { get; set; }

    [From("demolition_reward")] public Reward? DemolitionReward { get; set; }

    [From("friend_collect_reward")] public Reward? FriendCollectReward { get; set; }

    [From("execute_rewards")] public List<RandomReward> ExecuteRewards { get; } = [];

    /// <summary>What the structure produces each minute.</summary>
    [From("generate")] public List<Currency> GeneratedResources { get; } = [];

    /// <summary>How much of its production it holds until someone collects it.</summary>
    [From("limit")] public List<Currency> GenerateLimits { get; } = [];

    /// <summary>Whether the structure disappears when it reaches this level.</summary>
    [From("auto_demolish")] public bool AutoDemolish { get; set; }

    public override UpgradeType GetUpgradeType() => UpgradeType.Structure;

    public Reward? GetDemolishReward() => DemolitionReward;

    /// <summary>As <see cref="UpgradeLevel.GetStat"/>, but logs a question without a subtype.</summary>
    public Stat? GetStatBySubtype(string? statSubtype)
    {
        if (statSubtype == null)
            LogUtils.LogError("Subtype is null");
        return GetStat(statSubtype);
    }

    /// <summary>How many it trains at once, or takes in.</summary>
    public int GetRoomForTroops() => Math.Max(ProductionUnitCapacity, UnitCapacity);

    public int GetAttack() => attributes.Get("attack")?.Value ?? 0;

    public bool CanProduce(string unitSubtype) => production.Get(unitSubtype) != null;

    public bool GeneratesResources() => GeneratedResources.Count > 0;

    public bool HasStorage() => storage.Count > 0;

    public long GetStorageLimit(string currencySubtype) => GenerateLimits.Get(currencySubtype)?.Quantity ?? 0;

    public long CalculateStorage(string currencySubtype, double modifier) => Scale(storage, currencySubtype, modifier);

    public long CalculateProtected(string currencySubtype, double modifier) => Scale(protection, currencySubtype, modifier);

    private static long Scale(List<Currency> amounts, string currencySubtype, double modifier) =>
        amounts.Get(currencySubtype) is { } currency ? GameMath.Floor(currency.Quantity * modifier) : 0;
}
