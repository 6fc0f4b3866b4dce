namespace Solvane.ClientCore.Data;

/// <summary>A carrier as it was when it joined a march, with the stats that were switched on.</summary>
public partial class AssignedCarrier : GameData, IPowerContributor
{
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

    /// <summary>Its level alone counts.</summary>
    public long GetCurrentPower() => carrierSubtype == null ? 0 : GetCarrier()?.GetLevelAt(carrierLevel)?.Power ?? 0;
}
