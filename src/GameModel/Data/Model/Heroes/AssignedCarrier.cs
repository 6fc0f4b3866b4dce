namespace Solvane.GameModel.Data;

/// <summary>A carrier as it was when it joined a march, with the stats that were switched on.</summary>
public partial class AssignedCarrier : GameData, IPowerContributor, ICloneable
{
    private const string AssignedCarrierType = "assigned_carrier";

    public AssignedCarrier(long id, string? carrierSubtype, int carrierLevel, int carrierRank)
        : this(AssignedCarrierType, AssignedCarrierType) =>
        (this.id, this.carrierSubtype, this.carrierLevel, this.carrierRank) = (id, carrierSubtype, carrierLevel, carrierRank);

    /// <summary>The carrier as it is now, with all its stats switched on.</summary>
    public AssignedCarrier(Carrier carrier)
        : this(carrier.type, carrier.subtype)
    {
        (id, carrierSubtype, carrierLevel, carrierRank) = (carrier.Id, carrier.subtype, carrier.Level, carrier.Rank);
        foreach (Stat stat in (carrier.GetCurrentLevel()?.stats ?? []).Concat(carrier.GetCurrentRank()?.stats ?? []))
        {
            if (activeStats.GetByTargetSubtype(stat.subtype) == null)
                AddStatToActiveStats(stat);
        }
    }

    [From("id")] public long id;
    [From("_carrier_subtype")] public string? carrierSubtype;
    [From("_carrier_level")] public int carrierLevel;
    [From("_carrier_rank")] public int carrierRank;
    [From("active_stats")] public readonly List<ActiveStat> activeStats = [];
    public Carrier? cachedCarrier;

    /// <summary>A carrier like this one; null while its kind is not known.</summary>
    public Carrier? GetCarrier()
    {
        if (cachedCarrier != null || carrierSubtype == null)
            return cachedCarrier;
        cachedCarrier = (Carrier?)MoldManager.Get()?.GetMold<CarrierMold>(carrierSubtype);
        if (cachedCarrier != null)
            (cachedCarrier.Id, cachedCarrier.Level, cachedCarrier.Rank) = (id, carrierLevel, carrierRank);
        return cachedCarrier;
    }

    /// <summary>Takes over what its owner has made of the carrier by now.</summary>
    public void CatchUp(Player owner)
    {
        if (owner.GetCarrier(id) is { } carrier)
            (carrierLevel, carrierSubtype, carrierRank, cachedCarrier) = (carrier.Level, carrier.subtype, carrier.Rank, null);
    }

    public void AddStatToActiveStats(Stat stat)
    {
        if (activeStats.GetByTargetSubtype(stat.subtype) != null)
            LogUtils.LogWarning("Adding stat of same subtype to assigned carrier active stats");
        activeStats.Add(new ActiveStat { TargetSubtype = stat.subtype });
    }

    public object Clone()
    {
        var copy = new AssignedCarrier(id, carrierSubtype, carrierLevel, carrierRank);
        copy.activeStats.AddRange(activeStats.Select(one => new ActiveStat(one.type, one.subtype) { TargetSubtype = one.TargetSubtype }));
        return copy;
    }

    /// <summary>Its level alone counts.</summary>
    public long GetCurrentPower() => carrierSubtype == null ? 0 : GetCarrier()?.GetLevelAt(carrierLevel)?.Power ?? 0;
}
