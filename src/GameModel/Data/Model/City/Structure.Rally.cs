/*
 * Keeps what a structure knows of the rally gathering in it: room, start, target, the troops of
 * each player and the assigned carriers. Troops come in through AddUnitGroup or AddUnitGroups, and
 * both get the group from GetOrAddUnitGroup, which holds to one group per owner. AddUnitGroups
 * also cuts the units to the room that is left. SceneInit calls ResumeRally when the scene starts,
 * and ClearRally puts the whole state back to that of no rally.
 */
namespace Solvane.GameModel.Data;

/// <content>The rally that gathers at the structure.</content>
public partial class Structure
{
    /// <summary>
    /// Null when no list was given and after ClearRally, so readers must allow for null.
    /// </summary>
    [From("rally_assigned_carriers")] public List<AssignedCarrier>? rallyAssignedCarriers;

    /// <summary>The gathered troops, one group for each player.</summary>
    [From("unit_groups")] public readonly List<UnitGroup> unitGroups = [];

    [From("rally_capacity")] public int RallyCapacity { get; set; }

    [From("rally_duration")] public int RallyDuration { get; set; }

    /// <summary>
    /// The server second until which troops gather; 0 stands for no rally, which is why
    /// IsRallyAgainstPlayer asks for more than 0.
    /// </summary>
    [From("rally_start_ts")] public long RallyStartTime { get; set; }

    [From("rally_target_name")] public string? RallyTargetName { get; set; }

    [From("rally_target_player_icon")] public int RallyTargetPlayerIcon { get; set; }

    /// <summary>
    /// Only the value "location" makes RallyPlace give the target's name; with another value or
    /// null, a rally that has a start time counts as one against a player.
    /// </summary>
    [From("rally_target_type")] public string? RallyTargetType { get; set; }

    [From("rally_target_x")] public int RallyTargetX { get; set; }

    [From("rally_target_y")] public int RallyTargetY { get; set; }

    /// <summary>The kind of place that the rally is against; null for a city or march.</summary>
    public string? RallyPlace => RallyTargetType == "location" ? RallyTargetName : null;

    /// <summary>Whether a rally gathers against another player. Behind a shield nobody takes part in it.</summary>
    public bool IsRallyAgainstPlayer => RallyStartTime > 0 && RallyPlace == null;

    /// <summary>
    /// Adds the unit whole, without looking at RallyCapacity.
    /// </summary>
    public void AddUnitGroup(long playerUid, long cityUid, Unit unit) => GetOrAddUnitGroup(playerUid, cityUid).AddUnit(unit);

    /// <summary>Adds as many of the units as the rally still takes.</summary>
    public void AddUnitGroups(long playerUid, long cityUid, IReadOnlyList<Unit> newUnits)
    {
        // With a capacity of 100 and 70 units gathered, 30 are free: units of 20 and 25 go in as
        // 20 and 10, and the loop ends there.
        long free = RallyCapacity - GetUnitGroupCount();
        // Looked at first: an empty group would count as someone who takes part.
        if (free < 1)
        {
            LogUtils.LogError("No rally capacity remaining in this structure.");
            return;
        }
        UnitGroup group = GetOrAddUnitGroup(playerUid, cityUid);
        foreach (Unit unit in newUnits)
        {
            long quantity = Math.Min(unit.Quantity, free);
            // The group gets a newly created unit with the cut quantity, so the caller's unit
            // keeps its own. A quantity below 1, or a unit that cannot be created, uses up no
            // room.
            if (quantity > 0 && Unit.Create(unit.subtype, unit.Owner, quantity) is { } added)
            {
                (added.NetworkOwnerName, added.NetworkOwnerIcon) = (unit.NetworkOwnerName, unit.NetworkOwnerIcon);
                group.AddUnit(added);
                free -= quantity;
            }
            // Full now: the units left in the list are dropped without a log entry.
            if (free < 1)
                return;
        }
    }

    public UnitGroup? GetUnitGroup(long ownerUid) => unitGroups.Find(group => group.Owner == ownerUid);

    /// <summary>
    /// The city counts only for a new group; a group that the player already has keeps its
    /// CityOriginUid.
    /// </summary>
    public UnitGroup GetOrAddUnitGroup(long playerUid, long cityUid)
    {
        if (GetUnitGroup(playerUid) is { } known)
            return known;
        var group = new UnitGroup("unit_group", "unit_group") { CityOriginUid = cityUid, Owner = playerUid };
        unitGroups.Add(group);
        return group;
    }

    public bool HasUnitGroupFor(long ownerUid) => GetUnitGroup(ownerUid) != null;

    /// <summary>
    /// The sum of units over the groups, not the number of groups, as it is set against
    /// RallyCapacity.
    /// </summary>
    public long GetUnitGroupCount() => SharedUnitUtils.GetUnitCount(unitGroups);

    /// <summary>
    /// False from the start second on, and also after ClearRally, since server time is never below
    /// 0.
    /// </summary>
    public bool HasRallyInProgress() => IsRallyStructure() && TimerManager.GetServerTimeSeconds() < RallyStartTime;

    public bool HasCarrier(long carrierId) => rallyAssignedCarriers?.Exists(carrier => carrier.id == carrierId) == true;

    public void ClearRally()
    {
        (RallyCapacity, RallyDuration, RallyStartTime) = (0, 0, 0);
        (RallyTargetPlayerIcon, RallyTargetX, RallyTargetY) = (-1, 0, 0);
        (RallyTargetName, RallyTargetType) = (null, null);
        // The list is readonly, so it is emptied in place, and whoever holds it sees it empty too.
        unitGroups.Clear();
        rallyAssignedCarriers = null;
    }

    /// <summary>
    /// Carriers catch up with what passed while the player was away before the rallies are asked
    /// for anew; without a controller or cache the request is left out.
    /// </summary>
    private void ResumeRally(Player owner)
    {
        foreach (AssignedCarrier assigned in rallyAssignedCarriers ?? [])
            assigned.CatchUp(owner);
        owner.Controller?.GetRallyCache()?.RequestRallies();
    }
}
