/*
 * Holds a player's cities, marches, carriers and the units placed elsewhere. Cities and marches
 * get their owner set when they are added, so they should enter through AddCity and
 * AddExistingMarch and not through the lists directly. AddExistingMarch first completes the
 * march's carriers from marchCarriers by way of SetCarrierInfo and GetCarrier. The list getters
 * return the live lists, so changes made by a caller reach the player.
 */
namespace Solvane.ClientCore.Data;

public partial class Player
{
    [From("stationed_units")] public readonly List<StationedUnits> stationedUnits = [];
    [From("reinforced_units")] public readonly List<ReinforcedUnits> reinforcedUnits = [];
    public readonly List<City> cities = [];
    [From("march_carriers")] public readonly List<Carrier> marchCarriers = [];
    public readonly List<March> marches = [];
    /// <summary>
    /// Both demolish values are -1 until SetDemolishRemaining replaces them together.
    /// </summary>
    public int demolishRemaining = -1;
    public long demolishResetTime = -1;
    [From("carrier_limit")] public int CarrierLimit { get; set; }
    [From("carrier_overflow")] public Carrier? CarrierOverflow { get; set; }
    [From("last_carrier_id")] public long LastCarrierId { get; set; }
    [From("last_march_id")] public long LastMarchId { get; set; }
    [From("_rallied_units")] public List<RalliedUnits>? NetworkRalliedUnits { get; set; }

    public List<City> GetCities() => cities;

    /// <summary>
    /// Finds the city by the key "home"; null when the player has none.
    /// </summary>
    public City? GetHome() => cities.Get("home");

    /// <summary>
    /// Gives 0 when there is no home, so callers need no null check.
    /// </summary>
    public int GetHomeLevel() => GetHome()?.GetLevel() ?? 0;

    public City? GetCity(long cityUid) => throw new NotImplementedException();

    public City? GetCity(int x, int y) => throw new NotImplementedException();

    public int GetCityIndex(long cityUid) => throw new NotImplementedException();

    public bool HasCity(City city) => cities.Contains(city);

    public bool HasCity(long uniqueId) => throw new NotImplementedException();

    /// <summary>
    /// Sets the owner before the city becomes visible in the list; adding the same city twice would
    /// list it twice.
    /// </summary>
    public void AddCity(City city)
    {
        city.Owner = this;
        cities.Add(city);
    }

    /// <summary>
    /// Returns false when the city was not listed. The city's Owner is left unchanged.
    /// </summary>
    public bool RemoveCity(City city) => cities.Remove(city);

    public bool HasCityWithTag(int tag) => throw new NotImplementedException();

    public int GetNextCityTag() => throw new NotImplementedException();

    public int GetNumOutposts() => throw new NotImplementedException();

    /// <summary>
    /// Writes the count and its reset time as a pair so that neither is left over from an earlier
    /// state.
    /// </summary>
    public void SetDemolishRemaining(int remaining, long resetTime) => (demolishRemaining, demolishResetTime) = (remaining, resetTime);

    public List<March> GetMarches() => marches;

    public March? GetMarch(long marchId) => throw new NotImplementedException();

    /// <summary>
    /// Advances the stored id and returns the new value: from 7 it stores and returns 8. Each call
    /// uses up an id, so it is no way to peek.
    /// </summary>
    public long NextMarchId() => ++LastMarchId;

    /// <summary>Numbers a new march and sends it off.</summary>
    public void AddMarch(March march) => throw new NotImplementedException();

    /// <summary>Takes a march that the server has numbered.</summary>
    public void AddExistingMarch(March march)
    {
        // Comes before the march is listed, so that readers of the list find its carriers
        // completed. It needs no owner on the march, since it searches this player's own carriers.
        SetCarrierInfo(march);
        marches.Add(march);
        march.owner = this;
    }

    /// <summary>
    /// Completes the carriers of a march from the player's own, filling gaps and keeping what was
    /// recorded. A null march or one without carriers changes nothing.
    /// </summary>
    public void SetCarrierInfo(March? march)
    {
        foreach (AssignedCarrier assigned in march?.carriers ?? [])
        {
            // A carrier the player no longer holds keeps whatever the march recorded for it.
            if (GetCarrier(assigned.id) is not { } carrier)
                continue;
            // Level 0 counts as not recorded. A recorded 5 stays 5 even if the carrier has since
            // reached 8, whereas 0 becomes 8.
            if (assigned.carrierLevel == 0)
                assigned.carrierLevel = carrier.Level;
            // A subtype that is missing or merely repeats the carrier's type is replaced by the
            // real one, which AssignedCarrier.GetCarrier needs to find a mold. Any other recorded
            // subtype stays.
            if (assigned.carrierSubtype == null || assigned.carrierSubtype == carrier.type)
                assigned.carrierSubtype = carrier.subtype;
        }
    }

    public void RemoveMarch(March march) => marches.Remove(march);

    public March? GetRallyMarch() => throw new NotImplementedException();

    public bool HasRallyInProgress() => throw new NotImplementedException();

    public void RecallHostileMarches() => throw new NotImplementedException();

    public void RecallInteractingMarches() => throw new NotImplementedException();

    public List<StationedUnits> GetStationedUnits() => stationedUnits;

    public StationedUnits? GetStationedUnitsAt(long playerUid) => throw new NotImplementedException();

    public bool HasStationedUnitsAt(long playerUid) => GetStationedUnitsAt(playerUid) != null;

    public void AddStationedUnits(StationedUnits station) => throw new NotImplementedException();

    public void RemoveStationedUnits(long playerUid, int x, int y) => throw new NotImplementedException();

    public List<ReinforcedUnits> GetReinforcedUnits() => reinforcedUnits;

    public void RemoveReinforcedUnits(long territoryNodeUid) => throw new NotImplementedException();

    public void RemoveReinforcedUnits(long allianceUid, int x, int y) => throw new NotImplementedException();

    public void AddRalliedUnits(long playerUid, int destinationX, int destinationY, UnitGroup unitGroup) => throw new NotImplementedException();

    public void RemoveRalliedUnits(long playerUid) => throw new NotImplementedException();

    public void RemoveRalliedUnits(int destinationX, int destinationY) => throw new NotImplementedException();

    /// <summary>
    /// A list that is null and one that is empty both mean no rallied units.
    /// </summary>
    public bool HasRalliedUnits() => NetworkRalliedUnits is { Count: > 0 };

    public void RecallAndReturnStationedUnits(bool ignoreRallies) => throw new NotImplementedException();

    public List<Carrier> GetMarchCarriers() => marchCarriers;

    /// <summary>
    /// Scans for the first carrier with this id; null when none matches.
    /// </summary>
    public Carrier? GetCarrier(long carrierId) => marchCarriers.Find(one => one.Id == carrierId);

    public Carrier AddCarrier(Carrier carrier) => throw new NotImplementedException();

    public Carrier AddCarrier(CarrierMold carrierMold, int level) => throw new NotImplementedException();
}
