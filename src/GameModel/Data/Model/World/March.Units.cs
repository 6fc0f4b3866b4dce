namespace Solvane.GameModel.Data;

/// <content>Who and what is on the way: the player's own troops and those of others, resources, the hero and the carriers.</content>
public partial class March
{
    private const string QuarterMoreCapacity = "march_25_percent_capacity";
    private const string HalfMoreCapacity = "march_50_percent_capacity";

    public bool HasCurrency() => currencies.Count > 0;

    public bool HasUnits() => units.Count > 0;

    public bool HasUnitGroups() => unitGroups.Count > 0;

    public bool HasHero() => Hero != null;

    public bool HasCarrier() => carriers.Count > 0;

    public bool HasCarrier(long carrierId) => carriers.Exists(carrier => carrier.id == carrierId);

    public void AddUnits(IReadOnlyList<Unit> added) => units.AddRange(added);

    public void AddUnitGroups(IReadOnlyList<UnitGroup> added) => unitGroups.AddRange(added);

    /// <summary>Sets how many troops of a kind come along.</summary>
    public void AdjustUnit(string unitSubtype, long quantity)
    {
        if (deploying)
            LogUtils.LogWarning("Unable to modify units while deploying");
        else if (units.Get(unitSubtype) is { } unit && quantity == 0)
            units.Remove(unit);
        else if (units.Get(unitSubtype) is { } held)
            held.Quantity = quantity;
        else if (quantity != 0 && Unit.Create(unitSubtype, owner?.UniqueId ?? 0, quantity) is { } added)
            units.Add(added);
    }

    /// <summary>Sets how much of a currency is carried.</summary>
    public void AdjustCurrency(string currencySubtype, long quantity)
    {
        if (deploying)
            LogUtils.LogWarning("Unable to modify currencies while deploying");
        else if (currencies.Get(currencySubtype) is { } currency && quantity == 0)
            currencies.Remove(currency);
        else if (currencies.Get(currencySubtype) is { } held)
            held.Set(quantity);
        else if (quantity != 0 && Currency.Create(currencySubtype, quantity) is { } added)
            currencies.Add(added);
    }

    public UnitGroup? GetUnitGroup(long ownerUid) => unitGroups.GetByOwner(ownerUid);

    public long GetTotalUnitCount() => units.GetTotalCount() + SharedUnitUtils.GetUnitCount(unitGroups);

    /// <summary>Among how many players the march's gains are shared: its owner, and those who joined.</summary>
    public int GetShareCount() => 1 + unitGroups.Count(group => group.Owner != owner?.UniqueId);

    /// <summary>What its battle counts in events for each of those who joined the rally. The server tells them.</summary>
    public List<RallyPoints> PointsOfAllies { get; } = [];

    /// <summary>How many of a kind belong to one player.</summary>
    public long GetTotalUnitCount(string unitSubtype, long ownerUid)
    {
        long count = ownerUid == owner?.UniqueId ? units.GetCount(unitSubtype) : 0;
        foreach (UnitGroup group in unitGroups)
            count += group.Owner == ownerUid ? group.GetUnitCount(unitSubtype) : 0;
        return count;
    }

    /// <summary>What the player has on the way: of a rally only the own part.</summary>
    public long GetCurrentPower() =>
        (Hero?.GetCurrentPower() ?? 0)
        + units.GetCurrentPower()
        + (owner == null ? 0 : GetUnitGroup(owner.UniqueId)?.GetCurrentPower() ?? 0);

    public long GetTotalUnitPower() => units.GetCurrentPower() + unitGroups.GetCurrentPower();

    public long GetTotalPower() => GetTotalUnitPower() + (Hero?.GetCurrentPower() ?? 0);

    public long CalculatePower() => SharedMarchUtils.GetMarchPower(this);

    public string? GetAppliedItem() => appliedItemSubtype;

    public void SetAppliedItem(string? itemSubtype) => appliedItemSubtype = itemSubtype;

    public bool IsCapacityBoostedByItem()
    {
        if (Stage == MarchStage.Staging)
            return appliedItemSubtype is QuarterMoreCapacity or HalfMoreCapacity;
        LogUtils.LogWarning("Don't use this outside staging, stage: " + Stage);
        return false;
    }

    /// <summary>The chosen item counts until the march leaves; from then on what it has added does.</summary>
    public double GetMarchCapacityModifier() => marchCapacityModifier + (Stage == MarchStage.Staging ? GetItemCapacity() : 0);

    /// <summary>How many troops the march can have.</summary>
    public long GetMarchCapacity() => GameMath.Floor(GetMarchStatValue("march_unit_capacity") * GetMarchCapacityModifier());

    public void IncreaseCapacity(double percent) => marchCapacityModifier += percent;

    public void SetStagingCity(ICity? city) => stagingCity = city;

    /// <summary>The city that the march is put together in.</summary>
    public T? GetStagingCity<T>()
        where T : class, ICity
    {
        if (Stage == MarchStage.Staging)
            return (T?)stagingCity;
        LogUtils.LogError("Staging city only available when march is staging");
        return null;
    }

    private double GetItemCapacity()
    {
        switch (appliedItemSubtype)
        {
            case null:
                return 0;
            case QuarterMoreCapacity:
                return 0.25;
            case HalfMoreCapacity:
                return 0.5;
            default:
                LogUtils.LogWarning("Unknown boost item applied.");
                return 0;
        }
    }
}
