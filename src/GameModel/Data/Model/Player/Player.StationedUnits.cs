/*
 * Tracks the player's troops that are away with others in three lists: stations by ally and tile,
 * reinforcements by node or by alliance and tile, and rallies by leader or destination. The rally
 * list is null until AddRalliedUnits makes it, and RemoveRalliedUnits sets it back to null with
 * its last entry, while a recall only empties it. Ask HasRalliedUnits, which treats null and empty
 * alike, instead of testing the list for null.
 */
namespace Solvane.GameModel.Data;

/// <content>The player's troops with allies: in their cities, at territory nodes and in their rallies.</content>
public partial class Player
{
    [From("stationed_units")] public readonly List<StationedUnits> stationedUnits = [];
    [From("reinforced_units")] public readonly List<ReinforcedUnits> reinforcedUnits = [];
    [From("_rallied_units")] public List<RalliedUnits>? NetworkRalliedUnits { get; set; }

    /// <summary>
    /// Looks at the ally alone, so with stations at both the home and an outpost of one ally it
    /// returns the one added first.
    /// </summary>
    public StationedUnits? GetStationedUnitsAt(long playerUid) => stationedUnits.Find(station => station.PlayerUid == playerUid);

    public bool HasStationedUnitsAt(long playerUid) => GetStationedUnitsAt(playerUid) != null;

    /// <summary>
    /// Ally and tile together make the key. Stations with one ally at (3, 4) and (9, 9) stay two
    /// records, while a second one at (3, 4) only gives its units to the first.
    /// </summary>
    public void AddStationedUnits(StationedUnits station)
    {
        // An ally may have an outpost beside the home, and the troops fight, fall and go home where they are.
        if (stationedUnits.Find(one => (one.PlayerUid, one.X, one.Y) == (station.PlayerUid, station.X, station.Y)) is { } known)
        {
            known.AddUnits(station.units);
            // Troops from several cities go home together.
            if (known.CityOriginUid != station.CityOriginUid)
                known.CityOriginUid = 0;
        }
        else
        {
            stationedUnits.Add(station);
        }
    }

    public void RemoveStationedUnits(long playerUid, int x, int y) =>
        stationedUnits.RemoveAll(station => (station.PlayerUid, station.X, station.Y) == (playerUid, x, y));

    public void RemoveReinforcedUnits(long territoryNodeUid) => reinforcedUnits.RemoveAll(one => one.TerritoryNodeUid == territoryNodeUid);

    public void RemoveReinforcedUnits(long allianceUid, int x, int y) =>
        reinforcedUnits.RemoveAll(one => (one.Alliance, one.X, one.Y) == (allianceUid, x, y));

    public void AddRalliedUnits(long playerUid, int destinationX, int destinationY, UnitGroup unitGroup)
    {
        // Player is the leader of the rally, not the owner of the troops; GetRalliedUnits finds
        // the record by the leader and then the group by the owner's UniqueId.
        var rallied = new RalliedUnits("rallied_units", "rallied_units") { Player = playerUid, X = destinationX, Y = destinationY };
        rallied.unitGroups.Add(unitGroup);
        (NetworkRalliedUnits ??= []).Add(rallied);
    }

    /// <summary>The player's own troops in the rally of a leader.</summary>
    public UnitGroup? GetRalliedUnits(long playerUid) => NetworkRalliedUnits?.Find(one => one.Player == playerUid)?.GetUnitGroup(UniqueId);

    public void RemoveRalliedUnits(long playerUid) => RemoveRalliedUnits(one => one.Player == playerUid);

    public void RemoveRalliedUnits(int destinationX, int destinationY) =>
        RemoveRalliedUnits(one => (one.X, one.Y) == (destinationX, destinationY));

    public bool HasRalliedUnits() => NetworkRalliedUnits is { Count: > 0 };

    /// <summary>Ends all help among allies: theirs leaves, and what waits in rallies comes home.</summary>
    public void RecallAndReturnStationedUnits(bool ignoreRallies)
    {
        stationedUnits.Clear();
        cities.ForEach(city => city.ReturnAllAssistUnits());
        City? home = GetHome();
        if (!ignoreRallies && NetworkRalliedUnits != null)
        {
            foreach (RalliedUnits rallied in NetworkRalliedUnits)
                home?.AddUnits(rallied.GetUnitGroup(UniqueId)?.units);
            NetworkRalliedUnits.Clear();
        }
        // This step runs even with ignoreRallies set, because it concerns the rally found for the
        // home itself. The player's own group is read from it before it is cleared.
        if (home is not { TeleportingRallyCancel: true }
            || SharedRallyUtils.FindRoom(home) is not { } rally)
            return;
        home.AddUnits(rally.GetUnitGroup(UniqueId)?.units);
        rally.ClearRally();
    }

    private void RemoveRalliedUnits(Predicate<RalliedUnits> match)
    {
        NetworkRalliedUnits?.RemoveAll(match);
        if (!HasRalliedUnits())
            NetworkRalliedUnits = null;
    }
}
