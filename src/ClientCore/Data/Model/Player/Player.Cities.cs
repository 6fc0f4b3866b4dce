namespace Solvane.ClientCore.Data;

public partial class Player
{
    [From("stationed_units")] public readonly List<StationedUnits> stationedUnits = [];
    [From("reinforced_units")] public readonly List<ReinforcedUnits> reinforcedUnits = [];
    [From("cities")] public readonly List<City> cities = [];
    [From("march_carriers")] public readonly List<Carrier> marchCarriers = [];
    [From("marches")] public readonly List<March> marches = [];
    [From("carrier_limit")] public int CarrierLimit { get; set; }
    [From("carrier_overflow")] public Carrier? CarrierOverflow { get; set; }
    [From("last_carrier_id")] public long LastCarrierId { get; set; }
    [From("last_march_id")] public long LastMarchId { get; set; }
    [From("_rallied_units")] public List<RalliedUnits>? NetworkRalliedUnits { get; set; }
}
