namespace Solvane.ClientCore.Data;

public partial class AssignedCarrier : GameData
{
    [From("id")] public long id;
    [From("_carrier_subtype")] public string? carrierSubtype;
    [From("_carrier_level")] public int carrierLevel;
    [From("_carrier_rank")] public int carrierRank;
    [From("active_stats")] public readonly List<ActiveStat> activeStats = [];
    public Carrier? cachedCarrier;
}
